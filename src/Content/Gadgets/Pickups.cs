using Content.Effects;
using Content.Round;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>What lies on the ground for a thief to take.</summary>
internal static class Pickups
{
    [Template("MedkitPickup")]
    private static SceneObject Medkit() => Gift("Plasters", "t_medkit", Tints.Mint, mesh =>
        {
            mesh.Paint("#12907C", .4f, emission: .1f).Box(Vector3.Zero, new(.62f, .46f, .26f), .06f);
            mesh.Paint(Cream, .5f, emission: .3f).Box(Vector3.Zero, new(.1f, .32f, .28f), .015f);
            mesh.Box(Vector3.Zero, new(.32f, .1f, .28f), .015f);
            mesh.Paint(Brass, .9f).Tube([new(-.13f, .22f, 0), new(-.11f, .33f, 0), new(.11f, .33f, 0), new(.13f, .22f, 0)], .025f);
        });

    [Template("FizzPickup")]
    private static SceneObject Fizz() => Gift("Ginger fizz", "t_fizz", Tints.Gold, mesh =>
        {
            mesh.Paint("#FFC62E", .7f, emission: .2f)
                .Lathe(new(0, -.3f, 0), 20, (0, 0), (.13f, 0), (.18f, .05f), (.18f, .54f), (.13f, .6f), (0, .59f));
            mesh.Paint("#F2553D", .6f).Hoop(new(0, -.19f, 0), .17f, .035f);
            mesh.Hoop(new(0, .19f, 0), .17f, .03f);
            using MeshBuilder.Frame label = mesh.At(Vector3.Zero, scale: .18f);
            mesh.Paint("#2B1B4E")
                .Extrude([new(.2f, .85f), new(-.55f, -.12f), new(-.06f, -.12f), new(-.2f, -.85f), new(.55f, .18f), new(.08f, .18f)], 2.06f);
        });

    [Template("DroppedMoney")]
    private static SceneObject Money()
    {
        var money = new SceneObject("Dropped money");
        Pickup pickup = money.Add(new Pickup { pickupFxTemplate = RoundTemplates.Show("Money taken", "bag-grab", "MoneyBurst") });
        SceneObject marker = money.AddChild("Marker");
        pickup.marker = marker.Add(
            new PickupTriggerMarker
            {
                pickup = pickup,
                bobbleOffset = 1.5f,
                icon = TrapMarkers.HandSign(marker, "#6B7699"),
                armedIcon = TrapMarkers.HandSign(marker, "#FFC845"),
            }
        );
        money.Sensor(radius: 4.5f, pickup);
        money.Add(new ThiefTrigger { triggerRadius = 1.8f, triggerActions = [money.Add<Scoop>()] });
        SceneObject heap = money.Popping();
        heap.Model("heap of money", mesh =>
        {
            mesh.Paint("#B87A1E", .8f).Ball(Vector3.Zero, new Vector3(.4f, .22f, .4f));
            foreach ((int i, Vector3 spot) in Scattered(26, .62f).Index())
            {
                using MeshBuilder.Frame tossed = mesh.At(
                    spot.WithY(MathF.Max(.02f, .26f - spot.Length() * .5f)),
                    i * 70,
                    pitch: i * 13 % 34
                );
                if (i % 6 == 2)
                    mesh.Paint("#4FB87C").Box(Vector3.UnitY * .04f, new(.3f, .08f, .16f), .012f);
                else
                    mesh.Paint("#F2B032", .95f, emission: .06f).Drum(Vector3.Zero, .085f, .03f);
            }
        });
        heap.Halo(Tints.Gold.Faint(.5f), width: .3f);
        heap.Glitter(Tints.Gold, 2, size: .55f, speed: .6f).Up(20, .3f).Across(.5f).Streaming(4);
        return money;
    }

    private static SceneObject Gift(string name, string gadget, Tint tint, Action<MeshBuilder> build)
    {
        const float Bob = 1.8f;
        var gift = new SceneObject(name);
        var trap = new ThiefTrap
        {
            gadgetName = gadget,
            triggerFxTemplate = RoundTemplates.Show("Gift taken", "ready", "Pickup"),
            removeFxTemplate = Effect("SmokePuff"),
        };
        trap.areaTrigger = gift.Sensor(radius: .9f, trap);
        gift.Add(trap);
        SceneObject look = gift.Popping();
        look.Model(name, build, Vector3.UnitY * .5f)
            .Object.Add(
                new Flourish
                {
                    Period = Bob,
                    Lift = Flourish.Wave(Bob, 0, .14f),
                    Spin = Vector3.UnitY * 80,
                }
            );
        look.Beacon(tint.Faint(.3f), Vector3.UnitY * .55f, radius: .9f, Bob);
        look.Halo(tint.Faint(.6f), width: .4f).LocalScale = new Vector3(.6f);
        return gift;
    }
}

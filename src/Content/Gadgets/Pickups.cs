/*
 * Builds what can be picked up: two gifts and the dropped money. Gift makes a ThiefTrap that
 * listens to a Sensor, and puts the bobbing mesh, beacon and halo on a popping child; Medkit and
 * Fizz give it only their name, gadget, tint, place and mesh. Money is wired by hand, with a
 * Pickup, a marker with two icons and a ThiefTrigger that runs Scoop.
 */
using Content.Effects;
using Content.Round;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>What lies on the ground for a thief to take.</summary>
internal static class Pickups
{
    /// <summary>Whoever leaves a gift stands on its spot, with his cover to his right: right there it would stick in his chest.</summary>
    private static readonly Vector3 BesideGiver = new(-0.65f, 0, 0);

    [Template("MedkitPickup")]
    private static SceneObject Medkit() => Gift("Plasters", "t_medkit", Tints.Mint, Vector3.Zero, mesh =>
        {
            // The cream cross is 0.28 deep against the case's 0.26, so it stands out by 0.01 at
            // front and back.
            mesh.Paint("#12907C", 0.4f, emission: 0.1f).Box(Vector3.Zero, new(0.62f, 0.46f, 0.26f), 0.06f);
            mesh.Paint(Cream, 0.5f, emission: 0.3f).Box(Vector3.Zero, new(0.1f, 0.32f, 0.28f), 0.015f);
            mesh.Box(Vector3.Zero, new(0.32f, 0.1f, 0.28f), 0.015f);
            mesh.Paint(Brass, 0.9f)
                .Tube([new(-0.13f, 0.22f, 0), new(-0.11f, 0.33f, 0), new(0.11f, 0.33f, 0), new(0.13f, 0.22f, 0)], 0.025f);
        });

    [Template("FizzPickup")]
    private static SceneObject Fizz() => Gift("Ginger fizz", "t_fizz", Tints.Gold, BesideGiver, mesh =>
        {
            mesh.Paint("#FFC62E", 0.7f, emission: 0.2f)
                .Lathe(new(0, -0.3f, 0), 20, (0, 0), (0.13f, 0), (0.18f, 0.05f), (0.18f, 0.54f), (0.13f, 0.6f), (0, 0.59f));
            mesh.Paint("#F2553D", 0.6f).Hoop(new(0, -0.19f, 0), 0.17f, 0.035f);
            mesh.Hoop(new(0, 0.19f, 0), 0.17f, 0.03f);
            using MeshBuilder.Frame label = mesh.At(Vector3.Zero, scale: 0.18f);
            // Scaled by 0.18, the depth of 2.06 comes to 0.37, just over the can's width of 0.36,
            // so that the bolt shows on both sides.
            mesh.Paint("#2B1B4E")
                .Extrude(
                    [new(0.2f, 0.85f), new(-0.55f, -0.12f), new(-0.06f, -0.12f), new(-0.2f, -0.85f), new(0.55f, 0.18f), new(0.08f, 0.18f)],
                    2.06f
                );
        });

    [Template("DroppedMoney")]
    private static SceneObject Money()
    {
        var money = new SceneObject("Dropped money");
        // Made first, because the marker and the sensor below both need to refer to it.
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
        // Two ranges work here: the sensor tells the pickup about comers from 4.5 away, while
        // Scoop runs only within 1.8. Scoop is added to the object before the trigger that lists
        // it.
        money.Add(new ThiefTrigger { triggerRadius = 1.8f, triggerActions = [money.Add<Scoop>()] });
        SceneObject heap = money.Popping();
        heap.Model("heap of money", mesh =>
        {
            mesh.Paint("#B87A1E", 0.8f).Ball(Vector3.Zero, new Vector3(0.4f, 0.22f, 0.4f));
            // The heap slopes from about 0.22 in the middle down to 0.02, which it reaches some
            // 0.48 out; without that floor the outer pieces would sink into the ground. Turn and
            // tilt come from the index, so the heap looks the same each time it is built.
            foreach ((int i, Vector3 spot) in Scattered(26, 0.62f).Index())
            {
                using MeshBuilder.Frame tossed = mesh.At(
                    spot.WithY(MathF.Max(0.02f, 0.26f - spot.Length() * 0.5f)),
                    i * 70,
                    pitch: i * 13 % 34
                );
                // Picks indices 2, 8, 14 and 20: four bundles of notes among 22 coins.
                if (i % 6 == 2)
                    mesh.Paint("#4FB87C").Box(Vector3.UnitY * 0.04f, new(0.3f, 0.08f, 0.16f), 0.012f);
                else
                    mesh.Paint("#F2B032", 0.95f, emission: 0.06f).Drum(Vector3.Zero, 0.085f, 0.03f);
            }
        });
        heap.Halo(Tints.Gold.Faint(0.5f), width: 0.3f);
        heap.Glitter(Tints.Gold, 2, size: 0.55f, speed: 0.6f).Up(20, 0.3f).Across(0.5f).Streaming(4);
        return money;
    }

    private static SceneObject Gift(string name, string gadget, Tint tint, Vector3 place, Action<MeshBuilder> build)
    {
        // The bobbing and the beacon share this period, which keeps them in step.
        const float Bob = 1.8f;
        var gift = new SceneObject(name);
        var trap = new ThiefTrap
        {
            gadgetName = gadget,
            triggerFxTemplate = RoundTemplates.Show("Gift taken", "ready", "Pickup"),
            removeFxTemplate = Effect("SmokePuff"),
        };
        // The trap must exist before the sensor, which takes it as listener, and gets the sensor
        // back as its trigger before it joins the gift.
        trap.areaTrigger = gift.Sensor(radius: 0.9f, trap);
        gift.Add(trap);
        SceneObject look = gift.Popping();
        // Moves only what is seen. The sensor stays on the root, and a gift set 0.65 aside still
        // lies within its radius of 0.9.
        look.LocalPosition = place;
        look.Model(name, build, Vector3.UnitY * 0.5f)
            .Object.Add(
                new Flourish
                {
                    Period = Bob,
                    Lift = Flourish.Wave(Bob, 0, 0.14f),
                    Spin = Vector3.UnitY * 80,
                }
            );
        look.Beacon(tint.Faint(0.3f), Vector3.UnitY * 0.55f, radius: 0.9f, Bob);
        look.Halo(tint.Faint(0.6f), width: 0.4f).LocalScale = new Vector3(0.6f);
        return gift;
    }
}

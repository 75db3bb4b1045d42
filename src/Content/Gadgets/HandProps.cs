using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>What a thief holds while he uses a gadget. Oversized, like his head.</summary>
internal static class HandProps
{
    [Template("PotionProp")]
    private static SceneObject Potion() => Held("Potion", mesh =>
        {
            mesh.Paint("#2FD18A", .98f, emission: .3f)
                .Lathe(new(0, -.1f, 0), 16, (0, 0), (.085f, 0), (.1f, .05f), (.08f, .12f), (.035f, .17f));
            mesh.Paint("#D9FFE9", .98f).Lathe(new(0, -.1f, 0), 12, (.033f, .17f), (.033f, .24f), (.045f, .25f), (0, .26f));
        });

    [Template("ButtonProp")]
    private static SceneObject Button() => Held("Button", mesh =>
        {
            mesh.Paint(Yellow, .5f).Box(Vector3.Zero, new(.15f, .08f, .18f), .02f);
            mesh.Paint(Red, .8f, emission: .5f).Ball(new(0, .045f, 0), new Vector3(.055f, .04f, .055f));
            mesh.Paint(Steel, .9f).Tube([new(.05f, .03f, .07f), new(.07f, .22f, .1f)], .008f);
        });

    [Template("AirdropProp")]
    private static SceneObject Radio() => Held("Radio", mesh =>
        {
            mesh.Paint("#5264B8", .5f).Box(Vector3.Zero, new(.11f, .2f, .07f), .02f);
            mesh.Paint(Steel, .9f).Tube([new(.03f, .1f, 0), new(.04f, .36f, 0)], .008f);
            mesh.Paint(Red, emission: 1, halo: .2f).Ball(new(.04f, .37f, 0), .022f);
        });

    [Template("PulseProp")]
    private static SceneObject Coil() => Held("Coil", mesh =>
        {
            mesh.Paint(Iron).Drum(new(0, -.08f, 0), .035f, .2f);
            for (int turn = 0; turn < 3; turn++)
                mesh.Paint(Brass, .9f).Hoop(new(0, .08f + turn * .04f, 0), .07f - turn * .012f, .014f);
            mesh.Paint("#BFD4FF", emission: 1, halo: .4f).Ball(new(0, .24f, 0), .06f);
        });

    private static SceneObject Held(string name, Action<MeshBuilder> build)
    {
        var prop = new SceneObject(name);
        prop.Popping().Model(name, build, new Vector3(0, 0, .06f));
        return prop;
    }
}

/*
 * Builds the small props shown in a thief's hand. Each template passes a mesh delegate to Held,
 * which makes the root and hangs the mesh on a popping child. The delegates draw round the origin,
 * where the grip is, and not upwards from a foot.
 */
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>What a thief holds while he uses a gadget. Oversized, like his head.</summary>
internal static class HandProps
{
    [Template("PotionProp")]
    private static SceneObject Potion() => Held("Potion", mesh =>
        {
            mesh.Paint("#2FD18A", 0.98f, emission: 0.3f)
                .Lathe(new(0, -0.1f, 0), 16, (0, 0), (0.085f, 0), (0.1f, 0.05f), (0.08f, 0.12f), (0.035f, 0.17f));
            // The clear neck starts at height 0.17, where the coloured liquid ends, and is a touch
            // narrower there, so the two join without a step.
            mesh.Paint("#D9FFE9", 0.98f).Lathe(new(0, -0.1f, 0), 12, (0.033f, 0.17f), (0.033f, 0.24f), (0.045f, 0.25f), (0, 0.26f));
        });

    [Template("ButtonProp")]
    private static SceneObject Button() => Held("Button", mesh =>
        {
            mesh.Paint(Yellow, 0.5f).Box(Vector3.Zero, new(0.15f, 0.08f, 0.18f), 0.02f);
            mesh.Paint(Red, 0.8f, emission: 0.5f).Ball(new(0, 0.045f, 0), new Vector3(0.055f, 0.04f, 0.055f));
            mesh.Paint(Steel, 0.9f).Tube([new(0.05f, 0.03f, 0.07f), new(0.07f, 0.22f, 0.1f)], 0.008f);
        });

    [Template("AirdropProp")]
    private static SceneObject Radio() => Held("Radio", mesh =>
        {
            mesh.Paint("#5264B8", 0.5f).Box(Vector3.Zero, new(0.11f, 0.2f, 0.07f), 0.02f);
            mesh.Paint(Steel, 0.9f).Tube([new(0.03f, 0.1f, 0), new(0.04f, 0.36f, 0)], 0.008f);
            mesh.Paint(Red, emission: 1, halo: 0.2f).Ball(new(0.04f, 0.37f, 0), 0.022f);
        });

    [Template("PulseProp")]
    private static SceneObject Coil() => Held("Coil", mesh =>
        {
            mesh.Paint(Iron).Drum(new(0, -0.08f, 0), 0.035f, 0.2f);
            // The rings narrow as they climb: radius 0.07, 0.058 and 0.046 at heights 0.08, 0.12
            // and 0.16, ending just under the glowing ball.
            for (int turn = 0; turn < 3; turn++)
                mesh.Paint(Brass, 0.9f).Hoop(new(0, 0.08f + turn * 0.04f, 0), 0.07f - turn * 0.012f, 0.014f);
            mesh.Paint("#BFD4FF", emission: 1, halo: 0.4f).Ball(new(0, 0.24f, 0), 0.06f);
        });

    private static SceneObject Held(string name, Action<MeshBuilder> build)
    {
        var prop = new SceneObject(name);
        // The small push along z applies to every prop and moves the mesh only; the root stays at
        // the hand.
        prop.Popping().Model(name, build, new Vector3(0, 0, 0.06f));
        return prop;
    }
}

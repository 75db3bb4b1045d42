/*
 * Builds two bombs, an alarm clock and a pedometer, from mesh methods that Riding turns into whole
 * objects. Riding puts the model at Perch, lets it rock and gives it a beacon, then hands its
 * renderer to the BombAttachment. Both meshes carry a dial in front and behind, so that the bomb
 * reads from either side.
 */
using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>The bombs that ride on a thief's sack.</summary>
internal static class Bombs
{
    /// <summary>From the place on the chest where a bomb is hung to the top of the sack.</summary>
    private static readonly Vector3 Perch = new(0, 0.2f, -0.52f);

    public static void AlarmClock(MeshBuilder mesh)
    {
        using (mesh.At(new(0, 0, -0.09f), pitch: 90))
            mesh.Paint(Red, 0.7f).Drum(Vector3.Zero, 0.23f, 0.18f);
        mesh.Dial(new(0, 0, 0.085f), 0.18f);
        mesh.Dial(new(0, 0, -0.085f), 0.18f, yaw: 180);
        foreach (float side in (float[])[-1, 1])
        {
            mesh.Paint(Brass, 0.95f).Ball(new(side * 0.15f, 0.24f, 0), new Vector3(0.1f, 0.075f, 0.1f));
            mesh.Tube([new(side * 0.1f, -0.18f, 0), new(side * 0.17f, -0.28f, 0)], 0.022f);
        }
    }

    public static void Pedometer(MeshBuilder mesh)
    {
        mesh.Paint(Purple, 0.8f).Ball(Vector3.Zero, new Vector3(0.24f, 0.24f, 0.16f), 18);
        mesh.Dial(new(0, 0, 0.135f), 0.14f);
        mesh.Dial(new(0, 0, -0.135f), 0.14f, yaw: 180);
        mesh.Paint(Steel, 0.9f).Tube([new(0, 0.22f, 0), new(0.03f, 0.34f, 0), new(-0.02f, 0.44f, 0)], 0.016f);
        mesh.Paint(Yellow, emission: 0.8f, halo: 0.15f).Ball(new(-0.02f, 0.47f, 0), 0.055f);
    }

    [Template("TimeBomb")]
    private static SceneObject Timed() => Riding("Alarm clock", AlarmClock);

    [Template("MotionBomb")]
    private static SceneObject Moved() => Riding("Pedometer", Pedometer);

    private static SceneObject Riding(string name, Action<MeshBuilder> build)
    {
        const float Tick = 0.5f;
        var bomb = new SceneObject(name);
        MeshRenderer model = bomb.Popping().Model(name, build, Perch);
        // Rocking and beacon share Tick, so they keep the same beat: every half second the model
        // swings from -12 to 12 degrees and back while the glow rises and falls once. Roll changes
        // only the rotation and leaves the model at Perch.
        model.Object.Add(new Flourish { Period = Tick, Roll = Flourish.Wave(Tick, -12, 12) });
        model.Object.Beacon(Tints.Danger, Vector3.Zero, radius: 0.75f, Tick);
        bomb.Add(new BombAttachment { bombMesh = model, bombColor = [Colour.White, new Colour(1.8f, 0.5f, 0.4f)] });
        return bomb;
    }
}

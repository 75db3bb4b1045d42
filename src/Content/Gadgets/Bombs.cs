using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>The bombs that ride on a thief's sack.</summary>
internal static class Bombs
{
    /// <summary>From the place on the chest where a bomb is hung to the top of the sack.</summary>
    private static readonly Vector3 Perch = new(0, .2f, -.52f);

    public static void AlarmClock(MeshBuilder mesh)
    {
        using (mesh.At(new(0, 0, -.09f), pitch: 90))
            mesh.Paint(Red, .7f).Drum(Vector3.Zero, .23f, .18f);
        mesh.Dial(new(0, 0, .085f), .18f);
        mesh.Dial(new(0, 0, -.085f), .18f, yaw: 180);
        foreach (float side in (float[])[-1, 1])
        {
            mesh.Paint(Brass, .95f).Ball(new(side * .15f, .24f, 0), new Vector3(.1f, .075f, .1f));
            mesh.Tube([new(side * .1f, -.18f, 0), new(side * .17f, -.28f, 0)], .022f);
        }
    }

    public static void Pedometer(MeshBuilder mesh)
    {
        mesh.Paint(Purple, .8f).Ball(Vector3.Zero, new Vector3(.24f, .24f, .16f), 18);
        mesh.Dial(new(0, 0, .135f), .14f);
        mesh.Dial(new(0, 0, -.135f), .14f, yaw: 180);
        mesh.Paint(Steel, .9f).Tube([new(0, .22f, 0), new(.03f, .34f, 0), new(-.02f, .44f, 0)], .016f);
        mesh.Paint(Yellow, emission: .8f, halo: .15f).Ball(new(-.02f, .47f, 0), .055f);
    }

    [Template("TimeBomb")]
    private static SceneObject Timed() => Riding("Alarm clock", AlarmClock);

    [Template("MotionBomb")]
    private static SceneObject Moved() => Riding("Pedometer", Pedometer);

    private static SceneObject Riding(string name, Action<MeshBuilder> build)
    {
        const float Tick = .5f;
        var bomb = new SceneObject(name);
        MeshRenderer model = bomb.Popping().Model(name, build, Perch);
        model.Object.Add(new Flourish { Period = Tick, Roll = Flourish.Wave(Tick, -12, 12) });
        model.Object.Beacon(Tints.Danger, Vector3.Zero, radius: .75f, Tick);
        bomb.Add(new BombAttachment { bombMesh = model, bombColor = [Colour.White, new Colour(1.8f, .5f, .4f)] });
        return bomb;
    }
}

/*
 * Makes the vault in two parts that share one radius: Frame draws the fixed ring and the gold
 * behind it, and Hang adds the door as a scene object of its own, so that it can move. Hang places
 * a parent at the pose, hangs the door mesh under it, gives it its motion, and passes both objects
 * to the guard with the cover plan.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Levels;

/// <summary>The round door that every level has, facing +z.</summary>
internal static class Vaults
{
    private const string DarkSteel = "#2C3B50";
    private const string WheelBrass = "#E9B24E";

    /// <summary>The ring in the wall, and the gold that shows when the door is aside.</summary>
    public static void Frame(MeshBuilder m, float r)
    {
        m.Coat(DarkSteel, 0.6f)
            .Disc(default, 48, (r * 1.3f, -0.3f), (r * 1.3f, 0.1f), (r * 1.27f, 0.15f), (r * 1.1f, 0.17f), (r, 0.13f), (r, -0.05f));
        m.Coat(Brass, 0.95f).Disc(default, 48, (r * 1.235f, 0.155f), (r * 1.2f, 0.21f), (r * 1.165f, 0.155f));
        m.Coat(PaleSteel, 0.9f);
        foreach (float turn in Around(20))
            m.Disc(OnCircle(turn, r * 1.1f).WithZ(0.16f), 6, (r * 0.03f, 0), (r * 0.025f, 0.05f), (0, 0.05f));
        m.Shine("#7A4418", 0).Disc(default, 24, (r, 0), (0, 0));
        // Six bars at the bottom and one at the top. Each row is 0.12 r narrower at both ends, so
        // a bar sits over the gap between two below.
        for (int row = 0; row < 6; row++)
        {
            foreach ((int i, float x) in Row(6 - row, (row - 5) * 0.12f, (5 - row) * 0.12f).Index())
            {
                m.Shine(Blend("#F0A030", "#FFE08A", Maths.Hash(i, row)), 0.04f)
                    .Prism(new(x * r, (row * 0.17f - 0.68f) * r, 0.03f), Props.Mansard(r * 0.11f, r * 0.085f, r * 0.15f), 0.05f, 0.01f);
            }
        }
    }

    public static void Hang(LevelPlan plan, Matrix4x4 pose, float radius, CoverPlan cover)
    {
        SceneObject vault = plan.Root.AddChild("Vault");
        SetPieces.Place(vault, pose);
        SceneObject door = vault.AddChild(SetPieces.Make("Vault door", m => Door(m, radius)));
        door.Add(
            new Door
            {
                Travel = new(-radius * 1.75f, 0, -0.35f),
                Turn = new(0, 0, 100),
                Seconds = 1.4f,
            }
        );
        Happenings.GuardVault(vault, door, radius, cover);
    }

    /// <summary>
    /// The three steel discs meet at 0.66 r and 0.3 r with equal depths, so a change to one edge
    /// must be made in its neighbour too.
    /// </summary>
    private static void Door(MeshBuilder m, float r)
    {
        m.Coat(Steel, 0.72f)
            .Disc(default, 40, (r, -0.02f), (r, 0.16f), (r * 0.975f, 0.2f), (r * 0.86f, 0.21f), (r * 0.84f, 0.17f), (r * 0.66f, 0.17f));
        m.Coat("#34495E", 0.7f).Disc(default, 32, (r * 0.66f, 0.17f), (r * 0.64f, 0.24f), (r * 0.52f, 0.25f), (r * 0.3f, 0.21f));
        m.Coat("#6F8DA3", 0.85f)
            .Disc(default, 24, (r * 0.3f, 0.21f), (r * 0.28f, 0.35f), (r * 0.08f, 0.37f), (r * 0.08f, 0.58f), (0, 0.62f));
        m.Shine("#58E0C0", 0.08f).Disc(default, 40, (r * 0.845f, 0.2f), (r * 0.8f, 0.22f));
        foreach (float turn in Around(10))
        {
            using MeshBuilder.Frame spoke = m.At(new(0, 0, 0.25f), roll: turn);
            m.Coat("#A9BAC8", 0.95f).Rod(new(r * 0.45f, 0, 0), new(r * 0.97f, 0, 0), r * 0.036f, 8);
            m.Coat(DarkSteel, 0.6f).Box(new(r * 0.72f, 0, -0.01f), new(r * 0.1f, r * 0.125f, 0.13f), 0.015f);
        }

        // The 25 points run through a full circle, so the last falls on the first and no end caps
        // are needed.
        m.Coat(WheelBrass, 0.98f).Tube(Trace(25, t => OnCircle(t * 360, r * 0.4f).WithZ(0.52f)), r * 0.036f, 8, caps: false);
        foreach (float turn in Around(5, 107))
        {
            m.Rod(new(0, 0, 0.5f), OnCircle(turn, r * 0.5f).WithZ(0.52f), r * 0.028f, 8);
            m.Ball(OnCircle(turn, r * 0.52f).WithZ(0.52f), r * 0.05f, 10);
        }
    }
}

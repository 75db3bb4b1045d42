/*
 * Hangs the two leaves of the side gate in the pose handed over by Garden and adds the script that
 * reacts to thieves within a radius of 7. Leaf builds one leaf with its hinge at z = 0, so that
 * turning the object swings it about its post.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The side gate, whose two leaves swing out for a thief who comes near.</summary>
internal static class GardenGate
{
    private const float LeafWidth = 1.4f;

    public static void Hang(LevelPlan plan, Matrix4x4 pose)
    {
        SceneObject gate = plan.Root.AddChild("Gate");
        SetPieces.Place(gate, pose);
        foreach (int side in Sides)
        {
            SceneObject leaf = gate.AddChild(SetPieces.Make("Gate leaf", Leaf));
            // The quarter turn lays the leaf, built along z, across the gateway. The signs mirror
            // the two sides.
            leaf.SetLocalPose(new(side * LeafWidth, 0, 0), Rotations.Yaw(side * 90));
            leaf.Add(new Door { Turn = new(0, side * -100, 0), Seconds = 0.7f });
        }
        // The children are read here, so both leaves must have been added before.
        gate.AddScript(Happenings.DoorScript(2, "gate", "door-metal"), ["gate", "door-metal"], [.. gate.Children]).NoticeThieves(radius: 7);
    }

    private static void Leaf(MeshBuilder m)
    {
        m.Coat(GetawayTeal, 0.6f);
        foreach (float z in Row(7, 0.05f, LeafWidth - 0.05f))
            m.Rod(new(0, 0.1f, z), new(0, 1.9f + SmoothStep(0, LeafWidth, z) * 0.6f, z), 0.035f);
        foreach (float y in Row(3, 0.25f, 1.75f))
            m.Box(new(0, y, LeafWidth / 2), new(0.06f, 0.09f, LeafWidth), 0.01f);
        // Repeats the bars' height with 0.05 added, so each ball sits on its tip; change both
        // curves together.
        foreach (float z in Row(7, 0.05f, LeafWidth - 0.05f))
            m.Coat(Brass, 0.9f).Ball(new(0, 1.95f + SmoothStep(0, LeafWidth, z) * 0.6f, z), 0.06f, 6);
    }
}

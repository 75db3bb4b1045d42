using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>A family of gaits, slowest first, that follows the animator's "Speed" without a seam and without a sliding foot.</summary>
public sealed class GaitClip(string name, Rig rig, params Gait[] gaits) : PoseClip(name, gaits[0].Period, loops: true)
{
    private readonly PosedBones trunk = new(rig);

    /// <summary>Metres a second whatever "Speed" says, or none.</summary>
    public float? FixedSpeed { get; init; }

    /// <summary>Nobody runs at full speed across the way he wants to go; one who did would circle his goal for ever.</summary>
    public override float SpeedOn(Animator animator) =>
        FixedSpeed ?? Steering.SpeedOf(animator) * MathF.Max(0.15f, MathF.Cos(Steering.BearingOf(animator) * Degree));

    public override bool Steers => true;

    public override float LengthOn(Animator animator) => GaitAt(PaceOn(animator)).Period;

    public override Pose Sample(float phase, Animator animator) => Sample(phase, PaceOn(animator));

    /// <summary>The speed as the legs feel it: a shrunk thief has to scamper.</summary>
    private float PaceOn(Animator animator) => SpeedOn(animator) / Placement.ScaleOf(animator.Object);

    private Pose Sample(float phase, float speed)
    {
        Pose pose = GaitAt(speed).At(phase, rig);
        if (rig.IsTall)
            ShoulderRifle(ref pose, phase);
        return pose;
    }

    private Gait GaitAt(float speed)
    {
        if (speed <= gaits[0].Speed)
            return gaits[0].Paced(speed);
        for (int i = 1; i < gaits.Length; i++)
        {
            if (speed <= gaits[i].Speed)
                return Gait.Between(gaits[i - 1], gaits[i], speed);
        }
        return gaits[^1].Paced(speed);
    }

    private void ShoulderRifle(ref Pose pose, float phase)
    {
        pose.Places.Rifle = new Vector3(-0.17f, pose.Places.Hips.Y + 0.2f, 0.25f);
        pose.Turns.Rifle = Turned(-53, 84 - 3 * MathF.Cos(MathF.Tau * phase), 90);
        trunk.SolveTrunk(pose);
        pose.Places.Hands[0] = trunk.ToChest(pose.Places.Rifle + Rotate(new Vector3(0, -0.01f, 0.38f), pose.Turns.Rifle));
        pose.Places.Hands[1] = trunk.ToChest(pose.Places.Rifle + Rotate(new Vector3(0, -0.03f, -0.05f), pose.Turns.Rifle));
        pose.Places.Elbows[0] = new Vector3(1, -0.5f, -0.3f);
        pose.Places.Elbows[1] = new Vector3(-1, -0.35f, -0.5f);
    }
}

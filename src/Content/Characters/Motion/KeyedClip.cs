namespace Content.Characters;

/// <summary>A clip of clips.txt. When it is first played it becomes 60 poses a second; a frame is then one mix of two neighbours.</summary>
public sealed class KeyedClip : PoseClip
{
    private const int PosesPerSecond = 60;

    private readonly PoseKeys keys;
    private Pose[]? poses;

    internal KeyedClip(PoseKeys keys)
        : base(keys.Name, keys.Length, keys.Loops)
    {
        this.keys = keys;
        Events.AddRange(keys.Events);
        (IsUpperBody, PlantsFeet) = (keys.IsUpperBody, !keys.IsCarried && !keys.GoesUnderground);
    }

    public Rig Rig => keys.Rig;

    public override float SpeedOn(Animator animator) => keys.Speed;

    public override Pose Sample(float phase, Animator animator) => Sample(phase);

    public Pose Sample(float phase)
    {
        poses ??= Bake();
        float place = phase * (poses.Length - 1);
        int index = Math.Min((int)place, poses.Length - 2);
        Pose pose = poses[index];
        pose.MixIn(poses[index + 1], place - index);
        return pose;
    }

    private Pose[] Bake()
    {
        int steps = (int)MathF.Ceiling(Length * PosesPerSecond);
        return [.. Enumerable.Range(0, steps + 1).Select(step => keys.At(Length * step / steps))];
    }
}

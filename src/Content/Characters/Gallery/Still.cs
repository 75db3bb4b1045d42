namespace Content.Characters;

/// <summary>One moment of another clip, for ever.</summary>
internal sealed class Still(PoseClip clip, float moment) : PoseClip(clip.Name, 1, loops: true)
{
    public override Pose Sample(float phase, Animator animator) => clip.Sample(moment, animator);
}

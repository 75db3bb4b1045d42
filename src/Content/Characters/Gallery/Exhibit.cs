namespace Content.Characters;

/// <summary>Another clip on the spot: whole, or one moment of it for ever.</summary>
internal sealed class Exhibit : PoseClip
{
    private readonly PoseClip clip;
    private readonly float? moment;

    public Exhibit(PoseClip clip, float? moment)
        : base(clip.Name, clip.Length, clip.Loops || moment != null)
    {
        this.clip = clip;
        this.moment = moment;
        PlantsFeet = clip.PlantsFeet && !clip.Steers;
    }

    public override Pose Sample(float phase, Animator animator) => clip.Sample(moment ?? phase, animator);
}

namespace Heist;

/// <summary>Shows an object only while the local thief is out of cover.</summary>
public sealed class InCoverHider : Component
{
    public SceneObject toHide = null!;

    protected override void OnStep()
    {
        if (HudRules.LocalThief != null)
            toHide.Active = !HudRules.LocalThief.inCover;
    }
}

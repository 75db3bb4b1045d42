namespace Heist;

/// <summary>A cloak that shimmers the more, the faster its wearer runs.</summary>
public sealed class PredatorDisguiseGadget : DisguiseGadget
{
    private const float FULL_SHIMMER_SPEED = 6.5f;

    private static readonly PropertyId DistortionID = "_Distortion";
    private static readonly PropertyId GhostID = "_Ghost";

    public MeshRenderer predatorRenderable = null!;
    public float currentFade;
    public float fadeSpeed = 3;

    protected override void OnLateStep()
    {
        base.OnLateStep();
        if (thief == null)
            return;
        currentFade = Maths.Lerp(currentFade, (float)thief.speed / FULL_SHIMMER_SPEED, fadeSpeed * Clock.Delta);
        predatorRenderable.Properties.Set(DistortionID, currentFade);

        // Its wearer must still see where he is.
        predatorRenderable.Properties.Set(GhostID, thief.isLocalPlayer ? 1f : 0f);
    }
}

/*
 * Compares the scope's forward direction with the direction from scope to thief on each step, and
 * turns the cosine into a frame. Without a sniper or a thief in the round, the last picture stays.
 */
namespace FE;

/// <summary>An eye that opens as the sniper's aim swings onto the local thief.</summary>
public sealed class SniperEye : Component
{
    /// <summary>From closed to open.</summary>
    public Sprite[] frames = [];
    public Image eye = null!;
    public float shineDotMin = 0.93f;
    public float shineDotMax = 1;

    private GameController? gameController;

    /// <summary>
    /// With 8 frames a cosine of 1 gives 8, which Min holds to the last index, 7.
    /// </summary>
    internal int FrameFor(float cosine) =>
        Math.Min((int)(Maths.InverseLerp(shineDotMin, shineDotMax, cosine) * frames.Length), frames.Length - 1);

    protected override void OnEnable() => gameController = GameController.instance;

    protected override void OnStep()
    {
        if (gameController == null || gameController.sniper == null || HudRules.LocalThief.Live() is not { inGame: true } thief)
            return;
        SceneObject scope = gameController.sniper.observedTransform;
        eye.Sprite = frames[FrameFor(Vector3.Dot((thief.Object.Position - scope.Position).Normalized, scope.Forward))];
    }
}

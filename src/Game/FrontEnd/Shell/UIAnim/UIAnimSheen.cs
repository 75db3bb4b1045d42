/*
 * Sweeps by moving the image to the end locator while its colour runs through the gradient over
 * the same duration.
 */
namespace Tarvik.UIAnim;

/// <summary>Sweeps a streak of light from one locator to the other.</summary>
public sealed class UIAnimSheen : UIAnimBase
{
    public Image sheen = null!;
    public SceneObject locatorStart = null!;
    public SceneObject locatorEnd = null!;
    public Gradient colorGradient = new();

    public override void DoAnimation()
    {
        // The last pass left the image at the far end, so it has to go back before it can sweep
        // again.
        Rewind();
        PlayPass(duration => [sheen.Object.MoveLocallyTo(locatorEnd.LocalPosition, duration), Progress(duration, Tint)]);
    }

    protected override void OnCreate() => Rewind();

    private void Rewind()
    {
        sheen.Object.LocalPosition = locatorStart.LocalPosition;
        Tint(0);
    }

    private void Tint(float p) => sheen.Colour = colorGradient.Evaluate(p);
}

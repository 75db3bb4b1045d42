/*
 * Compares the canvas's size with the last one copied in each step, and copies it again once they
 * differ by 0.00001 or more.
 */
namespace Heist;

/// <summary>Keeps its element as large as a canvas.</summary>
public sealed class MatchCanvas : Widget
{
    private const float LEAST_CHANGE_SQUARED = 1e-10f;

    public Canvas theCanvas = null!;

    private Vector2 oldSizeDelta;

    protected override void OnStep()
    {
        if (Vector2.DistanceSquared(theCanvas.Element.Size, oldSizeDelta) >= LEAST_CHANGE_SQUARED)
            Element.Size = oldSizeDelta = theCanvas.Element.Size;
    }
}

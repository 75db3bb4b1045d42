using Tutorial;

namespace Content.Screens;

/// <summary>Keeps the glove at the upper edge of what the running step means, or at its left one.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class PointingEdge : Component
{
    public TutorialScreen Overlay { get; set; } = null!;

    protected override void OnLateStep()
    {
        if (Overlay.runningSequence.Live() is not { } step || step.indicatorArea == null)
            return;
        bool isSideways = step.Object.Get<PointsSideways>() != null;
        Vector2 half = step.indicatorArea.ScreenRect.Size / Overlay.tutorialCanvas.ScaleFactor / 2;
        Object.Get<Element>()!.AnchoredPosition = isSideways ? new Vector2(-half.X, 0) : new Vector2(0, half.Y);
        Object.LocalRotation = Rotations.Euler(0, 0, isSideways ? 90 : 0);
    }
}

/*
 * Frames the running step's tap area with four blockers and places the pointer on its indicator
 * area. ShowTapArea turns the area's corners into shares of the screen and from them sizes the
 * blockers; HideTapArea shrinks them to nothing. Apart from these, blockAll closes the whole
 * screen. MakeWayIfNeeded looks at intervals for a dialog or a covered button and lets input
 * through while standsAside is set.
 */
using FE;

namespace Tutorial;

// What keeps the player to the one thing that a step wants, and the pointer that shows it.
public sealed partial class TutorialScreen
{
    public const string PointerShowParam = "Show";

    private const int FRAMES_BETWEEN_LOOKS = 6;

    public Element pointer = null!;
    public Element pointerRoot = null!;
    public Animator pointerAnimator = null!;
    public Element blockAll = null!;
    public Element blockLeft = null!;
    public Element blockRight = null!;
    public Element blockTop = null!;
    public Element blockBottom = null!;

    /// <summary>Holds all the blockers.</summary>
    public Group blockers = null!;

    private readonly Vector3[] tempV3Array = new Vector3[4];
    private bool isCompleting;
    private bool wasCovered;

    /// <summary>A dialog has come, or something lies over the step's button. Nothing is blocked until the player has dealt with that.</summary>
    public bool standsAside { get; private set; }

    public void BlockAll(bool block) => blockAll.Object.Active = block;

    public bool IsInputBlocked() => blockAll.Object.ActiveInWorld;

    /// <summary>Covers everything around the running step's tap area, and points.</summary>
    public void ShowTapArea()
    {
        if (runningSequence == null || runningSequence.tapArea == null)
            return;

        TutorialHelper step = runningSequence;
        step.tapArea.GetWorldCorners(tempV3Array);
        Vector2 from = ToViewport(tempV3Array[0], step.tapAreaCanvas);
        Vector2 to = ToViewport(tempV3Array[2], step.tapAreaCanvas);
        // Each side is read from a blocker whose length in that direction SetBlockers leaves
        // alone.
        var frame = new Vector2(blockBottom.Rect.Width, blockLeft.Rect.Height);
        // In a frame of 800 by 600, an area from (0.25, 0.5) to (0.5, 0.75) gives 200 on the left,
        // 300 at the bottom, 400 on the right and 150 at the top.
        SetBlockers(from * frame, frame - to * frame);
        if (step.indicatorArea == null)
            return;

        pointer.Object.LocalPosition = new Vector3(pointerRoot.FromScreen(step.indicatorArea.ToScreen.Translation), 0);
        pointer.Object.LocalScale = new Vector3(step.indicatorFlipX ? -1 : 1, step.indicatorFlipY ? -1 : 1, 1);
        ShowPointer(step.indicatorArea.Object.ActiveInWorld);
    }

    /// <summary>
    /// Without a camera the corners are taken as pixels: 960 on a screen 1920 wide gives 0.5.
    /// </summary>
    private static Vector2 ToViewport(Vector3 corner, Canvas? canvas) =>
        canvas.Live()?.Root.Camera.Live() is { } camera ? camera.WorldToViewport(corner).XY : corner.XY / Screen.Size;

    private static bool HasDialog => Core.instance != null && (Core.instance.isShowingModal || Core.instance.navBars.isLevelUpDue);

    /// <summary>
    /// Only the button's centre is tested. A hit on one of its children counts as the button; no
    /// hit at all counts as covered.
    /// </summary>
    private static bool IsCovered(Button button) =>
        Pointers.TopHit(button.Element.ScreenRect.Centre).Live()?.IsWithin(button.Object) != true;

    private void HideTapArea()
    {
        ShowPointer(false);
        SetBlockers(Vector2.Zero, Vector2.Zero);
    }

    private void ShowPointer(bool show) => pointerAnimator.SetBool(PointerShowParam, show);

    private void SetBlockers(Vector2 leftAndBottom, Vector2 rightAndTop)
    {
        // Axis 0 is the width and axis 1 the height. An area that reaches past the screen's edge
        // gives a negative extent, which becomes 0.
        blockLeft.SetExtent(0, MathF.Max(0, leftAndBottom.X));
        blockBottom.SetExtent(1, MathF.Max(0, leftAndBottom.Y));
        blockRight.SetExtent(0, MathF.Max(0, rightAndTop.X));
        blockTop.SetExtent(1, MathF.Max(0, rightAndTop.Y));
    }

    private void MakeWayIfNeeded()
    {
        // Between looks, while the skip dialog is open and while a step completes, the last answer
        // stands. With no running step the first waiting one is asked about, so a dialog can hold
        // that up too.
        if (Clock.Frame % FRAMES_BETWEEN_LOOKS == 0 && !skipTutorialDialog.Active && !isCompleting)
            standsAside = IsInTheWay(runningSequence.Live() ?? waitingSteps.FirstOrDefault());
        blockers.BlocksInput = !standsAside;
    }

    /// <summary>What lies over the button at one look only is on its way out.</summary>
    private bool IsInTheWay(TutorialHelper? step)
    {
        // Kept from the previous look, because cover counts only when found twice running: seen at
        // frames 12 and 18 it makes the overlay stand aside at 18, seen at 12 alone it does not. A
        // dialog counts at the first look.
        bool hadCover = wasCovered;
        wasCovered =
            step != null
            && step == runningSequence
            && step.takeTapAndIndicatorFromButton
            && step.tapButton != null
            && !IsInputBlocked()
            && IsCovered(step.tapButton);
        return (hadCover && wasCovered) || (step != null && !step.explainsPopup && HasDialog);
    }
}

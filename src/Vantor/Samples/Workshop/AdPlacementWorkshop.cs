/*
 * Keeps one board as the chosen one and sends drags, wheel turns, keys, edits and snaps to it.
 * AddBoard gives each new board a placement tool and a Handle, which chooses the board when it is
 * clicked. Choices go through Choose, which tells the listeners, and moves go through Move, which
 * keeps the board in the room. Each late step fits the frame to where the chosen board is seen.
 */
namespace CorvaneVantorSDK;

/// <summary>Where ad surfaces are authored: it hands the controls' values to the placement tool of the chosen board, and moves that board.</summary>
public sealed class AdPlacementWorkshop : Component, IDraggable, IWheelListener
{
    private const float MetresPerSecond = 4;
    private const float MetresPerNotch = 0.5f;

    public Camera Camera = null!;

    /// <summary>The boards are its children, and new ones appear at its place.</summary>
    public SceneObject Boards = null!;

    /// <summary>Where boards may be moved to.</summary>
    public Bounds Room;

    /// <summary>Is kept round the chosen board.</summary>
    public Element Frame = null!;

    /// <summary>Another board was chosen, or the settings of this one were reset.</summary>
    public EventList ChosenChanged = new();

    public EventList<TrySnapToSurfaceResult> Snapped = new();

    /// <summary>
    /// Counts the boards ever made, not those present, so a removed board's number is not used
    /// again.
    /// </summary>
    private int boardsMade;

    public VantorInGameAdTool? Chosen
    {
        // A board that was destroyed reads as null here, so callers need only a null test.
        get => field.Live();
        private set;
    }

    public void AddBoard()
    {
        SceneObject board = Boards.AddChild($"Board {++boardsMade}");
        VantorInGameAdTool tool = board.Add<VantorInGameAdTool>();
        board.Add(new Handle { Clicked = () => Choose(tool) });
        // Reset comes before Choose, so that listeners to the choice read settings that are
        // already in place.
        tool.Reset();
        Choose(tool);
    }

    public void RemoveBoard()
    {
        Chosen.Live()?.Object.Destroy();
        ChooseNext();
    }

    public void ChooseNext()
    {
        List<VantorInGameAdTool> all = Boards.GetAllInChildren<VantorInGameAdTool>();
        // With nothing chosen IndexOf gives -1, so the first board is next. Of three boards, the
        // last (index 2) leads to (2 + 1) % 3 = 0, the first again. Without boards the choice
        // becomes null.
        Choose(all.Count > 0 ? all[(all.IndexOf(Chosen!) + 1) % all.Count] : null);
    }

    /// <summary>
    /// The tool is told after the change, so that it acts on the new values. ChosenChanged is not
    /// raised for an edit.
    /// </summary>
    public void Edit(Action<VantorInGameAdTool> change)
    {
        if (Chosen == null)
            return;
        change(Chosen);
        Chosen.OnSettingsEdited();
    }

    public void ResetSettings()
    {
        Chosen.Live()?.Reset();
        ChosenChanged.Raise();
    }

    public void Snap()
    {
        if (Chosen != null)
            Snapped.Raise(Chosen.TrySnapToSurface());
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (Chosen == null)
            return;

        // The pointer's shift is added on the screen with no change in Z, so the point returns to
        // the world at the board's own depth and the board keeps up with the pointer. The Z of the
        // move is then cleared, so a drag never changes the depth.
        Vector3 seenAt = Camera.WorldToScreen(Chosen.Object.Position);
        Move((Camera.ScreenToWorld(seenAt + pointer.Delta.WithZ(0)) - Chosen.Object.Position) with { Z = 0 });
    }

    public void OnWheel(float notches) => Move(Vector3.Forward * notches * MetresPerNotch);

    protected override void OnStart() => AddBoard();

    protected override void OnStep()
    {
        if (Input.Pressed(Key.Tab))
            ChooseNext();
        // Scaled by the time of the step, so the speed does not depend on the frame rate.
        if (Input.Horizontal != 0 || Input.Vertical != 0)
            Move(new Vector3(Input.Horizontal, Input.Vertical, 0) * MetresPerSecond * Clock.Delta);
    }

    protected override void OnLateStep()
    {
        Frame.Object.Active = Chosen != null;
        if (Chosen == null)
            return;

        (Bounds box, Bounds seen) = (Chosen.MeshFilter.Bounds, Bounds.Empty);
        // Scaling a cube vertex by the extents gives a corner of the box. All of them are
        // projected, because which ones lie outermost on the screen depends on the view.
        foreach (Vector3 corner in MeshUtils.CubeVertices)
            seen = seen.Including(Camera.WorldToViewport(box.Centre + box.Extents * corner));
        (Frame.AnchorMin, Frame.AnchorMax) = (seen.Min.XY, seen.Max.XY);
    }

    private void Choose(VantorInGameAdTool? tool)
    {
        Chosen = tool;
        ChosenChanged.Raise();
    }

    /// <summary>
    /// With no live board the right side is not evaluated, so Chosen is not null there. The room
    /// limits the board's position, not its edges.
    /// </summary>
    private void Move(Vector3 by) => Chosen.Live()?.Object.Position = Room.NearestPoint(Chosen!.Object.Position + by);

    /// <summary>
    /// Sits on each board and reports a click only if the topmost thing under the pointer is the
    /// workshop's own pad, so a click on a control in front of a board does not choose that board.
    /// </summary>
    private sealed class Handle : Component, IColliderClick
    {
        public required Action Clicked { get; init; }

        public void OnColliderClick()
        {
            // The pad that takes the drags lies under all controls.
            if (Pointers.TopHit(Input.PointerPosition).Live()?.Get<AdPlacementWorkshop>() != null)
                Clicked();
        }
    }
}

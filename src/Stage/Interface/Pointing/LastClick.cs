namespace Stage;

/// <summary>
/// Many people click twice. For half a second the second click at a place reaches only the widget that the first one was for: what has
/// come there meanwhile was not meant, nor was the world behind. A button that says something else by now, or was out of use in between,
/// counts as another widget. Whoever used a key in between, or moved a captured pointer, has begun something new.
/// </summary>
internal sealed class LastClick
{
    private const double Seconds = 0.5;

    private double time = double.NegativeInfinity;
    private double lastFrame;
    private double thisFrame;
    private Vector2 place;
    private SceneObject? widget;

    /// <summary>None once the widget has gone: nothing else, and no bare place, is like it.</summary>
    private string? words = "";

    // A click may have waited for its frame ever since the last one.
    private bool IsRecent => lastFrame - time < Seconds;

    public void Begin(Vector2 position, SceneObject? hit)
    {
        (time, place) = (Clock.ExactRealTime, position);
        widget = WidgetOf(hit);
        words = WordsOn(widget);
    }

    /// <summary>A click that was for nothing here, nor is its second half.</summary>
    public void BeginOutside(Vector2 position) => (time, place, widget, words) = (Clock.ExactRealTime, position, null, null);

    /// <summary>A drag is no click, and the next press may follow at once.</summary>
    public void End(bool wasDrag) => time = wasDrag ? double.NegativeInfinity : Clock.ExactRealTime;

    public void Step()
    {
        (lastFrame, thisFrame) = (thisFrame, Clock.ExactRealTime);
        if (Input.AnyKeyChanged)
            time = double.NegativeInfinity;
        if (Input.PointerCaptured)
            place -= Input.PointerDelta;
        if (widget != null && IsRecent && !IsInUse(widget))
            (widget, words) = (null, null);
    }

    public void Renew(SceneObject reused)
    {
        if (widget.Live()?.IsWithin(reused) == true)
            (widget, words) = (null, null);
    }

    public bool IsAt(Vector2 position) => IsRecent && Vector2.Distance(position, place) < Pointers.DragThreshold;

    public bool Allows(Vector2 position, SceneObject? hit) => !IsAt(position) || (WidgetOf(hit) == widget && WordsOn(widget) == words);

    /// <summary>Whoever clicks through a carousel means the place and not the cell that has just come there.</summary>
    private static SceneObject? WidgetOf(SceneObject? hit)
    {
        SceneObject? found = Handlers.Nearest<IPointerDown, IPointerClick>(hit);
        return found.Live()?.GetInParents<RecyclingList>() is { IsEndless: true } carousel ? carousel.Object : found;
    }

    private static string WordsOn(SceneObject? widget) =>
        widget.Live()?.Get<Button>() is { } button
            ? string.Join('\n', button.Object.GetAllInChildren<Label>().Select(label => label.Text))
            : "";

    private static bool IsInUse(SceneObject widget) => widget.ActiveInWorld && widget.Get<Control>()?.IsUsable != false;
}

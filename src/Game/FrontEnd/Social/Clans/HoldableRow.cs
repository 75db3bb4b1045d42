namespace FE;

/// <summary>A compact row that reports press, release and click, each with the seconds for which it was held.</summary>
public abstract class HoldableRow : Component
{
    public SceneObject? selected;

    private ClickableDuration? clickable;

    public bool isSelected { get; private set; }

    public void Select(bool select)
    {
        if (selected != null)
            selected.Active = isSelected = select;
    }

    /// <summary>The click that would end this press is left out.</summary>
    public void ConsumeHold() => clickable.Live()?.ConsumeHold();

    protected abstract void ReportDown();

    protected abstract void ReportUp(float heldSeconds);

    protected abstract void ReportClick(float heldSeconds);

    protected override void OnStart()
    {
        ClickableDuration source = clickable = Object.Get<ClickableDuration>()!;
        source.OnDown = ReportDown;
        source.OnUp = () => ReportUp(source.heldTime);
        source.OnClick = ReportClick;
    }
}

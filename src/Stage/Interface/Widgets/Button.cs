namespace Stage;

/// <summary>A control that tells of clicks.</summary>
public class Button : Control
{
    public EventList Clicked = new();

    protected override void OnClick() => Clicked.Raise();
}

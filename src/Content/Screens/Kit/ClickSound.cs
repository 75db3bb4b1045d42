namespace Content.Screens;

/// <summary>Sounds when the control on its object is clicked.</summary>
public sealed class ClickSound : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent pointer)
    {
        if (Object.Get<Control>() is { IsUsable: true } control)
            AudioController.FindOrLoad().PlayDub(Resources.TryLoad<FoleySound>(control.Live() is Toggle ? "toggle" : "press"));
    }
}

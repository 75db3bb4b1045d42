namespace Content.Screens;

/// <summary>Sounds when the control on its object is clicked.</summary>
public sealed class ClickSound : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent pointer)
    {
        if (Object.Get<Control>() is { IsUsable: true } control)
            AudioController.FindOrLoad().PlayDub(Sounds.Foley.Named(control.Live() is Toggle toggle ? toggle.IsOn ? "toggle-on" : "toggle-off" : "press"));
    }
}

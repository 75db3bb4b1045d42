namespace Content.Screens;

/// <summary>Sounds when the control on its object is clicked.</summary>
public sealed class ClickSound : Component, IPointerClick
{
    public const string Usual = "press";

    /// <summary>For a button; a switch has a sound for each of its ways.</summary>
    public string Sound { get; set; } = Usual;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Object.Get<Control>() is { IsUsable: true } control)
        {
            AudioController
                .FindOrLoad()
                .PlayDub(
                    Foley.Named(
                        control.Live() is Toggle toggle
                            ? toggle.IsOn
                                ? "toggle-on"
                                : "toggle-off"
                            : Sound
                    )
                );
        }
    }
}

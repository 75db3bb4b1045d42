namespace Stage;

/// <summary>Of the running toggles that name it, at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    internal static readonly List<Toggle> RunningToggles = [];

    /// <summary>A click may switch the chosen one off.</summary>
    public bool AllowsNone { get; set; }

    internal void SwitchOffAllBut(Toggle? kept)
    {
        foreach (Toggle toggle in RunningToggles.FindAll(toggle => toggle.Group == this && toggle != kept))
            toggle.IsOn = false;
    }
}

using Heist;

namespace Content.Screens;

/// <summary>Writes the one line about the map of the cell on its object.</summary>
internal sealed class MapBlurb : Component
{
    public Label Line { get; set; } = null!;

    public static string About(string? level) =>
        Texts.TryGet("match_text", string.IsNullOrEmpty(level) ? "RANDOM_ABOUT" : $"ABOUT_{level}", out string line) ? line : "";

    public void ScrollCellIndex(int index) => Line.Text = About(Object.Get<LevelCell>()!.Map?.SceneFile);
}

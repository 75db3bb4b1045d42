using System.Text.RegularExpressions;

namespace Content.Screens;

/// <summary>Builds the screens of a round and reads their labels, hidden ones too: a text that is missing shows only as a marker.</summary>
internal static partial class HudTextCheck
{
    [GeneratedRegex(@"(?:MISSING KEY|EMPTY FIELD) - (?<volume>\w+) - (?<key>\w+)")]
    private static partial Regex Marker { get; }

    [Check]
    private static void Run(CheckReport report)
    {
        GameData.StartOffline();
        HashSet<string> markers = [];
        foreach (string name in (string[])[SceneDesc.SPLASH, SceneDesc.THIEF_HUD, SceneDesc.SNIPER_HUD, SceneDesc.WATCH_HUD])
        {
            Scenes.Load(name);
            World.Step(HeadlessHost.FixedFrame);
            foreach (Label label in Scenes.FindAll<Label>(includeInactive: true))
            {
                if (Marker.Match(label.Text) is { Success: true } marker && markers.Add(marker.Value))
                    report.Fault($"text/{marker.Groups["volume"]}.csv", $"'{marker.Groups["key"]}' is missing; the scene {name} shows it");
            }
            report.Count("screens");
        }
    }
}

using Content.Screens;
using FE;

namespace Content.Levels;

/// <summary>Has the chosen level baked while the crew is still waiting for its last seats.</summary>
internal sealed class LevelAhead : Component
{
    private string? known;

    [CorePiece]
    private static void Build(CoreScene hub) => hub.Core.Object.Add<LevelAhead>();

    protected override void OnStep()
    {
        if (Core.instance.matchmaking.response.levelName is not { } name || name == known)
            return;
        known = name;
        Level.All.FirstOrDefault(level => level.Name == known)?.BakeAhead();
    }
}

using CorvaneVantorSDK;
using Server.Engagement;

namespace Desktop;

/// <summary>The steps that ask about a level's boards.</summary>
internal static class BoardSteps
{
    [Step("boards show sponsors")]
    private static void ShowSponsors() => Show(sponsored: true);

    [Step("boards show posters")]
    private static void ShowPosters() => Show(sponsored: false);

    /// <summary>The built-in engagement service has been told that a board of this texture id was looked at.</summary>
    [Step("boards of _ counted _")]
    private static void Counted(string textureId, float seconds) =>
        ScriptPlayer.Await(
            () =>
                BuiltInEngagement.Current?.Service.ListImpressions().Exists(seen => seen.Texture == textureId && seen.Looks.Length > 0)
                == true,
            seconds,
            "no look was reported"
        );

    private static void Show(bool sponsored)
    {
        List<VantorInGameAd> boards = [.. Scenes.FindAll<VantorInGameAd>()];
        if (boards.Count == 0 || boards.Exists(board => board.TransitionsEnabled != sponsored))
            throw new StepFailure($"{boards.Count(board => board.TransitionsEnabled)} of {boards.Count} boards show sponsors");
    }
}

namespace Heist;

/// <summary>The resource name of each tag's track.</summary>
public sealed class MusicList : Asset
{
    public string? splash,
        start,
        menus,
        menus2,
        store,
        prologue,
        prologue2,
        epilogue,
        highscore,
        gameOver,
        credits,
        blackMarket;

    [ReturnsLive]
    public MusicTrack? LoadTrack(MusicTag tag) =>
        Resources.Load<MusicTrack>(
            tag switch
            {
                MusicTag.Splash => splash,
                MusicTag.Start => start,
                MusicTag.Menus => menus,
                MusicTag.Menus2 => menus2,
                MusicTag.Store => store,
                MusicTag.Prologue => prologue,
                MusicTag.Prologue2 => prologue2,
                MusicTag.Epilogue => epilogue,
                MusicTag.Highscore => highscore,
                MusicTag.GameOver => gameOver,
                MusicTag.Credits => credits,
                MusicTag.BlackMarket => blackMarket,
                _ => null,
            }
        );
}

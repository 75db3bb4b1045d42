/*
 * Turns a tag into a resource name and loads the track on request. Holding names instead of tracks
 * means that loading the list does not bring in the music itself. A new tag needs both a field and
 * an arm in LoadTrack.
 */
namespace Heist;

/// <summary>The resource name of each tag's track.</summary>
public sealed class MusicList : Asset
{
    public string? splash;
    public string? start;
    public string? menus;
    public string? menus2;
    public string? store;
    public string? prologue;
    public string? prologue2;
    public string? epilogue;
    public string? highscore;
    public string? gameOver;
    public string? credits;
    public string? blackMarket;

    /// <summary>
    /// None, and a tag without an arm, give a null name. A null track is a normal answer, which
    /// MusicSequencer.Play turns into NOT_PLAYED.
    /// </summary>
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

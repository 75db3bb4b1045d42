/*
 * Picks a track in MusicList; a default MusicRequest carries None, which has no track.
 */
namespace Heist;

public enum MusicTag
{
    None,
    Menus,
    Store,
    Prologue,
    Epilogue,
    Highscore,
    GameOver,
    Credits,
    Splash,
    Start,
    Menus2,
    Prologue2,
    BlackMarket,
}

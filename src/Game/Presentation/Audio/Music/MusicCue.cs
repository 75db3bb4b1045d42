namespace Heist;

public enum MusicCue
{
    /// <summary>The track's intro if it has one, then its loop.</summary>
    Intro,
    Outro,
}

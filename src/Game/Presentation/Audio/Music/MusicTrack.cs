/*
 * Holds the pieces that MusicSequencer joins: an optional intro, a loop and an optional outro.
 */
namespace Heist;

public sealed class MusicTrack : Asset
{
    public float volume = 1;
    public MusicWaveform intro;
    public MusicWaveform loop;
    public MusicWaveform outro;

    /// <summary>
    /// A missing outro comes back without a clip, so Play refuses it and the loop goes on.
    /// </summary>
    public MusicWaveform GetWaveformForCue(MusicCue cue) =>
        cue switch
        {
            MusicCue.Intro => intro.clip != null ? intro : loop,
            MusicCue.Outro => outro,
            _ => default,
        };
}

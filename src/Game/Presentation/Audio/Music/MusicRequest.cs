namespace Heist;

/// <summary>A piece of music with its start on the audio clock.</summary>
public struct MusicRequest
{
    public double schedTime;
    public double length;
    public string? name;

    /// <summary>Set only in the request that is playing.</summary>
    public SoundSource? source;
    public MusicTrack? track;
    public MusicWaveform waveform;
    public MusicTag tag;

    /// <summary>A pass of the loop keeps <see cref="MusicCue.Intro"/>.</summary>
    public MusicCue cue;

    public readonly double EndTime => schedTime + waveform.Seconds;

    public readonly float TrackVolume => track != null ? track.volume : 0;
}

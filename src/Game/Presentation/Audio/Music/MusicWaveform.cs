namespace Heist;

/// <summary>A piece of a track. A change of track waits for the end of one of its equal segments; with none it does not wait.</summary>
public record struct MusicWaveform(SoundClip? clip, int segments = 0)
{
    public readonly double Seconds => clip != null ? clip.Seconds : 0;
}

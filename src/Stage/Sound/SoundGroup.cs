namespace Stage;

/// <summary>What kind of sound a source plays. Music steps back under sounds that ask for it.</summary>
public enum SoundGroup
{
    /// <summary>Positional effects.</summary>
    Effects,
    Music,

    /// <summary>Voices and the interface, in plain stereo.</summary>
    Stereo,
}

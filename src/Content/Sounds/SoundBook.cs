/*
 * Reads the three sound texts once and turns their effects and songs into playable assets.
 * MakeFoley and MakeTrack return clips that carry a function for their samples, not the samples
 * themselves. That function goes through Fetch, which looks on disk and renders only what is
 * missing. The cache folder is named after a hash of the texts, so samples made from other texts
 * are never picked up.
 */
namespace Content.Sounds;

/// <summary>Everything that is written about the game's sound, and the assets that follow from it.</summary>
internal sealed class SoundBook
{
    private const float Variation = 0.04f;

    /// <summary>
    /// If reading fails, Lazy keeps the exception and throws it again on later use; the files are
    /// not read a second time.
    /// </summary>
    private static readonly Lazy<SoundBook> Shared = new(() => new SoundBook());

    private readonly string recipes;

    private SoundBook()
    {
        string effects = SoundText.ReadFile("effects.txt");
        string score = SoundText.ReadFile("score.txt");
        string mix = SoundText.ReadFile("mix.txt");
        Effects = Effect.ReadAll("effects.txt", effects);
        Score = new Score("score.txt", score);
        Mix = new MixTable("mix.txt", mix);
        Renderer = new EffectRenderer(Effects, Score);
        // The hash covers all three texts whole, so even a changed comment in one of them gives a
        // new folder, and every sound is made again.
        recipes = Hashes.Md5OfUtf8(effects + score + mix);
    }

    /// <exception cref="InvalidDataException">A file cannot be read; the message names its line.</exception>
    public static SoundBook Shipped => Shared.Value;

    public IReadOnlyDictionary<string, Effect> Effects { get; }

    public Score Score { get; }

    public MixTable Mix { get; }

    public EffectRenderer Renderer { get; }

    /// <summary>A sound that has a place in the world gets its sides from there.</summary>
    public int ChannelsOf(Effect effect) => Mix.For(effect.Name).Near > 0 ? 1 : 2;

    public FoleySound MakeFoley(Effect effect)
    {
        (float near, MixRule rule) = Mix.For(effect.Name);
        int channels = ChannelsOf(effect);
        string folder = Folders.Cache;
        // The name needs only effect and take: length, channels and recipe follow from the texts,
        // which already name the folder.
        SoundClip Take(int take) =>
            new(effect.Frames, channels, () =>
                Fetch(folder, $"{effect.Name}-{take}", () => Renderer.Render(effect, take, channels).ToSamples(channels))
            )
            {
                Name = effect.Name,
                Rule = rule,
            };

        // Loops get no variation at all. A single sound that is in key still varies in volume by
        // 0.04, but its pitch stays put so that it fits the music.
        var sound = new FoleySound
        {
            audioClips = [.. Enumerable.Range(0, effect.Takes).Select(Take)],
            minDistance = near,
            loop = effect.Loops,
            volumeVariation = effect.Loops ? 0 : Variation,
            pitchVariation = effect.Loops || effect.IsInKey ? 0 : Variation,
        };
        foreach (SoundClip clip in sound.audioClips)
            clip.Prepare(rule.IsBackground ? Urgency.Soon : Urgency.Sometime);
        return sound;
    }

    public MusicTrack MakeTrack(Song song) =>
        new()
        {
            intro = Waveform(song, song.Intro),
            loop = Waveform(song, song.Loop),
            outro = Waveform(song, song.Outro),
        };

    public MusicWaveform Waveform(Song song, Piece[] pieces)
    {
        // A song may lack a part, as one without "intro" does, and then gets the default waveform.
        // Otherwise the first piece's length can stand for all, because Song refuses a part with
        // unequal pieces: two bars of 4 beats make every piece 8 beats long.
        if (pieces.Length == 0)
            return default;
        string folder = Folders.Cache;
        var clip = SoundClip.Music(pieces[0].Beats * song.FramesPerBeat, pieces.Length, index =>
            Fetch(folder, $"{pieces[index].Name}-{song.Decibels}", () => PieceRenderer.Render(song, pieces[index]).ToSamples(channels: 2))
        );
        clip.Name = song.Name;
        clip.Prepare(Urgency.Soon);
        return new MusicWaveform(clip, pieces.Length);
    }

    /// <summary>Samples are made once and kept on disk. From any thread.</summary>
    public short[] Fetch(string cacheFolder, string name, Func<short[]> make)
    {
        string folder = Path.Combine(cacheFolder, "sounds", recipes);
        if (!Directory.Exists(folder))
            ReplaceOthers(folder);
        return FileCache.Fetch(Path.Combine(folder, name + ".pcm"), recipes, make, FileCache.ReadArray<short>, FileCache.WriteArray);
    }

    /// <summary>The sounds of earlier recipes are some 300 MB that nobody would ever read again.</summary>
    private static void ReplaceOthers(string folder)
    {
        try
        {
            // Creating the folder first means that later calls of Fetch find it and skip this
            // cleaning. A storage failure is only logged, and Fetch carries on; what could not be
            // deleted stays until the texts change again.
            DirectoryInfo own = Directory.CreateDirectory(folder);
            foreach (DirectoryInfo other in own.Parent!.GetDirectories().Where(other => other.Name != own.Name))
                other.Delete(recursive: true);
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            Vq8.Debug.ILog($"Outdated sounds could not be deleted: {error.Message}");
        }
    }
}

/*
 * Shares a fixed pool of sources among 32 play slots and drives them step by step. OnCreate builds
 * the sources and the empty slots; OnStep then moves the fades, sets the volume of what still
 * plays, stops what has ended and goes on to the music, and OnLateStep moves sources after the
 * objects they follow. The sources sit on objects of their own that are kept across scenes, and
 * loading a single scene refills the pool. Callers reach the controller through FindOrLoad, or
 * through instance when none should be created.
 */
namespace Heist;

/// <summary>
/// The client's one sound service. Every effect gets a handle, its slot in the low five bits and a stamp above them; -1 means that
/// nothing started, and a handle whose sound is over is ignored everywhere.
/// </summary>
[Order(StepOrder.CameraReaders)]
public sealed partial class AudioController : Component
{
    public const int kMaxSources = 27;
    public const int NO_SOUND = -1;

    /// <summary>The lower the number, the more a sound matters.</summary>
    public const int VOICE_PRIORITY = 100;
    public const int FOLEY_PRIORITY = 128;

    private const int SLOT_COUNT = 32;
    /// <summary>
    /// Takes the slot out of a handle: 67 &amp; 31 is slot 3, and the remaining 64 is the stamp.
    /// This needs a slot count that is a power of two.
    /// </summary>
    private const int SLOT_MASK = SLOT_COUNT - 1;
    private const int MUSIC_SOURCE_COUNT = 3;

    public AudioBus musicBus;
    public AudioBus foleyBus;
    public AudioBus dubBus;
    public MusicList? musicList;
    public float sfxFadeCurrent = 1;
    public float sfxFadeTarget = 1;
    public float sfxFadeSpeed = 1;
    public float musFadeCurrent = 1;
    public float musFadeTarget = 1;
    public float musFadeSpeed = 1;

    [Fresh]
    public readonly List<SoundSource> freeSources = new(kMaxSources);

    [Fresh]
    public readonly List<AudioState> activeSources = new(SLOT_COUNT);

    [Fresh]
    public readonly List<SoundSource> musicSources = new(MUSIC_SOURCE_COUNT);

    [Fresh]
    public readonly List<MusicRequest> musicRequests = new(2);
    public int activeMask;
    public int activeCookie;
    public SceneObject? ambience;
    public MusicRequest currentRequest;

    [ReturnsLive]
    public static AudioController? instance
    {
        // Writes the answer back, so a controller that is gone is forgotten and FindOrLoad makes a
        // new one.
        get => field = field.Live();
        private set;
    }

    /// <summary>The player's volume for music, with the fade.</summary>
    public float musicVolume => MusicFactor * musFadeCurrent;

    private static float SfxFactor =>
        PlayerProfile.initialized ? PlayerProfile.instance.sfxVolume * PlayerProfile.instance.masterVolume : 1;

    private static float MusicFactor =>
        PlayerProfile.initialized ? PlayerProfile.instance.musicVolume * PlayerProfile.instance.masterVolume : 1;

    public static AudioController FindOrLoad()
    {
        if (instance is { } running)
            return running;

        SceneObject home = Resources.Load<SceneObject>("AudioController")?.Clone() ?? new SceneObject().Enter();
        home.Name = "@@ AudioController";
        home.KeepAcrossScenes();
        return instance = home.GetOrAdd<AudioController>();
    }

    /// <summary>
    /// The speed is the share of the remaining gap closed per second, so after the given length a
    /// fade has covered about 63% of the way, not all of it.
    /// </summary>
    public void SetSfxFade(float target, float length) => (sfxFadeTarget, sfxFadeSpeed) = (target, 1 / length);

    public void SetMusicFade(float target, float length) => (musFadeTarget, musFadeSpeed) = (target, 1 / length);

    public void PlayAmbience(SceneObject? template)
    {
        // A second ambience is ignored while the first is still held.
        if (ambience == null && template != null)
            ambience = template.Clone();
    }

    /// <summary>The ambience's own script fades and removes it.</summary>
    public void StopAmbience()
    {
        ambience.Live()?.Get<Scriptable>()?.ScriptEvent("OnStopAmbience");
        // Dropped at once, so the next ambience can start while this one fades.
        ambience = null;
    }

    /// <summary>Replaces the sources that did not survive a change of scene.</summary>
    public void RegenerateAudioSources()
    {
        freeSources.RemoveAll(static source => source == null);
        // Sources in use count towards the limit: with 20 free and 4 playing, 3 are made.
        int playing = activeSources.Count(static slot => slot.source != null);
        while (freeSources.Count + playing < kMaxSources)
            freeSources.Add(CreateSource("Sound source"));
    }

    protected override void OnCreate()
    {
        RegenerateAudioSources();
        // A handle's slot is an index into this list, so all 32 entries exist from the start,
        // empty ones with no source and stamp 0.
        activeSources.AddRange(new AudioState[SLOT_COUNT]);
        for (int i = 0; i < MUSIC_SOURCE_COUNT; i++)
        {
            SoundSource source = CreateSource("Music source");
            source.Group = musicBus.group;
            source.SpatialBlend = musicBus.spatialBlend;
            source.Priority = VOICE_PRIORITY;
            musicSources.Add(source);
        }
        sfxFadeCurrent = sfxFadeTarget = sfxFadeSpeed = musFadeCurrent = musFadeTarget = musFadeSpeed = 1;
        Scenes.Loaded += OnSceneLoaded;
    }

    protected override void OnStep()
    {
        sfxFadeCurrent = Maths.Lerp(sfxFadeCurrent, sfxFadeTarget, Clock.Delta * sfxFadeSpeed);
        musFadeCurrent = Maths.Lerp(musFadeCurrent, musFadeTarget, Clock.Delta * musFadeSpeed);

        // Volumes are written anew each step, so changed settings and fades reach sounds that
        // already play. A volume set directly on a playing source would be overwritten here.
        float factor = SfxFactor * sfxFadeCurrent;
        for (int slot = activeSources.Count - 1; slot >= 0; slot--)
        {
            AudioState state = activeSources[slot];
            if (state.source != null && state.source.IsPlaying && !state.isLeftBehind)
                state.source.Volume = factor * state.volume;
            else
                Stop(slot | state.cookie);
        }
        UpdateMusic();
    }

    protected override void OnLateStep()
    {
        foreach (AudioState state in activeSources)
        {
            // The position is copied and the source is not made a child, so a one-shot whose
            // target is destroyed plays out where it last was.
            if (state.target != null && state.source != null)
                state.source.Object.Position = state.target.Position;
        }
    }

    protected override void OnAppQuit()
    {
        StopAmbience();
        StopAll();
        foreach (SoundSource source in musicSources)
            source.Live()?.Stop();
        freeSources.Clear();
        activeSources.Clear();
        musicSources.Clear();
        musicRequests.Clear();
    }

    /// <summary>
    /// The event is static and would otherwise go on calling a destroyed controller.
    /// </summary>
    protected override void OnDestroy() => Scenes.Loaded -= OnSceneLoaded;

    private static SoundSource CreateSource(string name)
    {
        var home = new SceneObject(name);
        SoundSource source = home.Add<SoundSource>();
        home.Enter().KeepAcrossScenes();
        return source;
    }

    private void OnSceneLoaded(Scene scene, SceneMode mode)
    {
        // An additive scene removes nothing, so the pool and the fades stay as they are.
        if (mode != SceneMode.Single)
            return;
        RegenerateAudioSources();

        // Whatever had silenced them is gone with its scene.
        SetSfxFade(1, 1);
        SetMusicFade(1, 1);
    }
}

/*
 * Crossfades between loops by giving each cue a direction that OnStep then follows. CueInWithName
 * starts or revives the matching cues through PlayFoley and turns the others towards fading out;
 * CueOutWithName only turns them. OnStep moves each sounding cue's volume and silences it when
 * nothing is left to hear. The state lives in the CueData structs, so code that changes them must
 * work by reference and not on copies.
 */
namespace Heist;

/// <summary>Named loops on one object, of which the cued one fades in while the others fade out.</summary>
public sealed class SpotEffectWithFade : GameAgent
{
    public const string EVERY_CUE = "*";

    public CueData[] cues = [];
    public SpotEffectPriority priority = SpotEffectPriority.Normal;
    public bool dub;
    public bool autoPlay;

    private AudioController audio = null!;
    private bool inited;

    public float CueIn() => CueInWithName(null);

    /// <summary>Returns the fade-in time of the last cue it started.</summary>
    public float CueInWithName(string? name)
    {
        float seconds = 0;
        // A name that matches no cue fades all of them out and returns 0.
        for (int i = 0; i < cues.Length; i++)
        {
            if (cues[i].IsNamed(name))
                seconds = PlayFoley(i);
            else
                cues[i].fadeIn = false;
        }
        return seconds;
    }

    public float CueOut() => CueOutWithName(null);

    /// <summary>Returns how long the fade takes.</summary>
    public float CueOutWithName(string? name)
    {
        float seconds = 0;
        foreach (ref CueData cue in cues.AsSpan())
        {
            if (name != EVERY_CUE && !cue.IsNamed(name))
                continue;
            cue.fadeIn = false;
            seconds = MathF.Max(seconds, cue.fadeOutTime);
            // A plain name fades out the first match, while EVERY_CUE goes through all cues and
            // gives the longest time: 2 and 5 seconds return 5.
            if (name != EVERY_CUE)
                break;
        }
        return seconds;
    }

    /// <summary>A cue that still sounds comes back from where it is.</summary>
    public float PlayFoley(int index)
    {
        // A cue may arrive before OnEnable has run, or while the object is disabled.
        Initialise();
        ref CueData cue = ref cues[index];
        // Starts at minVolume when silent. If the sound does not start, the handle stays NO_SOUND
        // and the next cue tries again.
        if (cue.cookie == AudioController.NO_SOUND)
        {
            cue.cookie = dub
                ? audio.PlayAt(audio.dubBus, cue.foley, Vector3.Zero, priority.ToPlayback(), cue.minVolume)
                : audio.PlayFoleyOn(cue.foley, Object, priority.ToPlayback(), cue.minVolume);
        }
        // Drawn anew at each cue, with the sound's own variation, and scales both ends of the
        // fade.
        cue.mulVolume = cue.foley.Live()?.GetVolume() ?? 0;
        cue.fadeIn = true;
        return cue.fadeInTime;
    }

    public void OnLateEnable()
    {
        if (autoPlay)
            CueIn();
    }

    protected override void OnEnable()
    {
        Initialise();
        // The first enable comes before OnStart, which then does the cueing, so autoPlay does not
        // cue twice.
        if (HasStarted)
            OnLateEnable();
    }

    protected override void OnStart() => OnLateEnable();

    protected override void OnStep()
    {
        foreach (ref CueData cue in cues.AsSpan())
        {
            if (cue.cookie != AudioController.NO_SOUND && !Fade(cue))
                Silence(ref cue);
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        foreach (ref CueData cue in cues.AsSpan())
            Silence(ref cue);
        // Makes the next enable or cue look up the controller again.
        inited = false;
    }

    private void Initialise()
    {
        if (inited)
            return;
        audio = AudioController.FindOrLoad();
        // A handle field begins at 0, which is not NO_SOUND, so without this a cue would seem to
        // be sounding already and would not start.
        foreach (ref CueData cue in cues.AsSpan())
            cue.cookie = AudioController.NO_SOUND;
        inited = true;
    }

    /// <summary>False when nothing is left to hear.</summary>
    private bool Fade(in CueData cue)
    {
        if (audio.GetSource(cue.cookie) == null)
            return false;

        (float target, float seconds) = cue.fadeIn ? (cue.maxVolume, cue.fadeInTime) : (cue.minVolume, cue.fadeOutTime);
        // Closes part of the remaining gap each step, or all of it when the time is 0. From 0.5
        // towards -0.1 over 2 s, a step of 0.02 s moves 1% of 0.6, to 0.494; once the volume is no
        // longer above 0, OnStep silences the cue.
        float volume = Maths.Lerp(audio.GetVolume(cue.cookie), target * cue.mulVolume, seconds > 0 ? Clock.Delta / seconds : 1);
        audio.SetVolume(cue.cookie, volume);
        return volume > 0;
    }

    private void Silence(ref CueData cue)
    {
        // The controller may be gone before this object, and may not have been looked up yet.
        audio.Live()?.Stop(cue.cookie);
        cue.cookie = AudioController.NO_SOUND;
    }

    public struct CueData
    {
        public string? name;
        public FoleyAsset? foley;

        /// <summary>Where it starts and where it fades out to. The fade only nears its goal, so one below 0 is what ends the sound.</summary>
        public float minVolume;
        public float maxVolume;
        public float fadeInTime;
        public float fadeOutTime;
        public int cookie;
        public float mulVolume;
        public bool fadeIn;

        /// <summary>
        /// Null and empty count as the same name, so CueIn and CueOut reach the unnamed cues.
        /// </summary>
        public readonly bool IsNamed(string? other) => (name ?? "") == (other ?? "");
    }
}

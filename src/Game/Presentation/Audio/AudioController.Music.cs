namespace Heist;

public sealed partial class AudioController
{
    private Routine? fading;

    /// <summary>How much of the music the fade that is under way has left, from 1 to 0.</summary>
    private float fadeShare = 1;

    /// <summary>With <paramref name="query"/> nothing is queued, and the answer is the seconds until the outro would start. Otherwise -1.</summary>
    public float PlayMusic(MusicTag tag, MusicCue cue, bool query = false)
    {
        if (cue == MusicCue.Intro)
            CallOffFade();
        MusicTag playing = currentRequest.tag;
        tag = Fold(tag, playing);
        if (query && cue != MusicCue.Outro)
            Debug.LogError($"PlayMusic: attempt to query something other than an outro: {tag} {cue}");

        if (tag == playing && cue == currentRequest.cue)
            return MusicSequencer.NOT_PLAYED;
        if (tag != playing && playing != MusicTag.None)
        {
            if (cue == MusicCue.Outro)
                return MusicSequencer.NOT_PLAYED;
            float untilOutro = MusicSequencer.Play(musicRequests, currentRequest, musicList, playing, MusicCue.Outro, query);
            if (query)
                return untilOutro;
        }

        float untilStart = MusicSequencer.Play(musicRequests, currentRequest, musicList, tag, cue, query);
        return query ? untilStart : MusicSequencer.NOT_PLAYED;
    }

    public void PlayMusicFastTransition(float transitionTime, MusicTag tag, MusicCue cue) =>
        Fade(coFastTransition(transitionTime / 2, tag, cue));

    public void StopMusic(float fadeTime)
    {
        if (musicRequests.Count > 0)
            Fade(coFadeOut(fadeTime));
    }

    /// <summary>What is already scheduled plays to its end.</summary>
    public void StopMusicImmediately()
    {
        MusicSequencer.Stop(musicRequests);
        currentRequest = default;
    }

    public void UpdateMusic()
    {
        if (musicRequests.Count > 0)
            MusicSequencer.Update(musicRequests, ref currentRequest, musicSources, musicVolume);
    }

    /// <summary>The menus and the store share whichever menu track is playing.</summary>
    private static MusicTag Fold(MusicTag tag, MusicTag playing) =>
        (tag, playing) switch
        {
            (MusicTag.Store or MusicTag.Menus or MusicTag.Menus2, MusicTag.Menus or MusicTag.Menus2) => playing,
            (MusicTag.Store, _) => MusicTag.Menus,
            _ => tag,
        };

    private void Fade(IEnumerator fade)
    {
        CallOffFade();
        fading = StartRoutine(fade);
    }

    /// <summary>Whoever asks for music last has his way, and what still plays comes up again from where the fade has left it.</summary>
    private void CallOffFade()
    {
        StopRoutine(fading);
        musFadeCurrent *= fadeShare;
        (fading, fadeShare) = (null, 1);
    }

    private IEnumerator coFadeOut(float fadeTime)
    {
        float volume = musicSources.Max(static source => source.IsPlaying ? source.Volume : 0);
        while (fadeShare > 0 && volume > 0)
        {
            yield return null;

            // Around a join two sources carry the music, and both must go down.
            fadeShare = Maths.Clamp01(fadeShare - Clock.Delta / fadeTime);
            foreach (SoundSource source in musicSources)
                source.Volume = MathF.Min(source.Volume, volume * fadeShare);
        }

        StopMusicImmediately();
        foreach (SoundSource source in musicSources)
            source.Stop();
        (fading, fadeShare) = (null, 1);
    }

    private IEnumerator coFastTransition(float halfTime, MusicTag tag, MusicCue cue)
    {
        yield return coFadeOut(halfTime);
        PlayMusic(tag, cue);
        SetMusicFade(1, halfTime);
    }
}

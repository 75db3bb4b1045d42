namespace Heist;

public sealed partial class AudioController
{
    private MusicTag lastRequestedTag => musicRequests is [.., var last] ? last.tag : MusicTag.None;

    /// <summary>With <paramref name="query"/> nothing is queued, and the answer is the seconds until the outro would start. Otherwise -1.</summary>
    public float PlayMusic(MusicTag tag, MusicCue cue, bool query = false)
    {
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
        StartRoutine(coFastTransition(transitionTime / 2, tag, cue));

    public void StopMusic(float fadeTime)
    {
        if (musicRequests.Count > 0)
            StartRoutine(coFadeOut(fadeTime));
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

    /// <summary>Gives up when other music is asked for meanwhile, but not for a join or a change that was already under way.</summary>
    private IEnumerator coFadeOut(float fadeTime)
    {
        MusicTag fading = lastRequestedTag;
        float volume = musicSources.Max(static source => source.IsPlaying ? source.Volume : 0);
        for (float progress = 0; progress < 1 && volume > 0; )
        {
            yield return null;
            if (lastRequestedTag != fading && lastRequestedTag != MusicTag.None)
                yield break;

            // Around a join two sources carry the music, and both must go down.
            progress += Clock.Delta / fadeTime;
            foreach (SoundSource source in musicSources)
                source.Volume = MathF.Min(source.Volume, volume * (1 - Maths.Clamp01(progress)));
        }

        StopMusicImmediately();
        foreach (SoundSource source in musicSources)
            source.Stop();
    }

    private IEnumerator coFastTransition(float halfTime, MusicTag tag, MusicCue cue)
    {
        yield return StartRoutine(coFadeOut(halfTime));
        PlayMusic(tag, cue);
        SetMusicFade(1, halfTime);
    }
}

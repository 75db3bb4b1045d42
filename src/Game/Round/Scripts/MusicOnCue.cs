namespace Heist;

/// <summary>Cues a piece of music when it is enabled, or when a script or an animation calls it by name.</summary>
public sealed class MusicOnCue : Component
{
    public MusicTag musicTag;
    public MusicCue cue;
    public bool cueOnAwake;

    public void CueMusic() => AudioController.FindOrLoad().PlayMusic(musicTag, cue);

    public void CueMusicString(string name) =>
        AudioController.FindOrLoad().PlayMusic(musicTag, name is "Intro" or "intro" ? MusicCue.Intro : MusicCue.Outro);

    protected override void OnEnable()
    {
        if (cueOnAwake)
            CueMusic();
    }
}

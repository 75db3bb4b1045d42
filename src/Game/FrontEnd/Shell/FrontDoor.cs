namespace FE;

/// <summary>Readies a screen between rounds: the game's data, the pointer and its music. Then the screen may be built.</summary>
public sealed class FrontDoor : Component
{
    /// <summary>Meets the server and takes its tuning first.</summary>
    public bool startsUp;
    public MusicTag music = MusicTag.Menus;
    public Action? opened;

    protected override void OnStart() => StartRoutine(Open());

    private IEnumerator Open()
    {
        Input.PointerCaptured = false;
        if (startsUp)
            yield return StartUp.Run();
        AudioController audio = AudioController.FindOrLoad();
        audio.SetSfxFade(1, 0);
        audio.PlayMusic(music, MusicCue.Intro);
        opened?.Invoke();
    }
}

namespace FE;

/// <summary>Readies a screen between rounds: the game's data, the pointer and the menu music. Then the screen may be built.</summary>
public sealed class FrontDoor : Component
{
    /// <summary>Meets the server and takes its tuning first.</summary>
    public bool startsUp;
    public Action? opened;

    protected override void OnStart() => StartRoutine(Open());

    private IEnumerator Open()
    {
        Input.PointerCaptured = false;
        if (startsUp)
            yield return StartUp.Run();
        AudioController audio = AudioController.FindOrLoad();
        audio.SetSfxFade(1, 0);
        audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        opened?.Invoke();
    }
}

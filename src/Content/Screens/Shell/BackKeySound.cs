namespace Content.Screens;

/// <summary>In the menus the back key sounds like the back button.</summary>
internal sealed class BackKeySound : Component
{
    public static void Play() => AudioController.FindOrLoad().PlayDub(Foley.Named("back"));

    protected override void OnLateStep()
    {
        if (Input.IsBackTaken)
            Play();
    }

    [CorePiece]
    private static void Build(CoreScene services) => services.Core.Object.Add<BackKeySound>();
}

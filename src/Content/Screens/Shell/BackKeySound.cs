namespace Content.Screens;

/// <summary>In the menus the back key sounds like the back button.</summary>
internal sealed class BackKeySound : Component
{
    protected override void OnLateStep()
    {
        if (Input.IsBackTaken)
            AudioController.FindOrLoad().PlayDub(Foley.Named("back"));
    }

    [CorePiece]
    private static void Build(CoreScene services) => services.Core.Object.Add<BackKeySound>();
}

namespace Heist;

/// <summary>
/// Takes a developer's overlay from the menus into the round and back. An overlay looks for the round only once, so it is made anew
/// whenever a round begins or ends.
/// </summary>
public sealed class KeptOverlay : Component
{
    private string template = "";
    private SceneObject? shown;
    private bool shownForRound;

    /// <summary>Its seats are filled: before that there is no bot to be found.</summary>
    private static bool IsRoundOn => GameController.instance != null && GameController.instance.state >= GameState.Intro;

    public static bool IsOn(string template) => Find(template) != null;

    public static void Switch(string template, bool on)
    {
        Find(template).Live()?.Object.Destroy();
        if (!on)
            return;
        var keeper = new SceneObject($"Keeper of {template}");
        keeper.Add(new KeptOverlay { template = template });
        keeper.Enter();
        keeper.KeepAcrossScenes();
    }

    protected override void OnStep()
    {
        if (shown != null && shownForRound == IsRoundOn)
            return;
        shown.Live()?.Destroy();
        shownForRound = IsRoundOn;
        shown = Resources.Load<SceneObject>(template)!.Clone(Object);
    }

    private static KeptOverlay? Find(string template) => Scenes.FindAll<KeptOverlay>().Find(keeper => keeper.template == template);
}

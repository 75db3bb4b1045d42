namespace Tutorial;

/// <summary>The state of the tutorial's overlay, as far as a round asks for it.</summary>
public sealed class TutorialScreen : Component
{
    public readonly HashSet<string> flags = [];
    public bool running;

    public static TutorialScreen? instance { get; private set; }

    public static bool IsRunningScreen() => instance != null && instance.running;

    public bool IsFlagSet(string flag) => flags.Contains(flag);

    // OWED(tutorial)
    public void ButtonTapHandler() { }

    protected override void OnCreate() => instance = this;

    protected override void OnDestroy() => instance = instance.Live();
}

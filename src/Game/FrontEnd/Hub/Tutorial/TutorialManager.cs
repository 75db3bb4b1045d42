namespace Tutorial;

/// <summary>Stands in: keeps the cleared gates and passes on what happens. While no scene holds one, there is no tutorial.</summary>
public sealed class TutorialManager : Component
{
    public static int clearedTutorialGates;
    public static Dataset? userDataset;

    static TutorialManager() => World.ShuttingDown += () => (instance, userDataset, clearedTutorialGates) = (null, null, 0);

    public event Action<TutorialEvent>? onEvent;

    public static TutorialManager? instance { get; private set; }

    public static bool inTutorial => instance != null && !AreAllGatesCleared();

    public static bool skipTutorial => IsGateCleared(TutorialGate.Skip);

    public static bool AreAllGatesCleared() => IsGateCleared(TutorialGate.TutorialCompleted);

    /// <summary>Skipping the tutorial clears every gate.</summary>
    public static bool IsGateCleared(TutorialGate gate) =>
        gate >= 0 && (clearedTutorialGates & (1 << (int)gate | 1 << (int)TutorialGate.Skip)) != 0;

    public static void ClearGate(TutorialGate gate, Action<bool>? onComplete)
    {
        if (gate >= 0)
            clearedTutorialGates |= 1 << (int)gate;
        onComplete?.Invoke(true);
    }

    public void OnTutorialEvent(TutorialEvent e) => onEvent?.Invoke(e);

    protected override void OnCreate()
    {
        instance = this;
        Object.KeepAcrossScenes();
    }
}

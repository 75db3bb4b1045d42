namespace Tutorial;

/// <summary>The layer over menus and rounds that plays the steps, one at a time. Its object is active only while one runs or waits.</summary>
public sealed partial class TutorialScreen : Component
{
    public Canvas tutorialCanvas = null!;

    /// <summary>None: the overlay is drawn over everything, like the menus.</summary>
    public Camera? tutorialCamera;

    private readonly HashSet<string> flags = [];

    static TutorialScreen() =>
        World.ShuttingDown += () =>
        {
            instance = null;
            acceptSkip = null;
            denySkip = null;
        };

    public static TutorialScreen? instance { get; private set; }

    /// <summary>A step runs or waits to.</summary>
    public static bool isBusy => instance != null && (instance.pendingSequence || instance.runningSequence != null);

    /// <summary>The player is to press something of the overlay's choosing: the mouse is a pointer, not a rifle.</summary>
    public static bool wantsPointer => TutorialBlockingBackButton() && (instance!.lastStepHadButton || instance.skipTutorialDialog.Active);

    /// <summary>Mouse and keys must not reach the round.</summary>
    public static bool holdsRoundInput => wantsPointer || (instance != null && instance.IsInputBlocked());

    public static bool Show(TutorialHelper step)
    {
        if (instance == null)
        {
            Debug.LogError("Tutorial: Tutorial Screen not instantiated");
            return false;
        }

        if (step == null || step == instance.runningSequence || instance.waitingSteps.Contains(step))
            return false;
        instance.Object.Active = true;
        instance.StartRoutine(instance.Sequence(step));
        return true;
    }

    public static void Hide() => instance.Live()?.Object.Active = false;

    public static void OnTutorialEvent(TutorialEvent e)
    {
        if (instance.Live()?.runningSequence.Live()?.clearEvent == e)
            instance!.gotClosingEvent = true;
    }

    public static bool IsRunningScreen() => instance != null && instance.runningSequence != null;

    public static TutorialEvent CurrentEvent() => instance.Live()?.runningSequence.Live()?.tutorialEvent ?? TutorialEvent.NONE;

    public static bool TutorialBlockingBackButton() => instance != null && instance.Object.Active;

    public void SetFlag(string flag, bool isSet) => _ = isSet ? flags.Add(flag) : flags.Remove(flag);

    public void ClearAllFlags() => flags.Clear();

    public bool IsFlagSet(string flag) => flags.Contains(flag);

    public bool AllowLongPresses() => !Object.Active;

    protected override void OnCreate()
    {
        instance = instance.Live() ?? this;
        tutorialCanvas.Camera = tutorialCamera;
        Object.Active = false;
    }

    protected override void OnStep()
    {
        if (!standsAside && !skipTutorialDialog.Active && Input.TakeBack())
            OnBack();
    }

    protected override void OnLateStep()
    {
        KeepHilightTrue();
        MakeWayIfNeeded();
    }

    /// <summary>Its routines end here, so nothing that they began may stay.</summary>
    protected override void OnDisable()
    {
        foreach (TutorialHelper step in waitingSteps)
            Withdraw(step);
        waitingSteps.Clear();
        Withdraw(runningSequence);
        EndRunningStep();
        BlockAll(false);
        lastStepHadButton = standsAside = skipTutorialDialog.Active = false;
    }

    protected override void OnDestroy() => instance = instance.Live();
}

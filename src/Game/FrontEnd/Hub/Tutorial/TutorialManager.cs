/*
 * Keeps cleared gates as bits of one static number and offers each event to the registered steps
 * whose gate is still open. OnTutorialEvent tells the overlay first and then tries the steps in
 * the order of their registration. ClearGate sets the bit at once and reports it through the
 * dataset. The mask and dataset are static and reset when the world shuts down, whereas steps,
 * buttons and start times belong to the single instance. Events are dropped until the profile is
 * initialized.
 */
namespace Tutorial;

/// <summary>Keeps the cleared gates and hands what happens to the steps that wait for it. While no scene has brought one, there is no tutorial.</summary>
public sealed class TutorialManager : Component
{
    public static int clearedTutorialGates;
    public static Dataset? userDataset;

    /// <summary>The name of the overlay's template. It has texts, which are not there yet when the manager is made.</summary>
    public string? overlayTemplate;

    private readonly List<TutorialHelper> helpers = [];
    private readonly Dictionary<string, Button> dynamicButtons = [];
    private readonly Dictionary<TutorialGate, float> startTimes = [];

    static TutorialManager() =>
        World.ShuttingDown += () =>
        {
            instance = null;
            userDataset = null;
            clearedTutorialGates = 0;
        };

    public static TutorialManager? instance { get; private set; }

    public static bool inTutorial => instance != null && !AreAllGatesCleared();

    public static bool skipTutorial => IsGateCleared(TutorialGate.Skip);

    public static bool AreAllGatesCleared() => IsGateCleared(TutorialGate.TutorialCompleted);

    /// <summary>Skipping the tutorial clears every gate.</summary>
    public static bool IsGateCleared(TutorialGate gate) =>
        gate >= 0 && (clearedTutorialGates & (1 << (int)gate | 1 << (int)TutorialGate.Skip)) != 0;

    /// <summary>The gate counts as cleared at once; the server's next word on the gates holds over that.</summary>
    public static void ClearGate(TutorialGate gate, Action<bool>? onComplete)
    {
        // Gates below 0 have no bit: success is reported without sending anything, and
        // IsGateCleared stays false for them.
        if (gate < 0)
        {
            onComplete?.Invoke(true);
            return;
        }

        // FirstSniperMatchComplete is 3, so clearing it adds 8 to the mask; IsGateCleared then
        // tests for 8 or the Skip bit, 1.
        clearedTutorialGates |= 1 << (int)gate;
        userDataset
            .Live()
            ?.Send(
                "clear tutorial gate",
                IfRefused.Repeated,
                json => json.Name("id").Value((int)gate),
                (error, reply) =>
                {
                    bool cleared = string.IsNullOrEmpty(error);
                    if (cleared)
                    {
                        MetaAnalytics.OnTutorialGateCleared(gate, instance.Live()?.TakeSecondsAt(gate) ?? 0);
                        MetaAnalytics.ResolveChallenges(reply);
                    }
                    else
                    {
                        // The bit set above stays set; the caller learns of the failure by the
                        // false passed to onComplete.
                        Debug.LogError($"Failed to clear tutorial gate {gate}");
                    }
                    onComplete?.Invoke(cleared);
                }
            );
    }

    public void OnTutorialEvent(TutorialEvent e)
    {
        if (!PlayerProfile.initialized)
            return;

        TutorialScreen.OnTutorialEvent(e);
        bool fired = false;
        // Showing a step may register or remove others, which would make a list's enumerator
        // throw; an index does not.
        for (int i = 0; i < helpers.Count; i++)
        {
            TutorialHelper step = helpers[i];
            if (step == null || step.tutorialEvent != e || IsGateCleared(step.gate) || !step.MayFire() || !step.conditionsAreMet)
                continue;
            // A step that wants to be alone gives way if another fired for this event or the
            // overlay is busy.
            if (step.disallowFireWithOthers && (fired || TutorialScreen.isBusy))
                continue;

            EncounterGate(step.gate);
            // Such a step ends the round when Show returns true. In every other case fired is set,
            // even if Show returned false, which keeps later steps of that kind out of this event.
            if (TutorialScreen.Show(step) && step.disallowFireWithOthers)
                return;
            fired = true;
        }
    }

    public void EncounterGate(TutorialGate gate)
    {
        // TryAdd keeps the first time, so meeting a gate again neither restarts its clock nor
        // reports it twice.
        if (gate != TutorialGate.AlwaysTrigger && startTimes.TryAdd(gate, Clock.Time))
            MetaAnalytics.OnTutorialGateEncountered(gate);
    }

    public void RegisterHelper(TutorialHelper step)
    {
        // Contains matters because ReRegister may be called for a step that is already listed.
        if (!IsGateCleared(step.gate) && !helpers.Contains(step))
            helpers.Add(step);
    }

    public void UnregisterHelper(TutorialHelper step) => helpers.RemoveAll(each => ReferenceEquals(each, step));

    /// <summary>
    /// The first button under a name holds it until it is unregistered; later ones are ignored.
    /// </summary>
    public void RegisterButton(string name, Button button) => dynamicButtons.TryAdd(name, button);

    public void UnregisterDynamicButton(string name) => dynamicButtons.Remove(name);

    /// <summary>
    /// A registered button that has since been destroyed counts as missing, and the scenes are
    /// searched by name instead.
    /// </summary>
    [ReturnsLive]
    public Button? GetDynamicButton(string name) => dynamicButtons.GetValueOrDefault(name).Live() ?? Scenes.Find(name)?.Get<Button>();

    protected override void OnCreate()
    {
        if (instance != null)
        {
            Object.Destroy();
            return;
        }

        instance = this;
        Object.KeepAcrossScenes();
        StartRoutine(AwaitProfile());
    }

    /// <summary>
    /// A surplus manager destroys itself in OnCreate; its end must not clear the reference to the
    /// one that lives.
    /// </summary>
    protected override void OnDestroy() => instance = instance.Live();

    private IEnumerator AwaitProfile()
    {
        while (!PlayerProfile.initialized)
            yield return null;

        if (overlayTemplate != null)
            Resources.Load<SceneObject>(overlayTemplate)!.Clone().KeepAcrossScenes();
        Object.Active = !skipTutorial || PlayerProfile.instance!.alwaysTutor;
    }

    /// <summary>
    /// Taking the entry out lets a later encounter start a new measurement. A gate that was never
    /// encountered gives 0.
    /// </summary>
    private float TakeSecondsAt(TutorialGate gate) => startTimes.Remove(gate, out float start) ? Clock.Time - start : 0;
}

/*
 * Describes one step as data and carries it from registration to completion. On creation the step
 * enters itself with the manager and switches its object off; the manager then offers it events
 * through MayFire and conditionsAreMet. Once its object is enabled, Init waits until everything it
 * needs is there, hands the line to the popup and marks the step as executed. FindButton settles
 * the tap and pointer areas, and OnTap clears the gate and raises onComplete.
 */
using FE;

namespace Tutorial;

/// <summary>One step of the tutorial: when it fires, and what the overlay shows and waits for. Its object is active only while it is played.</summary>
public class TutorialHelper : Component
{
    public TutorialGate gate;
    public TutorialEvent tutorialEvent;
    public bool disallowFireWithOthers;

    public string textBibleKey = "";
    public int textSize = -1;
    public float textSpeed = 1;
    public TutorialPopup? popup;
    public EventList onPopupPresented = new();

    public ButtonType buttonType;
    public Button? tapButton;
    public string dynamicTapButton = "";
    public Element? tapArea;
    public Canvas? tapAreaCanvas;
    public Element? indicatorArea;
    public Canvas? indicatorAreaCanvas;
    public bool takeTapAndIndicatorFromButton;
    public bool indicatorFlipX;
    public bool indicatorFlipY;
    public bool cannotSkipTutorial;

    /// <summary>The step is about a popup, so the overlay does not make way for one.</summary>
    public bool explainsPopup;

    /// <summary>What completes a step without a button; with none it is complete at once.</summary>
    public TutorialEvent clearEvent;
    public float dismissDelay;
    public bool dontBlock;

    public List<SceneObject?> enableObjects = [];
    public List<SceneObject?> disableObjects = [];
    public List<SceneObject?> disableObjectsOnComplete = [];
    public List<SceneObject?> enableObjectsOnComplete = [];
    public List<string> enableObjectNames = [];
    public List<string> disableObjectNames = [];
    public List<string> disableObjectNamesOnComplete = [];
    public List<string> enableObjectNamesOnComplete = [];

    public float hilightDelay;
    public List<SceneObject?> hilightObjects = [];
    public List<string> hilightObjectNames = [];

    public EventList onShown = new();
    public EventList onBlockersTapped = new();
    public List<string> setFlags = [];
    public List<string> clearFlags = [];
    public bool clearWhenComplete = true;
    public TutorialHelper? nextHelper;
    public EventList onComplete = new();
    public bool blockInputUntilNextHelper;
    public bool waitForPresentationDone;
    public List<TutorialCondition> conditions = [];
    public bool executed;

    public enum ButtonType
    {
        Indicated,
        Dynamic,
        NoButton,
    }

    /// <summary>
    /// An empty list counts as met, so a step without conditions depends on its event, its gate and
    /// MayFire alone.
    /// </summary>
    public bool conditionsAreMet => conditions.TrueForAll(static condition => condition.IsMet);

    /// <summary>What contains it is in the world and active.</summary>
    public bool isOnStage => IsAlive && Object.Parent.Live()?.ActiveInWorld == true;

    [ReturnsLive]
    public static TutorialHelper? FindHelper(SceneObject carrier, TutorialGate gate) =>
        carrier.Components.OfType<TutorialHelper>().FirstOrDefault(step => step != null && step.gate == gate);

    /// <summary>False while a dynamic button is not there.</summary>
    public virtual bool FindButton()
    {
        // These settings contradict each other: the areas should come from a button, yet there is
        // none to look for. The answer is true because waiting would never bring one.
        if (buttonType == ButtonType.NoButton && tapButton == null && takeTapAndIndicatorFromButton)
        {
            Debug.LogError("MISSING BUTTON IN TUTORIAL! " + Name);
            return true;
        }

        // The lookup is stored even when it finds nothing, so each call starts afresh and a button
        // from an earlier call is not kept.
        if (buttonType == ButtonType.Dynamic && (tapButton = TutorialManager.instance.Live()?.GetDynamicButton(dynamicTapButton)) == null)
        {
            if (takeTapAndIndicatorFromButton)
                Debug.Info($"({this}): TutorialHelper failed to find dynamic button {dynamicTapButton}");
            return false;
        }

        if (takeTapAndIndicatorFromButton && tapButton != null)
        {
            // One button serves as both the place to tap and the place to point at, replacing
            // areas set by hand.
            tapArea = indicatorArea = tapButton.Element;
            tapAreaCanvas = indicatorAreaCanvas = tapButton.Element.Canvas;
        }
        // A canvas set by hand is kept while it lives; otherwise the area's own canvas fills in.
        tapAreaCanvas = tapAreaCanvas.Live() ?? tapArea.Live()?.Canvas;
        indicatorAreaCanvas = indicatorAreaCanvas.Live() ?? indicatorArea.Live()?.Canvas;
        tapButton.Live()?.Object.Active = true;
        return true;
    }

    /// <summary>Completes the step.</summary>
    public virtual void OnTap()
    {
        MetaAnalytics.OnTutorialUseUI(Name);
        // With clearWhenComplete off the gate stays open for other steps that share it, while
        // executed still keeps this one from firing again.
        if (clearWhenComplete)
            TutorialManager.ClearGate(gate, null);
        onComplete.Raise();
    }

    public virtual bool MayFire() => !executed && isOnStage;

    public void PresentationDone()
    {
        // Lowered before the event is raised, so that listeners already find the wait over.
        waitForPresentationDone = false;
        onPopupPresented.Raise();
    }

    public void OnShown() => onShown.Raise();

    public void OnBlockersTapped() => onBlockersTapped.Raise();

    public void ReRegister() => TutorialManager.instance.Live()?.RegisterHelper(this);

    protected override void OnCreate()
    {
        // Without a living manager this does nothing, and the step hears of no event until
        // ReRegister is called again. The manager's list keeps hold of the step although its
        // object is switched off next.
        ReRegister();
        Object.Active = false;
    }

    protected override void OnEnable() => StartRoutine(Init());

    protected override void OnDestroy() => TutorialManager.instance.Live()?.UnregisterHelper(this);

    private bool hasWhatItNeeds =>
        TutorialManager.instance != null
        && TutorialScreen.instance != null
        && (buttonType != ButtonType.Dynamic || TutorialManager.instance.GetDynamicButton(dynamicTapButton) != null);

    private IEnumerator Init()
    {
        // The manager, the overlay, a dynamic button and the popup may each arrive later than the
        // step, so all are asked again every frame. A step without a popup is not held up by that
        // part.
        while (!hasWhatItNeeds || (popup != null && !popup.Object.ActiveInWorld))
            yield return null;
        popup.Live()?.Setup(textBibleKey, textSize, textSpeed, PresentationDone);
        // Set only after the wait, so until then MayFire does not count the step as played.
        executed = true;
    }
}

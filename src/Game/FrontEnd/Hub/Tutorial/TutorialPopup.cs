/*
 * Brings the guide on, opens his bubble and has the step's line spoken, in that order. Enabling
 * resets thumbState to WAITING; Setup then supplies a line, and OnStep moves on to APPEARED and
 * BUBBLE_SHOWN as the entry timer runs out. Speech events from the text switch the guide between
 * talking and idling. The step that waits for the line is told of its end through
 * OnMrThumbDoneTalking.
 */
namespace FE;

/// <summary>Lets the guide appear and speak a step's line.</summary>
public sealed class TutorialPopup : Component
{
    public const string Volume = "tutorial_text";

    private const int WAITING = 0;
    private const int APPEARED = 1;
    private const int BUBBLE_SHOWN = 2;

    public MrThumb? mrThumb;
    public float thumbEntryDelayTime = 0.3f;
    public float thumbBeginSpeakingTime = 0.6f;
    public float happinessEmoteTime = 1;
    public TalkyText conversationText = null!;
    public SceneObject conversationBubble = null!;
    public Animator mainAnimator = null!;

    /// <summary>
    /// Moves only forward while the popup is enabled. With the default delays the guide is shown
    /// 0.3 seconds after a line is set up, and the bubble opens 0.6 seconds later.
    /// </summary>
    private int thumbState;
    private float thumbEntryTimer;
    private float thumbEmoteTimer;
    private string textKey = "";
    private Action? onDoneTalking;
    private float oldTextSize = 18;
    private float oldTextTime = 1;
    private bool isSetup;

    public static bool mrThumbShown { get; private set; }

    /// <summary>A line is on its way or being spoken.</summary>
    public bool isPresenting => isSetup;

    public void Setup(string key, int textSize, float textSpeed, Action? doneTalking)
    {
        onDoneTalking = doneTalking;
        // A size below 1, such as a step's default of -1, brings back the label's own size.
        conversationText.fontSize = textSize < 1 ? oldTextSize : textSize;
        // The factor multiplies seconds, so 2 makes a line take twice as long. It starts from the
        // stored time each time, so factors do not pile up from line to line.
        conversationText.time = oldTextTime * textSpeed;
        (textKey, isSetup) = (key, true);
        // With the bubble already open the line starts at once; otherwise EnterFurther starts it
        // after the entrance.
        if (thumbState == BUBBLE_SHOWN)
            Speak();
    }

    /// <summary>For a player who reads faster than the guide speaks.</summary>
    public void Hurry()
    {
        if (thumbState == BUBBLE_SHOWN)
            conversationText.Skip();
    }

    public void OnMrThumbDoneTalking()
    {
        // Lowered before the callback, which may set up the next line; lowering it afterwards
        // would stop that line.
        isSetup = false;
        onDoneTalking?.Invoke();
    }

    public void DismissMrThumb()
    {
        mrThumbShown = false;
        if (mrThumb != null && mrThumb.Object.ActiveInWorld)
            mrThumb.Show(false);
        ShowBubble(false);
        isSetup = false;
    }

    public void ReshowMrThumb()
    {
        mrThumb.Live()?.Reset();
        mrThumb.Live()?.Show(true);
    }

    public void ShowMrThumbHappy() => mrThumb.Live()?.BeHappy();

    public void OnSpeechHappy()
    {
        ShowMrThumbHappy();
        thumbEmoteTimer = happinessEmoteTime;
    }

    public void OnSpeechBegin()
    {
        // Otherwise the end of an earlier happy moment would set the guide idle in the middle of
        // his speech.
        thumbEmoteTimer = 0;
        mrThumb.Live()?.Speak();
    }

    public void OnSpeechEnd() => mrThumb.Live()?.Idle();

    public void FreezePlayer(bool freeze) => Thief.TutorialFreeze(freeze);

    public void ShowBubble(bool show)
    {
        if (thumbState != BUBBLE_SHOWN)
            return;
        // Only ever switches the bubble on; hiding it is left to the animator, which needs the
        // object active to play.
        conversationBubble.Active |= show;
        mainAnimator.SetBool(UiScreen.ShowParam, show);
    }

    /// <summary>
    /// Taken before a Setup changes the label, as these are the values that later lines fall back
    /// on.
    /// </summary>
    protected override void OnCreate() => (oldTextSize, oldTextTime) = (conversationText.fontSize, conversationText.time);

    protected override void OnEnable()
    {
        // The same line again would not be spoken, and a step would wait for its end for ever.
        conversationText.text = "";
        // Added after the text is emptied, since writing to it can raise the begin event.
        // OnDisable removes both, so enabling again does not add them twice.
        conversationText.OnBeginSpeaking += OnSpeechBegin;
        conversationText.OnFinishSpeaking += OnSpeechEnd;
        mrThumbShown = true;
        mrThumb.Live()?.Reset();
        (thumbState, thumbEntryTimer) = (WAITING, thumbEntryDelayTime);
    }

    protected override void OnDisable()
    {
        if (mrThumb != null && mrThumb.Object.ActiveInWorld)
            mrThumb.Idle();
        conversationText.OnBeginSpeaking -= OnSpeechBegin;
        conversationText.OnFinishSpeaking -= OnSpeechEnd;
        mrThumbShown = isSetup = false;
    }

    protected override void OnStep()
    {
        // The timers stand still until there is a line, so the entry delay counts from Setup if
        // that comes after enabling.
        if (mrThumb == null || !isSetup)
            return;

        if (thumbEntryTimer > 0)
        {
            if (RunsOut(ref thumbEntryTimer))
                EnterFurther(mrThumb);
        }
        else if (thumbEmoteTimer > 0 && RunsOut(ref thumbEmoteTimer))
        {
            mrThumb.Idle();
        }
    }

    /// <summary>
    /// The floor of 0 makes the exact comparison work: 0.01 left and a frame of 0.02 give 0. A
    /// timer already at 0 also returns true, so callers first check that it is above 0.
    /// </summary>
    private static bool RunsOut(ref float timer) => (timer = MathF.Max(0, timer - Clock.Delta)) == 0;

    private void EnterFurther(MrThumb guide)
    {
        if (thumbState == WAITING)
        {
            guide.Show(true);
            (thumbState, thumbEntryTimer) = (APPEARED, thumbBeginSpeakingTime);
            return;
        }

        // Must precede ShowBubble, which does nothing in any other state.
        thumbState = BUBBLE_SHOWN;
        ShowBubble(true);
        Speak();
    }

    private void Speak()
    {
        if (textKey != "")
            conversationText.text = TextHelper.GetText(Volume, textKey);
    }
}

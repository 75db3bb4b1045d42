/*
 * Shows progress towards the current goal, animates newly earned points and opens the case when
 * the popup asks for it. UpdateUI draws the goal and fills the bar from the points last seen to
 * the present ones; when the fill ends, the present points are stored as seen. OnStep refreshes
 * the cooldown about once a second and redraws if the points have changed. A click opens the
 * popup, whose button leads to OnOpenSafe, and SafeOpened restores the widget and presents the
 * prizes.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The hub's case that fills with every success of one kind, and opens once a day.</summary>
public sealed class ProgressionSafeWidget : Component
{
    private const string IS_READY = "isready";
    private const float REFRESH_SECONDS = 1;
    private const int DEBUG_GOAL = 10;

    public Label cooldownTimer = null!;
    public Image caseIcon = null!;
    public Image goalIcon = null!;

    /// <summary>By <see cref="GoalType"/>.</summary>
    public Sprite[] caseSprites = [];
    public Sprite[] goalSprites = [];
    public SceneObject[] goalBackgrounds = [];
    public Label goalDescription = null!;
    public Label goalProgressText = null!;
    public Label readyToOpenText = null!;
    public AnimatedBar progressBar = null!;
    public Animator animator = null!;
    public MultiPurposeSafePopup popup = null!;
    public Label? devLabel;
    public float progressSoundDelay = 1;

    private float updateTime = -1;
    /// <summary>
    /// The profile's points at the last UpdateUI; OnStep redraws when they differ.
    /// </summary>
    private int pointsShown;
    /// <summary>
    /// Set from the request to its answer. It blocks clicks and the redraw in OnStep meanwhile.
    /// </summary>
    private bool isOpening;
    /// <summary>
    /// Lets OnFilled act once per fill. OnDisable clears it, so an interrupted fill does not count
    /// as seen and plays again when the widget is next enabled.
    /// </summary>
    private bool isFilling;

    private static PlayerProfile Profile => PlayerProfile.instance;

    public bool CanFireProgressionSafeTutorial() =>
        GetCurrentProgressionSafeDef() is { goalType: GoalType.Practice } safe && safe.IsReadytoOpen();

    public void UpdateUI()
    {
        // Taken before the early return, so a change of points during the cooldown does not cause
        // a redraw every second.
        pointsShown = Profile.progressionSafePoints;
        ProgressionSafeDef safe = GetCurrentProgressionSafeDef();
        ShowGoal(safe);
        bool isOpen = !IsProgressionSafeCoolingDown();
        bool isReady = safe.IsReadytoOpen();
        goalProgressText.Object.Active = progressBar.Object.Active = isOpen;
        readyToOpenText.Object.Active = false;
        if (!isOpen)
            return;

        ShowProgress(Profile.progressionSafePrevPoints, Profile.progressionSafePoints, safe.goal, isReady);
        animator.SetBool(IS_READY, isReady);
        if (isReady && safe.goalType == GoalType.Practice)
            TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.ROOKIE_CASE_UNLOCKED);
    }

    public void DebugShowProgress(int progress) => ShowProgress(0, progress, DEBUG_GOAL, isReady: false);

    public void OnClick()
    {
        if (isOpening)
            return;
        // Any goal type other than sniper or thief gets the practice popup.
        MultiPurposeSafePopup.PopupType type = (GoalType)Profile.progressionSafeGoalType switch
        {
            GoalType.Sniper => MultiPurposeSafePopup.PopupType.SniperProgress,
            GoalType.Thief => MultiPurposeSafePopup.PopupType.ThiefProgress,
            _ => MultiPurposeSafePopup.PopupType.Practice,
        };
        popup.Initialise(type, GetCurrentProgressionSafeDef().goal, OnOpenSafe, OnClosePopup);
    }

    /// <summary>
    /// This can only hide the popup: false switches it off, while true leaves it as it is.
    /// </summary>
    public void OnClosePopup(bool shown) => popup.Object.Active &= shown;

    public void OnOpenSafe()
    {
        isOpening = true;
        Core.instance.ShowCommunicatingModal();
        Profile.OnOpenProgressionSafe(SafeOpened);
    }

    protected override void OnEnable()
    {
        devLabel.Live()?.Object.Active = false;
        if (!PlayerProfile.initialized)
            return;
        UpdateUI();
        RefreshCooldown();
    }

    protected override void OnStep()
    {
        if (!PlayerProfile.initialized || (updateTime -= Clock.Delta) > 0)
            return;
        updateTime = REFRESH_SECONDS;
        RefreshCooldown();

        // A round that was broken off is only settled when the player is back in the hub.
        if (pointsShown != Profile.progressionSafePoints && !isOpening)
            UpdateUI();
    }

    protected override void OnDisable() => isFilling = false;

    private void ShowGoal(ProgressionSafeDef safe)
    {
        // The goal type indexes the sprite arrays and the backgrounds, so they must all follow the
        // order of GoalType.
        int kind = (int)safe.goalType;
        (goalIcon.Sprite, goalIcon.Object.Active) = (goalSprites[kind], safe.goalType != GoalType.Practice);
        caseIcon.Sprite = caseSprites[kind];
        for (int i = 0; i < goalBackgrounds.Length; i++)
            goalBackgrounds[i].Active = i == kind;
        goalDescription.Text = TextHelper.GetGeneralText(safe.descriptionKey);
    }

    /// <summary>
    /// Going from 3 to 5 of 10 shows "+2" while the bar moves from 0.3 to 0.5, and the count
    /// replaces it when the bar is done. With nothing earned, the count is shown at once.
    /// </summary>
    private void ShowProgress(int from, int current, int max, bool isReady)
    {
        int earned = current - from;
        if (earned < 1)
        {
            SetProgressText(current, max, isReady);
        }
        else
        {
            goalProgressText.Text = $"+{earned}";
            PlaySound(earned, isReady);
        }

        isFilling = true;
        progressBar.SetActive(true);
        progressBar.SetValue(Share(from), Share(current), earned > 0, OnFilled, null);

        // Points beyond the goal stop at a full bar: 12 of 10 gives 1. A goal of 0 also counts as
        // full, which avoids the division.
        float Share(int points) => max > 0 ? Math.Min((float)points / max, 1) : 1;

        // The bar goes on reporting that it is done.
        void OnFilled()
        {
            if (!isFilling)
                return;
            isFilling = false;
            // From here on the points count as seen, so the next UpdateUI does not animate them
            // again.
            Profile.progressionSafePrevPoints = Profile.progressionSafePoints;
            SetProgressText(current, max, isReady);
            progressBar.SetActive(!isReady);
        }
    }

    private void SetProgressText(int current, int goal, bool isReady)
    {
        (readyToOpenText.Object.Active, goalProgressText.Object.Active) = (isReady, !isReady);
        goalProgressText.Text = TextHelper.FormatGeneralText("VAULT_SAFEWIDGET_GOAL_PROGRESS", current, goal);
    }

    /// <summary>
    /// A case that has become ready gets one opening cue for its goal type instead of a cue for
    /// each point.
    /// </summary>
    private void PlaySound(int earned, bool isReady)
    {
        if (!isReady)
        {
            StartRoutine(PlayFillSounds(earned));
            return;
        }
        var goalType = (GoalType)Profile.progressionSafeGoalType;
        string? cue = goalType switch
        {
            GoalType.Sniper => "open_sniper",
            GoalType.Thief => "open_thief",
            GoalType.Practice => "open_practice",
            _ => null,
        };
        if (cue == null)
            Debug.LogError($"Unable to find case open sound for goal: {goalType}");
        else
            Cue(cue);
    }

    /// <summary>
    /// Three points with a delay of 1 give cues at about 0, 1 and 2 seconds.
    /// </summary>
    private IEnumerator PlayFillSounds(int points)
    {
        for (int i = 0; i < points; i++)
        {
            Cue("case_fill");
            yield return Wait.Seconds(progressSoundDelay);
        }
    }

    private void Cue(string name) => Object.Send(nameof(UISpotEffectOnCue.CueWithName), name);

    private void RefreshCooldown()
    {
        var left = TimeSpan.FromMilliseconds(ProgressionChestCoolDownTimeLeftMs());
        // The label's own state remembers whether the cooldown was running, so it must be read
        // before the next line overwrites it. The full redraw then happens once, when the wait
        // ends.
        bool wasCooling = cooldownTimer.Object.Active;
        cooldownTimer.Object.Active = left > TimeSpan.Zero;
        if (left > TimeSpan.Zero)
            cooldownTimer.Text = TextHelper.FormatNextCase(left);
        else if (wasCooling)
            UpdateUI();
    }

    private void SafeOpened(string? error, string goalID, GoalType goalType, int gold, int cash, Dictionary<Commodity, int> items)
    {
        if (this == null)
            return;
        // Done before the error is examined, so a failed opening also closes the popup and allows
        // another try.
        popup.Object.Active = isOpening = false;
        // Lowered by hand because UpdateUI returns before it reaches this flag while the case is
        // cooling down.
        animator.SetBool(IS_READY, false);
        UpdateUI();
        RefreshCooldown();
        if (!Requests.Succeeded(error))
            return;

        // Looked up by the goal type in the answer, not by the profile's current goal.
        FindProgressionSafe(goalType, out ProgressionSafeDef opened);
        MetaAnalytics.OnOpenedProgressionSafe(opened, goalID, goalType, gold, cash, items);
        (GachaFlavour flavour, CommodityQuality quality) = goalType switch
        {
            GoalType.Sniper => (GachaFlavour.Sniper, CommodityQuality.Platinum),
            GoalType.Thief => (GachaFlavour.Thief, CommodityQuality.Platinum),
            GoalType.Practice => (GachaFlavour.Tutorial, CommodityQuality.Bronze),
            _ => (GachaFlavour.Loot, CommodityQuality.Platinum),
        };
        OpenedSafe.Present(quality, flavour, gold, cash, items);
    }
}

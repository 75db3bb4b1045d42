/*
 * Serves four kinds of case with one layout, choosing texts, pictures, button and product by
 * _displayType. Initialise sets the kind and hands over to the base class, which opens the bucket
 * browser with GetSafeProduct and UpdateButton as callbacks. The daily kind also counts down in
 * OnStep and refreshes its button once the wait is over; the others compare the profile's points
 * with the goal.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The popup of the daily case and of the three progression safes.</summary>
public sealed class MultiPurposeSafePopup : SafePopup
{
    public Label descriptionHeader = null!;
    public Label instructions = null!;
    public Label modeCount = null!;

    /// <summary>By <see cref="PopupType"/>.</summary>
    public SceneObject[] modeDisplay = [];
    public SceneObject _timer = null!;
    public Label _timerLabel = null!;
    public SceneObject openButtonDailyRoot = null!;
    public SceneObject openButtonProgressRoot = null!;
    public Button openButtonDaily = null!;
    public Button openButtonProgress = null!;
    public Group openButtonDailyDimmer = null!;
    public Group openButtonProgressDimmer = null!;
    public Label openButtonProgressText = null!;

    private PopupType _displayType;
    /// <summary>
    /// Whole seconds last written to the timer label; -1 forces the first write.
    /// </summary>
    private int secondsShown;

    /// <summary>
    /// The values index modeDisplay, from Daily at 0 to Practice at 3, so their order must match
    /// that array.
    /// </summary>
    public enum PopupType
    {
        Daily,
        ThiefProgress,
        SniperProgress,
        Practice,
    }

    public bool DailyPopup => _displayType == PopupType.Daily;

    public void Initialise(PopupType displayType, int maxPoints, Action? onTryOpen, Action<bool>? onShowHide)
    {
        (_displayType, secondsShown) = (displayType, -1);
        _timer.Active = DailyPopup;
        // The kind must be set before this call, because the callbacks passed to the browser by
        // the base class read DailyPopup.
        Initialise(onTryOpen, onShowHide);
        (descriptionHeader.Text, instructions.Text) = Describe(displayType);
        for (int i = 0; i < modeDisplay.Length; i++)
            modeDisplay[i].Active = i == (int)displayType;
        modeCount.Object.Active = !DailyPopup;
        modeCount.Text = $"x<size=140%>{maxPoints}</size>";
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!DailyPopup)
            return;
        var left = TimeSpan.FromMilliseconds(DailyBonusCase.GetTimeLeftMs());
        _timer.Active = left > TimeSpan.Zero;
        // With no time left, the button is refreshed on each step, so it comes alive without
        // reopening the popup. Otherwise the old secondsShown is read before the new value is
        // assigned: 59.9 and 59.2 seconds both give 59, and the label is written once.
        if (!_timer.Active)
            UpdateButton();
        else if (secondsShown != (secondsShown = (int)left.TotalSeconds))
            TextHelper.SetTimer(_timerLabel, left);
    }

    protected override void UpdateButton()
    {
        openButtonDailyRoot.Active = DailyPopup;
        // During the cooldown the progress button is hidden altogether, whereas the daily one
        // stays visible and dimmed.
        openButtonProgressRoot.Active = !DailyPopup && !IsProgressionSafeCoolingDown();
        if (DailyPopup)
        {
            Offer(openButtonDaily, openButtonDailyDimmer, !DailyBonusCase.IsCoolingDown());
        }
        else if (openButtonProgressRoot.Active)
        {
            (int points, int goal) = (PlayerProfile.instance.progressionSafePoints, GetCurrentProgressionSafeDef().goal);
            openButtonProgressText.Text = TextHelper.FormatGeneralText("VAULT_SAFEWIDGET_GOAL_PROGRESS", points, goal);
            // Reaching the goal is enough: 10 of 10 enables the button, 9 of 10 does not.
            Offer(openButtonProgress, openButtonProgressDimmer, points >= goal);
        }
    }

    protected override SafeProduct? GetSafeProduct()
    {
        if (!DailyPopup)
        {
            SafeProduct? earned = GetProgressionSafeProduct(buckets.SafeBucketIndex);
            if (earned is null)
                Debug.LogErrorf("Can't find loot safe product for {0}", GetCurrentProgressionSafeDef().goalType);
            return earned;
        }

        // The first login scaling is used. If there is none, the product is null and the error
        // below is logged.
        SafeProduct? daily = GetSafeScalings(SafeScalingCategory.Login) is [var scaling, ..]
            ? FindSafeProductByBucketIndex(SafeScalingCategory.Login, scaling.ID, buckets.SafeBucketIndex)
            : null;
        if (daily is null)
            Debug.LogError("Can't find loot safe product for login bonus");
        return daily;
    }

    private static (string Header, string Instructions) Describe(PopupType type)
    {
        // Builds the instruction key from the header key. In mode 0 the thief case uses
        // VAULT_SAFEWIDGET_THIEF_LOOT_CASE_INSTRUCTIONS; in any other mode _3 is added.
        static (string, string) Case(string header, string otherMode) =>
            (
                TextHelper.GetGeneralText(header),
                TextHelper.GetGeneralText($"{header}_INSTRUCTIONS{(GameGlobals.ProgCaseMode == 0 ? "" : otherMode)}")
            );

        return type switch
        {
            PopupType.Daily => (TextHelper.GetGeneralText("BONUS_CASE"), TextHelper.GetGeneralText("VAULT_SAFEWIDGET_WAITING_DAILY")),
            PopupType.ThiefProgress => Case("VAULT_SAFEWIDGET_THIEF_LOOT_CASE", "_3"),
            PopupType.SniperProgress => Case("VAULT_SAFEWIDGET_SNIPER_LOOT_CASE", "_3"),
            PopupType.Practice => Case("VAULT_SAFEWIDGET_PRACTICE_LOOT_CASE", "_2"),
            _ => ("", ""),
        };
    }

    /// <summary>
    /// An earned case can be opened only from the player's current band, and the dimmer follows the
    /// button, so browsing to another band dims it as well.
    /// </summary>
    private void Offer(Button button, Group dimmer, bool isEarned)
    {
        button.Interactable = isEarned && buckets.IsCurrentBucket;
        dimmer.Alpha = button.Interactable ? 1 : BucketBrowser.Dimmed;
    }
}

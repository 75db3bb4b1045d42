/*
 * Lists one button for each chain of achievements, describes the selected one and claims its
 * reward. OnPlayerProfileUpdated rebuilds the buttons, and a click moves the selection; both end
 * in UpdateDescription, which copies the button's goal and message to the bubble, the reward panel
 * and the claim button. OnClaimClicked sends the claim and advances the chain before the reply
 * arrives.
 */
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>The player's chains of achievements. A bubble tells of the selected one, and its reward is collected here.</summary>
public sealed class Achievements : StoreScreen
{
    public Label CountDisplay = null!;
    public Label RewardTitle = null!;
    public Label BubbleTitle = null!;
    public Label BubbleDescription = null!;
    public Label BubbleValues = null!;
    public AchievementButton buttonTemplate = null!;
    public RewardPanel rewardPanelTemplate = null!;
    public SceneObject AchievementContainer = null!;
    public SceneObject RewardContainer = null!;
    public SceneObject ClaimButton = null!;
    public SceneObject _particleContainer = null!;
    public SceneObject ClaimedParticle = null!;

    private const float ParticleSeconds = 2;

    private Animator _animator = null!;
    /// <summary>
    /// Refreshed by UpdateDescription alone, so a change in the selected button's state must be
    /// followed by that call before a claim can use the right message.
    /// </summary>
    private AchievementMessage? _currentMessage;
    private AchievementButton? _selectedButton;

    private static PlayerProfile Profile => PlayerProfile.instance;

    /// <summary>
    /// False as well when nothing is selected or the selected button is gone.
    /// </summary>
    private bool CanClaim => _selectedButton.Live()?.State == AchievementButton.AchievementState.Collectable;

    public static string GetAchievementsText(string key) => Constants.GetAchievementsText(key);

    public static string FormatAchievementsText(string key, params ReadOnlySpan<object?> args) =>
        Texts.Format("achievements_text", key, args);

    /// <summary>-1 for a collection, which shows no progress.</summary>
    public static int GetCurrentStatValue(Achievement row) =>
        row switch
        {
            { collection_to_watch.Length: > 0 } => -1,
            { stat.Length: > 0 } or { profile_stat: null or "" } => int.CreateSaturating(Profile.stats.GetStat(row.stat ?? "")),
            { profile_stat: "lastLevel" } => Profile.lastLevel,
            { profile_stat: "lastRank" } => Profile.lastRank,
            _ => 0,
        };

    public static string FormatProgress(Achievement row, int current) =>
        Constants.FormatProgress(row.progressFormat, row.comparator, current, row.value, out _);

    public static void SelectButton(AchievementButton? button, bool select) => button.Live()?.isSelected = select;

    public void OnShown() => OnInvoked();

    public void OnHidden() => ResetDismissedComponents();

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        // The profile may be announced before the game's core and the profile itself are ready;
        // nothing is listed until they are.
        if (profile == null || Core.instance == null || !PlayerProfile.initialized)
            return;
        // A chain is entered by its bronze goal, so each gets a single button, which finds the
        // later tiers through next. Masks and unavailable goals are left out.
        List<Achievement> chains = Constants.Achievements.FindAll(row =>
            row is { available: true, category: not AchievementType.Mask, quality: CommodityQuality.Bronze }
        );
        AchievementContainer.Fill(buttonTemplate, chains, (button, first) => button.Init(first, OnClickAchievement));
        CountDisplay.Text = FormatAchievementsText("FMT_OVERALL_COUNT", profile.CompletedAchievements.Count, chains.Count);
        // Init may have moved the selected button to another goal or state, so the bubble has to
        // be filled anew.
        UpdateDescription();
    }

    public void OnClickAchievement(AchievementButton button)
    {
        // The old button is released first, so that clicking the selected one again leaves it
        // selected.
        SelectButton(_selectedButton, false);
        SelectButton(_selectedButton = button, true);
        UpdateDescription();
    }

    public void UpdateDescription()
    {
        // With no live selection the bubble and the claim button stay as they are.
        if (_selectedButton.Live() is not { Goal: var goal } button)
            return;
        (ClaimButton.Active, _currentMessage) = (CanClaim, button.AchievementMsg);
        // A goal reached, whether collected or not, shows its unlocked message; one still under
        // way shows the long description stored under its id.
        bool isReached = CanClaim || button.State == AchievementButton.AchievementState.Completed;
        SetSpeechBubble(
            goal.description,
            isReached ? goal.unlockedMessage : Texts.Get("achievements_descriptions_long_text", goal.id),
            FormatProgress(goal, GetCurrentStatValue(goal))
        );
        SetReward(goal.rewards);
    }

    public void SetSpeechBubble(string title, string description, string values)
    {
        BubbleTitle.Text = title;
        BubbleDescription.Text = description;
        BubbleValues.Text = values;
    }

    public void SetReward(Dictionary<string, int> rewards)
    {
        // A goal without rewards hides the heading too, which would otherwise stand over an empty
        // panel.
        RewardTitle.Object.Active = rewards.Count > 0;
        RewardContainer.ShowRewards(rewardPanelTemplate, rewards);
    }

    /// <summary>The chain moves on at once, but is celebrated only when the server has paid; after a refusal the reward waits again.</summary>
    public void OnClaimClicked()
    {
        if (!CanClaim || Profile == null)
        {
            // Takes away a button that no longer has anything to claim.
            ClaimButton.Active = false;
            return;
        }
        (AchievementButton button, AchievementMessage message) = (_selectedButton!, _currentMessage!);
        // The reply uses the button and message captured above: by then UpdateDescription has
        // replaced _currentMessage, and the player may have selected another chain.
        Profile.ClaimItems(message, (error, reply) =>
        {
            if (string.IsNullOrEmpty(error))
                Celebrate(button, message);
            ClaimItemsResponse(error, reply);
        });
        // Comes after ClaimItems, because the chain moves on only if the message is gone from
        // AchievementMessages. As long as it is there, UpdateGoal finds it and the goal stays
        // Collectable.
        button.UpdateGoal();
        UpdateDescription();
    }

    public void ClaimItemsResponse(string? error, Dictionary<string, ParseNode>? reply)
    {
        if (!string.IsNullOrEmpty(error))
            Requests.ShowError(error);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _animator = Object.Get<Animator>()!;
    }

    protected override void OnStart()
    {
        ClearDescription();
        OnPlayerProfileUpdated(Profile);
    }

    protected override void OnEnable()
    {
        // The first enabling is left to OnStart, which does the same work.
        if (!HasStarted)
            return;
        ClearDescription();
        OnPlayerProfileUpdated(Profile);
    }

    protected override void UpdateContents() { }

    protected override void PerformInvoke()
    {
        Slide(show: true);
        Profile.RefreshAchievements();
    }

    protected override void PerformDismiss()
    {
        SelectButton(_selectedButton, false);
        // Forgotten on leaving, so that the next visit starts without a selection.
        _selectedButton = null;
        Slide(show: false);
    }

    private void Slide(bool show)
    {
        TakeSpeed(_animator);
        _animator.SetBool(ShowParam, show);
    }

    private void ClearDescription()
    {
        SetSpeechBubble("", "", "");
        SetReward([]);
        ClaimButton.Active = false;
        // Removes celebrations that were cut short before their two seconds were over.
        _particleContainer.DestroyChildren();
    }

    private void Celebrate(AchievementButton button, AchievementMessage message)
    {
        // Recorded before the check below, so a reward paid after the player has left the screen
        // still counts; only the effect is dropped.
        MetaAnalytics.OnClaimReward(message);
        if (this == null || !IsRunning)
            return;
        SceneObject effect = ClaimedParticle.Clone(_particleContainer);
        // Set off by 0.1 along Z, so that the effect does not lie in the same plane as the button.
        effect.Position = button.Object.Position - Vector3.UnitZ * 0.1f;
        effect.Active = true;
        Tweens.After(ParticleSeconds, effect.Destroy, effect);
    }
}

/*
 * Decides which screens the hub opens to the player and raises the event for the one he presses.
 * Static tests hold the unlock rules, and UpdateButtons applies them to each button and its locked
 * twin, then passes the unlocks on to the tutorial. A press on a locked twin ends in an
 * explanation, a clan gift popup or the mask instruction. The badges are worked out separately and
 * read the button states that UpdateButtons has set, so it should run first.
 */
using static Heist.Constants;

namespace FE;

// The ways to the other screens: when each opens, and what its badges promise.
public sealed partial class EnterVault
{
    public Button clanButton = null!;
    public Button leaderboardButton = null!;
    public Button blackMarketButton = null!;
    public Button masksButton = null!;
    public SceneObject clanDisabledButton = null!;
    public SceneObject leaderboardDisabledButton = null!;
    public SceneObject blackmarketDisabledButton = null!;
    public SceneObject masksDisabledButton = null!;

    /// <summary>Away during the tutorial, in which there is no way back from the screens behind it.</summary>
    public VaultExpandButton moreButton = null!;
    public ClanUpsellPopup clanUpsellPopup = null!;

    public SceneObject newThiefStuffBadge = null!;
    public SceneObject newSniperStuffBadge = null!;
    public Label newThiefStuffCount = null!;
    public Label newSniperStuffCount = null!;
    public Badge masksNewIndicator = null!;
    public Badge blackMarketRefreshIndicator = null!;
    public Badge blackMarketSaleIndicator = null!;

    /// <summary>
    /// The gift is for players without a clan, so both the open and the locked clan button check it
    /// before anything else is shown.
    /// </summary>
    private static bool IsClanGiftWaiting => !Profile.inClan && Profile.needClanJoinGift;

    /// <summary>
    /// The common lock: leaderboards, clans, market, main video advert and mode buttons stay shut
    /// while either condition holds.
    /// </summary>
    public static bool InTutorialOrSoloProgress() => TutorialManager.inTutorial || Profile.soloProgressActive;

    public static bool LeaderboardsAccessible() => !InTutorialOrSoloProgress();

    public static bool ClansAccesible() => !InTutorialOrSoloProgress() && Profile.Level >= GameGlobals.clanDefaultMinLevel;

    /// <summary>
    /// Any one of the three thresholds is enough. A player below blackmarketMinLevel gets in if his
    /// lifetime gold or cash has reached its minimum, but not during the tutorial or solo progress.
    /// </summary>
    public static bool BlackMarketAccessible() =>
        !InTutorialOrSoloProgress()
        && (
            Profile.stats.GetStat("goldLifetime") >= GameGlobals.blackmarketMinGold
            || Profile.stats.GetStat("cashLifetime") >= GameGlobals.blackmarketMinCash
            || Profile.Level >= GameGlobals.blackmarketMinLevel
        );

    /// <summary>
    /// A single mask leaves nothing to choose: one owned keeps the store shut, two open it.
    /// </summary>
    public static bool MasksAccessible() => Profile.ownedMasks.Count > 1;

    public static bool PermitMainVideoAd() =>
        !InTutorialOrSoloProgress() && GameGlobals.mainVideoAdEnabled && Profile.Level >= GameGlobals.mainVideoAdMinPlayerLevel;

    /// <summary>Whether the market has a bargain. A promotion of what only the other stores sell is none.</summary>
    public static bool AnyDiscounts() =>
        Profile.AnyGreyMarketDiscounts
        || Profile.AnyGreyMarketBundles
        || (AnyDiscountedBundles() && GetSafesForSale(Profile.RankIndex, GetTokensWanted).Any(safe => safe.Discount > 0));

    /// <summary>
    /// Sets both at once, so that either the button can be pressed or its locked twin is visible to
    /// explain why not.
    /// </summary>
    public static void EnableButton(Button button, SceneObject disabledObject, bool enable) =>
        (button.Interactable, disabledObject.Active) = (enable, !enable);

    public void LeaderboardClicked() => Raise(Noteable.RequestLeaderboards);

    public void OnPressedMasks() => Raise(Noteable.EnterMaskStore);

    public void OnPressedBlackMarket() => Raise(Noteable.EnterBlackMarket);

    public void OnPressedClan()
    {
        if (IsClanGiftWaiting)
            clanUpsellPopup.Show();
        else
            Raise(Noteable.RequestClans);
    }

    public void OnPressedFriends() => Director.instance!.RequestChangeFeState(definitions._friends);

    public void OnPressedAchievements() => Director.instance!.RequestChangeFeState(definitions._achievements);

    public void OnPressedEvents() => Raise(Noteable.EventInfo);

    public void OnPressedLockedMasks() => Core.instance.masksUnlockInstruction.Show();

    /// <summary>Whoever is still too young for a clan sees what is waiting for him there.</summary>
    public void OnPressedLockedClan()
    {
        // Too low a level with a gift waiting shows the gift. Without a gift, ExplainLock names
        // the level; if the level is already reached, the tutorial or solo progress is the lock,
        // and the training message appears.
        if (Profile.Level < GameGlobals.clanDefaultMinLevel && IsClanGiftWaiting)
            clanUpsellPopup.Show();
        else
            ExplainLock(GameGlobals.clanDefaultMinLevel);
    }

    public void OnPressedLockedBlackMarket() => ExplainLock(GameGlobals.blackmarketMinLevel);

    /// <summary>
    /// The leaderboards have no level limit, and level 0 leads ExplainLock to the training message.
    /// </summary>
    public void OnPressedLockedLeaderboards() => ExplainLock(level: 0);

    public void UpdateButtons()
    {
        // With the pairs hidden, PressPlay skips them and chooses at once under the same
        // condition.
        thiefModeButtons.Active = sniperModeButtons.Active = !InTutorialOrSoloProgress();
        // The advert fills the widget's place when the widget cannot be shown or the last answer
        // brought no campaign.
        thiefHouseAd.Object.Active = !VantorProgressWidget.CanShow() || isBetweenCampaigns;
        dailyCaseWidget.Object.Active = progressionSafeWidget.Object.Active = moreButton.Object.Active = !TutorialManager.inTutorial;
        EnableButton(leaderboardButton, leaderboardDisabledButton, LeaderboardsAccessible());
        EnableButton(clanButton, clanDisabledButton, ClansAccesible());
        EnableButton(blackMarketButton, blackmarketDisabledButton, BlackMarketAccessible());
        EnableButton(masksButton, masksDisabledButton, MasksAccessible());
        // Must come last, because it reads the Interactable values set just above.
        SignalUnlocksToTutorial();
    }

    /// <summary>Without a tutorial every gate counts as cleared.</summary>
    private static bool IsPast(TutorialGate gate) => TutorialManager.instance == null || TutorialManager.IsGateCleared(gate);

    private static void ExplainLock(int level)
    {
        // The level is the reason given while it is too low; once it is reached, the lock is put
        // down to training.
        if (Profile.Level < level)
        {
            Core.instance.ShowTooLowLevelModal(level);
        }
        else
        {
            Core.instance.ShowModal(
                new ModalParams(
                    ModalType.Message,
                    ModalFeature.Ok,
                    Texts.Get("hub_text", "IN_TRAINING_TITLE"),
                    Texts.Get("hub_text", "IN_TRAINING")
                )
            );
        }
    }

    private void SignalUnlocksToTutorial()
    {
        // Unlock events wait while the loot safe is on show or a modal is open. The network error
        // is exempt, so it does not hold up the tutorial.
        if (
            _animator.GetBool(_animIdShowLootSafe)
            || (IsShowingModal && !_showingNetworkError)
            || TutorialManager.instance.Live() is not { } tutorial
        )
        {
            return;
        }

        // Sent at each call while the unlock holds, not just when it changes, so a handler must
        // put up with repeats.
        void Signal(TutorialEvent unlock, bool isUnlocked)
        {
            if (isUnlocked)
                tutorial.OnTutorialEvent(unlock);
        }

        Signal(TutorialEvent.MULTI_UNLOCKED, !InTutorialOrSoloProgress());
        Signal(TutorialEvent.CLANS_UNLOCKED, clanButton.Interactable);
        Signal(TutorialEvent.BLACK_MARKET_UNLOCKED, blackMarketButton.Interactable);
        Signal(TutorialEvent.MASKS_UNLOCKED, masksButton.Interactable);
        // The first slot alone is examined, so the profile must have at least one by the time this
        // runs.
        Signal(TutorialEvent.LOOT_SAFE_READY_TO_START, Profile.lootSafeSlotIndices[0].canStartOpening());
    }

    private void HandleChallengesAchievementsIndicators()
    {
        // The count is written even while the badge is hidden. Until the first thief match is
        // complete the badge stays away, whatever the count.
        void ShowCount(SceneObject badge, Label label, int count) =>
            (badge.Active, label.Text) = (count > 0 && IsPast(TutorialGate.FirstThiefMatchComplete), $"{count}");

        ShowCount(newThiefStuffBadge, newThiefStuffCount, GetGadgetCount(Constants.Thief.gadgetSeries, ProductType.ThiefGadget));
        ShowCount(newSniperStuffBadge, newSniperStuffCount, GetGadgetCount(Constants.Sniper.gadgetSeries, ProductType.SniperGadget));

        // A mask is new when its entry in GadgetsSeen is 0. A missing entry defaults to 1 and
        // counts as seen, and if GadgetsSeen is null the comparison is false, so no mask is new.
        List<ThiefMask> newMasks =
        [
            .. Profile
                .ownedMasks.Select(item => item.commodity)
                .OfType<ThiefMask>()
                .Where(mask => Profile.GadgetsSeen?.GetValueOrDefault(mask.productID, 1) == 0),
        ];
        thiefCharacter.NewMasks = sniperCharacter.NewMasks = newMasks;
        // The button may still show the state of an earlier UpdateButtons call, so the rule itself
        // is checked too.
        masksNewIndicator.SetShown(masksButton.Interactable && newMasks.Count > 0 && MasksAccessible());
        blackMarketRefreshIndicator.SetShown(blackMarketButton.Interactable && Profile.TimeToRefreshMarket == TimeSpan.Zero);
        blackMarketSaleIndicator.SetShown(blackMarketButton.Interactable && AnyDiscounts());
    }
}

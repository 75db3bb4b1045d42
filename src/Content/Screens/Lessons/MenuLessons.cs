/*
 * Registers the lessons of the role screen, the workshop, the hub and the core scene. Each method
 * adds a Guide to its scene and then writes lessons in chains: Teaches names gate, event and
 * conditions, the calls after it add and shape steps, and End or EndHint closes the chain. Where
 * several lessons share gate and event, the one with the narrower conditions is registered first.
 * Cleared gates link the screens: the hub clears SafeWon, which the workshop waits for, and the
 * workshop clears TutorialCompleted, which lets the hub go on.
 */
using FE;
using Tutorial;
using static Tutorial.ProfileStatCondition;
using static Tutorial.TutorialEvent;
using static Tutorial.TutorialGate;

namespace Content.Screens;

/// <summary>
/// The way through the menus: to the two rounds, the first safe and the workshop, and then one hint for each thing that opens.
/// Every lesson is chosen by what the server knows, so that the way goes on wherever the game was left.
/// </summary>
internal static class MenuLessons
{
    /// <summary>The player has won a safe, whether or not it is still there.</summary>
    private const TutorialGate SafeWon = UNUSED_1;

    /// <summary>Seconds; a copy made sooner would hang in the air.</summary>
    private const float NewSafeFallsFor = 1;

    private static readonly TextTable Text = new(TutorialPopup.Volume);

    public static void AddRole(SceneObject root)
    {
        var guide = Guide.AddTo(root, "Teacher");
        Place stand = Stands.Left(24);
        // With a safe won he sends the player to the workshop, otherwise into the round. Neither
        // lesson clears TutorialCompleted, so they can come again at each visit until the workshop
        // has cleared it.
        guide.Teaches(TutorialCompleted, ENTER_SCREEN, After(SafeWon)).Asks(Text["role_gadgets"], stand, "STORE").FromBelow().End();
        guide.Teaches(TutorialCompleted, ENTER_SCREEN).Asks(Text["role_go"], stand, "Go").FromTheLeft().End();
    }

    public static void AddWorkshop(GadgetStore store)
    {
        var guide = Guide.AddTo(store.Object, "Teacher");
        Place stand = Stands.Left(224, 196);
        Place clearOfGlove = Stands.Left(224, 266);
        TutorialCondition Needs(TutorialGadgetCondition.Need need) => new TutorialGadgetCondition { need = need };
        // Returns the lesson unfinished, so that SendsOff can add the last step and end it. The
        // slot counts from 0 but the button's name from 1: slot 1 asks for "Slot 2". Filling the
        // slot already clears StoreTutorialComplete.
        Lesson Packs(TutorialEvent on, int slot, params TutorialCondition[] more) =>
            guide
                .Teaches(StoreTutorialComplete, on, [After(SafeWon), .. more])
                .Asks(Text["store_equip"], stand, "Equip")
                .With(step => step.onShown.Bind(store.OnSelectTutorialGadget))
                .Asks(slot == 0 ? Text["store_slot_1"] : Text["store_slot_2"], clearOfGlove, $"Slot {slot + 1}")
                .FromTheRight()
                .Clearing(StoreTutorialComplete);
        void SendsOff(Lesson lesson) => lesson.Asks(Text["store_done"], stand, "GO").FromTheLeft().Clearing(TutorialCompleted).End();

        // A lesson listens for one event, so the set is registered twice: for coming in, and for a
        // finished upgrade, after which the next lesson can follow without leaving the screen.
        foreach (TutorialEvent on in (TutorialEvent[])[ENTER_SCREEN, UPGRADE_COMPLETE])
        {
            // Unlocking leaves the gate uncleared, so that the upgrade lesson, which has the same
            // gate, can still come.
            guide
                .Teaches(UpgradeTutorialComplete, on, Needs(TutorialGadgetCondition.Need.Unlocking), new CanAffordGadgetUnlockCondition())
                .Asks(Text["store_unlock"], stand, "Unlock")
                .With(step => step.onShown.Bind(store.OnSelectTutorialGadget))
                .End();
            guide
                .Teaches(UpgradeTutorialComplete, on, Needs(TutorialGadgetCondition.Need.Upgrading))
                .Asks(Text["store_upgrade"], stand, "Upgrade")
                .With(step => step.onShown.Bind(store.OnSelectTutorialGadget))
                .Clearing(UpgradeTutorialComplete)
                .End();
            // The second slot is taught if the player's level has reached its lock, at index 1
            // like the slot; the line after it falls back on the first.
            SendsOff(Packs(on, 1, Has(Stat.Level, Comparator.GreaterThanOrEqualTo, Heist.Constants.GameGlobals.thiefGadgetLevelLocks[1])));
            SendsOff(Packs(on, 0));
        }
        // For a player who filled the slot but left before pressing GO: the packing is behind him,
        // and just the send-off remains.
        SendsOff(guide.Teaches(TutorialCompleted, ENTER_SCREEN, After(StoreTutorialComplete)));
    }

    [HubPiece]
    private static void AddHub(HubScene hub)
    {
        SceneObject root = hub.Screen.Object;
        var guide = Guide.AddTo(root, "Teacher");
        Place byPlayButtons = Stands.Right(326, 24);
        Place bySafes = Stands.Left(336, 24);

        guide
            .Teaches(FirstSniperMatchComplete, ENTERED_VAULT_SCREEN)
            .Says(Text["hub_hello"], byPlayButtons)
            .Asks(Text["hub_sniper"], byPlayButtons, "PLAY_SNIPER")
            .End();
        guide
            .Teaches(FirstThiefMatchComplete, ENTERED_VAULT_SCREEN)
            .Asks(Text["hub_thief"], byPlayButtons, "PLAY_THIEF")
            .FromTheLeft()
            .End();
        // SafeWon is cleared when the first step completes, before the safe is pressed, so the
        // workshop lessons can follow even if he stops there. The delay has to be set after About,
        // which writes its own.
        guide
            .Teaches(TutorialCompleted, ENTERED_VAULT_SCREEN, new LootsafeCondition { hasLootsafe = true })
            .Says(Text["hub_safe"], bySafes)
            .About(root.Find("Safe 1")!)
            .With(step => step.hilightDelay = NewSafeFallsFor)
            .Clearing(SafeWon)
            .Asks(Text["hub_safe_slot"], bySafes, "Safe 1")
            .End();
        foreach (TutorialEvent on in (TutorialEvent[])[ENTERED_VAULT_SCREEN, OPENED_LOOTSAFE])
        {
            guide
                .Teaches(TutorialCompleted, on, After(SafeWon))
                .Asks(Text["hub_workshop"], byPlayButtons, "PLAY_THIEF")
                .FromTheLeft()
                .End();
        }

        // Without a condition, for a player who has no safe yet. It shares gate and event with the
        // lessons above, so it stands after them.
        guide.Teaches(TutorialCompleted, ENTERED_VAULT_SCREEN).Asks(Text["hub_no_safe"], byPlayButtons, "PLAY_THIEF").FromTheLeft().End();

        guide
            .Teaches(RookieModeComplete, ROOKIE_CASE_UNLOCKED, After(TutorialCompleted))
            .Asks(Text["hub_rookie"], Stands.Left(96), "Progression safe")
            .FromTheRight()
            .Asks(Text["hub_rookie_open"], Stands.Left(96), "Open progression safe")
            .FromBelow()
            .End();
        // The first step clears RookieModeComplete and the last ProgressionComplete, which the
        // hints wait for. Both play buttons stay bright, but the second About takes over the
        // pointer, so it ends up at PLAY_SNIPER.
        guide
            .Teaches(ProgressionComplete, MULTI_UNLOCKED)
            .Says(Text["hub_ranked"], byPlayButtons)
            .Clearing(RookieModeComplete)
            .Says(Text["hub_ranked_go"], byPlayButtons)
            .About(root.Find("PLAY_THIEF")!)
            .About(root.Find("PLAY_SNIPER")!)
            .EndHint();
        AddHints(guide, root);
    }

    /// <summary>
    /// One at each return to the hub, and none before the player has been sent to his first ranked round. The safe comes first, because
    /// it loses time.
    /// </summary>
    private static void AddHints(Guide guide, SceneObject root)
    {
        // The order of calls matters: LeavesOpen replaces the tap area that Says has closed, and
        // the delay replaces the one from About. The name must be that of an object below the root
        // with a button in it, or the lookups fail.
        void Hint(TutorialGate gate, TutorialEvent on, Words line, Place stand, string about, params TutorialCondition[] more) =>
            guide
                .Teaches(gate, on, [After(ProgressionComplete), Has(Stat.SeasonMessages, Comparator.EqualTo, 0), .. more])
                .Says(line, stand)
                .About(root.Find(about)!)
                .LeavesOpen(root.Find(about)!)
                .With(step => step.hilightDelay = NewSafeFallsFor)
                .EndHint();

        Place overTheDock = Stands.Left(230, 24);
        // The hint about the safe is the one without NoSafeToExplainCondition; the others carry it
        // and so give way to it.
        Hint(TapLootSafeComplete, LOOT_SAFE_READY_TO_START, Text["hint_timer"], Stands.Left(336, 24), "Safe 1");
        Hint(
            MasksTutorialComplete,
            MASKS_UNLOCKED,
            Text["hint_masks"],
            overTheDock,
            "NAV_MASKS",
            new NoSafeToExplainCondition(),
            new NewCommodityCondition { productType = Heist.Constants.ProductType.Mask }
        );
        Hint(
            CartelTutorialComplete,
            CLANS_UNLOCKED,
            Text["hint_clans"],
            overTheDock,
            "NAV_CLAN",
            new NoSafeToExplainCondition(),
            new UnlockedCartelsCondition()
        );
        Hint(
            BlackmarketTutorialComplete,
            BLACK_MARKET_UNLOCKED,
            Text["hint_market"],
            overTheDock,
            "NAV_MARKET",
            new NoSafeToExplainCondition()
        );
    }

    /// <summary>The new season's screen can come over any other, and stays until this has been said.</summary>
    [CorePiece]
    private static void AddSeasonHint(CoreScene services) =>
        Guide
            .AddTo(services.Core.Object, "Teacher")
            .Teaches(SeasonTutorialComplete, SHOW_SEASON_START)
            .Says(Text["hint_season"], Stands.Left(40))
            .OfThePopup()
            .Insisting()
            .EndHint();

    /// <summary>
    /// Holds a lesson back until this gate has been cleared, whatever the lesson's own gate is.
    /// </summary>
    private static GateClearedTutorialCondition After(TutorialGate gate) => new() { gates = [gate] };

    private static ProfileStatCondition Has(Stat stat, Comparator comparator, long value) =>
        new()
        {
            stat = stat,
            comp = comparator,
            value = value,
        };
}

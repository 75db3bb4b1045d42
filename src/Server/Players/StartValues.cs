/*
 * Fills the gaps in a player's record with start values, section by section. Complete covers the
 * sections of the game, and CompleteTold separately notes the standing that the player is taken to
 * know of. Both work through Start, which writes only keys that are missing, so progress already
 * made is kept. CompleteTold reads the current xp, customers and clan, so it belongs after
 * whatever sets them, as in PracticePlayer; a later run does not refresh what it noted.
 */
using Heist;

namespace Server;

/// <summary>What every player has from the start. To the client a missing key often means something: no volume is silence.</summary>
internal static class StartValues
{
    /// <summary>
    /// Used for the balance and for the lifetime and highest counts alike, so that these agree from
    /// the start. The same holds for the cash.
    /// </summary>
    private const int Gold = 100;
    private const int Cash = 5000;

    /// <summary>Adds what the record lacks: everything for a new player, and for an old one the keys that were invented since.</summary>
    public static void Complete(Record player)
    {
        // The keys must exist before play begins: Career.Count passes over a stat that is missing,
        // and ClientWrites refuses several writes to a key that the section lacks.
        CompleteProfile(player);
        CompleteStats(player["stats"]);
        Start(player["clan"], ("id name", ""), ("canCreate needGift", 1), ("numGiftsSent maxGiftsTs", 0));
        // ClientWrites takes volumes from 0 to 1, so 1 is the loudest.
        Start(player["device_1"], ("masterVolume musicVolume sfxVolume", 1), ("seenTou disableVibration", 0));
        Start(
            player["devSettings"],
            (
                "always_tutorial disableSniperBot botDefsAsTitles noTimeLimit newSpeedCalc showDebugUI disableAutoSignIn forceDailyRewardUI",
                0
            )
        );
        Start(player[PlayerProfile.BetSection], ("id until gold cash", 0));
        // A mask without any bit set: no gate is cleared, so the player is in the tutorial.
        Start(player["tutorials"], ("clearedB", 0));
        Start(player["progressionSafe"], ("goalType", (int)Constants.GoalType.Practice), ("points lastOpenedTs", 0));
        Start(player["tempStats"], ("stnd spec daily", new JsonObject()));
        Start(player["achievements"], ("completed", new JsonObject()));
        Start(player["challenges"], ("stndIndex specialEnd dayEnd dayIndex", 0), ("specialID", ""), ("dayIDs", new JsonObject()));
        Start(player["friends"], ("list", new JsonArray()), ("sent requests", new JsonObject()));
        Start(player["houseAds"], ("seen opened conversions firstShown lastInstantiated", new JsonObject()));
        Start(player["monetizedAds"], ("active intersOff bannersOff", 1), ("spenderType playerType nextOfferTs", 0));
        Start(player["reviews"], ("requests", 0));
        Start(player["tuning"], ("buckets", new JsonObject()));
        // Gives token_1 the product gacha_1, and so on up to 3, with none in hand.
        for (int n = 1; n <= 3; n++)
            Start(player[$"token_{n}"], ("productId", $"gacha_{n}"), ("amount", 0));
        StarterKit.GiveOnce(player);
    }

    /// <summary>What he has become without a word, in a fixture or before such news was kept, is none.</summary>
    public static void CompleteTold(Record player) =>
        Start(
            player[PlayerProfile.ToldSection],
            ("xp", player.Xp),
            ("customers", player.Customers),
            ("seasonBest", player.Stat("seasonBest")),
            ("clan", Clan.IdOf(player))
        );

    /// <summary>
    /// A soloProgress of 0 means that he is still on the practice rounds, and a gadget slot of 0 is
    /// an empty one. The market times begin at the creation of the record instead of 0.
    /// </summary>
    private static void CompleteProfile(Record player) =>
        Start(
            player["profile"],
            ("nick currentSeason tags mainVideoPID", ""),
            ("nickChosen vipLevel vipSuit title optOut termsVer termsVersion fbVersion", 0),
            ("enabled xp lastLevel generalChatChannel", 1),
            ("gold lifetimeGold", Gold),
            ("cash lifetimeCash", Cash),
            ("soloProgress customers lastRank lastBonusCaseTs seasonElite curEvt iaps rankingBlacklistUntil", 0),
            ("thief_gadget_1 thief_gadget_2 thief_gadget_3 sniper_gadget_1 sniper_gadget_2 sniper_gadget_3", 0),
            ("lootsafe_slot_1 lootsafe_slot_2 lootsafe_slot_3 lootsafe_slot_4", new JsonObject()),
            ("lastMarketRefresh lastMarketPrompt lastMarketReport", player.Created),
            ("mainVideoAdTs mainVideoAdRerollTs generalChatMute faqViews currClanParts", 0),
            ("mainVideoAdID", "mv1"),
            ("wallResistance", 1), // Above the threshold: the hub offers films, and leaves the offer wall to the stores.
            ("mainVideoAdType", "Cash"),
            ("mainVideoAdQuantity", 500),
            ("currClanEff", "ThiefEscaped"),
            ("currClanTopPrize", "1:5000"),
            ("currentVantorGoalId previousVantorGoalId vantorStatToWatch vantorUserId", ""),
            ("currentVantorGoalStartValue currentVantorGoalEndValue vantorDemo", 0)
        );

    /// <summary>
    /// The order matters: a key that is also in statsToFetch has its amount by then, and the 0 of
    /// the last entry passes it by.
    /// </summary>
    private static void CompleteStats(Section stats) =>
        Start(
            stats,
            ("goldLifetime goldMax", Gold),
            ("cashLifetime cashMax", Cash),
            (string.Join(' ', PlayerProfile.Stats.statsToFetch), 0)
        );

    /// <summary>
    /// One entry may name several keys, parted by single spaces, that get the same value. A key
    /// that is present keeps its value even if that is 0 or empty, and where two entries name the
    /// same key the first one wins.
    /// </summary>
    private static void Start(Section section, params (string Keys, JsonNode Value)[] values)
    {
        foreach ((string keys, JsonNode value) in values)
        {
            foreach (string key in keys.Split(' ').Where(key => !section.Has(key)))
                section[key] = value;
        }
    }
}

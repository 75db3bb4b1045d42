namespace Server;

/// <summary>What every player has from the start. To the client a missing key often means something: no volume is silence.</summary>
internal static class StartValues
{
    private const int Gold = 100;
    private const int Cash = 5000;

    /// <summary>Adds what the record lacks: everything for a new player, and for an old one the keys that were invented since.</summary>
    public static void Complete(Record player)
    {
        CompleteProfile(player);
        CompleteStats(player["stats"]);
        Start(player["clan"], ("id name", ""), ("canCreate", 1), ("numGiftsSent maxGiftsTs needGift", 0));
        Start(player["device_1"], ("masterVolume musicVolume sfxVolume", 1), ("seenTou disableVibration", 0));
        Start(
            player["devSettings"],
            (
                "always_tutorial disableSniperBot botDefsAsTitles noTimeLimit newSpeedCalc showDebugUI disableAutoSignIn forceDailyRewardUI",
                0
            )
        );
        Start(player["tutorials"], ("clearedB", 1));
        Start(player["progressionSafe"], ("goalType", 1), ("points lastOpenedTs", 0));
        Start(player["tempStats"], ("stnd spec daily", new JsonObject()));
        Start(player["achievements"], ("completed", new JsonObject()));
        Start(player["challenges"], ("stndIndex specialEnd dayEnd dayIndex", 0), ("specialID", ""), ("dayIDs", new JsonObject()));
        Start(player["friends"], ("list", new JsonArray()), ("sent requests", new JsonObject()));
        Start(player["houseAds"], ("seen opened conversions firstShown lastInstantiated", new JsonObject()));
        Start(player["monetizedAds"], ("active intersOff bannersOff", 1), ("spenderType playerType nextOfferTs", 0));
        Start(player["reviews"], ("requests", 0));
        Start(player["tuning"], ("buckets", new JsonObject()));
        for (int n = 1; n <= 3; n++)
            Start(player[$"token_{n}"], ("productId", $"gacha_{n}"), ("amount", 0));
    }

    private static void CompleteProfile(Record player) =>
        Start(
            player["profile"],
            ("nick currentSeason tags mainVideoPID", ""),
            ("nickChosen vipLevel vipSuit title optOut termsVer termsVersion fbVersion", 0),
            ("enabled xp lastLevel soloProgress generalChatChannel", 1),
            ("gold lifetimeGold", Gold),
            ("cash lifetimeCash", Cash),
            ("customers lastRank lastBonusCaseTs seasonElite curEvt iaps rankingBlacklistUntil", 0),
            ("thief_gadget_1 thief_gadget_2 thief_gadget_3 sniper_gadget_1 sniper_gadget_2 sniper_gadget_3", 0),
            ("lootsafe_slot_1 lootsafe_slot_2 lootsafe_slot_3 lootsafe_slot_4", new JsonObject()),
            ("lastMarketRefresh lastMarketPrompt lastMarketReport", player.Created),
            ("mainVideoAdTs mainVideoAdRerollTs generalChatMute faqViews wallResistance currClanParts", 0),
            ("mainVideoAdID", "mv1"),
            ("mainVideoAdType", "Cash"),
            ("mainVideoAdQuantity", 500),
            ("currClanEff", "ThiefEscaped"),
            ("currClanTopPrize", "1:5000"),
            ("currentVantorGoalId previousVantorGoalId vantorStatToWatch vantorUserId", ""),
            ("currentVantorGoalStartValue currentVantorGoalEndValue vantorDemo", 0)
        );

    private static void CompleteStats(Section stats) =>
        Start(
            stats,
            ("goldLifetime", Gold),
            ("cashLifetime", Cash),
            ("played playedThief playedSniper nicknameChanges goldMax goldSpent goldBought cashMax cashSpent", 0),
            ("cashCareerStolen cashCareerStolenTotal customersLifetime customersMax headShots kills", 0),
            ("frozenTime poisonTime diseaseTime exhaustedTime bigHeadTime boogieTime tauntTime sixteenTime stunnedTime bombArmedTime", 0),
            ("mvpThief slowest fastest thiefRounds thiefEscapes maxCashPerHeist sniperRounds thievesContained", 0),
            ("rpgsShotDown chutesShotDown jammersShotDown decoysShotDown bombsDefused explosiveKills trapsTriggered blownUp", 0),
            ("afflfrozen afflstaminaDrain afflboogie afflpoisoned affldiseased afflbigHead", 0),
            ("barrelBr barrel_2Br barrel_3Br bushBr bush_2Br bush_3Br carBr car_2Br car_3Br boxBr box_2Br box_3Br", 0),
            ("frozenKill tauntKill diseaseKill poisonKill tiptoesKill boogieKill", 0),
            ("timesLogin totConsumed seasons seasonBest seasonCareerBest bronzeGadUsed silverGadUsed goldGadUsed", 0),
            ("winningStreakS winningStreakT losingStreakS losingStreakT dominanceStreak collectionsComp playGacha", 0),
            ("maskChange bagChange rifleChange modBag modRifle brnzGBuy slvrGBuy gldGBuy brnzGEqp slvrGEqp gldGEqp", 0),
            ("soloPlayedThief soloThiefRounds soloThiefEscapes soloCashCareerStolen soloBestCash", 0),
            ("soloPlayedSniper soloSniperRounds soloTotalKills soloTotalContained soloTotalHeadshots", 0)
        );

    private static void Start(Section section, params (string Keys, JsonNode Value)[] values)
    {
        foreach ((string keys, JsonNode value) in values)
        {
            foreach (string key in keys.Split(' ').Where(key => !section.Has(key)))
                section[key] = value;
        }
    }
}

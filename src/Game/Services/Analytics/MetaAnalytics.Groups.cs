/*
 * Fills an event's payload with blocks of fields about the session, the player, the clan and
 * running tests. The Add methods match the group parameter of AnalyticsPayload.With, so they can
 * be chained into an event. They read the current state when called, and many put a fixed
 * placeholder where a value is missing, so that the field is still there. Groups that share a key
 * cannot go into the same payload, because adding a key twice throws.
 */
namespace Heist;

// The groups of fields that several events share.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// Built once, since the names do not change: this gives "abKey1" to "abKey7".
    /// </summary>
    private static readonly string[] AbGroupKeys = Numbered("abKey", 7);
    private static readonly string[] AbValueKeys = Numbered("abVal", 7);
    private static readonly string[] HumanIdKeys = Numbered("hid", 5);
    private static readonly string[] ProductKeys = Numbered("pid", 3);
    private static readonly string[] ProductLevelKeys = Numbered("plv", 3);
    private static readonly string[] ProductCountKeys = Numbered("count", 3);
    private static readonly string[] ClanBadgeKeys = Numbered("clanBadge", 3);
    private static readonly string[] MarketOfferKeys = Numbered("mktID", 6);
    private static readonly string[] MarketCountKeys = Numbered("mktCnt", 6);

    /// <summary>Of a player who has opted out, neither the advertising id nor the address is told.</summary>
    public static void AddSessionInfo(AnalyticsPayload payload)
    {
        payload.Add("adid", Or(DeviceHelper.GetDeviceAdId(), UNKNOWN));
        payload.Add("build", buildId);
        payload.Add("clientVersion", BuildVersion.gameVersion);
        // The opt-out is tested first, so the address is not even read for such a player.
        payload.Add("ipAddress", GDPRHelper.OptedOut ? UNKNOWN : Or(Messenger()?.publicIp, UNKNOWN));
        payload.Add("playerid", GetPlayerID());
        payload.Add("clientSession", Or(Messenger()?.sessionId, DISCONNECTED));
        // Milliseconds since the session began, or 0 without a messenger.
        payload.Add(
            "sessionTime",
            Messenger() is { } messenger ? (long)(TimeHelper.nowDT - messenger.GetSessionStartTime()).TotalMilliseconds : 0L
        );
    }

    public static void AddUserInfo(AnalyticsPayload payload)
    {
        // Saturating keeps a large balance at the top of the int range: 3,000,000,000 is sent as
        // 2,147,483,647, where a plain cast could wrap to a negative number. This key and
        // "userGold" are also added by AddPlayerState, so an event can take only one of the two
        // groups.
        payload.Add("userCash", int.CreateSaturating(ReadyProfile()?.cash ?? 0));
        payload.Add("userGold", int.CreateSaturating(ReadyProfile()?.gold ?? 0));
        payload.Add("userLanguage", DeviceHelper.GetUserLanguage());
    }

    /// <summary>Tests beyond the seventh have no key, and are left out.</summary>
    public static void AddABGroups(AnalyticsPayload payload)
    {
        // Tests with an empty name or group are removed before numbering, so they leave no gap
        // among the keys.
        List<KeyValuePair<string, string>> tests = ReadyProfile()
            ?.abTests?.Where(test => test is { Key.Length: > 0, Value.Length: > 0 })
            .ToList()
            ?? [];
        for (int i = 0; i < AbGroupKeys.Length; i++)
        {
            (string test, string group) = tests.ElementAtOrDefault(i);
            // Past the end of the list both parts are null and become NONE. Two tests thus fill
            // the first two pairs, and the other five are still sent.
            payload.With(AbGroupKeys[i], test ?? NONE).With(AbValueKeys[i], group ?? NONE);
        }
    }

    public static void AddSocialIDs(AnalyticsPayload payload)
    {
        payload.Add("gpsid", Or(GameServices.LocalUser?.Id, UNKNOWN));
        payload.Add("gcid", UNKNOWN);
        payload.Add("socialName", Or(GameServices.LocalUser?.Name, UNKNOWN));
    }

    public static void AddPlayerState(AnalyticsPayload payload)
    {
        payload.Add("userGold", int.CreateSaturating(ReadyProfile()?.gold ?? 0));
        payload.Add("userCash", int.CreateSaturating(ReadyProfile()?.cash ?? 0));
        payload.Add("userCustomers", ReadyProfile()?.customers ?? 0);
        payload.Add("userXP", ReadyProfile()?.xp ?? 0);
        // Without a ready profile the rank is 0 directly, not the result of converting a rank
        // index of 0.
        payload.Add("userRank", ReadyProfile() is { } ranked ? Constants.TransformPlayerRank(ranked.RankIndex) : 0);
        payload.Add("userLevel", ReadyProfile()?.Level ?? 0);
        payload.Add("userRifle", ReadyProfile()?.equippedRifle?.inventoryItem.commodity.productID ?? UNKNOWN);
        payload.Add("userBag", ReadyProfile()?.equippedBag?.inventoryItem.commodity.productID ?? UNKNOWN);
        payload.Add("userMask", ReadyProfile()?.mask?.commodity.productID ?? UNKNOWN);
    }

    /// <summary>
    /// Sends fixed values, so events with this group have both fields whatever the player's state.
    /// </summary>
    public static void AddAdvertisingBoost(AnalyticsPayload payload) => payload.With("adBoostId", NONE).With("adBoostRem", 0);

    public static void AddClanState(AnalyticsPayload payload)
    {
        payload.Add("clanPrivate", ReadyProfile()?.clanPrivate ?? false);
        payload.Add("clanRegion", Or(ReadyProfile()?.clanRegion, UNKNOWN));
        // Without a ready profile the badge fields are left out altogether, unlike the two fields
        // above, which have defaults.
        if (ReadyProfile() is not { } profile)
            return;
        int[] badge = [.. profile.clanBadge ?? []];
        // Missing parts are sent as -1 and parts beyond the third are dropped: a badge of 4 and 7
        // gives 4, 7, -1.
        for (int i = 0; i < ClanBadgeKeys.Length; i++)
            payload.Add(ClanBadgeKeys[i], i < badge.Length ? badge[i] : -1);
    }

    public static void AddCommonVantorPayload(AnalyticsPayload payload)
    {
        PlayerProfile profile = PlayerProfile.instance;
        payload.Add("vantorGoalStarted", profile != null && profile.vantorGoalStarted);
        // Until a goal has been started, the flag above is the only field; the details are read
        // only once there is a goal.
        if (profile == null || !profile.vantorGoalStarted)
            return;
        payload.Add("vantorCurrentGoalValue", profile.currentVantorGoalValue);
        payload.Add("vantorTotalGoalValue", profile.vantorTotalGoalAmount());
        payload.Add("vantorGoalStatToWatch", profile.vantorStatToWatch);
        payload.Add("vantorUserId", profile.vantorUserId);
        payload.Add("vantorCurrentGoalId", $"{profile.getCurrentVantorGoal.id}");
        payload.Add("vantorCanClaimReward", profile.vantorCanClaimReward);
    }

    public static void AddIAPCount(AnalyticsPayload payload) => payload.Add("numIAP", ReadyProfile()?.IAPHistoryEntries?.Count ?? 0);

    /// <summary>
    /// Numbers start at 1 while the array starts at 0, so index 0 holds the key ending in 1.
    /// </summary>
    private static string[] Numbered(string stem, int count) => [.. Enumerable.Range(1, count).Select(number => stem + number)];
}

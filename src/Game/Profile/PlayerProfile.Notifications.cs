/*
 * Sets local reminders when the app loses focus and cancels them when focus returns, so a player
 * who is back in the game is not reminded. Each RemindOf method works out from the loaded profile
 * and the game tables how long something still takes, and hands that wait to Remind, which drops
 * what is already due. As the return of focus clears everything, the next loss of focus builds the
 * reminders afresh. Quitting takes another path: it leaves the party unless a party action is
 * pending, then sends the last words.
 */
using Tutorial;
using static Heist.Constants;

namespace Heist;

/// <summary>While the player is away, the game reminds him of what becomes ready.</summary>
public sealed partial class PlayerProfile
{
    private const string NOTIFICATION_VOLUME = "local_notifications_text";
    private const string NOTIFICATION_SUFFIX = "_ANDROID";

    /// <summary>
    /// The suffix goes on last: SEASON_ENDED_TITLE is looked up as SEASON_ENDED_TITLE_ANDROID.
    /// </summary>
    public static string GetNotificationText(string key) => Texts.Get(NOTIFICATION_VOLUME, key + NOTIFICATION_SUFFIX);

    public static string FormatNotificationText(string key, params ReadOnlySpan<object?> arguments) =>
        Texts.Format(NOTIFICATION_VOLUME, key + NOTIFICATION_SUFFIX, arguments);

    protected override void OnAppFocus(bool focused)
    {
        if (focused)
        {
            NotificationHelper.CancelAllLocalNotifications();
            if (inClan)
                clanData.Live()?.Sync();
        }
        else if (loaded && ready)
        {
            // The waits are computed from profile fields, hence the check for a loaded and ready
            // profile before this.
            RemindOfMarket();
            RemindOfSeason();
            RemindOfClanEvent();
            RemindOfSafes();
        }
    }

    protected override void OnAppQuit()
    {
        if (Party.pendingAction == Party.PendingAction.None)
            Party.LeaveParty(static _ => { });
        Meta.Instance.Live()?.SendLastWords();
    }

    private static void Remind(string subject, TimeSpan delay, params ReadOnlySpan<object?> arguments)
    {
        // A wait of zero or less is dropped here, so callers may pass the result of a subtraction
        // unchecked. The cast then cuts fractions: 90.7 seconds become 90.
        if (delay > TimeSpan.Zero)
        {
            NotificationHelper.SetLocalNotification(
                new((int)delay.TotalSeconds, GetNotificationText(subject + "_TITLE"), FormatNotificationText(subject + "_TEXT", arguments))
            );
        }
    }

    private static void RemindOfSeason()
    {
        if (GetCurrentSeason() is { isActive: true } running)
        {
            Remind("SEASON_ENDED", running.endsOnDT - TimeHelper.nowDT, running.title);
        }
        else if (GetNextSeason() is { } next)
        {
            // Advance notices count back from the start. With 30 hours to go, a notice for 24
            // hours ahead comes in 6; with 10 hours to go it would be due in -14, and Remind drops
            // it.
            TimeSpan wait = next.startsOnDT - TimeHelper.nowDT;

            // A notice that the tables do not ask for has negative hours.
            foreach (int hours in new[] { GameGlobals.preSeasonNotify_1, GameGlobals.preSeasonNotify_2 }.Where(hours => hours >= 0))
                Remind("SEASON_STARTS", wait - TimeSpan.FromHours(hours), hours);
            Remind("SEASON_STARTED", wait, next.title);
        }
    }

    private void RemindOfMarket()
    {
        bool mayShop = Level >= GameGlobals.blackmarketNotifyLevel && !TutorialManager.inTutorial && !soloProgressActive;
        // One of the three thresholds is enough, so a low level can be made up for by gold or cash
        // earned.
        bool isCustomer =
            stats.GetStat("goldLifetime") >= GameGlobals.blackmarketMinGold
            || stats.GetStat("cashLifetime") >= GameGlobals.blackmarketMinCash
            || Level >= GameGlobals.blackmarketMinLevel;
        if (mayShop && isCustomer && TimeToRefreshMarket.TotalSeconds >= GameGlobals.blackmarketNotifyMinRemainingTime)
            Remind("BLACKMARKET_REFILL", TimeToRefreshMarket);
    }

    private void RemindOfClanEvent()
    {
        // The end date is in milliseconds on the same clock as TimeHelper.now; a date of zero or
        // less brings no reminder.
        if (Level >= GameGlobals.clanDefaultMinLevel && clanEffortEndDate > 0 && inClan && currentClanEffortParticipations > 0)
            Remind("CLAN_EVENT_ENDED", TimeSpan.FromMilliseconds(clanEffortEndDate - TimeHelper.now));
    }

    private void RemindOfSafes()
    {
        // A safe that nobody has begun to crack does not come any nearer.
        Remind("LOOTSAFE_AVAILABLE", TimeSpan.FromSeconds(GetClosestLootsafeOpeningTimeSec(excludeWaiting: true)));
        // The kind of goal only picks the text; the wait is the same for snipers and thieves.
        bool isSnipers = GetCurrentProgressionSafeDef().goalType == GoalType.Sniper;
        Remind(isSnipers ? "PCASE_SNIPER_READY" : "PCASE_THIEF_READY", TimeSpan.FromMilliseconds(ProgressionChestCoolDownTimeLeftMs()));
        Remind("DAILY_CASE_READY", TimeSpan.FromMilliseconds(FE.DailyBonusCase.GetTimeLeftMs()));
    }
}

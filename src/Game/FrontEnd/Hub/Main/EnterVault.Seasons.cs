namespace FE;

// The turn of the seasons: of all that the player has missed he is shown only the latest.
public sealed partial class EnterVault
{
    /// <summary>It is looked into once on each visit, and when the season turns during it, as soon as nothing lies over the hub.</summary>
    private bool isSeasonToBeTold;
    private Constants.RankSeason? seasonHere;

    private static bool IsBehindSeason =>
        Profile.currentSeason is { } own ? !own.isActive : Constants.GetCurrentSeason() is { isActive: true };

    /// <summary>A season's popup is about to come, and lesser news waits for the next visit.</summary>
    private static bool HasSeasonNews => IsBehindSeason || Profile.SeasonMessagesQueue.Count > 0;

    /// <summary>The message of the season that starts last; a season's end comes after its start. An unknown season comes before all.</summary>
    internal static SeasonMessage Latest(IEnumerable<SeasonMessage> messages)
    {
        static DateTime StartOf(SeasonMessage message) => Constants.GetSeason(message.seasonID)?.startsOnDT ?? DateTime.MinValue;

        return messages.Aggregate(
            (best, next) => StartOf(next) > StartOf(best) || (StartOf(next) == StartOf(best) && !next.startSeason) ? next : best
        );
    }

    private void CheckForNewSeason()
    {
        seasonHere = Profile.currentSeason;
        isSeasonToBeTold = !IsBehindSeason;
        if (isSeasonToBeTold)
            return;
        Profile
            .userData.Live()
            ?.Send("update rank season", IfRefused.Unnoticed, null, (error, _) =>
            {
                if (!string.IsNullOrEmpty(error))
                    Debug.LogError(error);
                isSeasonToBeTold = true;
            });
    }

    /// <summary>A new level comes first, and the bars may announce a first season with it. Nothing is told between the guide's lines.</summary>
    private void TellOfSeason(PlayerProfile profile)
    {
        isSeasonToBeTold |= _isIdle && seasonHere != (seasonHere = profile.currentSeason);
        bool isGuided = TutorialScreen.IsRunningScreen();
        if (!isSeasonToBeTold || !_isIdle || (!isGuided && (Core.isScreenCovered || Core.instance.navBars.isLevelUpDue)))
            return;
        isSeasonToBeTold = false;
        if (isGuided || profile.SeasonMessages.Count == 0 || profile.SeasonMessagesQueue.Count == 0)
            return;
        SeasonMessage[] missed = [.. profile.SeasonMessagesQueue];
        profile.SeasonMessagesQueue.Clear();
        SeasonMessage latest = Latest(missed);
        profile.DeleteMessages(missed.Where(message => message != latest));
        if (Constants.GetSeason(latest.seasonID) == null)
        {
            profile.DeleteMessage(latest);
            Debug.LogErrorf("Season deleted? {0}", latest.seasonID);
            return;
        }
        ShowSeasonPopup(latest);
        MetaAnalytics.OnShowSeason(latest);
    }

    private void ShowSeasonPopup(SeasonMessage message)
    {
        BaseSeasonScreen popup = message.startSeason ? Core.instance.newSeason : Core.instance.endSeason;

        // Whoever closes the game before it will find it again.
        popup.Setup(message, () => Profile.DeleteMessage(message));
        videoAd.Object.Active = false;
    }
}

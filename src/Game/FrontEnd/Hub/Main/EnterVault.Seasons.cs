namespace FE;

// The turn of the seasons: of all that the player has missed he is shown only the latest.
public sealed partial class EnterVault
{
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

    private static void ContinueSeasonPopups()
    {
        if (Core.instance == null || !IsThereATouch())
            return;
        Core.instance.newSeason.OnContinue();
        Core.instance.endSeason.OnContinue();
    }

    private void CheckForNewSeason()
    {
        if (!IsBehindSeason)
        {
            UpdateSeason(Profile);
            return;
        }
        Profile
            .userData.Live()
            ?.Execute("update rank season", null, (error, _, _) =>
            {
                if (!string.IsNullOrEmpty(error))
                    Debug.LogError(error);

                // If the player has gone on meanwhile, the messages wait for his next visit.
                if (this != null && IsRunning && !isDismissing)
                    UpdateSeason(Profile);
            });
    }

    private void UpdateSeason(PlayerProfile profile)
    {
        if (TutorialScreen.IsRunningScreen() || profile.SeasonMessages.Count == 0 || profile.SeasonMessagesQueue.Count == 0)
            return;

        // The bars announce the season themselves once the new level has been presented.
        if (Core.instance.navBars.isLevelUpDue)
            return;
        var missed = new List<SeasonMessage>();
        while (profile.SeasonMessages.Count > 0 && profile.SeasonMessagesQueue.TryDequeue(out SeasonMessage? next))
        {
            missed.Add(next);
            profile.DeleteMessage(next);
        }

        SeasonMessage latest = Latest(missed);
        if (Constants.GetSeason(latest.seasonID) == null)
        {
            Debug.LogErrorf("Season deleted? {0}", latest.seasonID);
            return;
        }
        ShowSeasonPopup(latest);
        MetaAnalytics.OnShowSeason(latest);
    }

    private void ShowSeasonPopup(SeasonMessage message)
    {
        Core core = Core.instance;
        if (message.startSeason)
        {
            core.newSeason.Object.Active = true;
            core.newSeason.Setup(message, static () => { });
        }
        else
        {
            core.endSeason.Object.Active = true;
            core.endSeason.Setup(message, static () => { });
        }
        videoAd.Object.Active = false;
    }
}

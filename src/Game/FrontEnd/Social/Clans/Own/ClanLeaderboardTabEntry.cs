/*
 * Draws one clan's row, in the ranking list through Configure or as the player's own standing
 * through ConfigureMyClan. Both first call ShowStanding, which turns the sheen on for the player's
 * clan, and then read sheen.Active to choose the background or the name, so that order must stay.
 */
namespace FE;

/// <summary>A clan's place in the challenge.</summary>
public sealed class ClanLeaderboardTabEntry : Component
{
    private const string UnknownName = "?????";
    private const int NO_RANK = -1;

    public ClanBadge badgeTemplate = null!;
    public Label clanName = null!;
    public Label clanRanking = null!;
    public Label score = null!;
    public SceneObject clanBadgeLocator = null!;
    public SceneObject sheen = null!;
    public SceneObject[] effortIcon = [];
    public Image background = null!;
    public Shape backgroundRow1 = null!;
    public Shape backgroundRow2 = null!;
    public Shape backgroundRowPlayer = null!;

    private static PlayerProfile Profile => PlayerProfile.instance;

    public void Configure(
        RankingPage.Row record,
        Dictionary<string, ClanPublicProfile> clans,
        int rank,
        LeaderboardScreen.EffortIndex effortIndex,
        bool alternate
    )
    {
        ShowStanding(record, rank, effortIndex);
        // The lookup in the first argument fills clan before the second one reads it. For a clan
        // that is not found the name is null, and ShowClan writes the placeholder and hides the
        // badge.
        ShowClan(clans.TryGetValue(record.Id, out ClanPublicProfile clan) ? clan.Name : null, clan.badgeInfo);
        background.Shape =
            sheen.Active ? backgroundRowPlayer
            : alternate ? backgroundRow1
            : backgroundRow2;
    }

    public void ConfigureMyClan(RankingPage.Row record, int rank, LeaderboardScreen.EffortIndex effortIndex)
    {
        // A rank of -1 hides the entry, and a later call with a real rank shows it again.
        Object.Active = rank != NO_RANK;
        if (rank == NO_RANK)
            return;

        ShowStanding(record, rank, effortIndex);
        // If the record is not that of the player's clan the sheen is off, and the row shows the
        // placeholder instead of a wrong name.
        ShowClan(sheen.Active ? Profile.clanName : null, Profile.clanBadge);
        background.Shape = backgroundRowPlayer;
    }

    private void ShowStanding(RankingPage.Row record, int rank, LeaderboardScreen.EffortIndex effortIndex)
    {
        sheen.Active = Profile.inClan && record.Id == Profile.clanID;
        clanRanking.Text = $"{rank}";
        score.Text = ClanTexts.Score(record.Score);
        effortIcon.ShowOnly((int)effortIndex);
    }

    private void ShowClan(string? name, int[]? badge)
    {
        clanName.Text = name ?? UnknownName;
        clanBadgeLocator.Active = name != null;
        if (name != null)
            badgeTemplate.ShowIn(clanBadgeLocator, badge);
    }
}

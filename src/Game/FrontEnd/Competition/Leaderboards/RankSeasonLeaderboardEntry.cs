/*
 * Fills one row from the profile, score and rank that its caller passes, and shows or hides it
 * through its own object's active flag.
 */
namespace Heist;

/// <summary>A player's row with his score of the season, in the gallery only: the rankings show a <see cref="LeaderboardEntry"/>.</summary>
public sealed class RankSeasonLeaderboardEntry : Component
{
    public Image background = null!;
    public Image mask = null!;
    public Label position = null!;
    public Label playerName = null!;
    public Label guild = null!;
    public Label customers = null!;
    public MaskLoader maskLoader = null!;
    public Colour otherColor = new(0, 0, 0);
    public Colour myColor = new(0, 0, 1);

    public void Configure(PlayerPublicProfile user, int score, int rank)
    {
        Object.Active = true;
        // A level of 0 counts as an unknown player: the mask loader is then not called, so the
        // mask image keeps what it had.
        bool isKnown = user.Level != 0;
        if (isKnown)
            maskLoader.Init(user.MaskName);
        playerName.Text = isKnown ? user.Nickname : "UNKNOWN";
        position.Text = $"{rank}";
        guild.Text = user.ClanName;
        customers.Text = Constants.FormatCurrency(Constants.TransformCustomersForDisplay(score));
        // The id is turned into text because publicID is compared as text.
        background.Colour = $"{user.PlayerID}" == PlayerProfile.instance.publicID ? myColor : otherColor;
    }

    public void Disable() => Object.Active = false;
}

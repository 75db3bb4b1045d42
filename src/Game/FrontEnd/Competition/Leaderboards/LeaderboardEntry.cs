/*
 * Fills one reusable player row, either from a public profile through Init or from a bare name
 * through InitFake. Both set the name, level and mask in ShowPlayer, then the place and score in
 * ShowScore, and finally the background. Since a widget may show a different player with the next
 * reply, each call must overwrite what the last one left.
 */
namespace Heist;

/// <summary>A player's row in a ranking, and the card with the player's own.</summary>
public sealed class LeaderboardEntry : RankingRow, IRankingWidget
{
    public Image playerMask = null!;
    public MaskLoader maskLoader = null!;

    /// <summary>The name stands in the first when it is alone, and in the second when the clan's is shown with it.</summary>
    public Label entryName = null!;
    public Label clanEntryName = null!;
    public Label currentLevel = null!;
    public Group fader = null!;

    /// <summary>Rows have room for a clan's badge, but keep it empty.</summary>
    public ClanBadge? clanBadgeTemplate;
    public SceneObject clanBadgeLocator = null!;
    public Shape background_normal = null!;
    public Shape background_normal_alt = null!;
    public Shape background_player = null!;

    public void Init(int position, int score, int effortIndex, PlayerPublicProfile user, bool me, CachedClan? clan = null)
    {
        // A clan name is passed on only if the player belongs to the cached clan; otherwise null
        // makes the name stand alone.
        ShowPlayer(user.DecoratedName, user.Level, user.MaskName, user.BelongsTo(clan) ? user.ClanName : null);
        ShowScore(position, score, effortIndex);
        // The player's own row takes its shape whatever its place; others alternate, so place 1 is
        // normal and place 2 is alt.
        background.Shape =
            me ? background_player
            : int.IsOddInteger(position) ? background_normal
            : background_normal_alt;
        // Clears the stripe tint that InitFake may have left on this row.
        background.Colour = Colour.White;
        ShowDisplay();
    }

    public void InitFake(string name, int position, int score, int effortIndex)
    {
        var fake = FakePlayer.Named(name);
        ShowPlayer(Markup.Escape(name), fake.Level, fake.Mask?.productID, clan: null);
        ShowScore(position, score, effortIndex);
        (background.Shape, background.Colour) = (background_normal, StripeAt(position));
    }

    public void ShowDisplay() => fader.Alpha = 1;

    public void HideDisplay() => fader.Alpha = 0;

    void IRankingWidget.Show(int position, int score, int effortIndex, PlayerPublicProfile user, bool me, CachedClan? clan) =>
        Init(position, score, effortIndex, user, me, clan);

    private void ShowScore(int place, int score, int effortIndex)
    {
        // Customer scores are converted for display only here, so callers pass the raw score.
        bool countsCustomers = effortIndex == (int)LeaderboardScreen.EffortIndex.Customers;
        ShowStanding(place, countsCustomers ? Constants.TransformCustomersForDisplay(score) : score, effortIndex);
    }

    private void ShowPlayer(string name, int level, string? mask, string? clan)
    {
        entryName.Text = clanEntryName.Text = name;
        clanName.Text = clan ?? "";
        currentLevel.Text = $"{level}";
        maskLoader.Init(mask);
        clanBadgeLocator.Active = false;
        playerMask.Object.Active = true;
        // Exactly one of the two name labels is active. The test is for null, so an empty clan
        // name still counts as a clan.
        entryName.Object.Active = clan == null;
        clanName.Object.Active = clanEntryName.Object.Active = clan != null;
    }
}

/*
 * Fills a leader's tile with name, level, portrait and place, and adds the clan's badge and name
 * if the player belongs to the given clan. Show and InitFake both go through ShowPlayer, which
 * resets the tile and starts its fade-in; Show then puts the suit and clan details on top.
 */
namespace Heist;

/// <summary>One of the best of a table, beside its list. The tiles fade in one after the other.</summary>
public sealed class LeaderboardLeaderTile : Component, IRankingWidget
{
    private const float FADE_IN = 0.4f;
    private const float FADE_OUT = 0.2f;
    private const float DELAY_PER_PLACE = 0.1f;

    public Image playerMask = null!;
    public MaskLoader maskLoader = null!;
    public SceneObject? vfx;
    public Group fader = null!;
    public Group? fader_vfx;
    public Label position = null!;
    public Label entryName = null!;
    public Label clanName = null!;
    public Label currentLevel = null!;
    public ClanBadge clanBadgeTemplate = null!;
    public SceneObject clanBadgeLocator = null!;

    private ClanBadge? clanBadge;

    /// <summary>As the leader wears it in a round; of another player only the clan's is known.</summary>
    public Colour suit { get; private set; }

    public void Hide() => Fade(0, FADE_OUT);

    public void Show(int place, int score, int effortIndex, PlayerPublicProfile user, bool me, CachedClan? clan = null)
    {
        // Must come first: it hides the clan parts and resets the suit, which the lines below may
        // set again.
        ShowPlayer(place, user.DecoratedName, user.Level, user.MaskName);
        if (me)
            suit = PlayerProfile.instance.SuitColour;
        if (!user.BelongsTo(clan))
            return;
        if (!me)
            suit = Suit.ColourOf(clan!.badge[2]);
        // The badge is created on first need and reused while it lives, so refilling a tile
        // doesn't stack badges.
        clanBadge = clanBadge.Live() ?? clanBadgeTemplate.PlacedIn(clanBadgeLocator);
        clanBadge.Configure(clan!.badge[0], clan.badge[1], clan.badge[2], -1, false);
        clanName.Text = user.ClanName;
        clanBadgeLocator.Active = clanName.Object.Active = true;
    }

    public void InitFake(string name, int place, int score, int effortIndex)
    {
        var fake = FakePlayer.Named(name);
        ShowPlayer(place, Markup.Escape(name), fake.Level, fake.Mask?.productID);
    }

    private void ShowPlayer(int place, string name, int level, string? mask)
    {
        clanBadgeLocator.Active = clanName.Object.Active = false;
        clanName.Text = "";
        entryName.Text = name;
        currentLevel.Text = $"{level}";
        suit = Suit.ColourOf(MatchPersona.NO_SUIT);
        position.Text = RankingParts.PlaceName(place);
        maskLoader.InitialisePortrait(mask);
        fader.Alpha = 0;
        // Higher places wait longer: place 1 starts after 0.1 * 2 = 0.2 seconds, place 3 after
        // 0.4.
        Fade(1, FADE_IN).Delayed(DELAY_PER_PLACE * (place + 1));
    }

    private Tween Fade(float alpha, float seconds)
    {
        // Ends any fade still running or waiting, so a delayed fade-in can't bring back a tile
        // that Hide has just faded out.
        Tweens.KillAllOf(fader);
        return fader.FadeTo(alpha, seconds);
    }
}

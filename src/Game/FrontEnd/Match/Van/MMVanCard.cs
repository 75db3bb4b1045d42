/*
 * Fills one player's card from a MatchPersona: name, clan, rank, mask, gear and gadgets. Setup
 * stores the persona and runs the steps for each part, while Show and Hide only trigger the card's
 * animation. SetUpGadget is public, so a single slot can be redrawn without the rest. Ids that
 * lead to no mask, gear or gadget give a null icon instead of stopping the setup.
 */
using static Heist.Constants.GameGlobals;

namespace FE;

/// <summary>One player of the coming match, with what he brings.</summary>
public sealed class MMVanCard : Component
{
    private const string TEXTS = "general_text";
    private const string DEFAULT_RIFLE = "r_1";
    private const string DEFAULT_BAG = "bg_0";

    public Animator mainAnimator = null!;
    public Label playerName = null!;
    public Label playerClan = null!;
    public Label playerRank = null!;
    public Label playerLevel = null!;
    public Image playerMask = null!;
    public Image? playerGear;
    public Label? playerGearName;
    public ClanBadge clanBadge = null!;
    public RankSeasonBadge rankBadgeTemplate = null!;
    public SceneObject rankBadgeLocator = null!;
    public Image[] gadgetImages = [];
    public Label[] gadgetLevels = [];

    /// <summary>They mark what was equipped for the player without his asking.</summary>
    public Badge[] gadgetAutoBadges = [];
    public SceneObject standardBackground = null!;
    public SceneObject vipBackground = null!;

    /// <summary>
    /// Cloned from the template on the first Setup and configured anew on later ones, so a card
    /// that is used again does not pile up badges.
    /// </summary>
    private RankSeasonBadge? rankBadge;

    /// <summary>
    /// The persona of the latest Setup, or a blank one before the first.
    /// </summary>
    public MatchPersona matchPersona { get; private set; } = new();

    public void Show() => mainAnimator.SetTrigger("show");

    public void Hide() => mainAnimator.SetTrigger("reset");

    public void Setup(MatchPersona persona)
    {
        matchPersona = persona;
        bool vip = persona.vip != 0;
        playerName.Text = DecorateName(persona.name, NameContext.Matchmaking, vip);
        (standardBackground.Active, vipBackground.Active) = (!vip, vip);
        SetUpClan(persona, vip);
        SetUpRank(persona);
        SetUpMask(persona.maskID);
        SetUpGear(persona);

        // Only the local player's profile knows what was equipped automatically; for others this
        // is null, and the comparison with true below then gives false.
        bool[]? filled = persona.isLocalHuman ? PlayerProfile.instance.autoEquippedGadgets : null;
        // Gadgets beyond the number of images are dropped. The level and badge arrays are read
        // with the same index, so they must be as long as the part of gadgetImages in use.
        foreach ((int i, MatchPersona.GadgetInfo gadget) in persona.gadgetInfo.Take(gadgetImages.Length).Index())
            SetUpGadget(i, gadget.id, gadget.level, auto: filled?.ElementAtOrDefault(i) == true);
    }

    public void SetUpGadget(int index, string id, int level, bool auto)
    {
        // Level and badge are cleared first and set again only in the callback, so an empty slot
        // does not keep those of the gadget before it.
        gadgetLevels[index].Text = "";
        gadgetAutoBadges[index].Hide(quick: true);
        gadgetImages[index]
            .ShowSpriteIfAny(string.IsNullOrEmpty(id) ? null : Constants.FetchCommodity(id)?.icon, _ =>
            {
                // Gadget levels count from zero, so level 0 is shown as 1. The player's own level,
                // in SetUpRank, is shown as it comes.
                gadgetLevels[index].Text = Texts.Format(TEXTS, "LEVEL_SHORT", level + 1);
                if (auto)
                    gadgetAutoBadges[index].Show(index);
            });
    }

    private void SetUpClan(in MatchPersona persona, bool vip)
    {
        bool inClan = !string.IsNullOrEmpty(persona.clanName);
        playerClan.Text = inClan
            ? DecorateClanName(persona.clanName, NameContext.Matchmaking, vip)
            : Texts.Get(TEXTS, "UNDEFINED_TITLE_STYLING");
        clanBadge.Object.Active = inClan;
        // The badge parts are read only for a clan member, and three of them must be there.
        if (inClan)
            clanBadge.Configure(persona.clanBadgeParts[0], persona.clanBadgeParts[1], persona.clanBadgeParts[2], -1, false);
    }

    private void SetUpRank(in MatchPersona persona)
    {
        if (rankBadge == null)
        {
            SceneObject made = rankBadgeTemplate.Object.Clone(rankBadgeLocator);
            made.LocalPosition = Vector3.Zero;
            made.LocalScale = Vector3.One;
            made.Active = true;
            rankBadge = made.Get<RankSeasonBadge>()!;
        }

        // The rank is another client's word.
        int rank = Math.Clamp(persona.rank, 0, Constants.PlayerRanks.Count - 1);
        rankBadge.Configure(Constants.PlayerRanks[rank].iconBase, Constants.PlayerRanks[rank].iconStars);
        playerRank.Text = Texts.Format(TEXTS, "RANK_SHORTEST", Constants.TransformPlayerRank(rank));
        playerLevel.Text = Texts.Format(TEXTS, "LEVEL_SHORTEST", persona.level);
    }

    private void SetUpMask(string id)
    {
        Constants.ThiefMask? mask = Constants.FindMask(id);
        // An unknown mask is logged, and the card goes on with a null icon.
        if (mask == null)
            Debug.LogWarningf("Could not find mask '{0}'", id);
        playerMask.ShowSpriteIfAny(mask?.icon);
    }

    private void SetUpGear(in MatchPersona persona)
    {
        // A card without a gear image leaves the gear name untouched as well.
        if (playerGear == null)
            return;
        bool unnamed = string.IsNullOrEmpty(persona.gearID);
        // Every role but the sniper's is looked up among the thief bags. The defaults stand in
        // only for an empty id; an id that is not found gives no icon and an empty name.
        Gear? gear =
            persona.role == GameRole.Sniper
                ? Constants.FindSniperRifle(unnamed ? DEFAULT_RIFLE : persona.gearID)
                : Constants.FindThiefBag(unnamed ? DEFAULT_BAG : persona.gearID);
        playerGear.ShowSpriteIfAny(gear?.icon);
        playerGearName.Live()?.Text = gear?.name ?? "";
    }
}

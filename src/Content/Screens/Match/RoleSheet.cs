/*
 * Copies the local player's boosted persona for the current match role into the figures, tiles,
 * meters and labels of the role screen. The properties have to be set before Fill runs, as it uses
 * them directly. Fill writes the whole sheet and branches by role; after that, OnStep only
 * refreshes the gadgets' readiness, about once a second. The outfit last put on the thief is
 * remembered, so that repeated fills do not dress him again.
 */
using Content.Characters;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>Shows on the role screen what the player would take along: on the figure, in the tiles and in the bars.</summary>
internal sealed class RoleSheet : Component
{
    private static readonly TextTable Text = new("match_text");

    private static readonly Vector3 BesideHisHip = new(-0.25f, -0.35f, 0);

    private MenuFigure? dressed;
    /// <summary>
    /// The outfit last given to the thief. Its default has a null Mask, which differs from a
    /// persona with a mask ID and so makes the next Fill dress him.
    /// </summary>
    private (string Mask, int Suit) worn;
    /// <summary>
    /// Seconds since ShowReadiness last ran. That method resets it, so a Fill also restarts the
    /// wait.
    /// </summary>
    private float sinceReadiness;

    public Figure Thief { get; set; } = null!;

    public Figure Sniper { get; set; } = null!;

    public Thing Gear { get; set; } = null!;

    public LeadLine Lead { get; set; } = null!;

    /// <summary>
    /// Indexed by gadget slot, so it needs a tile for each entry of the persona's gadgetInfo.
    /// </summary>
    public Thing[] Gadgets { get; set; } = [];

    /// <summary>Health, stamina and adrenaline.</summary>
    public StatRow[] Stats { get; set; } = [];

    public ProfileStatBlock RifleStats { get; set; } = null!;

    public Label Job { get; set; } = null!;

    public Label Terms { get; set; } = null!;

    public RankSeasonBadge Rank { get; set; } = null!;

    public Label Player { get; set; } = null!;

    public Label Level { get; set; } = null!;

    public FaceButton Go { get; set; } = null!;

    public void Fill()
    {
        bool steals = Matchmaking.matchRole == GameRole.Thief;
        // A role other than Thief is treated as Sniper.
        var player = MatchPersona.GetBoostedLocalPersona(steals ? GameRole.Thief : GameRole.Sniper);
        RifleStats.Object.Active = !steals;
        (Lead.To, Lead.Offset) = steals ? (Thief.Back, BesideHisHip) : (Sniper.Muzzle!.Parent!, default);
        if (steals)
            ShowThief(player);
        else
            ShowSniper(player);
        ShowGadgets(player, steals);
        ShowJob(steals);

        Constants.PlayerRank rank = Constants.PlayerRanks[player.rank];
        Rank.Configure(rank.iconBase, rank.iconStars);
        Player.Text = player.name;
        Level.Text = Texts.Format("general_text", "LEVEL_SHORT", player.level);
    }

    protected override void OnStep()
    {
        if ((sinceReadiness += Clock.Delta) >= 1)
            ShowReadiness();
    }

    /// <summary>
    /// Makes the next Fill dress the thief anew, and so run again the callback that makes him
    /// visible.
    /// </summary>
    protected override void OnDisable() => worn = default;

    private void ShowThief(in MatchPersona player)
    {
        if (worn != (player.maskID, player.suitColour))
        {
            // Noted before the routine starts, so that a second Fill with the same outfit does not
            // start another.
            worn = (player.maskID, player.suitColour);
            // Made once and bound to the Thief of that moment; a figure set later would not be the
            // one dressed.
            dressed ??= new MenuFigure(Thief.Object);
            // He stays hidden until Dress calls back.
            Thief.Object.Active = false;
            StartRoutine(dressed.Dress(Constants.FindMask(worn.Mask), Suit.ColourOf(worn.Suit), () => Thief.Object.Active = true));
        }
        // With an unknown gear ID, the figure and the gear tile keep what they had.
        if (Constants.FindThiefBag(player.gearID) is { } bag)
        {
            Thief.Carry(bag);
            Gear.Show(bag, bag.tier, Text.Format("STARTS_WITH", player.stolenMoney));
        }

        // The last level's index. Each meter shows a share of that level's value: 150 health
        // against 200 at the top gives 0.75. The casts keep the fraction where both numbers are
        // whole.
        int top = Constants.PlayerLevels.Count - 1;
        Stats[0].Meter.Show((float)player.health / Constants.GetHealthForPlayerLevel(top));
        Stats[1].Meter.Show((float)player.stamina / Constants.GetStaminaForPlayerLevel(top));
        Stats[2].Meter.Show(player.maxAdrenaline / Constants.GetMaxAdrenalineForPlayerLevel(top));
    }

    private void ShowSniper(in MatchPersona player)
    {
        // An unknown rifle ends the method before anything is changed, so the earlier gear and
        // rows stay.
        if (Constants.FindSniperRifle(player.gearID) is not { } rifle)
            return;
        Sniper.Carry(rifle);
        Gear.Show(rifle, rifle.tier, Text.Format("SIGHT", player.rifleZoom));

        // A bar is full for the best rifle that there is.
        void Row(Words title, string value, Func<UpgradableRifle, float> merit, float boost = 1) =>
            RifleStats.AddRowWithBar(title, value, boost * merit(rifle) / Constants.Sniper.rifles.Values.Max(merit));
        // Without this, each further Fill would add the same rows again.
        RifleStats.Clear();
        RifleStats.SetHeading(Text["YOUR_RIFLE"]);
        // The scale goes into the text and the bar, but the maximum is taken over unscaled rifles:
        // damage 50 with scale 1.2 against a best of 80 reads 60 and fills 0.75.
        Row(Text["DAMAGE"], $"{Maths.RoundToInt(rifle.damage * player.damageScale)}", static each => each.damage, player.damageScale);
        Row(Text["ACCURACY"], $"{rifle.accuracy * player.accuracyScale:0}", static each => each.accuracy, player.accuracyScale);
        Row(Text["MAGAZINE"], $"{rifle.ammoClip}", static each => each.ammoClip);
        // A shorter reload is better, so the bar compares inverses: 3 seconds against a fastest of
        // 2 gives (1/3) / (1/2), about 0.67.
        Row(Text["RELOAD"], Text.Format("SECONDS", rifle.reloadTime), static each => 1 / each.reloadTime);
    }

    private void ShowGadgets(in MatchPersona player, bool steals)
    {
        foreach ((int slot, MatchPersona.GadgetInfo info) in player.gadgetInfo.Index())
        {
            int opensAt = Constants.LevelOfGadgetSlot(steals, slot);
            // A known gadget is shown even in a slot that the player's level has not opened; an
            // unknown ID falls through to locked or free. Levels count from 0, so level 0 reads as
            // 1. The note is left empty for ShowReadiness.
            if (info.id.Length > 0 && Constants.FindGadget(info.id, info.level) is { } gadget)
                Gadgets[slot].Show(gadget, (int)gadget.quality, "", $"{info.level + 1}");
            else if (!Constants.IsGadgetSlotOpen(steals, slot, player.level))
                Gadgets[slot].ShowFree("lock", Text["LOCKED_PLACE"], Text.Format("LOCKED_PLACE_NOTE", opensAt));
            else
                Gadgets[slot].ShowFree("plus", Text["FREE_PLACE"], Text["FREE_PLACE_NOTE"]);
        }
        // Has to follow the loop, which would otherwise blank the notes written here.
        ShowReadiness();
    }

    /// <summary>Goes by what the gadgets' buttons go by in the round.</summary>
    private void ShowReadiness()
    {
        sinceReadiness = 0;
        // The cool-down state is on the profile's items, not in the persona. A thief's times are
        // scaled by his bag, a sniper's by 1.
        PlayerProfile profile = PlayerProfile.instance;
        (List<InventoryItem?> packed, float coolDownMult) =
            Matchmaking.matchRole == GameRole.Thief
                ? (profile.equippedThiefGadgets, profile.upgradedBag.gadgetCoolDownMult)
                : (profile.equippedSniperGadgets, 1);
        // Pairs tiles and items by position and stops at the shorter list, so both must be in slot
        // order.
        foreach ((Thing place, InventoryItem? item) in Gadgets.Zip(packed))
        {
            // An empty slot keeps the locked or free note from ShowGadgets.
            if (item?.commodity is not GadgetData gadget)
                continue;
            place.Tile.IsGreyed = item.isCoolingDown;
            place.Note.Text = item.isCoolingDown
                ? Text.Format("READY_IN", TextHelper.FormatTimer(item.coolDownRemaining))
                : Text.Format("USES", gadget.charges, gadget.coolDown * coolDownMult);
        }
    }

    private void ShowJob(bool steals)
    {
        Job.Text = steals ? Text["JOB_THIEF"] : Text["JOB_SNIPER"];
        bool isApprentice = PlayerProfile.instance.soloProgressActive;
        // The apprentice state counts only in solo mode. Solo without it is the one case where the
        // button says GO_CHOOSE, for both roles; its face still follows the role.
        Terms.Text =
            !Matchmaking.soloMode ? Text["JOB_PVP"]
            : isApprentice ? Text["JOB_APPRENTICE"]
            : Text["JOB_SOLO"];
        (Words call, string icon) =
            Matchmaking.soloMode && !isApprentice ? (Text["GO_CHOOSE"], "map")
            : steals ? (Text["GO_THIEF"], "van")
            : (Text["GO_SNIPER"], "cross");
        (Go.Label.Text, Go.Icon!.Sprite) = (call, Icons.Get(icon));
        Go.Wear(steals ? Face.Buy : Face.Stop);
    }

    /// <summary>A tile or the free place for one, over two lines.</summary>
    internal sealed record Thing(Tile Tile, Image Free, Label Name, Label Note)
    {
        public void Show(Constants.Commodity thing, int quality, string note, string level = "")
        {
            Write(thing.name, note, isThere: true);
            (Tile.Quality, Tile.Level.Text) = (quality, level);
            Tile.Picture.ShowSprite(thing.icon);
        }

        /// <summary>
        /// Needs an Image on the first child of Free. The tile's old picture and quality stay,
        /// unseen, until the next Show.
        /// </summary>
        public void ShowFree(string icon, string name, string note)
        {
            Write(name, note, isThere: false);
            Free.Object.Children[0].Get<Image>()!.Sprite = Icons.Get(icon);
        }

        private void Write(string name, string note, bool isThere)
        {
            (Tile.Object.Active, Free.Object.Active) = (isThere, !isThere);
            Name.Text = name;
            Name.Colour = isThere ? Theme.Text : Theme.Dim;
            Note.Text = note;
        }
    }
}

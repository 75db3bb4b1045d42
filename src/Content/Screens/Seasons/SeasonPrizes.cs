/*
 * Builds four views of a season's prize: two small tiles and two larger cards, one of each for
 * ordinary rewards and one for top places. Each public method adds a node with its component, then
 * AddFrame builds the surroundings and answers the square, and Dress fills that square with one
 * hidden group for each kind of prize or place. The types of the arguments pick the overload of
 * AddFrame and of Dress. What is shown later depends on which of those groups is switched on.
 */
namespace Content.Screens;

/// <summary>The season's prizes with their looks: as tiles of its road, and as cards beside the bar of stars.</summary>
internal static class SeasonPrizes
{
    private const float TileSide = 84;
    private const float CardSide = 132;
    private const float CaptionHeight = 24;

    private static readonly TextTable Text = new("leaderboards_text");

    public static RankSeasonReward AddRewardTile(this SceneObject parent)
    {
        RankSeasonReward tile = parent.AddNode("Tier", Place.Sized(104, 150)).Add<RankSeasonReward>();
        // AddFrame runs first, as an argument, because Dress needs the square it answers. The type
        // of tile.frame selects the variant for tiles, the type of tile the variant for ordinary
        // rewards.
        Dress(tile, AddFrame(tile, tile.frame, Theme.Qualities[1]), TileSide, Theme.Caption);
        return tile;
    }

    public static RankSeasonTopReward AddTopRewardTile(this SceneObject parent)
    {
        RankSeasonTopReward tile = parent.AddNode("Top place", Place.Sized(104, 150)).Add<RankSeasonTopReward>();
        Dress(tile, AddFrame(tile, tile.frame, Theme.Qualities[4]), TileSide, Theme.Caption);
        return tile;
    }

    public static StarBarReward AddRewardCard(this SceneObject parent, string name, Place place)
    {
        StarBarReward card = parent.AddNode(name, place).Add<StarBarReward>();
        Dress(card, AddFrame(card, card.frame, Theme.Qualities[2]), CardSide, Theme.Name);
        return card;
    }

    public static StarBarTopReward AddTopRewardCard(this SceneObject parent, string name, Place place)
    {
        StarBarTopReward card = parent.AddNode(name, place).Add<StarBarTopReward>();
        Dress(card, AddFrame(card, card.frame, Theme.Qualities[4]), CardSide, Theme.Name);
        return card;
    }

    /// <summary>Answers the square that the prize stands in.</summary>
    private static SceneObject AddFrame(RankSeasonRewardCelebration tile, RewardTileFrame frame, Face face)
    {
        SceneObject body = frame.animRoot = tile.Object.AddNode("Body", Place.All);
        // Celebration, glow and frame share this square, so the rays, twice as wide at 168, spread
        // out evenly around the frame.
        var square = Place.Top(0, 10, TileSide, TileSide);
        tile.celebrate = body.AddNode("Celebration", square);
        tile.celebrate.AddRays("Rays", Place.Square(TileSide * 2), Theme.Gold);
        frame.activeGlow = body.AddShape("Current", square, Shapes.Chosen).Object;
        SceneObject holder = body.AddShape("Frame", square, Shapes.Tile(face)).Object;
        // Goes into the square before Dress adds the prizes, so it comes ahead of them among the
        // children.
        frame.shade = holder.AddShape("Shade", Place.All, Shapes.Flat(15), Theme.Navy.WithAlpha(0.5f)).Object;

        // As the sign's own object is only its inner part, the parent is kept, and the panel below
        // makes it pop in whenever it is activated.
        frame.collected = body.AddSign("Collected", Place.TopRight(2, 2, 28, 28), "check", Face.Go).Object.Parent!;
        new Panel { ShowsWhenActivated = true, Looks = [PanelLook.Pop with { Scale = 0.1f }] }.AddTo(frame.collected);

        SceneObject rank = body.AddRow("Rank", Place.BottomRow(0, 28), 2);
        frame.seasonBadgeLocator = rank.AddNode("Badge", Place.Square(28));
        frame.rankRange = rank.AddNumber("Range", default, Theme.Value.In(Theme.Quiet));
        // The template hangs on the tile's parent, so the tile must already be attached to one
        // when this runs.
        frame.badgeTemplate = tile.Object.Parent!.AddRankBadge("Badge", Place.Square(28));
        return holder;
    }

    private static SceneObject AddFrame(RankSeasonRewardCelebration card, StarBarFrame frame, Face face)
    {
        card.celebrate = card.Object.AddRays("Celebration", Place.Square(420), Theme.Gold).Object.Hidden();
        SceneObject panel = card.Object.AddPanel("Panel", Place.All);
        // The three headings lie on the same row and start hidden; two shown at once would
        // overlap.
        SceneObject Heading(Words text) => panel.AddLabel(text, Place.Row(14, 22, 12), Theme.Heading).Object.Hidden();
        frame.nextRewardLabel = Heading(Text["NEXT_PRIZE"]);
        frame.currentRewardLabel = Heading(Text["CURRENT_PRIZE"]);
        frame.leaderRewardLabel = Heading(Text["LEADER_PRIZE"]);
        frame.mainAnimator = new Card().AddTo(card.Object);
        // Starts at 46, below the headings, which end at 14 + 22 = 36.
        return panel.AddShape("Frame", Place.Top(0, 46, CardSide, CardSide), Shapes.Tile(face)).Object;
    }

    /// <summary>
    /// Cash and gold have a fixed picture, so theirs is dropped here. Bag, rifle, mask and the
    /// generic thing start without one, and their images are kept to be filled in.
    /// </summary>
    private static void Dress(RankSeasonRewardDisplay display, SceneObject holder, float side, TextStyle style)
    {
        (SceneObject, Image, Label) Group(string name, string? icon = null) => AddGroup(holder, name, icon, side, style);

        (display.cashRewardObj, _, display.cashRewardAmount) = Group("Cash", "cash");
        (display.goldRewardObj, _, display.goldRewardAmount) = Group("Gold", "gold");
        (display.bagRewardObj, display.bagRewardIcon, display.bagRewardName) = Group("Bag");
        (display.rifleRewardObj, display.rifleRewardIcon, display.rifleRewardName) = Group("Rifle");
        (display.maskRewardObj, display.maskRewardIcon, display.maskRewardName) = Group("Mask");
        (display.genericRewardObj, display.genericRewardIcon, display.genericRewardName) = Group("Thing");
        // Added after the group's picture and caption, at the lower right corner, so that the
        // amount does not take the place of the name.
        display.genericRewardAmount = display.genericRewardObj.AddBadge("", Place.BottomRight(20, 2, 0, 21), Face.Plain);
    }

    /// <summary>
    /// The captions of the first two places are written once here. The third's is kept as a
    /// quantity, because that place gives gold.
    /// </summary>
    private static void Dress(TopRewardDisplay display, SceneObject holder, float side, TextStyle style)
    {
        (display.thirdPlaceObj, _, display.thirdPlaceQuantity) = AddGroup(holder, "Third", "gold", side, style);
        (display.secondPlaceObj, display.secondPlaceGear, Label second) = AddGroup(holder, "Second", null, side, style);
        (display.firstPlaceObj, display.firstPlaceMask, Label first) = AddGroup(holder, "First", null, side, style);
        // The first place wins two things: the mask fills the square, and the gear lies smaller in
        // its corner, 0.55 of the side, which is about 46 on a tile and 73 on a card.
        display.firstPlaceGear = display.firstPlaceObj.AddIcon(
            null,
            Place.BottomRight(-side * 0.08f, -side * 0.04f, side * 0.55f, side * 0.55f)
        );
        (first.Text, second.Text) = (RankingParts.PlaceName(1), RankingParts.PlaceName(2));
    }

    private static (SceneObject Group, Image Picture, Label Caption) AddGroup(
        SceneObject holder,
        string name,
        string? icon,
        float side,
        TextStyle style
    )
    {
        // Groups share the whole square and start hidden, so nothing shows until the display
        // switches one on.
        SceneObject group = holder.AddNode(name, Place.All).Hidden();
        // Hangs below the square: the caption's top is 5 under it and its foot 29. At 1.22 of the
        // side it is about 102 wide on a tile, just inside the tile's 104.
        Label caption = group.AddLabel(Words.For("Caption"), Place.Bottom(0, -CaptionHeight - 5, side * 1.22f, CaptionHeight), style);
        caption.ExpectsCut = true;
        return (group, group.AddIcon(icon == null ? null : Things.SpriteOf(icon), Place.Inset(side * 0.06f)), caption);
    }
}

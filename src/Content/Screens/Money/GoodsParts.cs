/*
 * Extension methods that build the pieces shared by the screens that sell things: item tiles, the
 * safe picture, stat lines, glitter, the veil and the close button. A typical method adds nodes
 * under the given parent, puts a component on them with its fields already filled, and returns
 * that component for the caller to keep. AddItem is the largest: it picks the parts of a tile by
 * its size and keeps the tile's quality in step with the commodity. Sprites are looked up by
 * position, so the order of the names in the lists matters.
 */
using FE;

namespace Content.Screens;

/// <summary>The parts with which the stores, the offers and the market show goods.</summary>
internal static class GoodsParts
{
    /// <summary>
    /// A tile of 48, as on a gold pack card, falls under this and has its count moved; one of 76
    /// keeps it in the corner.
    /// </summary>
    private const float SmallestWithCornerCount = 56;

    public static readonly TextTable Text = new("store_text");

    /// <summary>
    /// Three lines of 24 with two gaps of 2 take 76, which fits the 80 that an offer's feature item
    /// gives to its column.
    /// </summary>
    private const float StatHeight = 24;

    /// <summary>
    /// AddItem takes bronze, silver and gold by index 0, 1 and 2, so a new order here would swap
    /// the grades without an error.
    /// </summary>
    public static Sprite[] QualitySprites => Icons.GetAll("quality_bronze", "quality_silver", "quality_gold");

    /// <summary>
    /// Also read by index in AddItem: common, rare, epic.
    /// </summary>
    public static Sprite[] RaritySprites => Icons.GetAll("rarity_common", "rarity_rare", "rarity_epic");

    public static Sprite[] TypeSprites => Icons.GetAll("token", "run", "bag", "rifle");

    /// <summary>
    /// The icons are matched to the parameters of BoostIcons by position alone. A new value is made
    /// on each read.
    /// </summary>
    public static BoostIcons Boosts =>
        new(
            Icons.Get("wind"),
            Icons.Get("heart"),
            Icons.Get("bolt"),
            Icons.Get("boot"),
            Icons.Get("burst"),
            Icons.Get("target"),
            Icons.Get("rate")
        );

    /// <summary>A tile at the top middle of its place; where there is room, its name stands under it.</summary>
    public static T AddItem<T>(this SceneObject parent, string name, Place place, float side)
        where T : IAPItem, new()
    {
        SceneObject root = parent.AddNode(name, place);
        Tile tile = root.AddTile("Tile", Place.Top(0, 0, side, side));
        tile.Frame.CatchesPointer = false;
        SceneObject token = tile.Object.AddNode("Token", Place.Square(side * 0.88f, 0, side * 0.04f)).Hidden();
        // Gives the token the picture's position among the tile's children. Left as the last
        // child, it would come after the parts that belong on top of the picture.
        token.SiblingIndex = tile.Picture.Object.SiblingIndex;
        // The fields are filled before the item is added to its node. _qualityImage stays null
        // when the side is under 100, so a tile of 76 has no emblem while one of 134 has one.
        var item = new T
        {
            _itemRoot = tile.Picture.Object,
            _itemImage = tile.Picture,
            _tokenRoot = token,
            _tokenImage = token.AddIcon(null, Place.All),
            _tokenRarity = token.AddIcon(null, Place.BottomLeft(-4, -4, side * 0.3f, side * 0.3f)),
            _quantity = tile.Count,
            _qualityImage =
                side >= 100 ? tile.Object.AddIcon(null, Place.BottomRight(-4, -4, side * 0.26f, side * 0.26f)).Named("Emblem") : null,
            _qualityShineAnimator = AddShine(tile.Object, side),
        };
        item._bronzeQuality = QualitySprites[0];
        item._silverQuality = QualitySprites[1];
        item._goldQuality = QualitySprites[2];
        item._commonRarity = RaritySprites[0];
        item._rareRarity = RaritySprites[1];
        item._epicRarity = RaritySprites[2];
        // The name needs 34 below the tile: 8 of gap and 26 of text. A place 170 high with a side
        // of 134 puts it at 142 to 168. A place as high as its side gets no name, and _description
        // is then left unset.
        if (place.Size.Y > side)
        {
            item._description = root.AddLabel(Words.For("Name"), Place.Row(side + 8, 26), side < 120 ? Theme.Caption : Theme.Name);
            item._description.ExpectsCut = true;
        }
        if (side < SmallestWithCornerCount)
            MoveCountBelow(tile);
        root.Add(item);
        // The commodity can be changed at any time, so the frame follows it by being set
        // repeatedly. No commodity gives grade 0, bags and rifles give their tier, and other
        // things are graded by the black market's rule.
        root.Every(() => tile.Quality = GradeOf(item.commodity));
        return item;
    }

    /// <summary>In the corner it would hide half of a small picture, and a single thing needs no count.</summary>
    private static void MoveCountBelow(Tile tile)
    {
        // The count's text sits on a chip, and it is the chip that has to move; moving the label
        // alone would leave its ground behind.
        Element chip = tile.Count.Element.Parent!;
        // With both anchors and the pivot on one point, the chip keeps its own size and its offset
        // is measured from the middle of the tile's lower edge.
        chip.AnchorMin = chip.AnchorMax = chip.Pivot = new Vector2(0.5f, 0);
        chip.AnchoredPosition = new Vector2(0, -8);
        // The text that stands for a count of one, formatted once and then compared with what the
        // label shows.
        string single = TextHelper.FormatGeneralText("ITEM_MULT_FMT_SMALL", 1);
        // Repeated because the label can be written again later. A count of one is blanked and
        // other texts are put back unchanged.
        tile.Object.Every(() => tile.Count.Text = tile.Count.Text == single ? "" : tile.Count.Text);
    }

    public static SafePicture AddSafePicture(this SceneObject parent, Place place)
    {
        SceneObject root = parent.AddNode("Safe", place);
        // The rays reach beyond the picture by a fifth of its height on each side: a safe of 250
        // has rays that stick out 50.
        SceneObject Effect(string name, int quality) =>
            root.AddRays(name, Place.Inset(-place.Size.Y * 0.2f), Theme.Qualities[quality].Top.WithAlpha(0.7f)).Object.Hidden();

        // The position in this array is the quality, 0 to 2, the same number that picks the colour
        // from Theme.Qualities.
        SceneObject[] effects = [Effect("bronze", 0), Effect("silver", 1), Effect("gold", 2)];
        SceneObject loot = root.AddNode("Loot", Place.All).Hidden();
        // An initializer runs in the order written, so the shadow is added before the front
        // picture and lies behind it. Swapping the two lines would put the shadow on top.
        return root.Add(
            new SafePicture
            {
                lootEffects = effects,
                lootRoot = loot,
                lootBack = loot.AddShadowPicture(),
                lootFront = loot.AddIcon(null, Place.All),
            }
        );
    }

    /// <summary>The same picture again, dark and a little lower.</summary>
    public static Image AddShadowPicture(this SceneObject parent) =>
        parent.AddIcon(null, Place.Inset(new Edges(0, 4, 0, -4)), Theme.Ink.WithAlpha(0.35f));

    /// <summary>
    /// The glitter lets the pointer through, so it can fly across buttons without blocking them.
    /// Rate, lifetime and speed are left to the caller.
    /// </summary>
    public static Glitter AddGlitter(this SceneObject parent, string name, Place place, string icon, float size) =>
        parent
            .AddNode(name, place)
            .Add(
                new Glitter
                {
                    Sprite = Icons.Get(icon),
                    Size = size,
                    CatchesPointer = false,
                }
            );

    public static SalesPopupStatDisplayLinear AddStatLines(this SceneObject parent, Place place)
    {
        SceneObject column = parent.AddColumn("Stats", place, 2).Hidden();
        SalesPopupStatLineItem AddLine(int number)
        {
            SceneObject line = column.AddNode($"Stat {number}", Place.Sized(place.Size.X, StatHeight));
            (Image icon, Label description, Label value) = line.AddStat(Theme.Body.Sized(15));
            // An alternative to the description for text that needs the whole line. It takes the
            // description's position in the row, so it stands after the icon whichever of the two
            // is shown.
            Label wide = icon.Object.Parent!.AddLabel(Words.For("Wide"), default, Theme.Body.Sized(15)).Yielding();
            wide.Object.Hidden().SiblingIndex = description.Object.SiblingIndex;
            return line.Add(
                new SalesPopupStatLineItem
                {
                    _statIcon = icon,
                    _statDesc = description,
                    _statValue = value,
                    _statDescFull = wide,
                }
            );
        }

        return column.Add(new SalesPopupStatDisplayLinear { _displayItems = [AddLine(1), AddLine(2), AddLine(3)] });
    }

    public static SalesPopupStatDisplayScrolling AddTurningStats(this SceneObject parent, Place place, TextStyle style)
    {
        SceneObject line = parent.AddNode("Boosts", place).Hidden();
        (Image icon, Label description, Label value) = line.AddStat(style);
        // The fading group sits on the line itself, so icon, description and value fade as one
        // when the next stat takes its turn.
        return line.Add(
            new SalesPopupStatDisplayScrolling
            {
                _statBoostFader = line.Add<Group>(),
                _statBoostIcon = icon,
                _statBoostDesc = description,
                _statBoostValue = value,
            }
        );
    }

    public static (Image Icon, Label Description, Label Value) AddStat(this SceneObject line, TextStyle style)
    {
        SceneObject row = line.AddRow("Line", Place.Inset(new Edges(4, 0)), 4);
        // The icon is scaled from the text: a style of 15 gives a square of 19.5.
        return (
            row.AddIcon(null, Place.Square(style.Size * 1.3f), Theme.Quiet),
            row.AddLabel(Words.For("Stat"), default, style).Yielding(),
            row.AddNumber("Value", default, Theme.Value.Sized(style.Size).In(Theme.Mint))
        );
    }

    /// <summary>Darkens all but the top bar, whose counters the player wants to see, and keeps the pointer from everything.</summary>
    public static Button AddCounterVeil(this SceneObject parent, string name)
    {
        Colour dark = Theme.Ink.WithAlpha(0.78f);
        SceneObject veil = parent.AddNode(name, Place.All).Add<HitArea>().Object;
        veil.Add<Group>();
        // The gradient starts at 56 and is 64 high, so it ends at 120, exactly where the solid
        // part begins. Change one and the other must follow, or a gap or a double band appears.
        veil.AddShape("Edge", Place.Row(56, 64, -2), Shapes.Gradient(dark.WithAlpha(0), dark));
        veil.AddShape("Dark", Place.Inset(new Edges(-2, 120, -2, -2)), Shape.Plain, dark);
        return veil.AsWayBack();
    }

    public static FaceButton AddClose(this SceneObject panel, Action close) =>
        panel.AddRoundButton("Close", Place.TopRight(-14, -14, 46, 46), "close").OnClick(close);

    /// <summary>The ground of a tag or badge, which comes and goes with it.</summary>
    public static SceneObject Chip(this Label label) => label.Object.Parent!;

    /// <summary>Gear wears the frame that it has in its own store.</summary>
    private static int GradeOf(Constants.Commodity? thing) =>
        thing switch
        {
            null => 0,
            UpgradableBag bag => bag.tier,
            UpgradableRifle rifle => rifle.tier,
            _ => (int)BlackMarketCellV2.GetQuality(thing),
        };

    /// <summary>A star that twinkles on a mask which dodges better than others.</summary>
    private static Animator AddShine(SceneObject tile, float side)
    {
        // Names both the state and its clip.
        const string State = "QualityShine";
        SceneObject shine = tile.AddNode("Shine", Place.All).Hidden();
        // The clip finds its target by the name "Star", so this name and the one in Move must stay
        // equal.
        shine.AddIcon("star", Place.Square(side * 0.24f, -side * 0.26f, side * 0.28f)).Named("Star");
        // The star grows from nothing to full size in 0.4 s, is gone again at 0.9 s, and rests
        // until the loop restarts at 2.4 s.
        var machine = new StateMachine("Shine");
        machine.Base.Add(
            State,
            new PropertyClip(State, 2.4f, loops: true).Move("Star", Property.Scale, Ease.InOutSine, (0, 0f), (0.4f, 1f), (0.9f, 0f))
        );
        return shine.Add(new Animator { Machine = machine });
    }
}

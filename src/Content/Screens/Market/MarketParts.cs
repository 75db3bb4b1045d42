/*
 * Assembles the black market's cells out of scene objects and returns the components that drive
 * them, with their fields filled in. AddCell and AddBundleCell make whole cells, hidden so that
 * they can serve as templates. Both draw on the smaller builders below, such as AddSideWell and
 * AddTypeBanner, and on one shared table of colour sets. Several fields point at the same object
 * on purpose, so a change to one part can show in more than one place.
 */
using FE;

namespace Content.Screens;

/// <summary>The black market's cells, and what its popups share with them.</summary>
internal static class MarketParts
{
    private static readonly TextTable Text = GoodsParts.Text;

    /// <summary>
    /// AddBundleCell derives its background colours from this table in the same order, so an index
    /// that fits one fits the other. Keep the order when adding a set.
    /// </summary>
    private static readonly BlackMarketCellColorSet[] Themes =
    [
        ThemeOf("gadgets", Face.Plain),
        ThemeOf("general", Face.Crew),
        ThemeOf("mods", Theme.Qualities[3]),
        ThemeOf("bronze safe", Theme.Qualities[0]),
        ThemeOf("silver safe", Theme.Qualities[1]),
        ThemeOf("gold safe", Theme.Qualities[2]),
    ];

    /// <summary>A hidden template. Where it is no higher than wide, only its picture shows.</summary>
    public static T AddCell<T>(this SceneObject parent, Vector2 size, float side)
        where T : BlackMarketCellV2, new()
    {
        // The root takes the taps, while only its "Face" child is moved by the panel at the end,
        // so the area that can be hit stays still during the pop.
        SceneObject root = parent.AddNode("Cell", Place.Sized(size.X, size.Y)).Add<HitArea>().Object.Hidden();
        SceneObject face = root.AddNode("Face", Place.All);
        SceneObject card = face.AddShape("Card", Place.All, Shapes.Panel(16)).Object;
        // A size of 150 by 200 shows the card, and 120 by 120 does not. The card's children are
        // built either way, so the cell's fields are filled in even where nothing of them shows.
        card.Active = size.Y > size.X;
        // Attached before most of its parts exist. The lines below fill in the rest while the root
        // is still hidden.
        T cell = root.Add(
            new T
            {
                color_sets = Themes,
                lootCaseQualityTitleColors = [.. Theme.QualityTexts],
                qualitySprites = GoodsParts.QualitySprites,
            }
        );
        Button button = root.Add<Button>().OnClick(() => cell.OnPointerClick());
        root.AddCueSounds(("click_bronze", "coin"), ("click_silver", "coins"), ("click_gold", "gem"));
        // Keeps the object's name in step with the product it shows. Before there is an item, the
        // name is that of the enum's zero value.
        if (card.Active)
            root.Every(() => root.Name = Enum.GetName(cell._item?.commodity.productType ?? default)!);

        cell.sideWell = face.AddSideWell(card.Active ? Place.Top(0, 10, side, side) : Place.Square(side));
        SceneObject well = cell.sideWell.Object;
        // The parent of the beams is the "Life" node, which also holds the dots and stars, so
        // switching this container takes all three along.
        cell.qualityContainerHigh = cell.sideWell.beams.Object.Parent!;
        cell.qualityContainerLow = well.AddShape(
                "Glow",
                Place.Inset(side * 0.3f),
                Shapes.Glow(side, side * 0.2f),
                Colour.White.WithAlpha(0.2f)
            )
            .Object.Hidden();
        cell.commodityIcon = well.AddCommodityIcon(side);
        // Corner grows slowly with the well: a side of 100 gives 16 + 14 = 30.
        cell.qualityIcon = well.AddIcon(null, Corner(side));
        cell.availableCount = well.AddBadge("", Place.TopRight(4, -5, 0, 21), Face.Plain);
        // The chip around the count, so that the badge can be switched as a whole and not just its
        // text.
        cell.availableBanner = cell.availableCount.Chip();
        cell.soldOutBanner = well.AddTag(Text["BLACK_MARKET_SOLD_OUT"], Place.Sized(0, 23), Theme.Red).Chip().Hidden();

        cell.title = card.AddGoodsTitle(Place.Row(side + 15, 20, 5), Theme.Caption);
        // One banner in two fields: the cell and its side well both act on the same object.
        cell.itemType = cell.sideWell.typeBar = card.AddTypeBanner(Place.Row(side + 36, 19, 8), 13);
        // Begins at the same height as the type banner, so it starts switched off. Showing both
        // would lay one over the other.
        cell.maskBoostDisplay = card.AddMaskBoosts("Boosts", Place.Row(side + 36, 19, 4));
        (cell.maskBoostDisplay._maskBoostDesc.ExpectsCut, cell.maskBoostDisplay.Object.Active) = (true, false);
        cell.itemsOwned = card.AddLabel(Words.For("Owned"), Place.Row(side + 56, 17, 6), Theme.Note.Sized(13));
        // Covers the rows of the type banner and the owned count, from side + 38 to side + 74. The
        // type test is false for null, so it stays off until the cell has an item.
        card.AddWhile("Safe", Place.Row(side + 38, 36, 10), () => cell._item?.commodity is Constants.SafeProduct)
            .AddParagraph(Text["BLACK_MARKET_OPENS_AT_ONCE"], Place.All, Theme.Note.Sized(13));

        // The price looks like a button but has no click of its own: its look follows the button
        // on the root, so a press anywhere on the cell shows here.
        ButtonLook look = card.AddPressable("Price", Place.BottomRow(12, 32, 8), Face.Buy, 11);
        (look.Control, cell.priceArea) = (button, look.Object);
        (cell.price, cell.salePrice) = look.Content.AddPrices(Place.Sized(0, 24), 16);
        // Hangs on the face and not on the card, so that it can stick out at the corner. Switching
        // the card off would not hide it, hence the test for the card.
        face.AddWhile("Bargain", Place.TopLeft(-4, -4, 50, 50), () => card.Active && cell.salePrice.Object.Active)
            .AddOfferStar("%", Place.All);
        cell.animator = new Panel
        {
            ByTriggers = true,
            ShowSeconds = Theme.Normal,
            Looks = [PanelLook.Pop with { Child = "Face" }],
        }.AddTo(root);
        return cell;
    }

    /// <summary>A hidden template.</summary>
    public static BlackMarketBundleCell AddBundleCell(this SceneObject parent, Place place)
    {
        SceneObject root = parent.AddNode("Bundle cell", place).Hidden();
        Image ground = root.AddShape("Ground", Place.All, Shapes.Flat(16));
        SceneObject card = ground.Object;
        // The initialiser runs from top to bottom, and that is also the order in which the
        // children are added, so moving a line changes how they are layered. The component itself
        // is attached last, with its fields filled in.
        var cell = new BlackMarketBundleCell
        {
            color_sets = Themes,
            cellBackgroundColor = [.. Themes.Select(theme => Colour.Lerp(theme.sidebanner_back, Theme.Navy, 0.55f))],
            cellBackground = ground,
            backgroundFader = card.Add<Group>(),
            sideWell = card.AddSideWell(Place.Top(0, 12, 176, 148)),
            _commodityIcon = card.AddItem<IAPItem>("Item", Place.Top(0, 26, 188, 180), 120),
            itemType = card.AddTypeBanner(Place.Row(204, 24, 12), 14),
            itemDescription = card.AddParagraph(Words.For("Description"), Place.Row(236, 104, 10), Theme.Note.In(Theme.Quiet)),
            maskBoosts = card.AddBoostSlots(Place.Top(0, 204, 180, 130)),
        };
        // Lowers the text by 14, as y grows upwards.
        cell._commodityIcon._description!.Element.AnchoredPosition -= Vector2.UnitY * 14;
        // The root is already hidden, so a search that passed over inactive objects would miss the
        // tile. Its frame and marks go off because the side well already frames the item.
        Tile tile = cell._commodityIcon.Object.GetInChildren<Tile>(includeInactive: true)!;
        tile.Frame.Enabled = tile.Marks.Enabled = false;
        cell.itemDescription.ExpectsCut = true;
        cell.sideWell.typeBar = cell.itemType;
        return root.Add(cell);
    }

    public static SideWell AddSideWell(this SceneObject parent, Place place)
    {
        // Size.Y has to be the well's real height, since the beams are measured from it too. A
        // height of 100 gives a radius of 19, and 148 would give 28 but stops at 22.
        float radius = MathF.Min(22, place.Size.Y * 0.19f);
        // Used at opposite ends of the two gradients, so the frame and the back shade in opposite
        // directions.
        Colour half = Colour.White.Shaded(0.55f);
        SceneObject root = parent.AddShape("Well", place, Shapes.Chip(new Face(Theme.Ink, Theme.Ink, Theme.Ink), radius)).Object;
        var well = new SideWell
        {
            wellBase = root.AddShape("Frame", Place.All, Shapes.Gradient(Colour.White, half, radius)),
            back = root.AddShape("Back", Place.Inset(5), Shapes.Gradient(half, Colour.White, radius - 4)),
            staticOverlay = root.AddShape("Rim", Place.All, Shapes.Ring(2, radius)),
        };
        // AddCell reaches this node as the parent of the beams, so the beams must stay its direct
        // children.
        SceneObject life = root.AddNode("Life", Place.Inset(6));
        well.beams = life.AddRays("Beams", Place.Square(place.Size.Y - 8), Colour.White);
        well.dots = life.AddGlitter("Dots", Place.Inset(14), "diamond", 7);
        well.stars = life.AddGlitter("Stars", Place.Inset(14), "star", 14);
        well.dots.Emits = true;
        well.stars.Emits = true;
        well.dots.Alpha = 0.5f;
        well.dots.PerSecond = 2;
        well.stars.PerSecond = 3;
        return root.Add(well);
    }

    public static BlackMarketCommodityIcon AddCommodityIcon(this SceneObject well, float side)
    {
        SceneObject root = well.AddNode("Icon", Place.Square(side * 0.9f));
        // Holds the token's pictures under one object, so that they are shown or hidden together.
        SceneObject token = root.AddNode("Token", Place.All).Hidden();
        // The shadow is added ahead of the normal icon, so that it lies behind it. Despite its
        // name, tokenBackground is a small picture in the corner, not one that fills the space
        // behind the token.
        return root.Add(
            new BlackMarketCommodityIcon
            {
                tokenContainer = token,
                tokenIcon = token.AddIcon(null, Place.All),
                tokenBackground = token.AddIcon(null, Corner(side)),
                rarityTokenSprites = GoodsParts.RaritySprites,
                normalIconShadow = root.AddShadowPicture(),
                normalIcon = root.AddIcon(null, Place.All),
                lootCase = root.AddSafePicture(Place.All),
            }
        );
    }

    /// <summary>Of a well, for the sign of a quality or rarity.</summary>
    public static Place Corner(float side) => Place.BottomLeft(-2, -2, 16 + side * 0.14f, 16 + side * 0.14f);

    public static BlackMarketTitle AddGoodsTitle(this SceneObject parent, Place place, TextStyle style)
    {
        // Both labels take the same place, so only one of them should have text showing at a time.
        var title = new BlackMarketTitle
        {
            normal = parent.AddLabel(Words.For("Title"), place, style),
            lootCase = parent.AddLabel(Words.For("Safe title"), place, style),
        };
        title.normal.ExpectsCut = true;
        return parent.Add(title);
    }

    public static ItemTypeBanner AddTypeBanner(this SceneObject parent, Place place, float textSize)
    {
        Image bar = parent.AddShape("Type", place, Shapes.Flat(Shapes.Round));
        // Hidden acts on the bar and returns it, so the whole banner starts off, not just the row.
        // The icon is a quarter larger than the text: 16.25 for text of 13.
        SceneObject row = bar.Object.Hidden().AddRow("Line", Place.Inset(new Edges(6, 0)), 4);
        return bar.Object.Add(
            new ItemTypeBanner
            {
                bar = bar,
                icon = row.AddIcon(null, Place.Square(textSize * 1.25f)),
                description = row.AddLabel(Words.For("Kind"), default, Theme.Caption.Sized(textSize)).Yielding(),
                itemTypeSprites = GoodsParts.TypeSprites,
            }
        );
    }

    public static MaskBoostSlots AddBoostSlots(this SceneObject parent, Place place)
    {
        SceneObject column = parent.AddColumn("Mask boosts", place, 5).Hidden();
        // Shared by the slots and the dodge bar, so the column stays even. Four bars of 26 with
        // three gaps of 5 take 119, which fits the 130 that AddBundleCell allows.
        Image AddBar(string name) => column.AddShape(name, Place.Sized(place.Size.X, 26), Shapes.Flat(Shapes.Round));
        MaskBoostSlot AddSlot(int number)
        {
            Image bar = AddBar($"Boost {number}");
            (Image icon, Label description, Label value) = bar.Object.AddStat(Theme.Caption);
            return bar.Object.Add(
                new MaskBoostSlot
                {
                    _barBkg = bar,
                    _icon = icon,
                    _desc = description,
                    _value = value,
                }
            );
        }

        // The slots are made before the dodge bar, which puts it at the foot of the column.
        var boosts = new MaskBoostSlots
        {
            slots = [AddSlot(1), AddSlot(2), AddSlot(3)],
            dodgeNameBackground = AddBar("Dodge"),
            icons = GoodsParts.Boosts,
        };
        // Set after the initialiser because the label goes inside the dodge bar, which has to
        // exist first.
        boosts.dodgeName = boosts.dodgeNameBackground.Object.AddLabel(
            Words.For("Dodge name"),
            Place.Inset(new Edges(8, 0)),
            Theme.Caption.In(Theme.Quiet)
        );
        return column.Add(boosts);
    }

    /// <summary>The plain and the cut price, each on a dark chip; one shows at a time.</summary>
    public static (SimplePriceDisplay Plain, SalePriceDisplay Cut) AddPrices(this SceneObject parent, Place place, float size)
    {
        var style = new TextStyle(size, Colour.White, Outline: 2.2f) { OutlineColour = Face.Buy.Ink };
        // Both chips get the same place and start hidden, so whoever fills in a price must also
        // show its chip.
        SceneObject AddChip(string name) =>
            parent.AddShape(name, place, Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.36f)).Object.Hugging(size * 0.4f, 3).Hidden();

        SceneObject plain = AddChip("Plain price");
        // AddCell takes this chip being active as the sign of a bargain and shows its star by it.
        SceneObject cut = AddChip("Cut price");
        var simple = new SimplePriceDisplay { priceText = plain.AddNumber("Amount", default, style) };
        // The old price is smaller but never below 13: a size of 16 gives 11.2 and so 13, while 20
        // gives 14. Both currency icons are built, and the display has to show the one that
        // applies.
        var sale = new SalePriceDisplay
        {
            originalPriceText = cut.AddNumber("Old price", default, style.Sized(MathF.Max(13, size * 0.7f))),
            goldIcon = cut.AddIcon("money_gold", Place.Square(size * 1.2f)).Object,
            cashIcon = cut.AddIcon("money_cash", Place.Square(size * 1.2f)).Object,
            salePriceText = cut.AddNumber("Amount", default, style),
        };
        // Anchored to the left and right ends at half height, so the stroke follows the width of
        // the number. It is 2 high and reaches 1 beyond the text on either side.
        sale.originalPriceText.Object.AddShape(
            "Stroke",
            new Place(new(0, 0.5f), new(1, 0.5f), default, new(2, 2)),
            Shapes.Flat(1),
            Theme.Red
        );
        // Gold and cash are both white because the chip is dark and the icon already tells them
        // apart. Only a price that cannot be paid has a colour of its own.
        foreach (PriceDisplay display in (PriceDisplay[])[simple, sale])
        {
            display.currency_color_gold = Colour.White;
            display.currency_color_cash = Colour.White;
            display.currency_color_not_enough = Theme.TooDear;
        }

        return (plain.Add(simple), cut.Add(sale));
    }

    /// <summary>
    /// Derives the whole set from the face's two colours: the back and type bar are its bottom
    /// colour darkened, and the rest are its top colour, plain or lightened. A new set therefore
    /// needs only a name and a face.
    /// </summary>
    private static BlackMarketCellColorSet ThemeOf(string name, Face face) =>
        new(
            name,
            sidebanner_back: Colour.Lerp(face.Bottom, Theme.Ink, 0.25f),
            sidebanner_base: face.Top,
            sidebanner_fx: face.Top.Lighter(0.3f).WithAlpha(0.6f),
            sidebanner_static_overlay: face.Top.Lighter(0.5f).WithAlpha(0.6f),
            sidebanner_type_bar: Colour.Lerp(face.Bottom, Theme.Navy, 0.6f),
            sidebanner_type_text: face.Top.Lighter(0.5f)
        );
}

/*
 * Builds the sales popup into the hub's stores layer, with five alternative layouts for different
 * kinds of offer. Build makes the SalesPopup and its container first, since AddLayout puts each
 * panel into that container and wires it to the popup's handlers. AddLayout supplies what the
 * layouts share, such as heading, timer, saving star and buy button, and returns the panel hidden.
 * The separate Add methods then place their goods on it, mostly through AddFeature and AddSafe.
 * Positions are fixed numbers measured from the panel's top middle, so moving one item usually
 * means moving its neighbours.
 */
using FE;

namespace Content.Screens;

/// <summary>The five faces of an offer. Each is a panel with its name on a ribbon, the goods side by side and the price beneath.</summary>
internal static class SalesPopupScene
{
    private const float Height = 560;
    /// <summary>
    /// Where the goods begin, counted from the panel's top. The counter spans 46 to 446, so this
    /// leaves 30 of it free above them.
    /// </summary>
    private const float GoodsTop = 76;
    private const float FeatureSide = 166;

    private static readonly TextTable Text = GoodsParts.Text;

    [CorePiece]
    private static void Build(CoreScene hub)
    {
        SceneObject root = hub.Stores.AddNode("Sales popup", Place.All).Hidden();
        SalesPopup popup = hub.Core._salesPopup = root.Add<SalesPopup>();
        // A click beside the offer runs the same handler as the close button on each panel.
        popup._shade = root.AddCounterVeil("Outside").OnClick(popup.OnClickBackground).Object;
        // Must be set before the five calls below, because AddLayout reads it.
        popup._container = root.AddNode("Offer", Place.All);
        popup._standardLayoutRoot = AddNormal(popup);
        popup._gachaLayoutRoot = AddSafeAlone(popup);
        popup._singleItemLayoutRoot = AddSafeAndOne(popup);
        popup._twoItemLayoutRoot = AddSafeAndTwo(popup);
        popup._blackMarketBundleLayoutRoot = AddMarketBundle(popup);
        root.AddCueSounds(("bought", "purchase")).Sounding("panel-open");
        popup._animator = root.AddMotion();
    }

    private static SalesPopupLayoutNormal AddNormal(SalesPopup popup)
    {
        SalesPopupLayoutNormal layout = AddLayout<SalesPopupLayoutNormal>(popup, "Plain offer", 860);
        SceneObject panel = layout.Object;
        AddCounter(panel);
        const float Side = 204;
        const float ExtraSide = 134;
        // The line on which everything is centred: 76 + 36 + 102 = 214. The feature tile then
        // starts at 112, the plus at 194 and the extras at 147.
        const float Middle = GoodsTop + 36 + Side / 2;
        layout._featuredItemDisplay = AddFeature(panel, "Featured", -262, Middle - Side / 2, Side);
        AddPlus(panel, -122, Middle - 20);
        layout._bonusItemRoot = panel.AddRow("Extras", Place.Top(154, Middle - ExtraSide / 2, 480, 170), 24);
        // The template is hidden and kept outside the row, so it takes up no place among the
        // extras made from it.
        layout._bonusItemTemplate = panel.AddItem<IAPItem>("Extra", Place.Sized(140, 170), ExtraSide);
        layout._bonusItemTemplate.Object.Hidden();
        // Occupies the same spot as the row of extras, centred on the same line, so only one of
        // the two should be visible at a time.
        layout._pitch = panel.AddParagraph(Words.For("Pitch"), Place.Top(154, Middle - 60, 440, 120), Theme.Body.Sized(20));
        return layout;
    }

    private static SalesPopupLayoutGacha AddSafeAlone(SalesPopup popup)
    {
        SalesPopupLayoutGacha layout = AddLayout<SalesPopupLayoutGacha>(popup, "Safe offer", 760);
        AddCounter(layout.Object);
        // With the safe alone there is room for a large picture on the left and five lines about
        // its contents on the right.
        AddSafe(layout, Place.Top(-170, GoodsTop + 16, 250, 250), Place.Top(180, GoodsTop + 60, 300, 180), 5);
        return layout;
    }

    private static SalesPopupLayoutOneItem AddSafeAndOne(SalesPopup popup)
    {
        SalesPopupLayoutOneItem layout = AddLayout<SalesPopupLayoutOneItem>(popup, "Safe and one", 760);
        AddCounter(layout.Object);
        AddSafeInColumn(layout, -180);
        // The plus is centred at 164, level with the middle of the feature tile at 165; the safe's
        // middle is at 154.
        AddPlus(layout.Object, 0, GoodsTop + 68);
        layout._featuredItemDisplay = AddFeature(layout.Object, "Featured", 180, GoodsTop + 6);
        return layout;
    }

    private static SalesPopupLayoutTwoItem AddSafeAndTwo(SalesPopup popup)
    {
        SalesPopupLayoutTwoItem layout = AddLayout<SalesPopupLayoutTwoItem>(popup, "Safe and two", 960);
        AddCounter(layout.Object);
        AddSafeInColumn(layout, -290);
        AddPlus(layout.Object, -135, GoodsTop + 68);
        // Each feature is 250 wide, so this one spans -115 to 135, the plus 135 to 175 and the
        // second feature 175 to 425. They touch without overlapping, and the panel ends at 480.
        // The stats take turns on a single line here.
        layout._firstItemDisplay = AddFeature(layout.Object, "First", 10, GoodsTop + 6, statsTakeTurns: true);
        AddPlus(layout.Object, 155, GoodsTop + 68);
        layout._secondItemDisplay = AddFeature(layout.Object, "Second", 300, GoodsTop + 6, statsTakeTurns: true);
        return layout;
    }

    private static SalesPopupLayoutBlackMarketBundle AddMarketBundle(SalesPopup popup)
    {
        SalesPopupLayoutBlackMarketBundle layout = AddLayout<SalesPopupLayoutBlackMarketBundle>(popup, "Market offer", 680);
        SceneObject panel = layout.Object;
        layout._panelBody = panel.Get<Element>()!;
        // Three cells of 200 with two gaps of 10 need 620 of the panel's 680; a fourth would need
        // 830 and run over the edge.
        layout._bonusItemRoot = panel.AddRow("Goods", Place.Row(GoodsTop - 8, 350), 10);
        layout._bonusItemTemplate = panel.AddBundleCell(Place.Sized(200, 350));

        layout._inventory = panel.AddIcon("bag", Place.Bottom(0, 44, 64, 64), Theme.Gold).Object;
        layout._addingLabel = panel.AddLabel(Text["BLACK_MARKET_ADDING"], Place.Bottom(0, 14, 260, 26), Theme.OnScene).Object;
        // The bag and its label stand in the same place as the buy button, which covers 26 to 98
        // from the bottom. Starting at alpha 0 keeps them out of sight until the fader raises it.
        layout._inventoryFader = layout._inventory.Add(new Group { Alpha = 0 });
        layout._addingLabelFader = layout._addingLabel.Add(new Group { Alpha = 0 });
        layout._midPathPoint = panel.AddNode("Way", Place.Square(0, 0, 20));
        layout._vfxHolder = panel.AddNode("Effects", Place.All);
        layout._animElementsHolder = panel.AddNode("Flying", Place.All);
        Glitter stars = layout._vfxTemplate = panel.AddGlitter("Stars", Place.Square(110), "star", 22);
        stars.PerSecond = 24;
        stars.Seconds = 0.7f;
        stars.Speed = 60;
        stars.Colour = Theme.Gold;
        // Switched off once it is set up, so the template itself gives off no stars; a copy has to
        // be activated to be seen.
        stars.Object.Active = false;
        layout._inventoryIN = Ease.OutBack;
        layout._addingLabelIN = Ease.OutBack;
        layout._pathIN = Ease.InQuad;
        return layout;
    }

    /// <summary>
    /// Gives a layout its panel and the parts that do not depend on the goods. The caller still has
    /// to fill the fields of its own layout type, and the panel stays hidden until a layout is
    /// chosen.
    /// </summary>
    private static T AddLayout<T>(SalesPopup popup, string name, float width)
        where T : SalesPopupLayout, new()
    {
        SceneObject panel = popup._container.AddShape(name, Place.Middle(0, -44, width, Height), Shapes.Dialog).Catching().Object.Hidden();
        T layout = panel.Add<T>();
        // The ribbon rises 24 above the panel and reaches down to 34, clear of the counter that
        // starts at 46.
        layout._heading = panel.AddRibbon(Words.For("Heading"), Place.Top(0, -24, 480, 58), Face.Crew);
        panel.AddClose(popup.OnClickBackground);

        layout._timer = panel.AddRow("Timer", Place.BottomLeft(24, 46, 170, 28), 6, Align.Start);
        layout._timer.AddIcon("clock", Place.Square(26), Theme.Violet);
        layout._timerText = layout._timer.AddNumber("Time left", default, Theme.Value);
        layout._oneTimeText = panel.AddTag(Text["ONE_TIME_ONLY_04"], Place.BottomRight(110, 48, 0, 23), Theme.Gold);
        // To show or hide the tag, use this chip; _oneTimeText is only the text on it.
        layout._oneTime = layout._oneTimeText.Chip();

        layout._buyButton = AddBuyButton(panel, popup);
        // The star is a child of the buy button and so moves and hides with it. It sticks out 66
        // to the right, which leaves 22 of its 88 over the button.
        SceneObject star = layout._savingContainer = layout
            ._buyButton.Object.AddIcon("flash", Place.TopRight(-66, -14, 88, 88), Theme.Red)
            .Object;
        star.LocalRotation = Rotations.Euler(0, 0, 7);
        SceneObject times = star.AddRow("Times", Place.Row(22, 24), 4);
        times.AddLabel("×", default, Theme.OnScene.Sized(20));
        layout._saving = times.AddNumber("Worth", default, Theme.OnScene.Sized(20));
        star.AddLabel(Text["OFFER_VALUE"], Place.Row(46, 16, 14), Theme.OnScene.Sized(13));
        return layout;
    }

    private static SalesPriceButton AddBuyButton(SceneObject panel, SalesPopup popup)
    {
        PriceButton buy = panel
            .AddPriceButton(Text["TAKE_OFFER"], Place.Bottom(0, 26, 250, 72), "gold", isMain: true)
            .OnClick(popup.OnClickBuy);
        // The cash icon takes the gold symbol's position in the price chip, so either one stands
        // in the same spot beside the amount. It starts hidden, leaving gold as the default.
        SceneObject cash = buy.Price.Chip().AddIcon("money_cash", Place.Square(32)).Object.Hidden();
        cash.SiblingIndex = buy.Currency.Object.SiblingIndex;
        // Both currencies get the same white, so the amount looks alike whichever is used.
        return buy.Object.Add(
            new SalesPriceButton
            {
                _buttonTop = buy,
                _goldSymbol = buy.Currency.Object,
                _cashSymbol = cash,
                _amountText = buy.Price,
                currency_color_gold = Colour.White,
                currency_color_cash = Colour.White,
            }
        );
    }

    /// <summary>The dark cloth on which the goods are laid out.</summary>
    private static void AddCounter(SceneObject panel) => panel.AddShape("Counter", Place.Row(46, 400, 18), Shapes.Well);

    /// <summary>
    /// The caller gives the top edge, not the centre, so a plus of 40 is centred on a line by
    /// passing that line less 20.
    /// </summary>
    private static void AddPlus(SceneObject panel, float x, float top) => panel.AddIcon("plus", Place.Top(x, top, 40, 40), Theme.Dim);

    private static SalesPopupFeatureItem AddFeature(
        SceneObject panel,
        string name,
        float x,
        float top,
        float side = FeatureSide,
        bool statsTakeTurns = false
    )
    {
        // The 130 below the tile holds the name, from side + 8 to side + 34, and then the stats
        // from side + 40.
        SalesPopupFeatureItem item = panel.AddItem<SalesPopupFeatureItem>(name, Place.Top(x, top, 250, side + 130), side);
        float shine = side * 1.75f;
        float below = side + 40;
        // The rays are larger than the tile and share its centre: a side of 166 gives 290.5,
        // starting 62.25 above it. As the first child they lie behind the tile.
        item.Object.AddRays("Rays", Place.Top(0, (side - shine) / 2, shine, shine), Theme.Violet).Object.MoveToFirst();
        item.statDisplay = statsTakeTurns
            ? item.Object.AddTurningStats(Place.Row(below, 24), Theme.Body.Sized(15))
            : item.Object.AddStatLines(Place.Top(0, below, 250, 80));
        // The copy changes only the fire rate key, so other users of the icons keep theirs.
        item._boostIcons = GoodsParts.Boosts with { FireRateKey = "FIRE_RATE" };
        item._spriteCapacity = Icons.Get("bag");
        item._spriteToughness = Icons.Get("shield");
        item._spriteDripRate = Icons.Get("drop");

        // A mod has no stats to list: its own words say what it does.
        Label about = item.Object.AddParagraph(Words.For("About"), Place.Row(below + 2, 66), Theme.Body.Sized(15));
        // Checked repeatedly, as both the commodity and the stats can change. Visible stats or a
        // currency leave the text empty, and so does a missing commodity or description; otherwise
        // the two would be written over each other.
        item.Object.Every(() =>
            about.Text = item.statDisplay.Object.Active || item.commodity is Constants.CurrencySKU ? "" : item.commodity?.description ?? ""
        );
        return item;
    }

    /// <summary>
    /// The picture ends at 242 and the safe's name hangs under it to 268, so the contents can start
    /// at 272 and end at 392.
    /// </summary>
    private static void AddSafeInColumn(SalesPopupLayoutItemsPlusLootCase layout, float x) =>
        AddSafe(layout, Place.Top(x, GoodsTop - 10, 176, 176), Place.Top(x, GoodsTop + 196, 250, 120), 4);

    private static void AddSafe(SalesPopupLayoutItemsPlusLootCase layout, Place picture, Place loot, int lines)
    {
        SceneObject panel = layout.Object;
        SafePicture safe = panel.AddSafePicture(picture);
        // The loot case shares its object with the safe picture, while the list of contents
        // belongs to the panel.
        layout._lootCase = safe.Object.Add(
            new SalesPopupLootCase
            {
                _picture = safe,
                _caseLabel = safe.Object.AddLabel(Words.For("Safe name"), Place.BottomRow(-26, 26, -40), Theme.Name),
                _gachaDescription = panel.AddLootDescription("Inside", loot, lines),
            }
        );
        // On a panel 560 high this row lies between 402 and 438, below the contents and still on
        // the counter.
        layout._goldCashDisplay = AddGoldAndCash(panel.AddRow("Money", Place.BottomRow(122, 36, 24), 16));
    }

    private static SalesPopupGoldAndCash AddGoldAndCash(SceneObject row)
    {
        (SceneObject, Label) AddAmount(string currency, Colour colour)
        {
            // The currency string names the node and also completes the icon's name, so it must
            // match an existing "money_" icon.
            SceneObject part = row.AddRow(currency, default, 4).Hidden();
            part.AddIcon($"money_{currency}", Place.Square(36));
            return (part, part.AddNumber("Amount", default, Theme.Subtitle.In(colour)));
        }

        // The upsell label is created here, before either amount, and therefore comes first in the
        // row.
        var money = new SalesPopupGoldAndCash { _currencyUpsell = row.AddLabel(Words.For("Upsell"), default, Theme.Body) };
        (money.goldObject, money.goldAmount) = AddAmount("gold", Theme.Gold);
        (money.cashObject, money.cashAmount) = AddAmount("cash", Theme.Cash);
        return row.Add(money);
    }
}

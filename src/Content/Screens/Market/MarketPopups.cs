/*
 * Builds three popups of the market: the details of one item with its buy buttons, the shutter
 * that covers the goods while stock is renewed, and the hub's notice that the market has been
 * refilled. MarketScene calls the first two while it builds its screen and keeps the results on
 * GreyMarket; the third is stored on the hub's core. The methods lay out nodes, fill the fields of
 * the popup components and wire their handlers and clips. All three start hidden, and nothing here
 * opens them.
 */
using FE;

namespace Content.Screens;

internal static class MarketPopups
{
    private const float WellSide = 250;
    /// <summary>
    /// A margin of 28, the well's 250 and 28 more make 306, so a change to WellSide has to be
    /// carried over here by hand. The text then ends at 706 of the panel's 740.
    /// </summary>
    private const float TextLeft = 306;
    private const float TextWidth = 400;

    private static readonly TextTable Text = GoodsParts.Text;

    /// <summary>It lies over the goods and leaves the stall free, where the thing itself turns.</summary>
    public static BlackMarketPopup AddItemPopup(SceneObject parent, GreyMarket market)
    {
        SceneObject root = parent.AddNode("Market item", Place.All).Hidden();
        // The cell template is read once, at this moment, so MarketScene has to run AddGoods,
        // which sets it, before it calls this method.
        BlackMarketPopup popup = root.Add(new BlackMarketPopup { greyMarket = market, cellTemplate = market.cellTemplate });
        root.AddNode("Outside", Place.All).Add<HitArea>().Object.AsWayBack().OnClick(market.OnBackShadePressed);
        root.AddShape("Dusk", MarketScene.Column(Grid.Top - 4, Grid.Bottom + 4), Shapes.Flat(Theme.PanelRadius), Theme.Ink.WithAlpha(0.72f))
            .Object.Add<Group>();
        SceneObject panel = root.AddShape("Item", MarketScene.Column(176, 612), Shapes.Dialog).Catching().Object;
        panel.AddClose(market.OnBackShadePressed);
        // AddPicture must come first: AddWords hands its type banner to popup.sideWell, and
        // AddStamping below needs the name of the sold stamp. Both are created there.
        AddPicture(panel, popup);
        AddWords(panel, popup);

        SceneObject buttons = panel.AddRow("Buttons", Place.BottomRow(30, 72, 28), 16, Align.End);
        popup.priceButtons = [AddPriceButton(buttons, "Buy one"), AddPriceButton(buttons, "Buy all")];
        root.AddCueSounds(
            ("buy_sniper", "purchase"),
            ("buy_thief", "purchase"),
            ("buy_rifle", "purchase"),
            ("buy_bag", "bag-grab"),
            ("buy_mask", "claim"),
            ("buy_case_bronze", "coins"),
            ("buy_case_silver", "purchase"),
            ("buy_case_gold", "claim")
        );
        popup.animator = root.AddMotion(new Panel { ByTriggers = true });
        // The stamp's layer joins the machine that AddMotion has just made, so this line cannot
        // move above it. Popup and animator share the root, which lets the clip call
        // BlackMarketPopup by a method's name.
        AddStamping(popup.animator.Machine!, popup.purchaseCompleteBanner.Name);
        return popup;
    }

    /// <summary>
    /// Gives back the hidden shutter. Its whole run is one clip of 1.8 seconds: it fades in,
    /// stands, fades out and then reports to BlackMarketRefreshPopup.
    /// </summary>
    public static SceneObject AddRefreshOverlay(SceneObject parent, GreyMarket market)
    {
        const float Seconds = 1.8f;
        SceneObject shutter = parent
            .AddShape("New stock", MarketScene.Column(Grid.Top - 4, Grid.Bottom + 4), Shapes.Panel(edge: Theme.Violet, alpha: 1))
            .Catching()
            .Object.Hidden();
        shutter.AddBusySign(Place.Square(80, 0, 36));
        shutter.AddLabel(Text["BLACK_MARKET_REFRESHING"], Place.Middle(0, -40, 600, 36), Theme.Subtitle);
        shutter.Add(new BlackMarketRefreshPopup { greyMarket = market });
        shutter.Sounding("vault-wheel");
        shutter.Add<Group>();

        // The empty path means the shutter itself, whose Group carries the alpha. The times must
        // rise from key to key, so Seconds has to stay above Theme.Quick + Theme.Normal; otherwise
        // the fade out would start before the fade in is done.
        PropertyClip clip = new PropertyClip("refresh", Seconds).Move(
            "",
            Property.Alpha,
            Ease.OutQuad,
            (0, 0),
            (Theme.Quick, 1),
            (Seconds - Theme.Normal, 1),
            (Seconds, 0)
        );
        clip.Calls(Seconds, nameof(BlackMarketRefreshPopup.OnPopupCompleted));
        var machine = new StateMachine("Refresh");
        machine.Base.Add(clip.Name, clip);
        return shutter.Add(new Animator { Machine = machine }).Object;
    }

    [CorePiece]
    private static void AddRefilledPopup(CoreScene hub)
    {
        DialogBox box = hub.Popups.AddDialogBox(
            "Market refilled",
            Text["BLACK_MARKET_REFILLED_TITLE"],
            Text["BLACK_MARKET_REFILLED"],
            "moon",
            Face.Crew,
            500
        );
        // The hub's core gets the popup here, before the fields below are filled, so it must not
        // be opened until this method has returned.
        BlackmarketRefilledPopup popup = hub.Core._blackmarketRefilled = box
            .Object.Hidden()
            .Add(new BlackmarketRefilledPopup { itemTypeSprites = GoodsParts.TypeSprites });
        SceneObject best = box.Body.AddWell("Best", Place.Sized(454, 148));
        popup._mainItem = best.AddItem<IAPItem>("Main item", Place.Left(16, 0, 116, 116), 116);
        // The picture ends at 16 + 116 = 132, so the indent of 136 keeps title and description
        // clear of it.
        popup._title = best.AddLabel(Words.For("Name"), Place.Row(14, 28, 14).Indented(136), Theme.Name.Left);
        popup._description = best.AddParagraph(
            Words.For("Description"),
            Place.Row(44, 62, 14).Indented(136),
            Theme.Note.Left.In(Theme.Quiet)
        );
        popup._description.ExpectsCut = true;

        // In the corner, since some goods have only the sign and no word for it.
        popup.itemTypeIcon = best.AddIcon(null, Place.BottomRight(14, 12, 26, 26), Theme.Violet);
        popup.itemTypeDescription = best.AddLabel(
            Words.For("Kind"),
            Place.BottomRow(13, 24).Indented(136, 46),
            Theme.Caption.Right.In(Theme.Violet)
        );

        SceneObject others = box.Body.AddRow("Others", Place.Sized(454, 92), 14);
        // Five squares of 74 with four gaps of 14 take 426 of the row's 454. A sixth would need
        // 514 and run over.
        popup._minorItems = [.. Enumerable.Range(1, 5).Select(number => others.AddItem<IAPItem>($"Item {number}", Place.Square(74), 74))];
        // A click outside counts as "later": both run OnClickBackground, and only the visit has a
        // handler of its own.
        box.OnClickOutside(popup.OnClickBackground);
        box.AddButton(Text["BLACK_MARKET_LATER"], Face.Quiet).OnClick(popup.OnClickBackground);
        box.AddButton(Text["BLACK_MARKET_VISIT"], Face.Go, isMain: true).OnClick(popup.OnVisitStore).OnKey(Key.Enter);
        box.Object.Sounding("notice");
        popup._animator = box.Object.AddMotion(new Panel { ByTriggers = true });
    }

    private static void AddPicture(SceneObject panel, BlackMarketPopup popup)
    {
        popup.sideWell = panel.AddSideWell(Place.TopLeft(28, 30, WellSide, WellSide));
        SceneObject well = popup.sideWell.Object;
        popup.commodityIcon = well.AddCommodityIcon(WellSide * 0.9f);
        popup.qualityIcon = well.AddIcon(null, MarketParts.Corner(WellSide));

        // The well ends at 30 + 250 = 280, so the stock line starts 10 below it.
        popup.availableBanner = panel.AddRow("Stock", Place.TopLeft(28, 290, WellSide, 26), 6);
        popup.availableBanner.AddLabel(Text["BLACK_MARKET_IN_STOCK"], default, Theme.Body);
        popup.availableCount = popup.availableBanner.AddNumber("Left", default, Theme.Name);
        popup.discountPrice = well.AddTag(Words.For("Discount"), Place.Top(0, -11, 0, 23), Theme.Red);
        popup.saleBanner = popup.discountPrice.Chip().Hidden();

        // The "buy" clip finds this node by its name and only scales it. Since it starts hidden,
        // it must also be made visible elsewhere before the stamping can be seen.
        SceneObject stamp = popup.purchaseCompleteBanner = well.AddNode("Sold stamp", Place.Sized(210, 52)).Hidden();
        stamp.AddRibbon(Text["BLACK_MARKET_BOUGHT"], Place.Sized(210, 52), Face.Go);
        stamp.LocalRotation = Rotations.Euler(0, 0, 7);
    }

    private static void AddWords(SceneObject panel, BlackMarketPopup popup)
    {
        // These boxes share a left edge but overlap in height: the loot list covers 84 to 274,
        // where description (76 to 160), type (168 to 194), boosts (164 to 284) and level-up (208
        // to 280) also lie. They are alternatives for different goods, so check the others before
        // moving one.
        Place At(float top, float height, float width = TextWidth) => Place.TopLeft(TextLeft, top, width, height);

        popup.title = panel.AddGoodsTitle(At(28, 42), Theme.Title.Left);
        popup.safeDescription = panel.AddLootDescription("Inside", At(84, 190), 6);
        popup.itemDescription = panel.AddParagraph(Words.For("Description"), At(76, 84), Theme.Body.Left);
        // One banner kept in two fields, so a change made through the side well's typeBar is also
        // seen through itemType.
        popup.itemType = popup.sideWell.typeBar = panel.AddTypeBanner(At(168, 26, 190), 15);
        popup.maskBoosts = panel.AddBoostSlots(At(164, 120, 280));
        popup.itemsOwned = panel.AddLabel(Words.For("Owned"), At(290, 26), Theme.Body.Left);

        // The icon ends at 12 + 44 = 56, which is the indent of both lines of text.
        SceneObject levelUp = popup.levelUpBanner = panel.AddWell("Next level", At(208, 72)).Hidden();
        levelUp.AddIcon("money_token", Place.Left(12, 0, 44, 44));
        popup.levelUpDescription = levelUp.AddLabel(Words.For("Needed"), Place.Row(11, 26, 12).Indented(56), Theme.Value.Left);
        popup.itemsOwnedLevelUp = levelUp.AddLabel(Words.For("Owned"), Place.Row(37, 24, 12).Indented(56), Theme.Body.Left.In(Theme.Token));
    }

    private static BlackMarketPopupPurchaseButton AddPriceButton(SceneObject row, string name)
    {
        // The button's own label is hidden at once, because quantity and prices take its place;
        // the name passed in never reaches the player through it.
        FaceButton face = row.AddButton(Words.For(name), Place.Sized(216, 72), Face.Buy);
        face.Label.Object.Hidden();
        BlackMarketPopupPurchaseButton button = face.Object.Add<BlackMarketPopupPurchaseButton>();
        button.quantityText = face.Look.Content.AddLabel(Words.For("Quantity"), Place.Row(7, 24, 10), Theme.OnScene.Sized(18));
        (button.normalPrice, button.salePrice) = face.Look.Content.AddPrices(Place.Bottom(0, 7, 0, 33), 23);
        face.OnClick(button.OnButtonPress);
        // The button is built with Face.Buy, so true matches its first look. The callback then
        // dresses it again only when enoughCurrency has flipped; the inner assignment remembers
        // the new value and picks the face in one go.
        bool wasAffordable = true;
        face.Object.Every(() =>
        {
            if (wasAffordable != button.enoughCurrency)
                face.Wear((wasAffordable = button.enoughCurrency) ? Face.Buy : Face.Quiet);
        });
        return button;
    }

    /// <summary>The trigger "buy" stamps the picture.</summary>
    private static void AddStamping(StateMachine machine, string stamp)
    {
        const float Seconds = 1.2f;
        // The stamp shrinks from 2.2 times its size to 1 within Theme.Quick, then stays put until
        // the clip ends at 1.2 seconds and OnBuyAnimationEnded is called.
        PropertyClip clip = new PropertyClip("buy", Seconds).Move(stamp, Property.Scale, Ease.InQuad, (0, 2.2f), (Theme.Quick, 1));
        clip.Calls(Seconds, nameof(BlackMarketPopup.OnBuyAnimationEnded));
        MachineLayer layer = machine.Trigger("buy").AddLayer("Stamp");
        MachineState idle = layer.Add("idle");
        MachineState stamping = layer.Add(clip.Name, clip);
        // A second "buy" during the stamping starts it afresh, so the end call waits too:
        // triggered at 0 and again at 0.8, it comes at 2.0 seconds.
        layer.FromAnyTo(stamping).When("buy").Restarting();
        stamping.To(idle).AtEnd();
    }
}

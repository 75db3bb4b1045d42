/*
 * Builds the gold store screen: a counter with a row of pack cards, a notice for when the store is
 * unavailable, and a popup with the details of one pack. Build adds the IAPStore first, because
 * the controls take its methods as handlers and the new objects are handed back through its
 * fields. A card and the popup each hold an IAPProduct, and both go through AddBonus and
 * AddSelling, so the two can be driven alike. In both, the product picture has to be in place
 * before AddSelling runs.
 */
using FE;

namespace Content.Screens;

internal static class GoldStoreScene
{
    /// <summary>
    /// Shared by the counter, the cards and the closed notice, which adds 28 to it: 384 gives a
    /// notice 412 high.
    /// </summary>
    private const float PackHeight = 384;

    private static readonly TextTable Text = GoodsParts.Text;
    /// <summary>
    /// The order here becomes the order of the cards and of _fixedProducts, and the same string
    /// serves as the pack's _productIdentifier.
    /// </summary>
    private static readonly string[] Packs = ["pinch", "purse", "stack", "trolley", "bathtub", "reserve"];

    [Scene("iap_store"), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Gold store", SortingOrders.Stores);
        IAPStore store = root.Hidden().Add<IAPStore>();
        (SceneObject panel, SceneObject row) = canvas.AddCounter(PackHeight, store.OnBack);
        panel.AddCounterTitle(Text["GOLD_STORE_TITLE"], "money_gold");
        store._contextMessage = panel.AddLabel(Words.For("Why"), CounterParts.Caption, Theme.Name.Right.In(Theme.Gold));
        panel.AddFootnote(Text["GOLD_STORE_NOTE"], "info");
        store._freeGoldRoot = panel.AddFreeMoney(Text["FREE_GOLD"], store.OnClickFreeGold);
        store._fixedProducts = [.. Packs.Select(pack => AddPack(row, pack))];

        store.storeClosed = panel
            .AddShape("Closed", Place.Row(76, PackHeight + 28, 12), Shapes.Flat(14), Theme.Navy.WithAlpha(0.96f))
            .Catching()
            .Object.Hidden();
        store.storeClosed.AddEmptyNotice(Place.All, "lock", Text["GOLD_STORE_UNAVAILABLE_TITLE"], Text["GOLD_STORE_UNAVAILABLE_MSG"]);
        AddDetails(canvas, store);

        // Using nameof lets the compiler catch a rename of OnStoreHidden, which a plain string
        // would miss.
        store._mainAnimator = root.AddMotion(onHidden: nameof(IAPStore.OnStoreHidden));
        store._canvasGroup = canvas.GetOrAdd<Group>();
        store._effectDestination = canvas.AddNode("Gold counter", CounterParts.GoldCounter);
        Glitter trail = store._goldTrail = canvas.AddGlitter("Flying gold", Place.Square(30), "money_gold", 56);
        trail.PerSecond = 45;
        trail.Seconds = 0.45f;
        trail.Speed = 110;
        // The cue is read from the store at this point, so _purchaseCue must already hold its
        // value when Build runs.
        store._purchaseAudio = root.AddCue("coins", cue: store._purchaseCue);
    }

    /// <summary>It stays hidden until the store has given its pack a price.</summary>
    private static IAPProduct AddPack(SceneObject row, string suffix)
    {
        SceneObject card = row.AddShape($"Gold {suffix}", Place.Sized(CounterParts.PackWidth, PackHeight), Shapes.Row).Object.Hidden();
        IAPProduct pack = card.Add(new IAPProduct { _productIdentifier = suffix });
        // The area that opens the description ends 76 above the bottom of the card. The buy button
        // fills 18 to 66 from the bottom, so a click on it does not fall on this area.
        SceneObject details = card.AddNode($"About {suffix}", Place.Inset(new Edges(0, 0, 0, 76))).Add<HitArea>().Object;
        details.Add<ClickSound>();
        details.Add<Button>().OnClick(pack.OnClickDescribe);

        Label name = card.AddLabel(Words.For("Name"), Place.Row(18, 24, 8), Theme.Value.In(Theme.Quiet));
        // Checked again and again rather than set once, because the SKU can arrive after the card
        // is built; until then the name is empty.
        card.Every(() => name.Text = pack.SKU?.name ?? "");
        pack._productImage = card.AddPackPicture(Place.Top(0, 42, 134, 134), Theme.Gold);
        pack._goldQuantity = card.AddNumber("Amount", Place.Row(182, 36), Theme.Title.In(Theme.Gold));
        pack._description = card.AddParagraph(Words.For("Description"), Place.Row(230, 66, 14), Theme.Note);
        AddBonus(pack, Place.Row(222, 86), Place.Square(48));
        // The bonus runs from 222 to 308 and the description from 230 to 296, so they would
        // overlap. The description therefore gives way while the bonus is shown.
        card.Every(() => pack._description.Object.Active = !pack._bonusBundleRoot.Active);
        AddSelling(pack, $"Buy {suffix}", Place.BottomRow(18, 48, 12));
        return pack;
    }

    private static void AddDetails(SceneObject canvas, IAPStore store)
    {
        SceneObject root = canvas.AddNode("Pack details", Place.All);
        root.AddVeil("Veil", 0.5f).AsWayBack().OnClick(store.OnDismissPopup);
        SceneObject card = root.AddShape("Details", Place.Middle(0, -24, 480, 520), Shapes.Dialog).Catching().Object;
        card.AddClose(store.OnDismissPopup).Named("Close details");
        // No identifier is set here, unlike on a card, as this one product stands for whichever
        // pack the popup describes.
        IAPProduct pack = store._popupProduct = card.Add<IAPProduct>();
        pack._productImage = card.AddPackPicture(Place.Top(0, 16, 190, 190), Theme.Gold);
        pack._goldQuantity = card.AddNumber("Amount", Place.Row(192, 48), Theme.Headline.In(Theme.Gold));
        pack._description = card.AddLabel(Words.For("Description"), Place.Row(244, 26, 24), Theme.Body);
        // The description ends at 270 and the bonus starts at 280, so here both can show and no
        // rule is needed to hide one.
        AddBonus(pack, Place.Row(280, 140), Place.Sized(136, 112));
        AddSelling(pack, "Buy this pack", Place.Bottom(0, 26, 260, 56));
        store._popupAnimator = root.AddMotion();
        store._popupCanvasGroup = root.GetOrAdd<Group>();
    }

    /// <summary>
    /// The height of item decides how the tiles look. A card passes 48, so the tile fills it, has
    /// no name and gets its count moved below. The popup passes 112, so the side is capped at 76
    /// and the rest leaves room for a name.
    /// </summary>
    private static void AddBonus(IAPProduct pack, Place place, Place item)
    {
        SceneObject bonus = pack._bonusBundleRoot = pack.Object.AddNode("Bonus", place).Hidden();
        bonus.AddLabel(Text["PACK_BONUS"], Place.Row(0, 18, 8), Theme.Heading.Sized(13));
        SceneObject row = bonus.AddRow("Items", Place.Row(30, item.Size.Y), 7);
        IAPItem Tile(SceneObject parent, string name)
        {
            IAPItem tile = parent.AddItem<IAPItem>(name, item, MathF.Min(item.Size.Y, 76));
            tile.Object.Hidden();
            return tile;
        }

        pack._cashRoot = row.AddRow("Featured", default, 7);
        pack._maskItem = Tile(row, "Mask");
        pack._bonusItemLayout = row.AddRow("Others", default, 7);
        pack._cashListedItem = Tile(row, "Cash");
        // One hidden tile is the template for both kinds, so a change to it affects both. It hangs
        // under the bonus node and not in the row, where it would count as one of the goods.
        pack._itemTemplate = pack._cashTemplate = Tile(bonus, "Item");
    }

    private static void AddSelling(IAPProduct pack, string name, Place place)
    {
        FaceButton buy = pack.Object.AddButton(Words.For(name), place, Face.Buy).OnClick(pack.OnClickBuy);
        pack._buyButton = buy;
        pack._realWorldPriceLabel = buy.Label;
        // Reads _productImage at once, so a caller that has not set it yet fails here with a null
        // reference.
        pack._effectOrigin = pack._productImage.Object;
        pack._popularLabel = pack.Object.AddPackTag(Text["PACK_POPULAR"], Theme.Violet);
    }
}

/*
 * Builds the store of bags and the store of rifles as one and the same screen, for which the two
 * scene methods pass only the words, the icon, the colours and a flag. Build adds a BagRifleStore
 * first, and the helpers then hang the widgets on its fields and tie the clicks to its methods.
 * From there the store drives the widgets, while small checks made on each frame copy its state to
 * tabs, star and video button. The order of the helpers counts, since the dimmer darkens what was
 * added before it.
 */
using FE;
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

/// <summary>The workshop again: bags, rifles or their parts on the left, the chosen one on the turntable over its places, its numbers on the right.</summary>
internal static partial class GearStoreScene
{
    public const string Bags = "bag_store";
    public const string Rifles = "rifle_store";
    /// <summary>
    /// All four are built for either store. PlaceLook shuts those whose index is not below the
    /// store's openPlaces: with 2 open, places 0 and 1 are free, 2 and 3 locked.
    /// </summary>
    private const int MostPlaces = 4;

    private static readonly TextTable StoreText = new("store_text");

    [Resource(Bags)]
    private static FlowState BagState() => States.UnderBars(Bags);

    [Resource(Rifles)]
    private static FlowState RifleState() => States.UnderBars(Rifles);

    [Scene(Bags), Screen]
    private static void BuildBags(Scene scene) => Build(scene, Text["BAGS"], "bag", Face.Go, isForBags: true);

    [Scene(Rifles), Screen]
    private static void BuildRifles(Scene scene) => Build(scene, Text["RIFLES"], "rifle", Face.Stop, isForBags: false);

    private static void Build(Scene scene, Words kind, string icon, Face face, bool isForBags)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen(kind.Text);
        // The mode is set in the initializer, so the store has it before it joins the scene and
        // before any helper uses it.
        BagRifleStore store = root.Add(new BagRifleStore { bagMode = isForBags });
        Turntable turntable = store.AddWorkshop(isForBags ? 1.25f : 1.2f);
        // With nothing selected, or a selection without an icon, the turntable keeps the last icon
        // instead of going blank.
        root.Every(() => turntable.Icon = store.selectedGear.Live()?.commodity?.icon ?? turntable.Icon);

        canvas.AddShade();
        canvas.AddTitle(new Words(kind.Text, "Store title"), icon, 240);
        AddViews(store, canvas, kind, face);
        AddLists(store, canvas);
        float infoEnd = AddInfo(store, canvas);
        // The actions hang below the info panel, 12 further down than the end that AddInfo
        // reports, so a longer panel pushes them along.
        AddActions(store, canvas, infoEnd + 12);
        AddSale(store, canvas);
        // Stands between the lists and the places: all before it goes dark while a place is
        // chosen, and the places, added after it, stay bright and clickable. Giving up cancels
        // first and refreshes second, so that the refresh sees the choice already dropped.
        store.modDimmer = canvas.AddDimmer(Text["CHOOSE_PLACE"], Text["CHOOSE_PLACE_HINT"], () =>
        {
            store.CancelEquip();
            store.RefreshAfterCancel();
        });
        AddPlaces(store, canvas);
        AddCheer(store, canvas);
        // Stays at the end, as AddStoreMotion asks. The modMode parameter joins the purchase
        // parameter that it has already declared.
        store.AddStoreMotion().Bool("modMode");
    }

    private static void AddViews(BagRifleStore store, SceneObject canvas, Words kind, Face face)
    {
        Tab[] tabs = canvas.AddTabs("Views", Place.Top(-72, 20, 288, 48), face, [kind, Text["PARTS"]]);
        (Tab gear, Tab parts) = (tabs[0], tabs[1]);
        gear.OnChosen(() => store.ToggleGearMode(true, false));
        parts.OnChosen(() => store.ToggleModMode(true, false));
        store.newModBadge = parts.Object.AddNewBadge("New parts", Place.TopRight(0, -8, 22, 22), out _);
        Group dimmed = parts.Object.Add<Group>();
        // The tabs follow the static modMode on each frame, so a change of mode that did not come
        // from a click on them shows as well. The parts can be opened only while the node of owned
        // gear, upgradeButtonRoot, is active; otherwise their tab fades to 0.4 and takes no click.
        gear.Object.Every(() =>
        {
            gear.SetSilently(!BagRifleStore.modMode);
            parts.SetSilently(BagRifleStore.modMode);
            parts.Interactable = store.upgradeButtonRoot.Active;
            dimmed.Alpha = parts.Interactable ? 1 : 0.4f;
        });
    }

    private static void AddActions(BagRifleStore store, SceneObject canvas, float top)
    {
        var large = Place.Sized(0, 64);
        var small = Place.Sized(0, 44);
        SceneObject area = store.buttons = canvas.AddNode("Actions", Grid.Right(3, top));

        // Buying and Owning lie over each other in the same area. The store holds both roots, to
        // show the one that suits the selection.
        SceneObject buying = store.buyButtonRoot = area.AddNode("Buying", Place.Row(0, 76)).Hidden();
        PriceButton buy = buying.AddPriceButton(Text["BUY"], Place.All, "cash", isMain: true).OnClick(store.AttemptPurchase);
        buy.Currency.Object.Hidden();
        store.buyButton = buy;
        store.buyButtonCost = buy.Price;
        store.oldPrice = buy.OldPrice;
        // The null test must come first, because the price check reads the selection's bundle.
        buying.Every(() => buy.IsTooDear = store.selectedGear != null && !store.CanAfford(store.selectedGear.productBundle!));
        store.saleAmt = buying.AddOfferStar(Words.For("Percent off"), Place.TopRight(-18, -26, 76, 76));
        // The store holds only the label with the percentage. The star is the image on the label's
        // parent, so the check below switches it along with the label.
        SceneObject star = store.saleAmt.Object.Hidden().Parent!;
        buying.Every(() => star.Get<Image>()!.Enabled = store.saleAmt.Object.Active);

        // A child of Buying, below the price button: it can be seen only while Buying is shown
        // too.
        store.unlocksAtRoot = buying.AddNode("Too early", Place.Row(88, 40)).Hidden();
        SceneObject chip = store.unlocksAtRoot.AddValueChip();
        chip.AddIcon("lock", Place.Square(26), Theme.Quiet);
        chip.AddLabel(Text["UNLOCKS_AT"], default, Theme.Body);
        store.unlocksAtLevel = chip.AddNumber("Needed level", default, Theme.Name.In(Theme.Gold));

        SceneObject owning = store.upgradeButtonRoot = area.AddNode("Owning", Place.All);
        SceneObject first = owning.AddRow("First", Place.Row(0, 64));

        // The two with a price and the way to it take turns on either side, so whoever clicks on has bought nothing.
        PriceButton place = first.AddPriceButton(Text["ADD_PLACE"], large, "cash").Sharing().OnClick(store.AttemptPurchase);
        place.Object.Hidden();
        FaceButton equip = first.AddButton(StoreText["EQUIP"], large, Face.Go).Named("Equip").Sharing().OnClick(store.EquipSelected);
        store.equipButton = equip;
        // Buying, opening a place and fitting parts all end in AttemptPurchase. The click does not
        // say which button it was, so the store has to tell from its own state.
        store.upgradeButton = first.AddButton(Text["FIT_PARTS"], large, Face.Plain).Sharing().OnClick(store.AttemptPurchase);

        SceneObject second = owning.AddRow("Second", Place.Row(78, 44));
        FaceButton sell = second.AddButton(Text["SELL"], small, Face.Quiet).Named("Sell").Sharing().OnClick(store.SellSelected);
        // Shares the row and the handler with the other sell button. Sharing gives each a flexible
        // width of 1, so while one is hidden the other fills the row.
        FaceButton sellPart = second.AddButton(Text["SELL"], small, Face.Quiet).Named("Sell part").Sharing().OnClick(store.SellSelected);
        (store.sellButton, store.sellButton2) = (sell, sellPart);
        sellPart.Object.Hidden();
        owning.Add(
            new GearActionsLook
            {
                Store = store,
                Equip = equip,
                AddPlace = place,
                Sell = sell,
                SellPart = sellPart,
            }
        );

        canvas
            .AddButton(Text["TO_GADGETS"], Place.BottomRight(Theme.Margin, Theme.Margin, 140, 46), Face.Quiet, "check")
            .OnKey(Key.Enter)
            .OnClick(store.OnPressedGadgets);
    }

    private static void AddSale(BagRifleStore store, SceneObject canvas)
    {
        var under = Place.Top(0, 96, 170, 46);
        SceneObject news = canvas.AddNode("Sale", under);
        store.dealEndsText = news.AddToast(Words.For("Sale ends"), Place.Sized(0, 48), "clock", Face.Stop);
        // The text's parent is the toast itself, so the store shows or hides the whole toast
        // through dealEnds.
        store.dealEnds = store.dealEndsText.Object.Parent!.Hidden();

        FaceButton video = news.AddButton(Text["HAGGLE"], Place.All, Face.Crew, "video").OnClick(store.OnTriggerSale);
        var machine = new StateMachine("Clapper");
        // Each round lasts 2 seconds: the icon tips to 14, back to -10 and is level again at 0.45,
        // then rests for the remaining 1.55. The animator starts disabled and is handed to the
        // store as its clapper.
        machine.Base.Add(
            "clap",
            new PropertyClip("clap", 2, loops: true).Move("", Property.Roll, Ease.InOutSine, (0, 0), (0.15f, 14), (0.3f, -10), (0.45f, 0))
        );
        (store.videoAdButton, store.clapper) = (video, video.Icon!.Object.Add(new Animator { Machine = machine, Enabled = false }));
        video.Interactable = video.Object.Active = false;
        // Whoever offers the video sets only Interactable; the visibility follows from it here.
        // The button gives way to the running sale's toast, which has the same spot, and is not
        // shown among the parts.
        news.Every(() => video.Object.Active = video.Interactable && !store.dealEnds.Active && !BagRifleStore.modMode);
    }

    /// <summary>A place that has not been opened lies under a lock, which keeps the pointer from it.</summary>
    private static void AddPlaces(BagRifleStore store, SceneObject canvas)
    {
        // Four places of 88 with three gaps of 28 take 436 of the row's 520.
        SceneObject row = canvas.AddRow("Places", Place.Bottom(0, 36, 520, 92), 28);
        store.modSlots = new GadgetEquipSlot[MostPlaces];
        // Each round of foreach has its own i, which the click handler keeps. The counter of a
        // plain for loop would be shared, and every place would then report 4.
        foreach (int i in Enumerable.Range(0, MostPlaces))
        {
            GadgetEquipSlot slot = store.modSlots[i] = row.AddEquipSlot($"Place {i + 1}", Place.Square(88));
            slot.actionButton.OnClick(() => store.EquipSelectedMod(i));
            Label part = slot.Object.AddPlayerText("Part", Place.Bottom(0, -24, 112, 20), Theme.OnScene.Sized(14));
            SceneObject shut = slot
                .Object.AddShape("Shut", Place.All, Shapes.Gradient(Face.Off.Top, Face.Off.Bottom, 18))
                .Catching()
                .Object;
            shut.AddIcon("lock", Place.Square(36), Theme.Dim);
            shut.Add(new Button { Interactable = false });
            slot.Object.Add(
                new PlaceLook
                {
                    Store = store,
                    Slot = slot,
                    Index = i,
                    Shut = shut,
                    Part = part,
                }
            );
        }
    }

    private static void AddCheer(BagRifleStore store, SceneObject canvas)
    {
        SceneObject layer = canvas.AddNode("Cheer", Place.All);
        // Entrance passes over a node that has a group of its own, so where one moves the screen,
        // this layer only fades with the whole.
        layer.Add<Group>();
        Sparks stars = layer.AddSparks("star", 30);
        stars.Colour = Theme.Gold;
        Element stage = layer.AddNode("Stage", Place.Square(20, 0, 40)).Get<Element>()!;
        UISpotEffectOnCue till = layer.AddCue("purchase");
        // The cheer hangs on the store's Purchased event and not on a button, so a click that buys
        // nothing stays quiet.
        store.Purchased.Bind(() =>
        {
            till.Cue();
            stars.Burst(stage, 26, 260);
        });
    }
}

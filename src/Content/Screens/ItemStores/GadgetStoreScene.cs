/*
 * Assembles the gadget screen: Build creates the store component, then lets one Add method after
 * another create a region of the canvas and put its controls into the store's fields. Clicks go
 * straight to methods of the store or of the upgrade popup. What the store does not push is
 * polled, such as the turntable's icon and the look of the priced buttons. The order of the calls
 * matters, because AddShow attaches to an animator that AddInfo has made, and because later
 * children of the canvas follow earlier ones.
 */
using FE;
using static Content.Screens.ItemStoreParts;

namespace Content.Screens;

/// <summary>The workshop: what is packed on the left, the chosen gadget on the turntable, its numbers on the right, all gadgets below.</summary>
internal static partial class GadgetStoreScene
{
    public const string Name = "gadgets_store";

    private static readonly TextTable StoreText = new("store_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    /// <summary>
    /// The store has to exist before any region is added, since each one writes into it. AddInfo
    /// precedes AddShow, which reads gadgetInfoLevelAnimator, and the slots are added after the
    /// dimmer, so they follow it among the canvas's children. The initialized trigger comes last,
    /// when the fields are filled.
    /// </summary>
    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Gadgets");
        GadgetStore store = root.Add<GadgetStore>();
        Turntable turntable = store.AddWorkshop(1.3f);
        // The icon is copied from the shown gadget on each run, so a change of choice needs no
        // call to the turntable; with nothing shown it becomes null.
        root.Every(() => turntable.Icon = store.shownGadget?.icon);

        canvas.AddShade();
        canvas.AddTitle(Text["GADGETS"], "bolt", 240);
        AddCrew(store, canvas);
        AddFilters(store, canvas);
        AddCarousel(store, canvas);
        AddInfo(store, canvas);
        AddActions(store, canvas);
        AddWaysOn(store, canvas);
        // A tap on the dimmer cancels the pending equip first and refreshes second, so the refresh
        // works from the cancelled state.
        store.gadgetDimmer = canvas.AddDimmer(Text["CHOOSE_SLOT"], Text["CHOOSE_SLOT_HINT"], () =>
        {
            store.CancelEquip();
            store.RefreshfterCancel();
        });
        AddSlots(store, canvas);
        AddShow(store, canvas);
        AddInstruction(store, canvas);
        MenuLessons.AddWorkshop(store);
        store.AddStoreMotion().Trigger("initialized");
    }

    /// <summary>
    /// The row starts hidden and holds one figure for each place in a nominal crew. The label for a
    /// full crew is a child of the same row, so it needs both itself and the row active to be seen.
    /// </summary>
    private static void AddCrew(GadgetStore store, SceneObject canvas)
    {
        SceneObject crew = store.createPartyIndicator = canvas.AddRow("Crew", Place.TopLeft(340, 26, 260, 36), 4, Align.Start).Hidden();
        store.teamMembers = [.. Enumerable.Range(0, GameController.kNominalThiefCount).Select(_ => crew.AddIcon("user", Place.Square(32)))];
        store.fullText = crew.AddLabel(Text["CREW_FULL"], default, Theme.OnScene.In(Theme.Mint)).Object.Hidden();
        (store.partyFullColour, store.partyEmptyColour) = (Theme.Violet, Theme.TrackLight);
    }

    /// <summary>
    /// Slots are 104 high and set 124 apart, which leaves gaps of 20: their tops lie at 52, 176,
    /// 300 and so on. The array index equals the position from the top, and the array is sized by
    /// the same constant as the loop.
    /// </summary>
    private static void AddSlots(GadgetStore store, SceneObject canvas)
    {
        const float Side = 104;
        const float Pitch = 124;
        SceneObject panel = canvas.AddPanel("Packed", Place.Left(Theme.Margin, 52, 152, 432), Text["EQUIPPED"]);
        store.equippedGadgets = new GadgetEquipSlot[GadgetSlots.COUNT];
        for (int i = 0; i < GadgetSlots.COUNT; i++)
        {
            GadgetEquipSlot slot = panel.AddEquipSlot($"Slot {i + 1}", Place.Top(0, 52 + i * Pitch, Side, Side), Text["EMPTY_SLOT"]);
            // The slot is declared inside the loop, so each handler captures its own one and
            // passes it to the store.
            slot.actionButton.OnClick(() => store.OnGadgetSlotClicked(slot));
            store.equippedGadgets[i] = slot;
        }
    }

    /// <summary>
    /// Puts the equip button, three priced ones and the video button in one row. All but equip
    /// start hidden, and the store gets both the button and its object, so it can switch them one
    /// by one. The order of the calls is the order in the row.
    /// </summary>
    private static void AddActions(GadgetStore store, SceneObject canvas)
    {
        SceneObject row = store.buttons = canvas.AddRow("Actions", Grid.Right(3, 488, 552));
        var size = Place.Sized(0, 64);

        FaceButton equip = row.AddButton(StoreText["EQUIP"], size, Face.Plain).Named("Equip").Sharing();
        equip.OnClick(store.AttemptEquipSelectedGadget);
        store.equipButton = equip;
        store.equipButtonObject = equip.Object;
        store.equipButtonLabel = equip.Label;
        store.equipButtonGlint = equip.AddGlint();
        // The field holds the sign's parent, not the picture itself, so switching it takes the
        // whole sign along.
        store.equipButtonCooldown = equip.Object.AddSign("Cooling", Place.TopRight(-6, -8, 26, 26), "clock", Face.Quiet).Object.Parent!;

        (store.unlockButton, store.unlockButtonObject, store.unlockCost) = Priced(Text["UNLOCK"], "Unlock", store.OnUnlockSelectedGadget);
        (store.upgradeButton, store.upgradeButtonObject, store.upgradeCost) = Priced(
            Text["UPGRADE"],
            "Upgrade",
            store.OnUpgradeSelectedGadget
        );
        (store.cooldownButton, store.cooldownButtonObject, store.cooldownCost) = Priced(
            Text["SKIP_WAIT"],
            "Buy out",
            store.OnBuyoutCooldown
        );
        (store.enoughForUnlock, store.notEnoughForUnlock) = (Colour.White, Theme.TooDear);

        store.cooldownVideoButton = row.AddButton(Text["WATCH"], size, Face.Crew).Sharing().OnClick(store.OnShowAd);
        store.cooldownVideoButton.Object.AddSign("Film", Place.TopRight(-6, -8, 26, 26), "video", Face.Quiet);
        store.cooldownVideoButtonObject = store.cooldownVideoButton.Object.Hidden();

        (Button, SceneObject, Label) Priced(Words text, string name, Action press)
        {
            PriceButton button = row.AddPriceButton(text, size, "cash", face: Face.Go).Named(name).Sharing().OnClick(press);
            // The button starts hidden, and its look is then derived again on each run from the
            // price's colour and the token bar, so the store needs no call to update it.
            button.Object.Hidden().Every(() => ShowReach(button, store));
            return (button, button.Object, button.Price);
        }
    }

    /// <summary>A button is slate while cash or tokens are missing for it, and its price red when it is the cash.</summary>
    private static void ShowReach(PriceButton button, GadgetStore store)
    {
        // Whether cash is missing is read from the colour of the price, not from an amount. The
        // colour is kept here and written back after IsTooDear is set, so the next run compares
        // the colour the store chose, whatever the button does to its label.
        Colour price = button.Price.Colour;
        // Tokens don't matter for buying out a cooldown, so that button is exempt. For the others
        // a bar at 0.6 means missing tokens, while a bar at 1 does not. During the upgrade
        // presentation the test is off, so a bar below 1 does not turn the buttons slate then.
        bool lacksTokens = button != store.cooldownButton && store.selectedGadgetLevelBar.FillAmount < 1 && !store.isPresentingUpgrade;
        button.IsTooDear = price == store.notEnoughForUnlock || lacksTokens;
        button.Price.Colour = price;
    }

    /// <summary>
    /// Adds the ways off this screen: gear at the bottom left, go at the bottom right, and a
    /// profile button that starts hidden. Gear and go share size and height above the edge, so they
    /// stay level.
    /// </summary>
    private static void AddWaysOn(GadgetStore store, SceneObject canvas)
    {
        const float Width = 204;
        const float Height = 76;
        const float Above = Theme.Margin + Shapes.Lip;
        ButtonLook gear = canvas.AddPressable("Gear", Place.BottomLeft(Theme.Margin, Above, Width, Height), Face.Quiet, 22);
        gear.Object.Add<ClickSound>();
        // The pressable look has no control of its own at first. The same Button goes to the look
        // and to the store, so both refer to one control.
        store.gearButton = gear.Control = gear.Object.Add<Button>().OnClick(store.OnClickedGear);
        store.equippedGearIcon = gear.Content.AddIcon(null, Place.Left(2, 2, 76, 76));
        store.gearButtonLabel = gear.Content.AddLabel(Words.For("Kind"), Place.Row(12, 28).Indented(78, 10), Theme.OnScene.Left.Sized(22));
        store.equippedGearName = gear.Content.AddPlayerText(
            "Worn",
            Place.Row(41, 20).Indented(78, 10),
            Theme.Caption.Left.In(Theme.Quiet.Lighter(0.4f))
        );
        store.newGearBadge = gear.Object.AddNewBadge("New gear", Place.TopRight(-4, -6, 24, 24), out _);

        store.goButton = canvas
            .AddButton(Text["GO"], Place.BottomRight(Theme.Margin, Above, Width, Height), Face.Buy, "van", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(store.OnClickGo);
        store.profileButton = canvas
            .AddButton(Text["PROFILE"], Place.TopLeft(600, 24, 120, 42), Face.Quiet)
            .OnClick(store.OnClickedProfile)
            .Object.Hidden();
    }

    /// <summary>The stars of an upgrade fly to the player's card in the top bar, where his experience is.</summary>
    private static void AddShow(GadgetStore store, SceneObject canvas)
    {
        // One layer spans the canvas and holds the sparks, the flight's goal, the stage and the
        // tap catcher. The fountains and the celebration share the one set of stars, so its colour
        // and its limit of 30 count for all of them together.
        SceneObject layer = canvas.AddNode("Show", Place.All);
        layer.Add<Group>();
        Sparks stars = layer.AddSparks("star", 30);
        stars.Colour = Theme.Gold;
        Element goal = layer.AddNode("Experience", Place.TopRight(460, 34, 20, 20)).Get<Element>()!;
        Element stage = layer.AddNode("Stage", Place.Square(20, 0, 70)).Get<Element>()!;
        // Makes a hidden source of stars at the given place. Goal and layer are captured, so
        // fountains differ only in where they start, and the returned object is what the store
        // switches on.
        SceneObject Fountain(string name, Place place) =>
            layer.AddNode(name, place).Hidden().Add(new StarFountain { Layer = stars, Goal = goal }).Object;

        store.gadgetInfoLevelXPFX = Fountain("From the panel", Place.Right(160, -100, 20, 20));
        store.selectedCellLevelXPFX = Fountain("From the cell", Place.Bottom(0, 90, 20, 20));
        // The calls sit on the same object as the level animator that AddInfo made, which is why
        // this method can't run before it.
        store.gadgetInfoLevelAnimator.Object.Add(
            new LevelCalls
            {
                Store = store,
                Layer = stars,
                Stage = stage,
            }
        );

        // The ribbon, the stars, the sound and the pop all hang on this one object. The panel is
        // told to show when activated, so making the object active is enough to start it.
        SceneObject unlocked = store.unlockCelebrationDisplay = layer.AddNode("Unlocked", Place.Middle(0, 232, 300, 52)).Passing();
        unlocked.AddRibbon(Text["UNLOCKED"], Place.Sized(300, 52), Face.Go);
        unlocked.Add(new Celebration { Layer = stars });
        unlocked.Sounding("claim");
        new Panel { ShowsWhenActivated = true, Looks = [PanelLook.Pop] }.AddTo(unlocked);

        (store.barDrainEffect, store.barDrainEndEffect) = (layer.AddCue("tokens-drain"), layer.AddCue("fit"));
        (store.starDrainEffect, store.starDrainEndEffect) = (layer.AddCue("stars-drain"), layer.AddCue("star-three"));
        store.levelBarDrainDuration = 0.8f;
        store.tokenCountdownTime = 1.6f;
        store.showXPTime = 1.8f;
        store.unlockParticleTime = 0.4f;
        store.popStatsDelay = 0.1f;
        store.popNextStatDelay = 0.2f;
        store.showLevelChangeDelay = 0.2f;
        store.showQualityChangeDelay = 0.4f;
        store.endUpgradePresentationDelay = 0.4f;
        store.unlockCelebrationDelay = 2;
        // The tap catcher is added to the layer after the other nodes and starts hidden; while it
        // is shown, a tap anywhere goes to OnClickFullscreenButton.
        store.fullscreenButtonObject = layer
            .AddTapAnywhere("Hands off", isSilent: true)
            .OnClick(store.OnClickFullscreenButton)
            .Object.Hidden();
    }

    /// <summary>
    /// Builds one hidden dialog for several cases: an item not found yet, and missing tokens, cash
    /// or gold. Each case has its own heading, icon, message or button, whose objects are handed to
    /// the popup to be switched singly.
    /// </summary>
    private static void AddInstruction(GadgetStore store, SceneObject canvas)
    {
        DialogBox box = canvas.AddDialogBox("Upgrade instruction", Text["NOT_YET"], "", "up", Face.Plain);
        GadgetUpgradeInstruction popup = store._gadgetUpgradeInstruction = box.Object.Hidden().Add<GadgetUpgradeInstruction>();
        // A canvas of its own gives the dialog the sorting order of popups, so its place among the
        // scene's children does not decide what covers it.
        box.Object.Add(new Canvas { SortingOrder = SortingOrders.Popups });
        box.Message.Object.Hidden();
        box.OnClickOutside(popup.OnClickBackground);

        (popup._upgradeHeading, popup._upgradeIcon) = (box.Title.Object, box.Icon.Object);
        popup._unlockHeading = box.Box.AddLabel(Text["NOT_FOUND_YET"], default, Theme.Subtitle).Object.Hidden();
        // A new label goes to the end of the box, so it is moved to the title's index. The two
        // headings then stand in the same spot, whichever is shown.
        popup._unlockHeading.SiblingIndex = box.Title.Object.SiblingIndex;
        popup._unlockIcon = box.Sign.Object.AddIcon("lock", Place.Square(44)).Object.Hidden();

        SceneObject token = box.Body.AddNode("Token", Place.Sized(0, 104));
        token.AddShape("Disc", Place.Square(100), Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.45f));
        popup._tokenIcon = token.AddIcon(null, Place.Square(104));
        popup._tokenBackground = token.AddIcon("rarity_common", Place.Square(36, 40, -34));
        popup.tokenBackgrounds = GoodsParts.RaritySprites;

        Label Message(string name) => box.Body.AddParagraph(Words.For(name), default, Theme.Body);
        // Each message is kept twice, as the label that takes the text and as the object that
        // shows or hides the line.
        popup._insufficientTokensRoot = (popup._tokensRequired = Message("Tokens missing")).Object;
        popup._insufficientCashRoot = (popup._insufficientCashBody = Message("Cash missing")).Object;
        popup._insufficientGoldRoot = (popup._goldRequiredStore = Message("Gold missing")).Object;

        // Continue is the one button of the three that starts visible, and Enter is bound to it,
        // so the key does not reach for the store or the purchase.
        popup._continueButtonControl = box.AddButton(Text["FAIR_ENOUGH"], Face.Go).OnKey(Key.Enter).OnClick(popup.OnClickContinue);
        popup._goldStoreButtonControl = box.AddButton(Text["GET_GOLD"], Face.Buy, "money_gold").OnClick(popup.OnClickStore);
        PriceButton buy = box.AddPriceButton("Pay with gold", "gold").OnClick(popup.OnClickPurchase);
        popup._buyButtonControl = buy;
        popup._buyButton = buy.Object.Hidden();
        popup._priceLabel = buy.Price;
        (popup._continueButton, popup._goldStoreButton) = (
            popup._continueButtonControl.Object,
            popup._goldStoreButtonControl.Object.Hidden()
        );

        // The cross and a click outside the box call the same method, so both ways of dismissing
        // the dialog behave alike.
        box.AddClose(Place.TopRight(-12, -12, 40, 40)).OnClick(popup.OnClickBackground);
        box.Object.Sounding("panel-open");
        // The motion calls OnClosed by its name once the dialog is hidden; nameof keeps that name
        // right when the method is renamed.
        popup._animator = box.Object.AddMotion(onHidden: nameof(popup.OnClosed));
    }
}

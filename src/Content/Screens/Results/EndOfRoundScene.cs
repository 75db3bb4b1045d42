/*
 * Builds the end-of-round screen and registers the flow state that opens it with its own music.
 * Build puts one EOR component on the root, wires the taps to it, and hands it to AddParty,
 * AddThief and AddSniper, which each get a layer of their own. The helpers below make the parts:
 * AddModule and AddHeadline create a module whose body starts hidden, and AddPayout, AddSafe and
 * AddBonusCash fill it and pass its controls to the module. The objects carry ResultMotion's
 * names, because the animators mounted on the modules find what they move by name.
 */
using FE;

namespace Content.Screens;

/// <summary>The result, around the van that drives home: the take on the left, the safe on the right, the season and the prizes below.</summary>
internal static partial class EndOfRoundScene
{
    private const string Name = "end_of_round";
    private const int Slots = 3;

    private static readonly TextTable Text = new("eor_text");

    private static readonly Place RibbonPlace = Place.Top(0, 26, 480, 66);
    private static readonly Place TakePlace = Place.Left(Theme.Margin, 44, 248, 388);
    private static readonly Place FindPlace = Place.Right(Theme.Margin, 44, 264, 388);
    /// <summary>
    /// Shares TakePlace's margin and width, so that the bonus strip lines up with the take's card.
    /// </summary>
    private static readonly Place BonusPlace = Place.Left(Theme.Margin, -182, 248, 48);
    private static readonly Place SmallCard = Place.Sized(Grid.Span(3), 116);

    [Resource(Name)]
    private static FlowState State() =>
        new()
        {
            _uiScreen = Name,
            _panelType = NarrativePanel.PanelType.EndOfRound,
            _musicTag = MusicTag.Highscore,
        };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("End of round");
        EOR screen = root.Add<EOR>();
        screen.thiefShowBonusDelay = screen.sniperShowBonusDelay = 0.8f;
        screen.thiefUpdateBonusDelay = screen.sniperUpdateBonusDelay = 0.9f;
        canvas.AddShade();
        canvas.AddTapAnywhere("Hurry").OnClick(screen.OnSkipEOR);

        // Leaving is another thing than hurrying, so it has an area of its own, which a double click does not reach.
        screen.tapInfo = canvas.AddLayer("Way on").Hidden();
        // This tap area, the button below and the "Hurry" area call the same handler, so EOR
        // itself has to tell hurrying from leaving.
        screen.tapInfo.AddTapAnywhere("Leave").OnClick(screen.OnSkipEOR);
        screen.tapInfo.AddButton(Text["CONTINUE"], Grid.MainAction, Face.Go, isMain: true).OnClick(screen.OnSkipEOR);
        screen.tapInfo.AddMotion(new Panel { ShowsWhenActivated = true });

        AddParty(screen, canvas.AddLayer("Crew"));
        // Both role layers start hidden, unlike the crew's, so neither role's result is seen until
        // its layer is activated.
        AddThief(screen, canvas.AddLayer("Thief").Hidden());
        AddSniper(screen, canvas.AddLayer("Sniper").Hidden());

        // The panel calls back by method name, so it is mounted on the root, where the EOR
        // component with those methods sits.
        screen.mainAnimator = root.AddMotion(
            new Panel
            {
                ByTriggers = true,
                OnShown = nameof(EOR.OnAnimEventSceneShown),
                OnHidden = nameof(EOR.OnAnimEventSceneHidden),
            }
        );
        // The popup hangs under the root and not under this canvas, since its template brings a
        // canvas of its own. A missing template fails right here, because the result of the load
        // is used at once.
        screen.rewardedAdPopup = Resources.Load<SceneObject>(RewardedAdPopupTemplate.Name)!.Clone(root).Get<RewardedAdPopup>()!;
    }

    /// <summary>A part of the screen whose cards come in by themselves.</summary>
    private static SceneObject AddLayer(this SceneObject canvas, string name) => canvas.AddNode(name, Place.All).Add<Group>().Object;

    /// <summary>
    /// Slots run from left to right, one card and one gutter apart: slot 0 starts at the margin,
    /// slot 2 at the margin plus two cards and two gutters.
    /// </summary>
    private static Place SlotPlace(int slot) =>
        Place.BottomLeft(Theme.Margin + slot * (Grid.Span(3) + Theme.Gutter), Theme.Margin, SmallCard.Size.X, SmallCard.Size.Y);

    private static SceneObject[] AddSlots(SceneObject layout) =>
        [.. Enumerable.Range(0, Slots).Select(slot => layout.AddNode($"Slot {slot}", SlotPlace(slot)))];

    /// <summary>A module's root and the panel that is its card. Nothing of it catches the pointer, so that a press anywhere gets on.</summary>
    private static (T Module, SceneObject Card) AddModule<T>(
        SceneObject parent,
        string name,
        Place place,
        Words heading = default,
        string? icon = null,
        Colour? edge = null
    )
        where T : EORModule, new()
    {
        // The module sits on the outer object, which stays active, while the body below it is
        // switched on and off. A module on the body would be switched off along with its own card.
        SceneObject root = parent.AddNode(name, place);
        SceneObject card = root.AddNode(ResultMotion.Body, Place.All).Hidden().AddPanel(ResultMotion.Card, Place.All, heading, edge, icon);
        card.Get<Image>()!.CatchesPointer = false;
        return (root.Add<T>(), card);
    }

    /// <summary>A module that has the screen's ribbon, and a body that takes the whole screen.</summary>
    private static (T Module, SceneObject Banner, SceneObject Body) AddHeadline<T>(SceneObject parent, string name)
        where T : EORModule, new()
    {
        // The banner holder comes back empty for AddBanner to fill. No card is made here; a caller
        // that wants one adds it to the body, as AddPayout does.
        SceneObject root = parent.AddNode(name, Place.All);
        SceneObject body = root.AddNode(ResultMotion.Body, Place.All).Hidden();
        return (root.Add<T>(), body.AddNode(ResultMotion.Banner, RibbonPlace), body);
    }

    /// <summary>
    /// The ribbon takes the holder's full size, so scaling the holder opens the whole ribbon. What
    /// is returned is the parent of the ribbon's label, not the label.
    /// </summary>
    private static SceneObject AddBanner(this SceneObject holder, Words text, Face face) =>
        holder.AddRibbon(text, Place.Sized(RibbonPlace.Size.X, RibbonPlace.Size.Y), face).Object.Parent!;

    /// <summary>
    /// The icon follows the text: a style of size 20 gets an icon of 23. The number's label is
    /// returned, so that the caller can change the amount without touching the icon.
    /// </summary>
    private static Label AddCash(this SceneObject parent, string name, Place place, TextStyle style, Align align = Align.Middle)
    {
        SceneObject row = parent.AddRow($"{name} row", place, 6, align);
        row.AddIcon("money_cash", Place.Square(style.Size * 1.15f));
        return row.AddNumber(name, default, style).Yielding();
    }

    /// <summary>
    /// Builds the part of a payout that does not depend on the role; the type and the two pictures
    /// make the difference. No machine is mounted here, unlike in AddSafe and AddBonusCash, so the
    /// body is still hidden on return.
    /// </summary>
    private static T AddPayout<T>(
        SceneObject parent,
        string name,
        Words heading,
        string picture,
        string practicePicture,
        out SceneObject banner,
        out SceneObject card
    )
        where T : EORModuleAdMultiplier, new()
    {
        (T module, banner, SceneObject body) = AddHeadline<T>(parent, name);
        card = body.AddPanel(ResultMotion.Card, TakePlace, heading, icon: "bag");
        // This card is added without AddModule, so it has to let presses through to the tap area
        // by itself.
        card.Get<Image>()!.CatchesPointer = false;
        (module.playIcon, module.trainIcon) = (Icons.Get(picture), Icons.Get(practicePicture));

        var art = Place.Top(0, 52, 160, 160);
        card.AddRays("Rays", Place.Top(0, 16, 232, 232), Theme.Gold.WithAlpha(0.6f));
        module.cashIcon = card.AddIcon(picture, art).Named("Take");
        // A copy of the take's picture in the same place, transparent until the "celebrate" clip
        // of AddToHeadline flashes it white and lets it grow and fade.
        module.cashSheenIcon = card.AddIcon(picture, art, Colour.White.WithAlpha(0)).Named(ResultMotion.Sheen);
        module.cashAmount = card.AddCash("Payout", Place.Row(240, 56, 14), Theme.Headline);
        module.bonusAmount = card.AddLabel(Words.For("Multiplied"), Place.BottomRow(30, 32, 14), Theme.Name.In(Theme.Violet));
        module.bonusAmount.Object.Hidden();

        SceneObject offer = card.AddNode("Offer", Place.BottomRow(24, 54, 18));
        // The button fills the offer's node, and its label goes to the module as the text for the
        // multiplier.
        module.maxMultiplierAmount = offer
            .AddButton(Words.For("Double it"), Place.All, Face.Crew, "video")
            .OnClick(module.OnAcceptAdOffer)
            .Label;
        module.multiplierOptionAnimator = offer.AddMotion(new Panel { ByTriggers = true });
        offer.AwayWhileHidden();

        // This fanfare sits on the module's own object, where the clips of a mounted machine call
        // Sound by name.
        module.Object.Add(
            new Fanfare
            {
                Sparks = body.AddSparks("money_cash", 52),
                From = module.cashIcon.Element,
                Count = 26,
                Reach = 420,
            }
        );
        // Activating this node works as a short timer: its machine calls Sound after 0.25 seconds,
        // and that runs ShowAdV2Multiplier. The fanfare has no From, so no sparks fly, and being
        // on a node of its own it does not set off the coins above.
        module.multiplierBonus = module.Object.AddNode("Bonus", default).Hidden();
        module.multiplierBonus.Add(new Fanfare { Then = module.ShowAdV2Multiplier });
        module.multiplierBonus.Add(new Animator { Machine = ResultMotion.Soon() });
        module.Object.AddCueSounds(("count", "count"), ("counted", "purchase"));
        return module;
    }

    private static T AddSafe<T>(SceneObject parent, out SceneObject card)
        where T : EORLootSafeModule, new()
    {
        (T module, card) = AddModule<T>(parent, "Safe won", FindPlace, Text["EOR_FOUND"], "safe");
        module.safeSprites = Icons.GetAll("safe_bronze", "safe_silver", "safe_gold");
        module.soloSafe = Icons.Get("safe_practice");

        // Added before the icon, so that the rays lie behind the safe. AddToSafe's machine
        // switches them on when the safe is won.
        card.AddRays(ResultMotion.Shine, Place.Top(0, -10, 310, 310), Theme.Gold).Object.Hidden();
        module.icon = card.AddIcon("safe_bronze", Place.Top(0, 48, 196, 196)).Named(ResultMotion.Prize);
        module.safeName = card.AddLabel(Words.For("Safe name"), Place.Row(248, 32, 14), Theme.Subtitle.In(Theme.Gold));
        // The winning and the failing sentence share this place. The entry clip switches both off,
        // and "celebrate" and "break" each switch on one of them.
        var sentence = Place.Row(284, 48, 16);
        card.AddParagraph(Text["EOR_SAFE_WAITS"], sentence, Theme.Body.Sized(16)).Named(ResultMotion.Won).Object.Hidden();
        module.failText = card.AddParagraph(Words.For(ResultMotion.Missed), sentence, Theme.Body.Sized(16).In(Theme.TooDear));
        module.failText.Object.Hidden();
        module.failText.LeastSize = Theme.LeastTextSize;

        module.Object.Add(
            new Fanfare
            {
                Sparks = card.AddSparks("quality_gold", 34),
                From = module.icon.Element,
                Count = 14,
                Reach = 220,
            }
        );
        module.mainAnimator = ResultMotion.AddToSafe(module.Object);
        return module;
    }

    private static EORBonusCashModule AddBonusCash(SceneObject parent)
    {
        (EORBonusCashModule module, SceneObject card) = AddModule<EORBonusCashModule>(parent, "Film bonus", BonusPlace, edge: Theme.Violet);
        // The strip is 48 high, so its title is a label on the left, level with the amount on the
        // right, instead of a panel heading.
        card.AddLabel(Text["EOR_FILM_BONUS"], Place.Left(16, 0, 110, 24), Theme.Heading.Left.In(Theme.Violet));
        module.cashAmount = card.AddCash("Bonus cash", Place.Right(16, 0, 104, 28), Theme.Name, Align.End);
        module.mainAnimator = ResultMotion.AddToCard(module.Object, "coins");
        return module;
    }
}

using FE;
using Tutorial;

namespace Content.Screens;

/// <summary>What the stores of gadgets, bags and rifles have in common.</summary>
internal static class ItemStoreParts
{
    public static readonly TextTable Text = new("workshop_text");

    /// <summary>By quality. The two above gold have no emblem of their own.</summary>
    public static Sprite[] QualityEmblems =>
        Icons.GetAll("quality_bronze", "quality_silver", "quality_gold", "quality_gold", "quality_gold");

    /// <summary>The workshop stays behind the store also while its panels make way for an overlay.</summary>
    public static Turntable AddWorkshop(this StoreScreen store, float height) =>
        AddWorkshop(store.Object).AddTurntable(new(0, 0.21f, 0), height);

    /// <summary>Call it last.</summary>
    public static StateMachine AddStoreMotion(this StoreScreen store)
    {
        store.mainAnimator = store.Object.AddMotion(nameof(store.OnAnimationShown), nameof(store.OnAnimationHidden));
        return store.mainAnimator.Machine!.Bool(UiScreen.PurchaseParam);
    }

    /// <summary>Darkens all that was added before it while a place is chosen. A click on it and the back key give the choice up.</summary>
    public static SceneObject AddDimmer(this SceneObject canvas, Words question, Words hint, Action giveUp)
    {
        SceneObject veil = canvas.AddVeil("Dimmer").Hidden();
        veil.AsWayBack().OnClick(giveUp).OnKey(Key.Escape);
        veil.AddLabel(question, Place.Middle(0, 236, 600, 40), Theme.Title);

        // The guide keeps his pupil to the one thing that he asks for.
        veil.AddWhile("Hint", Place.Middle(0, 200, 600, 24), () => !TutorialManager.inTutorial)
            .AddLabel(hint, Place.All, Theme.OnScene.In(Theme.Quiet));
        return veil;
    }

    /// <summary>In a row, the buttons that are active share its width.</summary>
    public static T Sharing<T>(this T button)
        where T : Button
    {
        button.Object.Add(new LayoutSize { Flexible = 1, Preferred = new Vector2(1, -1) });
        return button;
    }

    /// <summary>A badge that shows a sign instead of its mark.</summary>
    public static Badge AddSignBadge(this SceneObject parent, string name, Place place, string icon, Face face)
    {
        Badge badge = parent.AddNewBadge(name, place, out Label mark);
        SceneObject chip = mark.Object.Hidden().Parent!;
        chip.Get<Image>()!.Enabled = false;
        chip.AddSign("Sign", Place.Square(place.Size.Y), icon, face).Object.Parent!.Add(new LayoutSize { Ignored = true });
        return badge;
    }

    /// <summary>Lies over a tile's picture, and shrinks like a clock's hand.</summary>
    public static Image AddWipe(this Tile tile)
    {
        Image wipe = tile.Object.AddShape("Wipe", Place.Inset(7), Shapes.Flat(12), Theme.Ink.WithAlpha(0.72f));
        wipe.Fill = Fill.FromBottom;
        wipe.Object.Hidden().SiblingIndex = tile.Picture.Object.SiblingIndex + 1;
        return wipe;
    }

    /// <summary>A state that is entered by the trigger of its name: the child swells, and at its largest the call is made.</summary>
    public static void AddPop(this StateMachine machine, MachineState rest, string trigger, string child, string call)
    {
        const float Peak = 0.1f;
        const float Seconds = 0.35f;
        PropertyClip clip = new PropertyClip(trigger, Seconds).Move(
            child,
            Property.Scale,
            Ease.OutCubic,
            (0, 1),
            (Peak, 1.5f),
            (Seconds, 1)
        );
        MachineState pop = machine.Trigger(trigger).Base.Add(trigger, clip.Calls(Peak, call));
        machine.Base.FromAnyTo(pop).When(trigger).Restarting();
        pop.To(rest).AtEnd();
    }

    /// <summary>The level caption and the quality's emblem, which an upgrade pops in turn.</summary>
    public static Animator AddLevelMotion(this SceneObject root, Label level, Image emblem)
    {
        StateMachine machine = new StateMachine("Level").Bool("canUpgrade").Trigger("reset");
        MachineState rest = machine.Base.Add(
            "rest",
            new PropertyClip("rest", 1).Hold(level.Name, Property.Scale, 1).Hold(emblem.Name, Property.Scale, 1)
        );
        machine.Base.FromAnyTo(rest).When("reset").Restarting();
        machine.AddPop(rest, "popLevel", level.Name, nameof(GadgetCell.OnPresentNewSelectedGadgetLevel));
        machine.AddPop(rest, "popQuality", emblem.Name, nameof(GadgetCell.OnPresentNewSelectedGadgetQuality));
        return root.Add(new Animator { Machine = machine });
    }

    /// <summary>A streak of light that crosses the button now and then.</summary>
    public static ButtonGlint AddGlint(this FaceButton button)
    {
        SceneObject window = button.Look.Top.Object.AddNode("Glint", Place.Inset(new Edges(10, 4)));
        window.Add<Clip>();
        window.AddShape("Streak", Place.Left(-60, 0, 22, 120), Shapes.Flat(), Colour.White.WithAlpha(0.35f)).Object.LocalRotation =
            Rotations.Euler(0, 0, -20);

        var glint = new ButtonGlint
        {
            button = button,
            maxTime = 4,
            minTime = 2,
        };
        var machine = new StateMachine("Glint");
        machine.Base.Add(glint.idleName, new PropertyClip(glint.idleName, 0.1f).Hold("Streak", Property.Offset, Vector2.Zero));
        machine.Base.Add(
            glint.stateName,
            new PropertyClip(glint.stateName, 0.6f).Move("Streak", Property.Offset, Vector2.Zero, new Vector2(400, 0), Ease.InQuad)
        );
        glint.glintAnimator = window.Add(new Animator { Machine = machine });
        return button.Object.Add(glint);
    }

    /// <summary>The picture is shifted up, clear of what stands along the lower edge.</summary>
    private static Backdrop AddWorkshop(SceneObject parent)
    {
        Backdrop workshop = parent.AddChild("Workshop").AddBackdrop(Venue.Workshop);
        workshop.Focus -= Vector3.UnitY * 0.12f;
        return workshop;
    }

    /// <summary>On the way from one store to the next there are frames without either, in which the hall must not flash up.</summary>
    [BankPiece]
    private static void BridgeStores(Bank bank)
    {
        Director director = bank.Director;
        SceneObject between = AddWorkshop(bank.World).Object.Hidden();
        bool IsStore(FlowState? state) => state.Live()?.Name is GadgetStoreScene.Name or GearStoreScene.Bags or GearStoreScene.Rifles;
        bank.World.Every(() =>
            between.Active =
                director.isChangingScreen
                && director.feState != director.enteringState
                && IsStore(director.feState)
                && IsStore(director.enteringState)
        );
    }
}

/*
 * Builds the tutorial's canvas and fills in the fields of its TutorialScreen, which does the
 * steering afterwards. NewManager names the template under which Build is registered, and the
 * manager finds the overlay by that name. Build lays the spotlight, blockers, lifted copies and
 * pointer in one group that fades as a whole, and puts the skip button and its dialog on a second
 * canvas above the guide.
 */
using FE;
using Tutorial;

namespace Content.Screens;

/// <summary>The tutorial's layer: a veil with a hole, a pointing glove, and the way to skip it all.</summary>
internal static class TutorialOverlay
{
    private const string Name = "TutorialScreen";
    private const string Glove = "Glove";

    private static readonly TextTable Text = new(TutorialPopup.Volume);

    public static SceneObject NewManager() => new SceneObject("Tutorial").Add(new TutorialManager { overlayTemplate = Name }).Object;

    [Template(Name), Screen]
    private static SceneObject Build()
    {
        SceneObject root = ScreenKit.NewCanvas(Name, SortingOrders.Tutorial);
        TutorialScreen overlay = root.Add(new TutorialScreen { tutorialCanvas = root.Get<Canvas>()! });
        SceneObject seen = root.AddNode("Overlay", Place.All);
        overlay.blockers = seen.Add<Group>();
        // Takes no pointer input itself, so taps reach the blockers or pass through the hole. It
        // reads the side blockers at every late step, so AddBlockers has to fill them in before
        // the first one.
        seen.AddNode("Spotlight", Place.All).Add(new Spotlight { Overlay = overlay, CatchesPointer = false });
        AddBlockers(overlay, seen);

        overlay.hilight_root = seen.AddNode("Lifted", Place.All).Hidden();
        overlay.hilight = overlay.hilight_root.AddNode("Copies", Place.All).Add(new Group { BlocksInput = false }).Object.Get<Element>()!;
        AddPointer(overlay, seen);

        SceneObject above = root.AddChild(ScreenKit.NewCanvas("Above the guide", SortingOrders.Tutorial + 2));
        // Anchors from corner to corner with a size of zero make the nested canvas fill its
        // parent.
        above.Get<Element>()!.AnchorMin = Vector2.Zero;
        (above.Get<Element>()!.AnchorMax, above.Get<Element>()!.Size) = (Vector2.One, Vector2.Zero);
        SceneObject skip = above.AddWhile("Not aside", Place.All, () => !overlay.standsAside);
        overlay.skipButton = skip.AddButton(Text["SKIP"], Place.Sized(118, 32), Face.Quiet)
            .OnKey(Key.Escape)
            .OnClick(overlay.OnSkipButtonPressed)
            .Object.Hidden();
        overlay.skipButton.AddKeyCap("Esc", Place.Top(44, -14, 0, 0));
        overlay.skipTutorialDialog = AddSkipDialog(overlay, above);
        // A full fade takes Theme.Quick seconds whatever the frame rate, because each frame moves
        // alpha by its own share of that time.
        return root.Every(() =>
            overlay.blockers.Alpha = Maths.MoveTowards(overlay.blockers.Alpha, overlay.standsAside ? 0 : 1, Clock.Delta / Theme.Quick)
        );
    }

    private static void AddBlockers(TutorialScreen overlay, SceneObject parent)
    {
        // The two points are the anchors, and their midpoint is the pivot. For the left blocker
        // (0,0) and (0,1) give (0,0.5), so it lies on the left edge with no width and grows
        // inwards when it is widened.
        Element Add(string name, Vector2 from, Vector2 to)
        {
            SceneObject blocker = parent.AddNode(name, new Place(from, to, default, default)).Add<HitArea>().Object;
            Element element = blocker.Add<Button>().OnClick(overlay.OnBlockersTapped).Element;
            element.Pivot = (from + to) / 2;
            element.AnchoredPosition = Vector2.Zero;
            return element;
        }

        overlay.blockLeft = Add("Left blocker", Vector2.Zero, Vector2.UnitY);
        overlay.blockRight = Add("Right blocker", Vector2.UnitX, Vector2.One);
        overlay.blockBottom = Add("Bottom blocker", Vector2.Zero, Vector2.UnitX);
        overlay.blockTop = Add("Top blocker", Vector2.UnitY, Vector2.One);
        // Anchored to all four corners, so it covers everything at once and is hidden from the
        // start. The side blockers can stay active, having no thickness yet.
        overlay.blockAll = Add("Blocker", Vector2.Zero, Vector2.One);
        overlay.blockAll.Object.Hidden();
    }

    /// <summary>The pointer stands on the middle of what is meant; the glove keeps to that thing's edge.</summary>
    private static void AddPointer(TutorialScreen overlay, SceneObject parent)
    {
        overlay.pointerRoot = parent.AddNode("Pointer root", Place.All).Get<Element>()!;
        // Three nested objects keep three movements apart: the overlay holds the pointer,
        // PointingEdge moves the edge, and the clips move the glove. On a single object they would
        // overwrite one another.
        SceneObject pointer = overlay.pointerRoot.Object.AddNode("Pointer", Place.Square(0));
        SceneObject edge = pointer.AddNode("Edge", Place.Square(0));
        // Starts at alpha 0, as the "Away" state holds it, so the glove does not flash up before
        // the machine runs. The clips find it by this name.
        edge.AddShape(Glove, Place.Middle(0, 42, 60, 76), GuideShapes.PointingGlove).Object.Add(new Group { Alpha = 0 });
        edge.Add(new PointingEdge { Overlay = overlay });

        StateMachine machine = new StateMachine("Pointer").Bool(TutorialScreen.PointerShowParam);
        MachineState away = machine.Base.Add("Away", new PropertyClip("Away", 1).Hold(Glove, Property.Alpha, 0));
        // The offset goes from 16 to 0 at 0.35 s and is back at 16 at 0.9 s, so the loop closes
        // without a jump.
        MachineState taps = machine.Base.Add(
            "Taps",
            new PropertyClip("Taps", 0.9f, loops: true)
                .Hold(Glove, Property.Alpha, 1)
                .Move(Glove, Property.Offset, Ease.InOutSine, (0, new Vector2(0, 16)), (0.35f, Vector2.Zero), (0.9f, new Vector2(0, 16)))
        );
        away.To(taps, Theme.Normal).When(TutorialScreen.PointerShowParam);
        taps.To(away).Unless(TutorialScreen.PointerShowParam);
        (overlay.pointer, overlay.pointerAnimator) = (pointer.Get<Element>()!, pointer.Add(new Animator { Machine = machine }));
    }

    private static SceneObject AddSkipDialog(TutorialScreen overlay, SceneObject parent)
    {
        DialogBox box = parent.AddDialogBox("Skip dialog", Text["SKIP_TITLE"], Text["SKIP_MESSAGE"], "question", Face.Plain, 420);
        // Escape means no here, though the same key presses the skip button that lies outside the
        // dialog.
        box.AddButton(Text["SKIP_NO"], Face.Quiet).OnKey(Key.Escape).OnClick(overlay.OnContinueTutorial);
        box.AddButton(Text["SKIP_YES"], Face.Buy).OnClick(overlay.OnSkipTutorial);
        box.Object.AddMotion(new Panel { ShowsWhenActivated = true });
        return box.Object.Hidden();
    }
}

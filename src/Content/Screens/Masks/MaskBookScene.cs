/*
 * Builds the screen of the mask collection: the book with its pages, the controls that turn them,
 * and the panel for wearing or selling a mask. MaskCollectionScreen holds the state and the
 * handlers; the code here creates the nodes, stores them in its fields and connects the clicks and
 * keys. Pages come from MaskPages and the popup from MaskDetails, both placed inside the book. The
 * wiper is made before the pages, because the spread is given it at creation and leaves the
 * animation of a turn to it.
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The book of masks on the right, and on the left the thief who tries them on, over his two buttons.</summary>
internal static class MaskBookScene
{
    /// <summary>
    /// One key serves the resource, the flow state and the scene, so the three cannot drift apart.
    /// </summary>
    private const string Name = "mask_store";
    private const float WipeSeconds = 0.35f;

    private static readonly TextTable Text = new("hub_text");

    /// <summary>
    /// Painted from back to front: a soft shadow, a dark rim, the cover, its gold edge, and last
    /// the paper block. Another order would bury the inner layers.
    /// </summary>
    private static readonly Shape Cover = new(
        (painter, rect) =>
        {
            painter.Box(rect with { Y = rect.Y - 8 }, 24, Theme.Ink.WithAlpha(0.5f), Theme.Ink.WithAlpha(0.5f), soft: 16);
            painter.Box(rect.Grown(3), 23, Theme.Ink);
            painter.Box(rect, 20, Colour.Hex("#7B4AD0"), Colour.Hex("#45258C"));
            painter.Box(rect, 20, Theme.Gold, Face.Buy.Bottom, ring: 3);
            // Y counts upwards, so the paper block stands 12 above the lower edge and 28 - 12 = 16
            // under the upper one, with 9 free at either side.
            painter.Box(new Rect(rect.X + 9, rect.Y + 12, rect.Width - 18, rect.Height - 28), 8, Colour.Hex("#D9C9A8"));
        }
    );

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [BankPiece]
    private static void AddPose(Bank bank) =>
        bank.Director._camDataMasks = bank.AddPose("Masks", bank.HallSet, new(1.25f, 1.35f, -4.1f), new(1.82f, 0.8f, 0), 41).Nearby();

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Masks");
        MaskCollectionScreen screen = root.Add<MaskCollectionScreen>();
        canvas.AddTitle(Text["NAV_MASKS"], "mask");

        // The cover exceeds the pages by 16 at each side and by 14 above and below. The sizes come
        // from MaskPages, so the cover follows when the pages grow.
        SceneObject book = canvas
            .AddShape("Book", Place.Middle(196, -34, MaskPages.Width + 32, MaskPages.Height + 28), Cover)
            .Catching()
            .Object;
        // Has to be set before AddSpread, which passes it on to the spread.
        screen._wiper = AddWiper(book);
        SceneObject pages = book.AddNode("Pages", Place.Sized(MaskPages.Width, MaskPages.Height));
        screen._currentSpread = MaskPages.AddSpread(pages, screen._wiper);
        AddTurning(screen, book);
        screen._popup = MaskDetails.AddMaskPopup(book);
        screen._popupRoot = screen._popup.Object;

        SceneObject actions = canvas.AddPanel("Actions", Place.Middle(-436, -290, 360, 92));
        screen._equipButton = actions
            .AddButton(Text["MASK_WEAR"], Place.Left(18, 3, 200, 54), Face.Go, "check", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(screen.OnEquipSelected);
        screen._sellButton = actions.AddButton(Text["MASK_SELL"], Place.Right(18, 3, 112, 54), Face.Plain).OnClick(screen.OnSellSeleced);
        // The two names are methods of MaskCollectionScreen, which sits on the same root as the
        // animator that calls them.
        screen._animator = root.AddMotion(nameof(screen.OnAnimationShown), nameof(screen.OnAnimationHidden));
    }

    private static void AddTurning(MaskCollectionScreen screen, SceneObject book)
    {
        const float Small = 34;
        Button previous = book.AddRoundButton("Previous page", Place.Left(-22, 0, 46, 46), "left")
            .OnKey(Key.Left)
            .OnClick(screen.OnPrevious);
        Button next = book.AddRoundButton("Next page", Place.Right(-22, 0, 46, 46), "right").OnKey(Key.Right).OnClick(screen.OnNext);
        (screen._previousPageControl, screen._nextPageControl) = (previous.Object, next.Object);
        // The wheel is tied to the same two buttons as the arrow keys, so all three ways of
        // turning end in OnPrevious and OnNext.
        book.TurnedByWheel(previous, next);

        // The small buttons count their places from the book's outer corner: 38, 84 and 130 for
        // places 0, 1 and 2, with 12 free between them. Forward mirrors this from the right, so
        // equal numbers face each other.
        FaceButton Back(string name, int place, string icon, Face face, Action jump) =>
            book.AddRoundButton(name, Place.BottomLeft(38 + place * 46, 28, Small, Small), icon, face).OnClick(jump);
        FaceButton Forward(string name, int place, string icon, Face face, Action jump) =>
            book.AddRoundButton(name, Place.BottomRight(38 + place * 46, 28, Small, Small), icon, face).OnClick(jump);

        screen._skipToStart = Back("First page", 0, "back", Face.Quiet, screen.OnJumpToBeginning);
        // There is one arrow picture for both ends; here it is flipped by a scale of -1 in X.
        FaceButton last = Forward("Last page", 0, "back", Face.Quiet, screen.OnJumpToEnd);
        (screen._skipToEnd, last.Icon!.Object.LocalScale) = (last, new Vector3(-1, 1, 1));
        // Both buttons for the worn mask run the same jump. They differ only in side, which tells
        // the player which way the page lies.
        screen._currentCollectionBackControl = Back("Back to the worn mask", 1, "check", Face.Go, screen.OnJumpToCurrentCollection).Object;
        screen._currentCollectionForwardControl = Forward(
            "On to the worn mask",
            1,
            "check",
            Face.Go,
            screen.OnJumpToCurrentCollection
        ).Object;
        screen._previousNewPageControl = Back("Back to new masks", 2, "mask", Face.Buy, screen.OnClickPreviousNewCollection).Object;
        screen._nextNewPageControl = Forward("On to new masks", 2, "mask", Face.Buy, screen.OnClickNextNewCollection).Object;
        screen._previousNewBadge = screen._previousNewPageControl.AddNewBadge("New", Place.TopRight(-10, -10, 21, 21), out _);
        screen._nextNewBadge = screen._nextNewPageControl.AddNewBadge("New", Place.TopRight(-10, -10, 21, 21), out _);
    }

    private static MaskPageWiper AddWiper(SceneObject book)
    {
        // Lets a clip drive the wiper's plain field as if it were a built-in property.
        var amount = Property.Of<MaskPageWiper>(wiper => wiper._wipeAmount, (wiper, value) => wiper._wipeAmount = value);
        var machine = new StateMachine("Wiper") { NeverStalls = true };
        // Idle holds the amount at 0, which also clears the 1 that a finished wipe leaves behind.
        MachineState idle = machine
            .Base.Add(MaskPageWiper.IDLE_STATE, new PropertyClip("idle", 1).Hold("", amount, 0))
            .With(() => new AnimStateEntry());
        foreach (
            (string trigger, string name) in ((string, string)[])
                [(MaskPageWiper.BACK, MaskPageWiper.BACK_STATE), (MaskPageWiper.FORWARD, MaskPageWiper.FORWARD_STATE)]
        )
        {
            // The amount runs from 0 to 1 in both directions, so only the trigger and the state's
            // name tell back from forward. The cue at time 0 starts the sound together with the
            // wipe.
            AnimClip wipe = new PropertyClip(name, WipeSeconds)
                .Move("", amount, 0, 1, Ease.InOutSine)
                .Calls(0, nameof(UISpotEffectOnCue.Cue));
            MachineState state = machine.Trigger(trigger).Base.Add(name, wipe).With(() => new AnimStateEntry());
            // A wipe can start only from idle and runs to its end, so a trigger in mid-turn does
            // not cut it short.
            idle.To(state).When(trigger);
            state.To(idle).AtEnd();
        }

        SceneObject holder = book.AddNode("Wiper", default);
        holder.AddCue("cloth");
        // Wiper, animator and cue share one node, since the clip uses the empty path for the field
        // and calls Cue by name. The inner Add runs first, so the wiper has its animator when it
        // is added.
        return holder.Add(new MaskPageWiper { _animator = holder.Add(new Animator { Machine = machine }) });
    }
}

/*
 * Builds the thief's gadget tray and, to its left, the buttons for ejecting and for holding still
 * in a disguise. AddGadgets makes the tray and its drawer animator, links each gadget button to
 * the drawer, and then calls AddEject and AddHoldStill. Sizes derive from GadgetSide, so the tray
 * and the buttons beside it shift together.
 */
using FE;
using static Content.Screens.HudParts;

namespace Content.Screens;

// The tray at the lower right, with the buttons of a disguise at its left.
internal static partial class ThiefHudScene
{
    private const float GadgetPitch = GadgetSide + 20;
    private const float TrayWidth = 3 * GadgetPitch + 16;
    /// <summary>
    /// Measured from the right edge of the screen: past the margin and the whole tray, plus a gap
    /// of 18.
    /// </summary>
    private const float BesideTheTray = Margin + TrayWidth + 18;

    private static readonly Place TrayPlace = Place.BottomRight(Margin, Margin + 2, TrayWidth, 100);
    private static readonly Place NoticePlace = Place.Top(0, -20, 240, 18);
    private static readonly Place EjectPlace = Place.BottomRight(BesideTheTray, 41, GadgetSide, GadgetSide);
    private static readonly Place HoldStillPlace = Place.BottomRight(BesideTheTray, 146, GadgetSide, GadgetSide);
    private static readonly Place WordAboveButton = Place.Top(0, -28, 130, 20);
    private static readonly Place KeyBelowButton = Place.Bottom(0, -10, 0, 0);

    private static void AddGadgets(ThiefHUD hud, SceneObject parent)
    {
        hud.theGadgets = parent.AddNode("Gadgets", TrayPlace);
        SceneObject tray = hud
            .theGadgets.AddShape(HudMotion.Shown, Place.All, Shapes.Panel(Shapes.Round, alpha: 0.7f))
            .Catching()
            .Object.Fading();
        // Two nodes with separate conditions: the drawer's animator fades the outer one, and the
        // inner one exists only during the first runs. The words appear when both allow it.
        hud.theGadgets.AddNode("Notice", NoticePlace)
            .Fading()
            .AddWhile("First runs", Place.All, OwnThief.IsOnHisFirstRuns)
            .AddLabel(Text("need_cover"), Place.All, Theme.OnScene.Sized(14));
        // Made after the tray and the notice, because it is given their parent and the notice's
        // name.
        hud.gadgetAnimator = HudMotion.Drawer(hud.theGadgets, "Notice");

        // Starting at -1 gives slots -1, 0 and 1 for three gadgets, centred on the tray. TrayWidth
        // also counts on three, so a different maximum would need both changed.
        IEnumerable<int> slots = Enumerable.Range(-1, Thief.kMaxGadgets);
        hud.simpleGadgets = tray.AddGadgetButtons(Face.Go, [.. slots.Select(slot => Place.Square(GadgetSide, slot * GadgetPitch, 5))]);
        GadgetsToggleBtn drawer = tray.Add(new GadgetsToggleBtn { mainAnimator = hud.gadgetAnimator });
        foreach (GadgetBtn button in hud.simpleGadgets)
            button.Object.Add(new DrawerSlot { Drawer = drawer, Gadget = button });

        AddEject(hud, parent);
        AddHoldStill(parent);
        parent.AddGadgetTip(hud.simpleGadgets, bottom: 146);
    }

    private static void AddEject(ThiefHUD hud, SceneObject parent)
    {
        FaceButton eject = parent.AddRoundButton("Eject", EjectPlace, "disguise", Face.Buy).OnKey(Key.Q);
        hud.ejectButton = eject.OnClick(hud.OnHitEject).Object.Hidden();
        // Finds the picture by the icon name passed to AddRoundButton above. The two strings must
        // stay equal, or the lookup fails.
        hud.ejectDisguise = eject.Object.Find("disguise")!.Get<Image>()!;
        eject.Object.AddKeyCap("Q", KeyBelowButton);
        eject.Object.AddLabel(Text("eject"), WordAboveButton, Theme.OnScene);
    }

    /// <summary>A bush that runs fools nobody: while this is held, a disguised thief stands still between covers.</summary>
    private static void AddHoldStill(SceneObject parent)
    {
        SceneObject disguised = parent.AddWhile("Disguised", HoldStillPlace, OwnThief.CanHoldStill);
        Image button = disguised.AddShape("Hold still", Place.All, Shapes.Chip(Face.Plain)).Catching();
        button.Object.AddIcon("hourglass", Place.Square(34));
        button.Object.AddLabel(Text("hold_still"), WordAboveButton, Theme.OnScene);
        button.Object.Add(new DisguiseBtn { _mode = DisguiseBtn.Mode.HoldStill, _image = button }).Enable(true);
        // Sits on the parent and not on the button, so hiding the button does not also switch off
        // the component that has to show it again.
        disguised.Add(new InCoverHider { toHide = button.Object });
    }
}

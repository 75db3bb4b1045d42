/*
 * Builds the dialogs and the signs of waiting, and hands each to a field of the core. Build runs
 * as a core piece, once the core exists, and puts the signs on one canvas and the dialogs on
 * another. AddDialog makes both dialogs from the same parts, so they differ just in name and
 * width. The ModalDialog has its labels, buttons and symbols assigned here, and a DialogLook on
 * the same object then reads its state at each late step to dress it.
 */
using FE;

namespace Content.Screens;

/// <summary>The two dialogs, and the two signs of waiting.</summary>
internal static class Dialogs
{
    private static readonly TextTable GeneralText = new("general_text");

    /// <summary>
    /// Takes the default order 0, and pieces of equal order are sorted by method name. The Build in
    /// Popups ties with this one on both, so neither may count on the other having run.
    /// </summary>
    [CorePiece]
    private static void Build(CoreScene hub)
    {
        SceneObject waiting = hub.AddCanvas("Waiting", SortingOrders.Spinner);
        hub.Core._spinner = AddSpinner(waiting);
        hub.Core._modalCommunicating = AddCommunicating(waiting);

        SceneObject canvas = hub.AddCanvas("Dialogs", SortingOrders.Dialogs);
        hub.Core._modal = AddDialog(canvas, "Dialog", 412);
        hub.Core._modalSmall = AddDialog(canvas, "Small dialog", ScreenKit.DialogWidth);
    }

    private static ModalDialog AddDialog(SceneObject canvas, string name, float width)
    {
        Group whole = canvas.AddNode($"{name} holder", Place.All).Add<Group>();
        // The bell and the plain face last until DialogLook's first late step: the look it
        // remembers starts empty, so the first comparison differs and the fitting sign is put on.
        DialogBox box = whole.Object.AddDialogBox(name, Words.For("Title"), Words.For("Message"), "bell", Face.Plain, width);
        ModalDialog dialog = box.Object.Hidden().Add<ModalDialog>();
        dialog._title = box.Title;
        dialog._message = box.Message;
        // DialogLook reads whether this row is active. With buttons on show the dialog is opaque
        // at once; without them it wears the hourglass and fades in after Patience.Delay.
        dialog._buttons = box.Buttons;
        AddValue(dialog, box.Body);
        box.Buttons.Get<StackLayout>()!.Padding = new Edges(0, 8, 0, 0);

        FaceButton refuse = box.AddButton(Words.For("Refuse"), Face.Quiet).OnClick(dialog.OnRefuse);
        FaceButton accept = box.AddButton(Words.For("Accept"), Face.Go, isMain: true).OnClick(dialog.OnAccept).OnKey(Key.Enter);
        refuse.Look.Greys = accept.Look.Greys = false;
        dialog._buttonCancel = refuse;
        // An active refuse button makes DialogLook choose the question sign, unless the features
        // name a price or a level, which are tested first.
        dialog._buttonCancelRoot = refuse.Object;
        dialog._negativeButtonLabel = refuse.Label;
        dialog._buttonAccept = accept;
        dialog._buttonAcceptRoot = accept.Object;
        dialog._positiveButtonLabel = accept.Label;

        dialog._onMessageSpot = box.Object.AddCue("notice", cue: "onMessage");
        dialog._onErrorSpot = box.Object.AddCue("error", cue: "onError");

        // Added after the assignments above, because its late step dereferences the dialog's
        // _buttons and _buttonCancelRoot.
        box.Object.Add(
            new DialogLook
            {
                Dialog = dialog,
                Box = box,
                Accept = accept,
                Whole = whole,
            }
        );
        box.Object.AddMotion();
        return dialog;
    }

    /// <summary>
    /// The symbols and the amount share one chip, but the group given to the dialog is the whole
    /// body, so switching that group affects everything else in the body too.
    /// </summary>
    private static void AddValue(ModalDialog dialog, SceneObject body)
    {
        SceneObject chip = body.AddRow("Value", Place.Sized(0, 50)).AddValueChip();
        dialog._currencyGroup = body;
        dialog._cashSymbol = chip.AddIcon("money_cash", Place.Square(38)).Object;
        dialog._goldSymbol = chip.AddIcon("money_gold", Place.Square(38)).Object;
        dialog._levelSymbol = chip.AddIcon("star", Place.Square(32), Theme.Gold).Object;
        dialog._currencyAmount = chip.AddNumber("Amount", default, Theme.Subtitle);
        (dialog._cashColor, dialog._goldColor) = (Theme.Cash, Theme.Gold);
    }

    // Low on the screen, where a dialog that asks for it does not cover it.
    private static Spinner AddSpinner(SceneObject canvas)
    {
        SceneObject root = canvas.AddNode("Spinner", Place.All);
        Image veil = root.AddVeil("Veil", 0.3f).Get<Image>()!;
        veil.Enabled = false;
        // The cue names must equal _spotShowCue and _spotHideCue, which refer to them by text. The
        // "hide" cue has no sound of its own.
        return root.Add(
            new Spinner
            {
                _background = veil,
                _variations = [.. new[] { "mask", "key", "bag" }.Select(icon => AddBusy(root, icon).Hidden())],
                _spot = root.Add(
                    new SpotEffectWithFade { dub = true, cues = [Cue("show", Foley.Named("vault-wheel")), Cue("hide", null)] }
                ),
                _spotShowCue = "show",
                _spotHideCue = "hide",
            }
        );

        static SpotEffectWithFade.CueData Cue(string name, FoleyAsset? sound) =>
            new()
            {
                name = name,
                foley = sound,
                maxVolume = 0.5f,
                fadeInTime = 1,
                fadeOutTime = Theme.Quick,
            };
    }

    /// <summary>
    /// Relies on the first child of a busy sign carrying the Image; if AddBusySign put another
    /// child first, the lookup would give null and the assignment would throw.
    /// </summary>
    private static SceneObject AddBusy(SceneObject parent, string icon)
    {
        SceneObject sign = parent.AddBusySign(Place.Bottom(0, 84, 70, 70));
        sign.Children[0].Get<Image>()!.Sprite = Icons.Get(icon);
        return sign;
    }

    // The veil stops the pointer at once, and shows only when the wait turns out to be one.
    private static ModalCommunicating AddCommunicating(SceneObject canvas)
    {
        SceneObject root = canvas.AddNode("Communicating", Place.All).Hidden();
        SceneObject veil = root.AddVeil("Veil", 0.5f);
        veil.Add<Patience>();
        SceneObject panel = veil.AddPanel("Waiting for the server", Place.Sized(ScreenKit.DialogWidth, 164));
        panel.AddBusySign(Place.Top(0, 28, 70, 70));
        panel.AddLabel(GeneralText["COMMUNICATING"], Place.BottomRow(24, 24, Theme.PanelPadding), Theme.Body);
        ModalCommunicating overlay = root.Add(new ModalCommunicating { _anim = root.AddMotion(new Panel { ByTriggers = true }) });
        root.AwayWhileHidden();
        return overlay;
    }
}

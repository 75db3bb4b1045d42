using FE;

namespace Content.Screens;

/// <summary>Dresses a dialog for what it says: its sign, the colour of its main button, and no room for an empty text.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class DialogLook : Component
{
    private const ModalFeature Price = ModalFeature.CashValue | ModalFeature.GoldValue;

    private (string Icon, Face Face) worn;
    private int shown;
    private float waited;

    public ModalDialog Dialog { get; set; } = null!;

    public DialogBox Box { get; set; } = null!;

    public FaceButton Accept { get; set; } = null!;

    /// <summary>Around the dialog, whose own group is its motion's.</summary>
    public Group Whole { get; set; } = null!;

    protected override void OnLateStep()
    {
        ShowPatience();
        Box.Title.Object.Active = Box.Title.Text != "";
        // A dialog that only waits says so in its title; its message is the caller's note of what for.
        Box.Message.Object.Active = Box.Message.Text != "" && !Dialog.requiresSpinner;
        if (SignOf(Dialog) == worn)
            return;

        worn = SignOf(Dialog);
        (Box.Icon.Sprite, Box.Sign.Shape) = (Icons.Get(worn.Icon), Shapes.Chip(worn.Face));
        Accept.Wear(worn.Face == Face.Buy ? Face.Buy : Face.Go);
    }

    /// <summary>What only asks to wait would flash up and be gone, for most waits are over by then.</summary>
    private void ShowPatience()
    {
        waited = Dialog.handle == shown ? waited + Clock.UnscaledDelta : 0;
        shown = Dialog.handle;
        Whole.Alpha = Dialog._buttons!.Active ? 1 : Math.Clamp((waited - Patience.Delay) / Theme.Normal, 0, 1);
    }

    private static (string Icon, Face Face) SignOf(ModalDialog dialog)
    {
        ModalFeature features = dialog.invoked.Features;
        return (features & Price) != 0 ? ("coin", Face.Buy)
            : (features & ModalFeature.LevelValue) != 0 ? ("lock", Face.Plain)
            : !dialog._buttons!.Active ? ("hourglass", Face.Plain)
            : dialog._buttonCancelRoot!.Active ? ("question", Face.Plain)
            : (features & ModalFeature.TitleError) != 0 || dialog.invoked.Type is ModalType.Error or ModalType.Sticky ? ("warn", Face.Stop)
            : ("bell", Face.Plain);
    }
}

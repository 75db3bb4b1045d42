/*
 * Sets up a modal dialog by hand and checks how it answers the back key and its buttons. The
 * constructor builds the tree, and the callbacks write words into a shared list, so that one
 * comparison shows which answers came, how often and in what order. Time has to run between steps,
 * because the dialog needs a moment to come in and to go.
 */
namespace Heist.Tests;

public sealed class ModalDialogTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly ModalDialog dialog;
    private readonly List<string> done = [];

    public ModalDialogTests()
    {
        GameData.StartOffline();
        // The root stays inactive until all parts and the panel are attached, and only then enters
        // the scene, so nothing starts on a half-built dialog.
        var root = new SceneObject("Dialog") { Active = false };
        Button accept = root.AddChild("Accept").Add<Button>();
        Button cancel = root.AddChild("Cancel").Add<Button>();
        dialog = root.Add(
            new ModalDialog
            {
                _title = root.AddChild("Title").Add<Label>(),
                _message = root.AddChild("Message").Add<Label>(),
                _buttonAccept = accept,
                _buttonAcceptRoot = accept.Object,
                _buttonCancel = cancel,
                _buttonCancelRoot = cancel.Object,
                onDeactivate = _ => done.Add("gone"),
            }
        );
        new Panel { OnShown = nameof(ModalDialog.OnShown), OnHidden = nameof(ModalDialog.OnHidden) }.AddTo(root);
        root.Enter();
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(ModalType.Message, true, "refused gone")]
    [InlineData(ModalType.Message, false, "accepted gone")]
    [InlineData(ModalType.Sticky, false, "accepted")]
    public void TheBackKeyAnswersOnceAndOnlyWhenTheDialogIsIn(ModalType type, bool refusable, string outcome)
    {
        dialog.Show(
            new ModalParams(
                type,
                OnPositveAction: () => done.Add("accepted"),
                OnNegativeAction: refusable ? () => done.Add("refused") : null
            )
        );
        // The dialog is still coming in, so this press must be lost and not kept for later.
        PressBack();
        stage.Run(1);
        Assert.Empty(done);

        PressBack();
        // The second press finds the dialog already answered. If it counted, a sticky dialog would
        // report "accepted" twice.
        PressBack();
        stage.Run(1);
        Assert.Equal(outcome, string.Join(' ', done));
        Assert.Equal(type == ModalType.Sticky, dialog.isShowing);
    }

    [Fact]
    public void AnAnswerThatAsksAgainKeepsTheDialogUpWithItsNewButtons()
    {
        dialog.Show(
            new ModalParams(ModalType.Message, ModalFeature.No, OnPositveAction: () =>
                dialog.Show(new ModalParams(ModalType.Error, ModalFeature.Ok))
            )
        );
        stage.Run(1);
        dialog.OnAccept();
        stage.Run(1);

        Assert.True(dialog.isShowing && dialog._buttonAccept!.IsUsable);
        Assert.False(dialog._buttonCancelRoot!.Active);
        // Showing again from within the answer must cancel the closing; otherwise onDeactivate
        // would have added "gone".
        Assert.Empty(done);
    }

    private void PressBack()
    {
        // Down and up each get a frame of their own, so a press takes two frames.
        foreach (bool down in (bool[])[true, false])
        {
            Input.Feed(InputEvent.Key(Key.Escape, down));
            stage.Step();
        }
    }
}

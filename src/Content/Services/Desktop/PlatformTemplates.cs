/*
 * Builds the object trees of four views: the store dialog, the offer wall, the saved game picker
 * and the notice. Each template method gets its view and canvas from NewView, fills the canvas,
 * leaves in the view's fields the elements it must reach later, and ends with Finished, which adds
 * the motion and gives back the root. Control runs the other way once a tree is shown: buttons
 * call the view's methods, and the offer wall's groups ask the view for its stage.
 */
using Ads;
using Content.Screens;
using Heist;

namespace Content.Services;

/// <summary>The dialogs and notices that stand for a phone's own.</summary>
internal static class PlatformTemplates
{
    public static readonly TextTable Text = new("desktop_text");

    public static (T View, SceneObject Canvas) NewView<T>(int layer = 0)
        where T : PlatformView, new()
    {
        // The view sits on the root and everything drawn sits on the canvas below it. The layer is
        // added to the common sorting order, so the notice, with 10, sorts above the dialogs,
        // which keep 0.
        var root = new SceneObject(typeof(T).Name) { Layer = Layers.Interface };
        return (root.Add<T>(), root.AddChild(ScreenKit.NewCanvas("Canvas", PlatformView.SORTING_ORDER + layer)));
    }

    public static SceneObject Finished(this PlatformView view)
    {
        view.animator = view.Object.AddMotion();
        return view.Object;
    }

    [Template(nameof(StoreDialog)), Screen]
    private static SceneObject Store()
    {
        (StoreDialog view, SceneObject canvas) = NewView<StoreDialog>();
        DialogBox dialog = canvas.AddDialogBox("Till", Text["STORE_TITLE"], Text["STORE_MESSAGE"], "shop", Face.Buy, width: 500);

        SceneObject product = dialog.Body.AddWell("Product", Place.Sized(454, 76));
        product.AddIcon("money_gold", Place.Left(14, 0, 52, 52));
        // Title and price are made without words of their own. The view keeps hold of both, unlike
        // the label below, whose text is fixed here.
        view.title = product.AddPlayerText("ProductTitle", Place.Left(78, 0, 205, 30), Theme.Name.Left);
        view.price = product.AddNumber("Price", Place.Right(18, 0, 150, 32), Theme.Subtitle.In(Theme.Gold).Right);
        dialog.Body.AddLabel(Text["STORE_LATER_NOTE"], Place.Sized(454, 22), Theme.Note);

        // Escape takes the same path as this button, so leaving by key counts as Cancel and not as
        // FinishLater.
        dialog.AddButton(Text["STORE_CANCEL"], Face.Quiet).OnClick(() => view.Choose(StoreDialog.Choice.Cancel)).OnKey(Key.Escape);
        dialog.AddButton(Text["STORE_LATER"], Face.Plain).OnClick(() => view.Choose(StoreDialog.Choice.FinishLater));
        dialog.AddButton(Text["STORE_BUY"], Face.Buy, isMain: true).OnClick(() => view.Choose(StoreDialog.Choice.Buy));
        return view.Finished();
    }

    [Template(nameof(OfferWall)), Screen]
    private static SceneObject Wall()
    {
        (OfferWall view, SceneObject canvas) = NewView<OfferWall>();
        DialogBox dialog = canvas.AddDialogBox("Wall", Text["WALL_TITLE"], Text["WALL_MESSAGE"], "pin", Face.Crew, width: 560);

        SceneObject task = dialog.Body.AddWell("Task", Place.Sized(514, 96));
        // Five groups fill the same well, one on top of the other. Each compares view.Now with a
        // different stage, so no two conditions hold at once. A new stage needs its own AddOutcome
        // line, or the well has nothing for it.
        SceneObject answers = task.AddWhile("Answers", Place.All, () => view.Now == OfferWall.Stage.Asking);
        // All three answers call the same handler, which is not told which one was pressed. At 152
        // wide and 166 apart they leave gaps of 14 and take 484 of the well's 514.
        answers.AddButton(Text["WALL_BOOTS"], Place.Middle(-166, 3, 152, 50), Face.Plain, "boot").OnClick(view.OnAnswer);
        answers.AddButton(Text["WALL_SLIPPERS"], Place.Middle(0, 3, 152, 50), Face.Plain, "slipper").OnClick(view.OnAnswer);
        answers.AddButton(Text["WALL_NO_COMMENT"], Place.Middle(166, 3, 152, 50), Face.Plain).OnClick(view.OnAnswer);
        AddOutcome(OfferWall.Stage.Sending, "WALL_SENDING", "hourglass", Theme.Quiet);
        AddOutcome(OfferWall.Stage.Paid, "WALL_PAID", "mail", Theme.Mint);
        AddOutcome(OfferWall.Stage.Exhausted, "WALL_EXHAUSTED", "clock", Theme.Gold);
        AddOutcome(OfferWall.Stage.Failed, "WALL_FAILED", "warn", Theme.Red);

        dialog.AddButton(Text["WALL_LEAVE"], Face.Quiet).OnClick(view.OnLeave).OnKey(Key.Escape);
        return view.Finished();

        void AddOutcome(OfferWall.Stage stage, string key, string icon, Colour colour)
        {
            SceneObject outcome = task.AddWhile($"{stage}", Place.All, () => view.Now == stage).AddRow("Line", Place.All);
            outcome.AddIcon(icon, Place.Square(36), colour);
            outcome.AddLabel(Text[key], default, Theme.Value);
        }
    }

    [Template(nameof(SavedGamePicker)), Screen]
    private static SceneObject Picker()
    {
        (SavedGamePicker view, SceneObject canvas) = NewView<SavedGamePicker>();
        DialogBox dialog = canvas.AddDialogBox("Picker", Words.For("PickerTitle"), Text["PICKER_MESSAGE"], "swap", Face.Plain, width: 480);
        view.title = dialog.Title;

        ScrollView list = dialog.Body.AddScrollView("Saves", Place.Sized(434, 232));
        // The only row built here, and it is hidden; the view holds it by its Button. The
        // description ends at 56 + 200 = 256 and the date starts at 420 - 16 - 140 = 264, so
        // widening either by more than 8 makes them overlap.
        SceneObject row = list.Content.Object.AddShape("Save", Place.Sized(420, 56), Shapes.Well).Catching().Object.Hidden();
        row.AddIcon("user", Place.Left(12, 0, 34, 34), Theme.Blue);
        row.AddPlayerText("Description", Place.Left(56, 0, 200, 28), Theme.Name.Left);
        row.AddPlayerText("Date", Place.Right(16, 0, 140, 22), Theme.Note.Right);
        view.row = row.Add<Button>();
        row.Add<ClickSound>();

        // Null stands for no save chosen, by button or by Escape.
        dialog.AddButton(Text["PICKER_CANCEL"], Face.Quiet).OnClick(() => view.Choose(null)).OnKey(Key.Escape);
        return view.Finished();
    }

    [Template(nameof(Notice)), Screen]
    private static SceneObject Card()
    {
        (Notice view, SceneObject canvas) = NewView<Notice>(layer: 10);
        SceneObject card = canvas.AddPanel("Card", Place.TopRight(Theme.Margin, 84, 392, 92), edge: Theme.Gold);
        card.AddSign("Sign", Place.Left(16, 0, 48, 48), "bell", Face.Buy);
        view.title = card.AddPlayerText("NoticeTitle", Place.TopLeft(80, 12, 298, 26), Theme.Name.Sized(18).Left);
        view.text = card.AddParagraph(Words.For("NoticeText"), Place.TopLeft(80, 38, 298, 42), Theme.Body.Sized(15).Left).Literal();
        view.chime = Foley.Named("notice");
        // The button is on the card itself, so a click anywhere on it reaches the view.
        card.Add<Button>().OnClick(view.OnClick);
        return view.Finished();
    }
}

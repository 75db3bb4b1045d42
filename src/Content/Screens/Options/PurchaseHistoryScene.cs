/*
 * Builds the purchase history screen: a panel of gold sums at the left and a scrolling list of
 * receipts at the right, both serving one PurchaseHistory component. Build adds that component
 * first, since the panels hand it their labels, row container and back handler as they are made. A
 * single receipt row is built apart, by the "Receipt" template, and reaches the component through
 * Resources.Load under the same name.
 */
using FE;

namespace Content.Screens;

/// <summary>The gold's account on a sheet at the left, the receipts at the right.</summary>
internal static class PurchaseHistoryScene
{
    private static readonly TextTable Text = new("options_text");

    [Resource("purchase_history")]
    private static FlowState State() => States.UnderBars("purchase_history", blurs: true);

    [Scene("purchase_history"), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Purchase history");
        PurchaseHistory screen = root.Add<PurchaseHistory>();
        canvas.AddTitle(Text["PURCHASES"], "book");

        // Reaches from -460 to -60 around the middle, and the receipts from -44 to 460, so the two
        // panels stand 16 apart and equally far from the centre. Change one width and the other's
        // offset must follow.
        SceneObject gold = canvas.AddPanel("Gold", Place.Middle(-260, -16, 400, 488), Text["GOLD_HEADING"], icon: "gold");
        gold.AddShape("Glow", Place.Top(0, 110, 60, 60), Shapes.Glow(30, 60), Theme.Gold.WithAlpha(0.3f));
        gold.AddIcon("thing_gold", Place.Top(0, 64, 148, 148));
        screen.PurchasedAmount = AddSum(gold, 228, Text["GOLD_BOUGHT"], Theme.Name);
        screen.FreeOfChargeAmount = AddSum(gold, 280, Text["GOLD_FREE"], Theme.Name);
        screen.TotalAmount = AddSum(gold, 332, Text["GOLD_TOTAL"], Theme.Subtitle.In(Theme.Gold));
        gold.AddButton(Text["BACK"], Place.BottomRow(28, 48, 22), Face.Quiet, "back").OnClick(screen.OnClickBack);

        SceneObject receipts = canvas.AddPanel("Receipts", Place.Middle(208, -16, 504, 488), Text["RECEIPTS_HEADING"], icon: "ticket");
        SceneObject well = receipts.AddWell("Well", Place.Inset(new Edges(20, 52, 20, 20)));
        SceneObject rows = well.AddScrollView("List", Place.Inset(8)).Content.Object;
        // The condition is a function over the list's children, so code that fills the list has no
        // notice to switch.
        well.AddWhile("Empty", Place.All, () => rows.Children.Count == 0)
            .AddEmptyNotice(Place.Sized(420, 180), "ticket", Text["NO_RECEIPTS"], Text["NO_RECEIPTS_LINE"]);
        screen.HistoryContainer = rows.Add<GameObjectsContainer>();
        // The name must match the template below; the "!" checks nothing at run time.
        screen.HistoryEntryPrefab = Resources.Load<BoughtItemHistoryEntry>("Receipt")!;
        screen._animator = root.AddMotion();
    }

    [Template("Receipt")]
    private static SceneObject Receipt()
    {
        SceneObject row = ScreenKit.NewNode("Receipt", Place.Sized(440, 64));
        row.AddShape("Ground", Place.All, Shapes.Row);
        row.AddIcon("money_gold", Place.Left(12, 0, 42, 42));
        // The left inset of 66 clears the icon, which ends at 12 + 42 = 54.
        Label text = row.AddParagraph(Words.For("Purchase"), Place.Inset(new Edges(66, 4, 14, 4)), Theme.Body.Left.In(Theme.Text))
            .Literal();
        text.AlignY = Align.Middle;
        row.Add(new BoughtItemHistoryEntry { Textfield = text });
        return row;
    }

    private static Label AddSum(SceneObject panel, float top, Words title, TextStyle style)
    {
        SceneObject row = panel.AddShape($"{title.Key} row", Place.Row(top, 44, 20), Shapes.Row).Object;
        row.AddLabel(title, Place.Left(16, 0, 200, 44), Theme.Body.Left);
        return row.AddNumber("Sum", Place.Right(16, 0, 120, 44), style.Right);
    }
}

/*
 * Exercises a recycling list in a view 300 units high with cells of 50: scrolling, dragging,
 * flicking, snapping, clicking and measured rows. AddList builds the view, the content and the
 * cell template, then runs two steps, so the cells exist when a test goes on. Tests drive the list
 * by simulated input or through its properties, let time pass, and read the result from the scroll
 * state and from the Cell widgets, which remember the index they show.
 */
namespace Stage.Tests;

public sealed class ListTests : CanvasTest
{
    private const float View = 300;
    private const float CellSide = 50;

    [Fact]
    public void ALongListHasCellsOnlyForWhatIsInViewAndKeepsItsPlaceWhenItGrows()
    {
        RecyclingList list = AddList(new RecyclingList { TotalCount = 10_000 });
        list.VerticalPosition = 0.5f;
        Stage.Step();
        int[] before = ShownIndices(list);

        list.TotalCount = 20_000;
        list.Refresh();
        Stage.Step();

        // Half of 10,000 is row 5000. The view holds 300 / 50 = 6 cells, so 6 to 9 children are
        // allowed, however long the list is.
        Assert.Contains(5000, before);
        Assert.Equal(before, ShownIndices(list));
        Assert.InRange(list.Content.Object.Children.Count, View / CellSide, View / CellSide + 3);
    }

    [Fact]
    public void ADragTakesThePressFromAButtonCoastsOnAndComesBackFromBeyondTheEnd()
    {
        RecyclingList list = AddList(new RecyclingList { TotalCount = 100 });
        int clicks = 0;
        list.Object.GetAllInChildren<Button>().ForEach(button => button.Clicked.Add(() => clicks++));

        Stage.Drag(Middle, new Vector2(0, -20));
        Assert.True(list.VerticalPosition < 0);
        Stage.Run(2);
        Assert.Equal(0, list.VerticalPosition, 0.0001);

        // The press begins on a cell's button, so clicks stays 0 only if the drag takes it over.
        // Coasting must more than double the distance reached at release.
        Stage.Drag(Middle, new Vector2(0, 100));
        float released = list.VerticalPosition;
        Stage.Run(4);
        Assert.True(list.VerticalPosition > released * 2);
        Assert.Equal((Vector2.Zero, 0), (list.Velocity, clicks));
    }

    [Theory]
    [InlineData(60)]
    [InlineData(20)]
    [InlineData(10)]
    public void AFlickSendsAListAboutAsFarAtAnyFrameRate(int framesInASecond)
    {
        RecyclingList list = AddList(new RecyclingList { TotalCount = 100 });
        TestHands.Flick(Middle, new Vector2(0, 100), framesInASecond);
        // Eight seconds pass at each rate, as 480, 160 or 80 steps, so one range fits all three.
        for (int i = 0; i < 8 * framesInASecond; i++)
            World.Step(1f / framesInASecond);

        Assert.InRange(list.Content.AnchoredPosition.Y, 400, 700);
    }

    [Fact]
    public void AnEndlessListGoesBelowZeroAndRestsWithACellInTheMiddle()
    {
        RecyclingList list = AddList(
            new RecyclingList
            {
                IsEndless = true,
                Snaps = true,
                Horizontal = true,
                Vertical = false,
            }
        );

        // 130 units are 2.6 cells to the right, which brings lower indices into view.
        Stage.Drag(Middle, new Vector2(130, 0));
        Stage.Run(5);

        Cell middle = list.Object.GetAllInChildren<Cell>().Single(cell => cell.Index == list.MiddleIndex);
        Assert.True(middle.Index < -2);
        Assert.Equal(Middle.X, middle.Element.ScreenRect.Centre.X, 0.5);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 1)]
    public void QuickClicksReachEachCellThatComesToTheirPlaceOnlyInACarousel(bool isCarousel, int heard)
    {
        RecyclingList list = AddList(new RecyclingList { TotalCount = 100, IsEndless = isCarousel });
        int clicks = 0;
        foreach (Button button in list.Object.GetAllInChildren<Button>())
        {
            button.Clicked.Add(() =>
            {
                clicks++;
                // Moving the content by one cell puts another button under the resting pointer, so
                // the count tells whether a new cell may take the next quick click.
                list.Content.AnchoredPosition += new Vector2(0, CellSide);
            });
        }

        Stage.MoveTo(Middle);
        for (int i = 0; i < 3; i++)
        {
            Stage.Button(true);
            Stage.Button(false);
        }

        Assert.Equal(heard, clicks);
    }

    [Fact]
    public void MeasuredRowsAbutAndTheEndStaysInView()
    {
        RecyclingList list = AddList(new RecyclingList { TotalCount = 200, MeasuresCells = true });
        list.ScrollToEnd();
        Stage.Run(1);

        Rect[] rows = [.. list.Object.GetAllInChildren<Cell>().OrderBy(cell => cell.Index).Select(cell => cell.Element.ScreenRect)];
        // 199 % 3 is 1, so the last row is 30 + 40 = 70 high.
        Assert.Equal((199, Cell.HeightOf(199)), (ShownIndices(list)[^1], MathF.Round(rows[^1].Height)));
        Assert.Equal(Middle.Y - View / 2, rows[^1].Y, 0.5);
        Assert.All(rows.Zip(rows.Skip(1)), pair => Assert.Equal(pair.First.Y, pair.Second.Top, 0.01));
    }

    /// <summary>
    /// Recycled cells need not be children in row order, so the indices are sorted before they are
    /// compared.
    /// </summary>
    private static int[] ShownIndices(RecyclingList list) => [.. list.Object.GetAllInChildren<Cell>().Select(cell => cell.Index).Order()];

    private RecyclingList AddList(RecyclingList list)
    {
        SceneObject view = Plate(Root, "view", side: View);
        view.Add<Clip>();
        list.Content = Box(view, 0, 0).Object.Get<Element>()!;
        list.CellTemplate = Plate(new SceneObject(), "cell", side: CellSide).Add<Button>().Object.Add<Cell>().Object;
        // The list joins the scene last, when its content and template are already set.
        view.Add(list);
        Stage.Step(2);
        return list;
    }

    private sealed class Cell : Widget
    {
        public int Index { get; private set; }

        public static float HeightOf(int index) => 30 + index % 3 * 40;

        /// <summary>
        /// Index and height change together, and GetOrAdd keeps a reused cell at one LayoutSize.
        /// </summary>
        public void ScrollCellIndex(int index) =>
            (Index, Object.GetOrAdd<LayoutSize>().Preferred) = (index, new Vector2(-1, HeightOf(index)));
    }
}

/*
 * Checks the interface layout in numbers: anchors, stacks, fitted text, grids and clips. The tests
 * build boxes under the canvas of 1280 x 720, whose middle is (640, 360) with Y pointing up, run a
 * layout and compare the rectangles.
 */
namespace Stage.Tests;

public sealed class LayoutTests : CanvasTest
{
    /// <summary>
    /// The smaller of the two ratios to 1280 x 720 is the scale. 1024 x 768 gives 0.8 by width, so
    /// the left edge is 1024 - 0.8 * 110 = 936; 2560 x 720 stays at 1 because of its height.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1170, 660, 100)]
    [InlineData(1920, 1080, 1755, 990, 150)]
    [InlineData(1024, 768, 936, 720, 80)]
    [InlineData(2560, 720, 2450, 660, 100)]
    public void ACornerElementKeepsItsMarginAtEveryWindowSize(int width, int height, float left, float bottom, float shownWidth)
    {
        Element corner = Box(Root, 100, 50);
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = Vector2.One;
        corner.AnchoredPosition = new Vector2(-10);
        (Stage.Host.Width, Stage.Host.Height) = (width, height);
        Stage.Step();

        Rect shown = corner.ScreenRect;
        Assert.Equal(new[] { left, bottom, shownWidth }, new[] { shown.X, shown.Y, shown.Width }.Select(length => MathF.Round(length)));
    }

    [Fact]
    public void AStackSharesWhatIsLeftAndClosesUpOverHiddenChildren()
    {
        // Of 400, padding takes 10, three gaps 30 and the fixed children 150, which leaves 210.
        // Hiding the 70 also removes a gap, so 290 are left.
        SceneObject row = Box(Root, 400, 40).Object.Add(new StackLayout { Spacing = 10, Padding = 5 }).Object;
        Element first = Box(row, 50, 20);
        Element hidden = Box(row, 70, 20);
        Element flexible = Box(row, 0, 20);
        Element last = Box(row, 30, 20);
        flexible.Object.Add(new LayoutSize { Flexible = 1 });
        Stage.Step();
        Assert.Equal(210, flexible.Rect.Width);

        hidden.Object.Active = false;
        Stage.Step();
        Assert.Equal((290, 445, 835), (flexible.Rect.Width, first.ScreenRect.X, last.ScreenRect.Right));
    }

    /// <summary>
    /// Two gaps take 20. A room of 200 lacks 100, which the title gives up alone. A room of 90
    /// lacks 210: the title gives 179 down to its floor of 1, the name the other 31.
    /// </summary>
    [Theory]
    [InlineData(300, 100, 180)]
    [InlineData(200, 100, 80)]
    [InlineData(90, 69, 1)]
    public void WhatAStackLacksIsGivenUpByTheLastThatYields(int room, int name, int title)
    {
        SceneObject row = Box(Root, room, 40).Object.Add(new StackLayout { Spacing = 10 }).Object;
        Element[] yielding = [Box(row, 100, 20), Box(row, 180, 20)];
        // Has no width but still costs a gap, which is why 300 is just enough.
        Box(row, 0, 20);
        foreach (Element child in yielding)
            child.Object.Add(new LayoutSize { Preferred = child.Size, Yields = true });
        Stage.Step();
        Assert.Equal(new float[] { name, title }, yielding.Select(child => child.Rect.Width));
    }

    [Fact]
    public void AFittedColumnHasTheHeightOfItsWrappedTextWhenLaidOutAtOnce()
    {
        Element column = Box(Root, 120, 0);
        column.Object.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Padding = 10,
            }
        );
        column.Object.Add(new ContentFitter { Height = true });
        // Stretch narrows the label from 500 to the 100 left between the paddings, and that forces
        // the wrap.
        Label label = Box(column.Object, 500, 0)
            .Object.Add(
                new Label
                {
                    Text = "from cover to cover to the van",
                    Wraps = true,
                    LineSpacing = 1,
                }
            );

        // No frame runs here, so this one call must settle both the wrapping and the height that
        // depends on it.
        column.LayOutNow();

        Assert.True(label.LineCount >= 3);
        Assert.Equal(label.LineCount * label.Size + 20, column.Rect.Height, 0.01);
    }

    [Fact]
    public void AGridBreaksWhereNoMoreCellsFit()
    {
        // Two cells with their gap take 210 of the 250 and a third would need 320, so it starts a
        // second row 110 lower.
        SceneObject grid = Box(Root, 250, 300).Object.Add(new GridLayout { CellSize = new Vector2(100), Spacing = new Vector2(10) }).Object;
        Element[] cells = [Box(grid, 1, 1), Box(grid, 1, 1), Box(grid, 1, 1)];
        Stage.Step();

        Assert.Equal([new(515, 410), new(625, 410), new(515, 300)], cells.Select(cell => cell.ScreenRect.Min));
    }

    [Fact]
    public void NestedClipsCutDrawingAndHitsToWhatTheyShare()
    {
        // The outer clip spans 540 to 740 in X, the inner 690 to 890, so they share 690 to 740.
        // The plate covers far more, yet 680 and 750 each lie in one clip alone and miss.
        SceneObject outer = Box(Root, 200, 200).Object.Add<Clip>().Object;
        SceneObject inner = Box(outer, 200, 200, x: 150).Object.Add<Clip>().Object;
        SceneObject plate = Plate(inner, "plate", side: 1000);
        Stage.Step();
        var mesh = new InterfaceMesh();
        Canvases.Paint(mesh);

        Assert.Equal(new Rect(690, 260, 50, 200), Assert.Single(mesh.Batches).Clip);
        Assert.Equal([null, plate, null], new float[] { 680, 700, 750 }.Select(x => Pointers.TopHit(new Vector2(x, 360))));
    }
}

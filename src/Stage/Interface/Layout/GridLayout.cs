/*
 * Derives a column count, measures the block of cells with it, then places each child by its
 * index, shifted by the alignment.
 */
namespace Stage;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 CellSize { get; set; } = new(100);

    public Vector2 Spacing { get; set; }

    /// <summary>0: as many as fit.</summary>
    public int Columns { get; set; }

    private Vector2 Pitch => CellSize + Spacing;

    /// <summary>
    /// The last column has no spacing after it, so one is added back: width 320, cells 100, spacing
    /// 10 gives 330 / 110 = 3. The 0.01 absorbs rounding.
    /// </summary>
    private int ColumnCount =>
        Columns > 0 ? Columns : Math.Max(1, (int)((Element.Rect.Width - Padding.Total.X + Spacing.X + 0.01f) / Pitch.X));

    private protected override float Measure(List<Element> children, int axis)
    {
        // Rows round up: 7 children in 3 columns take 3.
        int cells = axis == 0 ? Math.Min(children.Count, ColumnCount) : (children.Count + ColumnCount - 1) / ColumnCount;
        return MathF.Max(0, cells * Pitch[axis] - Spacing[axis]);
    }

    private protected override void Arrange(List<Element> children, Vector2 room)
    {
        var start = new Vector2(Lead(0, room.X - Measure(children, 0)), Lead(1, room.Y - Measure(children, 1)));
        int columns = ColumnCount;
        for (int i = 0; i < children.Count; i++)
            Place(children[i], start + new Vector2(i % columns, i / columns) * Pitch, CellSize);
    }
}

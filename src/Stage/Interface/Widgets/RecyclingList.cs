namespace Stage;

/// <summary>
/// A scroll view with cells only for what is visible. A cell is told "ScrollCellIndex", then "ScrollCellContent" if there are
/// items, and "ScrollCellReturn" when it is put aside. Its vertical position is 0 at the first row and 1 at the last.
/// </summary>
public sealed class RecyclingList : ScrollView
{
    private const float SnapSpeed = 250;

    private readonly List<(int Index, Element Cell)> shown = [];
    private readonly Stack<Element> spare = [];

    /// <summary>Where each row starts, and after the last one the whole length; only for rows that are measured.</summary>
    private readonly List<float> starts = [0];

    /// <summary>An object with an element of the cell's size. In a single lane, rows take the width of a vertical list.</summary>
    public SceneObject CellTemplate { get; set; } = null!;

    [Fresh]
    public IList? Items { get; set; }

    /// <summary>Takes effect with <see cref="Refresh"/>. Negative: endless.</summary>
    public int TotalCount { get; set; }

    /// <summary>There are cells for all indices, negative ones too, and cell 0 starts in the middle of the view.</summary>
    public bool IsEndless
    {
        get => field || TotalCount < 0;
        set;
    }

    /// <summary>An endless list comes to rest with a cell in the middle.</summary>
    public bool Snaps { get; set; }

    /// <summary>A row of a vertical list is as high as its layout or text asks, once it has its content.</summary>
    public bool MeasuresCells { get; set; }

    public float Spacing { get; set; }

    /// <summary>How many cells stand side by side across the direction of scrolling.</summary>
    public int Lanes { get; set; } = 1;

    /// <summary>The index of the cell nearest to the middle of an endless list.</summary>
    public int MiddleIndex => (int)MathF.Round(Travelled / Pitch) * Lanes;

    private protected override bool HasEnds => !IsEndless;

    private protected override bool CountsDownwards => true;

    private protected override float NotchLength => Snaps ? Pitch : base.NotchLength;

    private int Axis => Vertical ? 1 : 0;

    private Vector2 Onward => Vertical ? -Vector2.UnitY : Vector2.UnitX;

    private Vector2 CellSize => CellTemplate.Get<Element>()!.Size;

    private float Pitch => MathF.Max(1, CellSize[Axis] + Spacing);

    private int RowCount => (TotalCount + Lanes - 1) / Lanes;

    private float Travelled => -Vector2.Dot(Content.AnchoredPosition, Onward);

    /// <summary>Tells the visible cells their content again; the position stays.</summary>
    public void Refresh()
    {
        Arrange();
        foreach ((int index, Element cell) in shown.ToArray())
        {
            Tell(cell, index);
        }

        Arrange();
    }

    /// <summary>Starts afresh with the cell of this index first, or for an endless list in the middle.</summary>
    public void Refill(int index = 0)
    {
        ReturnCells(0, -1);
        Stop();
        SizeContent();
        float most = MathF.Max(0, Content.Rect.Size[Axis] - Viewport.Rect.Size[Axis]);
        Content.AnchoredPosition = -Onward * (IsEndless ? StartOf(index / Lanes) : Math.Clamp(StartOf(index / Lanes), 0, most));
        Arrange();
    }

    /// <summary>Puts all cells aside and forgets the items.</summary>
    public void Clear()
    {
        ReturnCells(0, -1);
        (Items, TotalCount) = (null, 0);
        Stop();
        SizeContent();
        Content.AnchoredPosition = default;
    }

    /// <summary>Brings the cell of this index to the middle of an endless list.</summary>
    public void GlideTo(int index) => GlideBy(Onward * (Travelled - StartOf(index / Lanes)));

    protected override void OnLateStep()
    {
        SizeContent();
        if (Snaps && IsEndless && !IsDragging && !IsGliding && Velocity.Length() < SnapSpeed)
            GlideTo(MiddleIndex);

        base.OnLateStep();
        Arrange();
    }

    private float StartOf(int row) => MeasuresCells ? starts[Math.Clamp(row, 0, starts.Count - 1)] : row * Pitch;

    private int RowAt(float distance)
    {
        int found = MeasuresCells ? starts.BinarySearch(distance) : 0;
        return !MeasuresCells ? (int)MathF.Floor(distance / Pitch)
            : found >= 0 ? found
            : ~found - 1;
    }

    private void SizeContent()
    {
        if (MeasuresCells)
        {
            while (starts.Count <= RowCount)
                starts.Add(starts[^1] + Pitch);

            starts.RemoveRange(RowCount + 1, starts.Count - RowCount - 1);
        }

        Vector2 origin = IsEndless ? new Vector2(0.5f) : new Vector2(0.5f) - Onward / 2;
        Content.Pivot = origin;
        Content.AnchorMin = origin.WithElement(1 - Axis, 0);
        Content.AnchorMax = origin.WithElement(1 - Axis, 1);
        Content.Size = Vector2.Zero.WithElement(Axis, IsEndless ? 0 : MathF.Max(0, StartOf(RowCount) - Spacing));
    }

    private void Arrange()
    {
        SizeContent();
        float length = Viewport.Rect.Size[Axis];
        float from = IsEndless ? Travelled - length / 2 + Pitch / 2 : Travelled;
        int first = RowAt(from - Pitch / 2) * Lanes;
        int last = (RowAt(from + length + Pitch / 2) + 1) * Lanes - 1;
        if (!IsEndless)
            (first, last) = (Math.Max(0, first), Math.Min(TotalCount - 1, last));

        ReturnCells(first, last);
        for (int index = first; index <= last; index++)
        {
            int place = index - first;
            if (place >= shown.Count || shown[place].Index != index)
            {
                Element cell = TakeCell();
                shown.Insert(place, (index, cell));
                Place(cell, index);
                Tell(cell, index);
            }
        }

        for (int i = 0; MeasuresCells && i < shown.Count; i++)
            Place(shown[i].Cell, shown[i].Index);
    }

    private Element TakeCell()
    {
        if (!spare.TryPop(out Element? cell))
            cell = CellTemplate.Clone(Content.Object).Get<Element>()!;

        cell.Object.Active = true;
        return cell;
    }

    private void ReturnCells(int firstKept, int lastKept)
    {
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            (int index, Element cell) = shown[i];
            if (index < firstKept || index > lastKept)
            {
                shown.RemoveAt(i);
                cell.Object.Send("ScrollCellReturn");
                cell.Object.Active = false;
                spare.Push(cell);
            }
        }
    }

    private void Place(Element cell, int index)
    {
        int row = (int)MathF.Floor((float)index / Lanes);
        Vector2 size = CellSize;
        size[Axis] = MeasuresCells ? StartOf(row + 1) - StartOf(row) - Spacing : size[Axis];
        size.X = Vertical && Lanes == 1 ? Content.Rect.Width : size.X;
        Vector2 sideways =
            (Vertical ? Vector2.UnitX : -Vector2.UnitY) * (index - row * Lanes - (Lanes - 1) / 2f) * (size[1 - Axis] + Spacing);
        cell.AnchorMin = cell.AnchorMax = Content.Pivot;
        cell.Pivot = new Vector2(0.5f);
        cell.Size = size;
        cell.AnchoredPosition = Onward * (StartOf(row) + (IsEndless ? 0 : size[Axis] / 2)) + sideways;
    }

    private void Tell(Element cell, int index)
    {
        Pointers.Renew(cell.Object);
        cell.Object.Send("ScrollCellIndex", index, receiverRequired: true);
        if (Items != null)
            cell.Object.Send("ScrollCellContent", index >= 0 && index < Items.Count ? Items[index] : null);

        if (MeasuresCells)
            Measure(cell, index);
    }

    private void Measure(Element cell, int row)
    {
        cell.LayOutNow();
        float growth = Layout.Preferred(cell, 1) + Spacing - (starts[row + 1] - starts[row]);
        bool isAtEnd = Travelled > 0 && Travelled + Viewport.Rect.Height >= starts[^1] - Spacing - 1;
        bool holdsStill = isAtEnd || starts[row] < Travelled;
        for (int i = row + 1; i < starts.Count; i++)
            starts[i] += growth;

        // What the reader is looking at must not jump when a row before it turns out taller.
        if (holdsStill && !IsDragging)
            Content.AnchoredPosition -= Onward * growth;
    }
}

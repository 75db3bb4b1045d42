namespace Heist;

/// <summary>One cell of a table file as it was written, without its quotes. Lines and columns count from 1.</summary>
internal sealed record Cell(Sheet Sheet, int Line, int Column, string Text)
{
    /// <summary>Another cell of the same record.</summary>
    public Cell this[string column] => Sheet.Records[Line - 2][Array.IndexOf(Sheet.Header, column)];

    public float Number => Cells.TryFloat(Text, out float number) ? number : float.NaN;

    /// <summary>The cell above this one; none in the first record.</summary>
    public Cell? Above => Line > 2 ? Sheet.Records[Line - 3][Column - 1] : null;

    public void Fault(string why) => Sheet.Report.Fault(Sheet.Path, Line, Column, $"{Sheet.Header.ElementAtOrDefault(Column - 1)}: {why}");
}

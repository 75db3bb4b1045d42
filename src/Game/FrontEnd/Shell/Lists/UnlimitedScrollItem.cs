namespace FE;

/// <summary>An item of an endless list that shows a text.</summary>
public sealed class UnlimitedScrollItem : Component
{
    public Label text = null!;

    /// <summary>A recycling list wants an answer to this; the content says all.</summary>
    public void ScrollCellIndex(int index) { }

    public void ScrollCellContent(object? data)
    {
        if (data is string words)
            text.Text = words;
        else
            Debug.LogErrorf("Invalid data: {0}", data);
    }
}

/*
 * Keeps option texts and the index of the chosen one, whose text the caption shows. A click
 * toggles the popup and rebuilds its rows from the options, so options added while it is open
 * appear at the next opening. A click on a row closes the popup and sets the value.
 */
namespace Stage;

/// <summary>One choice out of a list that opens on a click.</summary>
public sealed class DropDown : Control
{
    public EventList<int> Changed = new();

    [Copied]
    private List<string> options = [];

    [Copied]
    private int value;

    public Label? Caption { get; set; }

    /// <summary>Active while the list is open.</summary>
    public SceneObject Popup { get; set; } = null!;

    /// <summary>Gets a copy of <see cref="RowTemplate"/>, a button with a label, for each option.</summary>
    public SceneObject Rows { get; set; } = null!;

    public SceneObject RowTemplate { get; set; } = null!;

    [Fresh]
    public int Value
    {
        get => value;
        set
        {
            // With three options 7 becomes 2 and -1 becomes 0; without options the result is 0.
            int index = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
            if (index != this.value)
            {
                this.value = index;
                ShowCaption();
                Changed.Raise(index);
            }
        }
    }

    public void ClearOptions()
    {
        options.Clear();
        // Sets the field directly, so Changed is not raised.
        value = 0;
        ShowCaption();
    }

    public void AddOptions(params IEnumerable<string> added)
    {
        options.AddRange(added);
        ShowCaption();
    }

    public void Close() => Popup.Active = false;

    protected override void OnEnable() => ShowCaption();

    protected override void OnDisable() => Popup.Live()?.Active = false;

    protected override void OnClick()
    {
        Popup.Active = !Popup.Active;
        Rows.DestroyChildren();
        for (int i = 0; Popup.Active && i < options.Count; i++)
        {
            // A copy for each pass, since the lambda would otherwise see the loop's final i.
            int index = i;
            SceneObject row = RowTemplate.Clone(Rows);
            row.GetInChildren<Label>()!.Text = options[i];
            row.Get<Button>()!
                .Clicked.Add(() =>
                {
                    // Closes first, so that Changed handlers find the list shut.
                    Close();
                    Value = index;
                });
        }
    }

    private void ShowCaption() => Caption.Live()?.Text = value < options.Count ? options[value] : "";
}

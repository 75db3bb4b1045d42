/*
 * Shows a heading and a growing list of stat rows, handing out the children of fields in order
 * through TakeRow and cloning the template only when they run out.
 */
namespace FE;

/// <summary>A heading over rows that are used again after <see cref="Clear"/>.</summary>
public sealed class ProfileStatBlock : Component
{
    public Label _heading = null!;
    public SceneObject fields = null!;
    public ProfileStatRow _templateRow = null!;

    public int rowCount { get; private set; }

    public void SetHeading(string text) => _heading.Text = text;

    public void AddRow(string description, string rating) => TakeRow().Set(description, rating);

    public void AddRowWithBar(string description, string rating, float progress) => TakeRow().Set(description, rating, progress);

    /// <summary>
    /// Hides the rows instead of destroying them; without this call, further rows are appended
    /// after the old ones.
    /// </summary>
    public void Clear()
    {
        rowCount = 0;
        foreach (SceneObject row in fields.Children)
            row.Active = false;
    }

    private ProfileStatRow TakeRow()
    {
        // With three children and rowCount 3, the clone must become child 3, because that index is
        // taken next.
        if (rowCount >= fields.Children.Count)
        {
            _templateRow.Object.Clone(fields);
            Debug.LogWarning("INSTANTIATED PROFILE STAT ROW!");
        }
        SceneObject row = fields.Children[rowCount++];
        row.Active = true;
        return row.Get<ProfileStatRow>()!;
    }
}

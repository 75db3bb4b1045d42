namespace Content.Screens;

/// <summary>A player in a list: place, head, name over a quiet line, rank and value.</summary>
public sealed class PlayerRow : Component
{
    private static readonly Shape Own = Shapes.Chip(new Face("#22B99B", "#127C78", "#07443F"), 14);

    public Image Ground { get; set; } = null!;

    public Label? Position { get; set; }

    public Image Head { get; set; } = null!;

    public Label Title { get; set; } = null!;

    public Label Line { get; set; } = null!;

    /// <summary>Give it one of <see cref="Shapes.Rank"/>, or a sprite.</summary>
    public Image Rank { get; set; } = null!;

    public Label Value { get; set; } = null!;

    public bool IsOwn { get; set; }

    public bool IsAway { get; set; }

    protected override void OnLateStep()
    {
        Ground.Shape = IsOwn ? Own : Shapes.Row;
        Title.Colour = Value.Colour = IsAway ? Theme.Dim : Theme.Text;
        Line.Colour = IsOwn ? Theme.Text : Theme.Dim;
        Head.Colour = IsAway ? Theme.Dim : Colour.White;
    }
}

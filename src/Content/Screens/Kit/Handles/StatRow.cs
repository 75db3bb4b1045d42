namespace Content.Screens;

/// <summary>A property of a thing: icon, name, value and difference over a thin bar.</summary>
public sealed class StatRow : Component
{
    public Image Icon { get; set; } = null!;

    public Label Title { get; set; } = null!;

    public Label Value { get; set; } = null!;

    public Label Difference { get; set; } = null!;

    public Meter Meter { get; set; } = null!;

    public void Compare(float now, float after, string difference, bool lessIsBetter = false)
    {
        Meter.Show(now, after, lessIsBetter);
        Difference.Text = difference;
        Difference.Colour =
            after == now ? Theme.Dim
            : after > now != lessIsBetter ? Theme.Mint
            : Theme.Red;
    }
}

/*
 * Writes one stat into its labels and drives the optional bar; on a row that has no bar, a given
 * progress is dropped.
 */
namespace FE;

public sealed class ProfileStatRow : Component
{
    public Label _description = null!;
    public Label _rating = null!;
    public ProgressBar? _bar;

    /// <summary>Without a progress there is no bar.</summary>
    public void Set(string description, string rating, float? progress = null)
    {
        (_description.Text, _rating.Text) = (description, rating);
        if (_bar == null)
            return;
        // Set both ways, as a reused row may still show the bar of an earlier stat.
        _bar.Object.Active = progress != null;
        if (progress != null)
            _bar.SetProgress(progress.Value);
    }
}

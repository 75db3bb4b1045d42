namespace FE;

/// <summary>Two filled images that meet: what is reached, and what is left.</summary>
public sealed class ProgressBar : Component
{
    public Image _imageLeft = null!;
    public Image _imageRight = null!;

    public void SetProgress(float fraction)
    {
        _imageLeft.FillAmount = Math.Clamp(fraction, 0, 1);
        _imageRight.FillAmount = Math.Clamp(1 - fraction, 0, 1);
    }
}

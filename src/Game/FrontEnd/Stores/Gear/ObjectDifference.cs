namespace Heist;

/// <summary>By how much a stat differs, with its sign, in the colour of better or worse.</summary>
public sealed class ObjectDifference : Component
{
    public Sprite? posDiff;
    public Sprite? negDiff;
    public Colour positiveColor;
    public Colour negativeColor;
    public Label diffText = null!;

    /// <summary>False when there is no difference to show.</summary>
    public bool ShowDifferenceByValue(float difference, bool negativeIsPositive)
    {
        string digits = difference.ToString(MathF.Abs(difference) < 0.099f ? "N2" : "N1", Texts.NFI);
        return Show(MathF.Abs(difference) < 8 * float.Epsilon ? 0 : difference, digits, negativeIsPositive);
    }

    public bool ShowDifferenceByValue(int difference, bool negativeIsPositive) =>
        Show(difference, Texts.Number(difference), negativeIsPositive);

    public Colour GetColor(float difference, bool negativeIsPositive) =>
        difference > 0 == negativeIsPositive ? negativeColor : positiveColor;

    private bool Show(float difference, string digits, bool negativeIsPositive)
    {
        diffText.Enabled = difference != 0;
        (diffText.Text, diffText.Colour) = (difference > 0 ? $"+{digits}" : digits, GetColor(difference, negativeIsPositive));
        return diffText.Enabled;
    }
}

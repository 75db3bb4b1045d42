namespace Heist;

/// <summary>One row of a bag's or rifle's numbers.</summary>
public sealed class GearStat : Component
{
    public Label _label = null!;
    public Label _stat = null!;
    public ObjectDifference _difference = null!;

    /// <summary>The number behind the text, and that of the equipped gear.</summary>
    public (float Shown, float Reference) values { get; set; }

    public void UpdateStat(string text, Colour colour) => (_stat.Text, _stat.Colour) = (text, colour);

    public void UpdateDifference(float difference, bool negativeIsPositive) =>
        _difference.Object.Active = _difference.ShowDifferenceByValue(difference, negativeIsPositive);

    public void UpdateDifference(int difference, bool negativeIsPositive) =>
        _difference.Object.Active = _difference.ShowDifferenceByValue(difference, negativeIsPositive);
}

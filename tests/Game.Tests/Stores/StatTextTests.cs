/*
 * Checks how numbers in the stores are put into words: differences between gadget levels, plain
 * gear values, and signed gear differences with their colour.
 */
using FE;

namespace Heist.Tests;

public sealed class StatTextTests
{
    /// <summary>
    /// The unit stays and the numbers are subtracted: 10.5 less 12 gives "-1.5s". Percentages that
    /// carry a minus keep it whichever way they move, so -10% to -5% gives "-5%", just as -10% to
    /// -15% does.
    /// </summary>
    [Theory]
    [InlineData("20s", "25s", "+5s")]
    [InlineData("12s", "10.5s", "-1.5s")]
    [InlineData("-10%", "-15%", "-5%")]
    [InlineData("-10%", "-5%", "-5%")]
    [InlineData("+20%", "+25%", "+5%")]
    [InlineData("x1.1", "x1.3", "+x0.2")]
    [InlineData("2.4 m", "2.7 m", "+0.3 m")]
    public void AGadgetsDifferenceKeepsItsUnit(string now, string next, string shown) =>
        Assert.Equal(shown, GadgetStat.Difference(now, next));

    [Theory]
    [InlineData(3f, "3")]
    [InlineData(2.5f, "2.5")]
    [InlineData(2.25f, "2.25")]
    [InlineData(2.1f, "2.1")]
    public void AGearValueHasNoNeedlessDecimals(float value, string shown) => Assert.Equal(shown, BagRifleStore.ConvertToNumber(value));

    /// <summary>
    /// The sign sets the text and lessIsBetter turns the colour round: -0.26 is shown as "-0.3" in
    /// both cases, red when more is better and green when less is.
    /// </summary>
    [Theory]
    [InlineData(0.05f, false, "+0.05", true)]
    [InlineData(0.1f, true, "+0.1", false)]
    [InlineData(-0.26f, false, "-0.3", false)]
    [InlineData(-0.26f, true, "-0.3", true)]
    public void AGearDifferenceIsBetterOrWorse(float difference, bool lessIsBetter, string shown, bool isBetter)
    {
        var label = new Label();
        var view = new ObjectDifference
        {
            diffText = label,
            positiveColor = Colour.Green,
            negativeColor = Colour.Red,
        };

        Assert.True(view.ShowDifferenceByValue(difference, lessIsBetter));
        Assert.Equal((shown, isBetter ? Colour.Green : Colour.Red), (label.Text, label.Colour));
        // A difference of zero returns false, which tells the caller that there is nothing to
        // show.
        Assert.False(view.ShowDifferenceByValue(0f, lessIsBetter));
    }
}

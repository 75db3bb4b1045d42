namespace Heist;

/// <summary>A part that is fitted to a bag or a rifle.</summary>
[OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
public abstract class ModBase : Gear
{
    [Column("quality")]
    public override Constants.CommodityQuality quality { get; }
    public override int minRank => 0;

    /// <summary>Whether the stores list it; the mods that gadgets fit are not for sale.</summary>
    [Column("fe_visible")]
    public bool feVisible { get; }

    /// <param name="decimals">The most that are shown.</param>
    protected static string Put(string text, string placeholder, float value, int decimals) =>
        text.Replace($"[{placeholder}]", value.ToString("0." + new string('#', decimals), Texts.NFI));

    /// <summary>Fills "[NAME]" with the factor and "[%NAME]" with the percent that it adds.</summary>
    protected static string PutFactor(string text, string placeholder, float factor) =>
        Put(Put(text, placeholder, factor, 2), '%' + placeholder, (factor - 1) * 100, 0);
}

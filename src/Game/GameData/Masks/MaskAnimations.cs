namespace Heist;

/// <summary>The keys of the taunt and the dodge that go with a mask.</summary>
internal sealed class MaskAnimations : TableRow
{
    [Column("pid")]
    public string Mask { get; } = "";

    [Column("taunt")]
    public string Taunt { get; } = "";

    [Column("dodge")]
    public string Dodge { get; } = "";
}

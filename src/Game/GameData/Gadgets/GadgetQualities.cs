namespace Heist;

/// <summary>The three product ids of one gadget.</summary>
[OtherColumns(null, "disabled")]
internal sealed class GadgetQualities : TableRow
{
    [Column("Bronze")]
    public string Bronze { get; } = "";

    [Column("Silver")]
    public string Silver { get; } = "";

    [Column("Gold")]
    public string Gold { get; } = "";
}

/*
 * Maps a navigation link to the speed and height curves a thief follows over it. GetTypeForArea
 * turns a link's area number into a kind, and GetData turns a kind into its curves, reporting
 * whether the kind has curves of its own. Auto is the kind for areas without a match, and it has
 * none.
 */
namespace Heist;

/// <summary>
/// GetData tests a range of these values, so Auto stays before Drop2m, and a new kind belongs
/// before ExitLevelDive and needs its own case there.
/// </summary>
public enum OffMeshLinkCurvesType
{
    /// <summary>Told by the link's navigation area.</summary>
    Auto,
    Drop2m,
    Scramble2m,
    Vault1m,
    Zipline,
    JumpAcross,
    SpringJump,
    Jump2m,
    ExitLevelDive,
}

/// <summary>How fast and how high a thief goes over a link, both by the share of the link that is behind it.</summary>
public readonly record struct OffMeshLinkCurvesData(Curve speed, Curve height);

/// <summary>The curves of every kind of link.</summary>
public sealed class OffMeshLinkCurvesAsset : Asset
{
    public OffMeshLinkCurvesData drop2m;
    public OffMeshLinkCurvesData scramble2m;
    public OffMeshLinkCurvesData vault1m;
    public OffMeshLinkCurvesData zipline;
    public OffMeshLinkCurvesData jumpAcross;
    public OffMeshLinkCurvesData SpringJump;
    public OffMeshLinkCurvesData Jump2m;
    public OffMeshLinkCurvesData ExitLevelDive;

    /// <summary>
    /// Area numbers do not follow the enum's order, so a cast will not do: area 5 is Vault1m, whose
    /// enum value is 3.
    /// </summary>
    public static OffMeshLinkCurvesType GetTypeForArea(int area) =>
        area switch
        {
            2 => OffMeshLinkCurvesType.Drop2m,
            3 => OffMeshLinkCurvesType.Scramble2m,
            4 => OffMeshLinkCurvesType.Zipline,
            5 => OffMeshLinkCurvesType.Vault1m,
            6 => OffMeshLinkCurvesType.JumpAcross,
            7 => OffMeshLinkCurvesType.SpringJump,
            8 => OffMeshLinkCurvesType.Jump2m,
            9 => OffMeshLinkCurvesType.ExitLevelDive,
            _ => OffMeshLinkCurvesType.Auto,
        };

    /// <summary>
    /// For Auto or an undefined value the result is false and data holds two new, empty curves,
    /// never null ones.
    /// </summary>
    public bool GetData(OffMeshLinkCurvesType type, out OffMeshLinkCurvesData data)
    {
        data = type switch
        {
            OffMeshLinkCurvesType.Drop2m => drop2m,
            OffMeshLinkCurvesType.Scramble2m => scramble2m,
            OffMeshLinkCurvesType.Vault1m => vault1m,
            OffMeshLinkCurvesType.Zipline => zipline,
            OffMeshLinkCurvesType.JumpAcross => jumpAcross,
            OffMeshLinkCurvesType.SpringJump => SpringJump,
            OffMeshLinkCurvesType.Jump2m => Jump2m,
            OffMeshLinkCurvesType.ExitLevelDive => ExitLevelDive,
            _ => new OffMeshLinkCurvesData(new Curve(), new Curve()),
        };
        return type is >= OffMeshLinkCurvesType.Drop2m and <= OffMeshLinkCurvesType.ExitLevelDive;
    }
}

namespace Heist;

// Where the thief is on its way through the covers. Only the owner knows.
public partial class Thief
{
    public CoverPoint? coverPoint;
    public CoverPoint? oldCoverPoint;
    public LeaseStatus leaseStatus;
    public bool inCover;

    /// <summary>A set piece carries it.</summary>
    public bool inTeleport;

    /// <summary>It runs back to a cover that it came by.</summary>
    public bool backtracking;
}

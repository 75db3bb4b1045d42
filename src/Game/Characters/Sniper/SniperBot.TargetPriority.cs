namespace Heist;

public partial class SniperBot
{
    /// <summary>Whom the bot prefers when it could shoot at several thieves.</summary>
    public enum TargetPriority
    {
        Piggy,
        Closest,
        LowRank,
        HighRank,
        Random,
    }
}

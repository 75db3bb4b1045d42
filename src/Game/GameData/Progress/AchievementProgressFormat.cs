namespace Heist;

public static partial class Constants
{
    /// <summary>How the way to a goal is written.</summary>
    public enum AchievementProgressFormat
    {
        Default,
        Difference,
        Time,
        TimeDifference,
        CashCompare,
    }
}

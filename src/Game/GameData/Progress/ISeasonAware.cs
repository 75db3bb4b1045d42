namespace Heist;

public static partial class Constants
{
    /// <summary>Where a player stood when a season began or ended.</summary>
    public interface ISeasonAware
    {
        string seasonID { get; }
        int customers { get; }
        int rankIndex { get; }
        bool startSeason { get; }
    }
}

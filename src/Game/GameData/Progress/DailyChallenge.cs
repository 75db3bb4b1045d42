/*
 * Adds the level column to the common challenge columns: HandleElement stores that cell itself and
 * leaves the others to ChallengeBase.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A challenge of the day.</summary>
    public sealed class DailyChallenge : ChallengeBase
    {
        public string? level;

        protected override void HandleElement(string column, ParseCsv csv)
        {
            if (column == "level")
                level = ReadString(csv);
            else
                base.HandleElement(column, csv);
        }
    }
}

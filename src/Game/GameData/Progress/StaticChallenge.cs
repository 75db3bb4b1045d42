namespace Heist;

public static partial class Constants
{
    /// <summary>One of the challenges that are worked through in order and can be skipped for a price.</summary>
    public sealed class StaticChallenge : ChallengeBase
    {
        public int skipCost;

        protected override void HandleElement(string column, ParseCsv csv)
        {
            if (column == "skip_cost")
                skipCost = ReadInt(csv);
            else
                base.HandleElement(column, csv);
        }
    }
}

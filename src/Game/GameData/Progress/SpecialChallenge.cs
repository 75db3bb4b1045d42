namespace Heist;

public static partial class Constants
{
    /// <summary>A challenge that the server sets on an occasion; its time limit is the server's business.</summary>
    public sealed class SpecialChallenge : ChallengeBase
    {
        protected override void HandleElement(string column, ParseCsv csv)
        {
            if (column == "time_to_complete")
                csv.Skip();
            else
                base.HandleElement(column, csv);
        }
    }
}

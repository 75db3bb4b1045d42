namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>The side that the player has declared for in an event, and what he has done for it.</summary>
    public sealed class Affiliation(string id)
    {
        /// <summary>The number of its section.</summary>
        public int DataID { get; private set; }
        public string EventID { get; } = id;
        public string? Fealty { get; private set; }

        /// <summary>In local time.</summary>
        public DateTime Joined { get; private set; }
        public int Score1 { get; private set; }
        public int Score2 { get; private set; }

        public void Load(DataSection ds)
        {
            DataID = KeyOf(ds);
            Fealty = ds.Text("membership");
            Joined = TimeHelper.MillisecondsSinceEpochToLocalTime(ds.Long("dateJoined"));
            Score1 = ds.Int("score1");
            Score2 = ds.Int("score2");
        }
    }
}

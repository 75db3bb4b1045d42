using Heist;
using Tutorial;

namespace Server;

/// <summary>How far a player has come: level, rank and lifetime counts.</summary>
public static class Career
{
    extension(Record player)
    {
        public int Xp => (int)player["profile"]["xp"].AsLong();

        public int Customers => (int)player["profile"]["customers"].AsLong();

        public int Level => Constants.ComputePlayerLevel(player.Xp);

        public int RankIndex => Constants.ComputePlayerRankIndex(player.Customers);

        /// <summary>He is still on the road of practice rounds that follows the tutorial.</summary>
        public bool IsOnSoloRoad => player["profile"]["soloProgress"].AsLong() == 0;

        public bool IsInTutorial => !player.HasCleared(TutorialGate.TutorialCompleted);

        /// <summary>Skipping the tutorial clears every gate.</summary>
        public bool HasCleared(TutorialGate gate) =>
            (player["tutorials"]["clearedB"].AsLong() & (1 << (int)gate | 1 << (int)TutorialGate.Skip)) != 0;

        /// <summary>Who skips the tutorial skips the practice rounds after it too, and their safe, unless he has filled it.</summary>
        public void ClearGates(long mask)
        {
            player["tutorials"]["clearedB"] = player["tutorials"]["clearedB"].AsLong() | mask;
            if (!player.HasCleared(TutorialGate.Skip) || !player.IsOnSoloRoad)
                return;
            player["profile"]["soloProgress"] = 1;
            if (!ProgressionSafe.IsFull(player))
                ProgressionSafe.Begin(player, Constants.GoalType.Thief);
        }

        public long Stat(string name) => player["stats"][name].AsLong();

        /// <summary>Raises a lifetime count. A name that the client does not know is passed over.</summary>
        public void Count(string stat, long amount = 1)
        {
            if (amount <= 0 || !player["stats"].Has(stat))
                return;
            player["stats"].Add(stat, amount);
            Challenges.Count(player, stat, amount);
        }

        public void KeepBest(string stat, long value) => player["stats"][stat] = Math.Max(player.Stat(stat), value);

        public void GainXp(long amount)
        {
            Section profile = player["profile"];
            profile["xp"] = Math.Clamp(player.Xp + amount, 0, int.MaxValue);
            profile["lastLevel"] = Math.Max(profile["lastLevel"].AsLong(), player.Level);
        }

        public void SetCustomers(long customers)
        {
            Section profile = player["profile"];
            player.Count("customersLifetime", customers - player.Customers);
            profile["customers"] = Math.Clamp(customers, 0, int.MaxValue);
            profile["lastRank"] = Math.Max(profile["lastRank"].AsLong(), player.RankIndex);
            player.KeepBest("customersMax", player.Customers);
        }
    }
}

namespace Heist;

// OWED(economy)
public sealed record SeasonMessage(string seasonID, bool startSeason);

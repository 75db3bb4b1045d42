namespace Heist;

/// <summary>Stands in: the end of a season has no screen yet.</summary>
public sealed class SeasonRewardScreen : Component;

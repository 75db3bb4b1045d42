namespace Ads;

/// <summary>What the mediation thinks a watched video is worth. The game's server decides what it really pays.</summary>
public sealed record AdPlacementInfo(string PlacementName, string RewardName, int RewardAmount);

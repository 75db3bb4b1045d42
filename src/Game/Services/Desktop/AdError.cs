namespace Ads;

/// <summary>Why the mediation could not load or show an advert.</summary>
public sealed record AdError(int Code, string Description);

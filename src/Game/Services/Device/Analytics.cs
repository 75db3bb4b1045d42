namespace Vq8;

/// <summary>The framework reports nothing by itself; the game's events go through <see cref="MetaAnalytics"/>.</summary>
public sealed class Analytics : Component;

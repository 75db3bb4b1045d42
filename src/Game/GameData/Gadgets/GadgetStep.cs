namespace Heist;

/// <summary>The unlocking of a gadget, or its rise by one level.</summary>
/// <param name="Target">The level that it leads to; that level's tokens are spent on it.</param>
public sealed record GadgetStep(GadgetData Target, int Cash, int Xp);

namespace Content.Screens;

/// <summary>On a step whose glove would otherwise lie on the button above the one that is meant.</summary>
internal sealed class PointsSideways : Component;

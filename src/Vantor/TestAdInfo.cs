namespace CorvaneVantorSDK;

/// <summary>The picture of a test ad, and the colour that fills what the picture leaves free.</summary>
public sealed record TestAdInfo(Texture? Texture = null, Colour BackgroundColor = default);

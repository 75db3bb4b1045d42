namespace CorvaneVantorSDK;

/// <summary>A target for the pointer that draws nothing.</summary>
public class VantorNonDrawingGraphic : HitArea;

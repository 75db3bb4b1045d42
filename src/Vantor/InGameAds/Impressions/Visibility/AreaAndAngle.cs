namespace CorvaneVantorSDK;

/// <summary>How a camera sees one side of an ad: its share of the screen, and how many degrees from head on.</summary>
public readonly record struct AreaAndAngle(double Area, float Angle);

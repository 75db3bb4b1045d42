namespace CorvaneVantorSDK;

/// <summary>The sides of a box in its object's own frame. The same bits six places higher are the sides seen from inside.</summary>
[Flags]
public enum CubeSideFlags
{
    None = 0,
    Front = 1,
    Back = 2,
    Left = 4,
    Right = 8,
    Top = 16,
    Bottom = 32,
    Everything = 63,
}

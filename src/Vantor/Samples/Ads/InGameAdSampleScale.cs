namespace CorvaneVantorSDK;

/// <summary>Makes a drag mean the same in a window of any size.</summary>
internal static class InGameAdSampleScale
{
    private const float HeightWithoutCanvas = 1600;

    public static float GetScreenScaleFactor(this Component control) =>
        control.Object.GetInParents<Canvas>()?.ScaleFactor ?? Screen.Height / HeightWithoutCanvas;
}

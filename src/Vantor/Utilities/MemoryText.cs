namespace CorvaneVantorSDK;

/// <summary>How the log speaks of texture memory.</summary>
internal static class MemoryText
{
    /// <summary>Cut to a tenth.</summary>
    public static float Megabytes(long bytes) => bytes / (VantorTextureCache.MB2B / 10) / 10f;

    public static string Used(long used, long limit) =>
        $"{Megabytes(used)}/{Megabytes(limit)} MB ({MathF.Round((float)used / limit * 100)}%) used";
}

using System.Diagnostics;

namespace Stage;

/// <summary>A line drawn into the world for a developer's eyes.</summary>
public readonly record struct DebugLine(Vector3 From, Vector3 To, Color Color, float Until, bool DepthTest);

/// <summary>What a developer has besides the log. All of it is idle unless <see cref="IsDebugBuild"/> is set.</summary>
public static class DevConsole
{
    private static readonly List<DebugLine> LineList = [];

    public static bool IsDebugBuild { get; set; } = Debugger.IsAttached;

    public static bool Visible { get; set; }

    public static ListView<DebugLine> Lines => new(LineList);

    public static void Clear()
    {
        if (IsDebugBuild && !Console.IsOutputRedirected)
            Console.Clear();
    }

    public static void Break()
    {
        if (Debugger.IsAttached)
            Debugger.Break();
    }

    public static void DrawLine(Vector3 from, Vector3 to, Color? color = null, float seconds = 0, bool depthTest = true)
    {
        if (IsDebugBuild)
            LineList.Add(new DebugLine(from, to, color ?? Color.White, Clock.Time + seconds, depthTest));
    }

    public static void DrawRay(Vector3 from, Vector3 direction, Color? color = null, float seconds = 0, bool depthTest = true) =>
        DrawLine(from, from + direction, color, seconds, depthTest);

    internal static void Expire() => LineList.RemoveAll(static line => line.Until <= Clock.Time);

    internal static void Reset() => LineList.Clear();
}

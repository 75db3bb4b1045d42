using System.Diagnostics;

namespace Stage;

/// <summary>What a developer has besides the log. All of it is idle unless <see cref="IsDebugBuild"/> is set.</summary>
public static class DevConsole
{
    private static readonly List<DebugLine> LineList = [];

    public static bool IsDebugBuild { get; set; } = Debugger.IsAttached;

    public static bool Visible { get; set; }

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

    public static void DrawLine(Vector3 from, Vector3 to, Colour? colour = null, float seconds = 0, bool depthTest = true)
    {
        if (IsDebugBuild)
            LineList.Add(new DebugLine(from, to, colour ?? Colour.White, Clock.Time + seconds, depthTest));
    }

    public static void DrawRay(Vector3 from, Vector3 direction, Colour? colour = null, float seconds = 0, bool depthTest = true) =>
        DrawLine(from, from + direction, colour, seconds, depthTest);

    /// <summary>A line that nothing may hide is drawn just before the eye, where it looks the same.</summary>
    internal static void AddLinesTo(Picture picture, float nearest)
    {
        foreach (DebugLine line in LineList)
        {
            RibbonEnd End(Vector3 point) =>
                new(line.DepthTest ? point : picture.Eye + (point - picture.Eye).Limited(nearest), 0, line.Colour);

            picture.Sprites.AddRibbon(End(line.From), End(line.To), SpriteShape.Chip);
        }
    }

    internal static void Expire() => LineList.RemoveAll(static line => line.Until <= Clock.Time);

    internal static void Reset() => LineList.Clear();

    private readonly record struct DebugLine(Vector3 From, Vector3 To, Colour Colour, float Until, bool DepthTest);
}

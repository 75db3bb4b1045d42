using Content.Screens;

namespace Desktop;

/// <summary>
/// Where the environment value HEIST_TOUR names a folder, each screen that a script opens in a window leaves its picture there. The
/// step "toured" then finds those that no script has opened.
/// </summary>
internal sealed class ScreenTour
{
    private const int FramesBetweenLooks = 15;
    private const int FirstPicture = 2;
    private const int LastPicture = 8;

    /// <summary>Its views are only there to be checked; the samples show them.</summary>
    private const string NeverShown = "engagement-layouts";

    private static readonly string? Folder = Environment.GetEnvironmentVariable("HEIST_TOUR");

    private readonly Dictionary<string, int> looksAt = Undrawn.ToDictionary(name => name, _ => 0);

    private static IEnumerable<string> Undrawn => ScreenCheck.Names.Where(name => name != NeverShown && !File.Exists(PictureOf(name)));

    public static void Watch()
    {
        if (Folder is null || !Screen.HasDisplay)
            return;

        Directory.CreateDirectory(Folder);
        World.FrameBegan += new ScreenTour().Look;
    }

    [Step("toured")]
    private static void Toured()
    {
        if (Folder is null)
            throw new StepFailure("HEIST_TOUR names no folder");
        if (Undrawn.Any())
            throw new StepFailure($"never drawn: {string.Join(", ", Undrawn)}");
    }

    private static string PictureOf(string screen) => Path.GetFullPath(Path.Combine(Folder!, $"{screen.Replace('/', '-')}.png"));

    /// <summary>A picture is taken soon, and again if the screen stays long enough to have come in.</summary>
    private void Look()
    {
        if (Clock.Frame % FramesBetweenLooks != 0)
            return;

        IEnumerable<Graphic> shown = Scenes.FindAll<Graphic>().Where(graphic => graphic.IsRunning);
        foreach (string screen in shown.SelectMany(graphic => Origins(graphic.Object)).Distinct().Where(looksAt.ContainsKey))
        {
            if (++looksAt[screen] is FirstPicture or LastPicture)
                World.Host.SaveNextFrame(PictureOf(screen));
        }
    }

    /// <summary>The scene that an object is in, and the templates that it was copied from.</summary>
    private static IEnumerable<string> Origins(SceneObject part)
    {
        yield return part.Scene!.Name;
        for (SceneObject? above = part; above != null; above = above.Parent)
        {
            if (above.Template is { } template)
                yield return template;
        }
    }
}

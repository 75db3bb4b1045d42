/*
 * Runs the game as a process of its own and passes only when it ends with code 0, showing its
 * error output otherwise. One theory takes its cases from the .play files beside the tests,
 * another opens scenes with one shared script, and a last test plays a round's result on a small
 * disk.
 */
namespace Play;

/// <summary>Plays every script of this folder without a window. Its first line, "# heist …", gives the options to play it with.</summary>
public sealed class PlayedScripts
{
    /// <summary>
    /// The space at the end belongs to it, so a script without options still has to begin with "#
    /// heist " in full.
    /// </summary>
    private const string Heading = "# heist ";

    public static TheoryData<string> Scripts =>
        [.. Directory.GetFiles(AppContext.BaseDirectory, "*.play").Select(path => Path.GetFileName(path)).Order()];

    /// <summary>
    /// Without a .play file in the folder this is skipped, not failed.
    /// </summary>
    [Theory(SkipTestWithoutData = true)]
    [MemberData(nameof(Scripts))]
    public void PlaysToItsEndWithoutAnError(string script)
    {
        string path = Path.Combine(AppContext.BaseDirectory, script);
        string heading = File.ReadLines(path).First();
        Assert.StartsWith(Heading, heading);

        // The heading is split at spaces, so no option in it can hold a space itself.
        var run = HeistRun.Of([
            .. heading[Heading.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Locate),
            "--headless",
            "--script",
            path,
        ]);

        Assert.True(run.Code == 0, run.Errors);
    }

    [Theory]
    [InlineData("lineup")]
    [InlineData("masks")]
    [InlineData("motions")]
    [InlineData("court")]
    [InlineData("poster_court")]
    [InlineData("grey")]
    public void ASceneForLookingAtOpensAndTurnsItsPages(string scene)
    {
        string script = Path.Combine(AppContext.BaseDirectory, "steps", "leaf-through.steps");

        var run = HeistRun.Of("--headless", "--scene", scene, "--script", script);

        Assert.True(run.Code == 0, run.Errors);
    }

    [Fact]
    public void ARoundsPayOutlastsAFullDisk()
    {
        string script = Path.Combine(AppContext.BaseDirectory, "disk", "result.play");

        var run = HeistRun.OnSmallDisk("--headless", "--seed", "1", "--player", Locate("players/regular.json"), "--script", script);

        Assert.True(run.Code == 0, run.Errors);
    }

    private static string Locate(string option) => option.StartsWith("players/") ? Path.Combine(AppContext.BaseDirectory, option) : option;
}

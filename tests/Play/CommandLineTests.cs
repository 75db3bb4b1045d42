/*
 * Runs the real program as a process of its own and judges it by exit code and error output. Code
 * 2 stands for a command line, folder or script that is refused, and code 1 for a run that started
 * and then failed. HeistRun puts a data folder and a date before the arguments given here.
 */
namespace Play;

public sealed class CommandLineTests
{
    [Theory]
    [InlineData("--fast", "no option --fast")]
    [InlineData("--seed", "needs a value")]
    [InlineData("--seed many", "whole number")]
    [InlineData("--size 10x10", "a size between")]
    [InlineData("--role getaway", "thief, sniper or watch")]
    [InlineData("--server http://127.0.0.1", "ws://")]
    [InlineData("--date yesterday", "a time in UTC")]
    [InlineData("--player missing.json", "cannot be read")]
    [InlineData("--rounds 3", "goes with --round")]
    [InlineData("--headless", "goes with --script or --round")]
    [InlineData("--headless --scene nowhere", "no scene \"nowhere\"")]
    [InlineData("--headless --script missing.play", "cannot be read")]
    public void AMistakeEndsWithOneSentenceAndCode2(string arguments, string complaint) => Refuses(complaint, arguments.Split(' '));

    [Fact]
    public void AHeadlessRunGivesUpOnAServerThatNeverAnswers()
    {
        // HeistRun waits without a time limit, so the program has to give up by itself for this
        // test to end.
        var run = HeistRun.Of("--headless", "--round", "court", "--server", "ws://127.0.0.1:1");

        Assert.Equal(1, run.Code);
        Assert.Contains("has not let the game in", run.Errors);
    }

    [Fact]
    public void ARoundGoesOnWhenItsLinesCannotBePrinted() =>
        Assert.Equal(0, HeistRun.PrintingInVain("--headless", "--round", "court", "--seed", "1", "--log", "info").Code);

    [Fact]
    public void ItPlaysWithoutTheSystemsLanguageData() =>
        Assert.Equal(0, HeistRun.Under("DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1", "--headless", "--round", "court", "--seed", "1").Code);

    [Fact]
    public void AFolderOnAReadOnlyDiskIsNotTakenForOneInUse() =>
        Assert.Contains("cannot keep its files", HeistRun.OnReadOnlyDisk("--headless", "--round", "court").Errors);

    [Fact]
    public void ASecondCopyOnOneFolderEndsWithOneSentenceAndCode2()
    {
        using var folder = new ScratchFolder("play");
        // The claim is held by the test while the program runs. The later --data has to win over
        // HeistRun's own for the two to meet.
        using (Folders.Claim(folder.Path))
            Refuses("already running", "--headless", "--round", "court", "--data", folder.Path);
    }

    [Theory]
    [InlineData("wait soon", 2, ":2: this is no step")]
    [InlineData("key Nonsense", 2, ":2: this is no step")]
    [InlineData("tap \"NO SUCH BUTTON\"", 1, "On the screen:")]
    [InlineData("log \"never said\" 1", 1, "no such line")]
    [InlineData("clock 3d", 2, ":2: this is no step")]
    [InlineData("include nowhere.steps", 2, "cannot be read")]
    [InlineData("error \"never said\"", 1, "did not come")]
    [InlineData("record profile gold -1 5", 1, "the record holds")]
    [InlineData("quit|wait 1", 1, ":3: wait 1: the game has ended")]
    [InlineData("restart|kill|log \"never said\"", 1, ":4: log")]
    public void AScriptThatCannotBePlayedSaysWhereAndWhy(string step, int code, string complaint)
    {
        string path = Path.GetTempFileName();
        File.WriteAllLines(path, ["wait 0.1", .. step.Split('|')]);

        var run = HeistRun.Of("--headless", "--script", path);

        File.Delete(path);
        Assert.Equal(code, run.Code);
        Assert.Contains(complaint, run.Errors);
    }

    private static void Refuses(string complaint, params string[] arguments)
    {
        var run = HeistRun.Of(arguments);

        Assert.Equal(2, run.Code);
        // Exactly one line that is not empty may be printed, so a stack trace after the sentence
        // would fail here.
        Assert.Contains(complaint, Assert.Single(run.Errors.Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }
}

namespace Play;

public sealed class WindowTests
{
    [Fact]
    public void WithoutADisplayItSaysSoInOneSentence()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only here can a display be taken away.");

        var run = HeistRun.Of("--scene", "gallery");

        Assert.Equal(2, run.Code);
        Assert.StartsWith("There is no display", Assert.Single(run.Errors.Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }
}

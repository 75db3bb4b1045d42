/*
 * Starts the game where it cannot get its window and expects code 2 with a plain message.
 */
namespace Play;

public sealed class WindowTests
{
    [Fact]
    public void WithoutADisplayItSaysSoInOneSentence()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only here can a display be taken away.");

        var run = HeistRun.Of("--scene", "gallery");

        Assert.Equal(2, run.Code);
        // Single fails on a second line, such as a stack trace would bring.
        Assert.StartsWith("There is no display", Assert.Single(run.Errors.Split('\n', StringSplitOptions.RemoveEmptyEntries)));
    }

    [Fact]
    public void WithTooOldAnOpenGlItSaysSoInOneSentence()
    {
        // Mesa then reports OpenGL 2.1, which is below the 3.3 needed.
        var run = HeistRun.InWindowUnder("MESA_GL_VERSION_OVERRIDE=2.1", "--scene", "gallery");

        Assert.Equal(2, run.Code);
        Assert.Contains("needs a display with OpenGL 3.3", run.Errors);
    }
}

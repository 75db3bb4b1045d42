/*
 * Checks how a wished orientation and the shape of the window act on each other, starting from a
 * landscape window of 1280 x 720. A wish takes effect in the next step, and Host.Resize plays the
 * part of the monitor or the player.
 */
namespace Stage.Tests.Core;

public sealed class OrientationTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(ScreenOrientation.Portrait, 720)]
    [InlineData(ScreenOrientation.PortraitUpsideDown, 720)]
    [InlineData(ScreenOrientation.LandscapeRight, 1280)]
    public void AWishTurnsTheWindowOnlyWhereItsShapeDiffers(ScreenOrientation wish, int width)
    {
        Screen.Orientation = wish;
        Assert.Equal(ScreenOrientation.LandscapeLeft, Screen.Orientation);

        stage.Step();
        Assert.Equal((wish, width), (Screen.Orientation, Screen.Width));
    }

    [Fact]
    public void TurnedBackItHasItsOldSizeThoughTheMonitorWasTooLowForItUpright()
    {
        Screen.Orientation = ScreenOrientation.Portrait;
        // The upright window gets less than 720 x 1280. Turning back must restore the remembered
        // size, not swap these numbers into 972 x 546.
        stage.Host.Resize(546, 972);
        stage.Step();
        Screen.Orientation = ScreenOrientation.LandscapeRight;
        stage.Step();

        Assert.Equal((1280, 720), (Screen.Width, Screen.Height));
    }

    [Fact]
    public void ItFollowsAWindowThatThePlayerPullsUpright()
    {
        stage.Host.Resize(500, 900);
        stage.Step();

        Assert.Equal(ScreenOrientation.Portrait, Screen.Orientation);
    }

    [Fact]
    public void AWindowThatWillNotTurnIsNotWaitedForForEver()
    {
        Screen.Orientation = ScreenOrientation.Portrait;
        // Undoes the turn before a frame has run, so the wish must be reported as met although the
        // window stays wide.
        stage.Host.Resize(1280, 720);

        stage.RunUntil(() => Screen.Orientation == ScreenOrientation.Portrait, 2);
    }
}

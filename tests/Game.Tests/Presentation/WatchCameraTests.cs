/*
 * Lets one thief escape and checks that a key press zooms the watching camera in on a thief who is
 * still there.
 */
namespace Heist.Tests;

public sealed class WatchCameraTests : IDisposable
{
    private readonly TestRound round = new();

    public void Dispose() => round.Dispose();

    [Theory]
    [InlineData(0, Key.D)]
    [InlineData(3, Key.A)]
    public void TheKeysPassOverAThiefWhoIsOut(int gone, Key key)
    {
        const float CloseUp = 6;
        round.PlayStill();
        Camera camera = round.Controller.gameCamera.mainCamera;
        round.Thieves[gone].SetEscaped();
        round.Stage.Run(4);
        // The view must be wide before the key is pressed, or the narrow angle afterwards would
        // prove nothing.
        Assert.True(camera.FieldOfView > CloseUp);

        round.Stage.Press(key);
        round.Stage.Run(4);
        Assert.InRange(camera.FieldOfView, 0, CloseUp);
    }
}

/*
 * Tests the screen fader, shared shakes, the position history and blob shadows on a bare stage
 * without a round. Small helpers add a fader with its receiving camera, or a shaker at a known
 * home position; the tests then run the stage and compare levels, textures and positions. The
 * shake's amplitude is a static field, so shakers are not independent of each other.
 */
using Qwx;

namespace Heist.Tests;

public sealed class ScreenEffectTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void OverlappingFadesEachCallBackOnceAndTheNewestDecidesTheLevel()
    {
        ScreenFader fader = NewFader();
        List<string> ended = [];

        // This fade falls from 1 to 0 in one second, hence 0.75 after a quarter of it. It keeps
        // running under the second fade and still calls back, but its level no longer counts.
        fader.Fade(1, 0, 0, 1, () => ended.Add("long"));
        stage.Run(0.25f);
        Assert.Equal(0.75f, fader.FadeLevel, 0.02f);
        fader.Fade(-1, 2, 0.1f, 0.2f, () => ended.Add("short"));
        Assert.Equal(0, fader.FadeLevel);
        stage.Run(2);

        // The short fade starts later but ends first, and the level stays at its end value of 1
        // although the long one ran towards 0.
        Assert.Equal(["short", "long"], ended);
        Assert.Equal(1, fader.FadeLevel);
    }

    [Fact]
    public void TheUnfadedPictureFollowsItsTargetOrTheWindow()
    {
        ScreenFader fader = NewFader();
        stage.Host.Width = 800;
        stage.Step();
        RenderTexture first = fader.SourceTexture!;
        Assert.Equal("unfaded 800x720", first.Name);

        fader.InitialiseTarget(new RenderTexture(800, 720));
        // A target of the same size must not cost a new texture; only a change of size replaces
        // the old one and frees it.
        Assert.Same(first, fader.SourceTexture);

        fader.InitialiseTarget(new RenderTexture(256, 256));
        Assert.False(first.IsAlive);
        Assert.Same(fader.SourceTexture, fader._receiver!.Target);
    }

    [Fact]
    public void ATaggedShakeMovesOnlyItsOwnAndLeavesTheChannelFreeAfterwards()
    {
        var home = new Vector3(5, 6, 7);
        SharedShake cash = NewShaker("cash_shake", home);
        SharedShake hud = NewShaker("", home);
        hud.Cancel();

        stage.Add().Add(new TriggerShake { duration = 0.5f }).StartShakeTag("cash_shake");
        stage.Run(0.3f);
        Assert.NotEqual(home, cash.Object.LocalPosition);
        Assert.Equal(home, hud.Object.LocalPosition);

        stage.Run(0.3f);
        // The half-second shake is over by now, at 0.6 seconds. An amplitude set without a tag has
        // to move the untagged shaker alone, so the tag may not outlive its shake.
        SharedShake.amplitude = 3;
        stage.Run(1);
        Assert.Equal(home, cash.Object.LocalPosition);
        Assert.NotEqual(home, hud.Object.LocalPosition);
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(2, 10)]
    [InlineData(2.5f, 15)]
    [InlineData(4, 20)]
    public void AHistoryTellsWhereAPawnWasShown(float time, float x)
    {
        var history = new PositionHistory();
        // Stores X 0, 10 and 20 at seconds 1, 2 and 3. Time 2.5 lies halfway and gives 15; times
        // outside the range are held at the first or last entry.
        for (int second = 1; second <= 3; second++)
            history.Store(new Vector3(10 * (second - 1), 0, 0), second);

        Assert.Equal(x, history.Interpolate(time).X);
    }

    [Fact]
    public void AShadowLiesFlatOnTheFloorUnderWhatIsInView()
    {
        stage.Add().Add(new BoxCollider { Size = new(100, 2, 100) });
        // One car stands before the viewer and one behind, and only the one in front may get a
        // shadow.
        foreach (float z in (float[])[10, -10])
        {
            SceneObject car = stage.Add();
            car.Position = new Vector3(0, 3, z);
            car.Add(new BlobShadow { type = BlobShadowType.Car, target = car });
        }
        stage.Step();

        BlobShadowManager.Update(Vector3.Up * 3, Vector3.Forward, 0.5f, LayerMask.All);

        // Unused vertices of the shared mesh lie at zero and are left out.
        Vector3[] corners = [.. BlobShadowManager.mesh.Vertices.Select(vertex => vertex.Position).Where(corner => corner != Vector3.Zero)];
        Assert.Equal(4, corners.Length);
        Assert.All(corners, corner =>
            Assert.Equal(0, Vector3.Distance(new Vector3(2, 1.1f, 2), Vector3.Abs(corner - Vector3.Forward * 10)), 1e-4f)
        );
    }

    private SharedShake NewShaker(string tag, Vector3 at)
    {
        SharedShake shaker = stage.Add().Add(new SharedShake { shakeTag = tag });
        shaker.Object.LocalPosition = at;
        return shaker;
    }

    private ScreenFader NewFader() => stage.Add().Add<Camera>().Object.Add(new ScreenFader { _receiver = stage.Add().Add<Camera>() });
}

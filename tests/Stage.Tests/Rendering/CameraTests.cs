/*
 * Checks what cameras, particles and textures do without a window. Each test that needs a scene
 * makes its own TestStage and moves time on with Step or Run, so the results depend on simulated
 * time and not on the clock. Watcher records the visibility callbacks for comparison.
 */
namespace Stage.Tests.Rendering;

public sealed class CameraTests
{
    [Fact]
    public void PointsGoToTheScreenAndBackAndAgreeWithTheMatrices()
    {
        using var stage = new TestStage();
        Camera camera = stage.Add().Add(new Camera { FieldOfView = 90, Target = new RenderTexture(400, 200) });
        var point = new Vector3(10, 5, 10);

        // With a field of view of 90 and an aspect of 2, the point lands at 5 / 10 = 0.5 upwards
        // and 10 / (10 * 2) = 0.5 sideways. On 400 by 200 pixels that is (300, 150), counted from
        // the bottom left, with the depth 10 as third number.
        var clip = Vector4.Transform(new Vector4(point, 1), camera.View * camera.Projection);

        AssertNear(new(300, 150, 10), camera.WorldToScreen(point));
        AssertNear(point, camera.ScreenToWorld(new(300, 150, 10)));
        AssertNear(new(0.5f, 0.5f, 0), new(clip.X / clip.W, clip.Y / clip.W, 0));
        AssertNear(Vector3.Normalize(point), camera.ScreenRay(new(300, 150)).Direction);
        // Behind the camera the division by a negative depth mirrors the point: -0.5 becomes 0.25
        // of the viewport. The negative depth is kept, so a caller can tell the two sides apart.
        AssertNear(new(0.25f, 0.25f, -10), camera.WorldToViewport(point with { Z = -10 }));
    }

    [Fact]
    public void WithoutAWindowARendererStillLearnsWhenItIsSeen()
    {
        using var stage = new TestStage();
        Camera camera = stage.Add().Add<Camera>();
        var thing = new SceneObject("thing") { Position = new(0, 0, 10) };
        Watcher watcher = thing.Add<Watcher>();
        thing.Add<Glow>();
        thing.Enter();

        // The four phases are in front, behind, in front again and masked out. The empty first
        // change lets the initial sighting be reported too. Two phases are seen for two frames
        // each, hence four drawn frames.
        foreach (
            Action change in (Action[])
                [() => { }, () => thing.Position *= -1, () => thing.Position *= -1, () => camera.CullingMask = LayerMask.None]
        )
        {
            change();
            stage.Step(2);
        }

        Assert.Equal([true, false, true, false], watcher.Changes);
        Assert.Equal(4, watcher.Frames);
    }

    [Fact]
    public void ParticlesLiveOutTheirTimeWhenEmissionIsSwitchedOff()
    {
        using var stage = new TestStage();
        Particles drip = stage
            .Add()
            .Add(
                new Particles
                {
                    Loops = true,
                    Rate = 30,
                    Lifetime = 1,
                }
            );
        stage.Run(2);
        // Thirty a second living for one second settle at about 30; half a second after emission
        // ends, about half are left.
        Assert.InRange(drip.Living.Length, 29, 31);

        drip.EmissionEnabled = false;
        stage.Run(0.5f);
        Assert.InRange(drip.Living.Length, 14, 16);

        drip.Stop();
        // With the 0.5 seconds before, this makes 1.1, longer than the last particle's lifetime.
        stage.Run(0.6f);
        Assert.False(drip.IsPlaying);
    }

    [Fact]
    public void APictureSurvivesItsFileAndADamagedFileChangesNothing()
    {
        var painted = Texture.Painted(5, 3, at => new Colour(at.X, at.Y, 0, 0.5f));
        byte[] file = painted.ToPng();
        var read = new Texture(1, 1);

        Assert.True(read.Load(file));
        // Half a file must fail before anything is replaced: size and pixels below are still those
        // of the good load.
        Assert.False(read.Load(file.AsSpan(0, file.Length / 2)));
        Assert.Equal((5, 3), (read.Width, read.Height));
        Assert.Equal(painted.Pixels, read.Pixels);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual}, not {expected}");

    private sealed class Watcher : Component, IVisibilityListener, IDrawnListener
    {
        public List<bool> Changes { get; } = [];

        public int Frames { get; private set; }

        public void OnVisibilityChanged(bool seen) => Changes.Add(seen);

        public void OnDrawnBy(Camera camera) => Frames++;
    }
}

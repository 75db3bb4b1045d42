/*
 * Moves thief cameras frame by frame and compares where they end up at different frame rates,
 * drags and tweak volumes. NewCamera makes a disabled camera, so that only the calls of a test
 * move it; Drive steps the world by one frame and then makes those calls. The stage has to exist
 * before a camera or volume is added to it.
 */
namespace Heist.Tests;

/// <summary>The thief camera's spring, turn and free look, driven by hand without a round.</summary>
public sealed class CameraMotionTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheSpringGoesTheSameWayInLongFrames()
    {
        (ThiefCamera quick, ThiefCamera slow) = (NewCamera(), NewCamera());
        var target = new Vector3(0, 0, 10);

        // Both drives last 0.3 seconds, once in 18 frames and once in 6, so a spring that counted
        // frames instead of time would leave the two apart.
        Drive(60, 0.3f, () => quick.MoveTo(target, false, 5));
        Drive(20, 0.3f, () => slow.MoveTo(target, false, 5));

        Assert.Equal(10, quick.Object.Position.Z, 0.05f);
        Assert.Equal(quick.Object.Position.Z, slow.Object.Position.Z, 0.01f);
    }

    [Fact]
    public void ALimitedSpringIsSlowOnlyAcrossTheView()
    {
        (ThiefCamera free, ThiefCamera limited) = (NewCamera(), NewCamera());
        var target = new Vector3(10, 0, 10);

        Drive(60, 0.5f, () =>
        {
            free.MoveTo(target, false, 1);
            limited.MoveTo(target, true, 1);
        });

        Assert.Equal(free.Object.Position.Z, limited.Object.Position.Z, 0.001f);
        // The camera looks along Z, so X is across the view. There the limited spring covers only
        // 5 to 20 percent of the free one's way, while Z stays the same.
        Assert.InRange(limited.Object.Position.X / free.Object.Position.X, 0.05f, 0.2f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void ADragTurnsTheViewAsFarAtAnyFrameRateAndRunningTurnsItBack(int frameRate)
    {
        ThiefCamera camera = NewCamera();

        // Each frame drags by its own length, so half a second adds up to 0.5 at any rate: 15
        // frames of 1/30 or 72 of 1/144. That has to turn the view by 45 degrees.
        Drive(frameRate, 0.5f, () => Look(camera, new Vector2(-Clock.Delta, 0)));
        Drive(frameRate, 1, () => Look(camera, Vector2.Zero));
        Assert.Equal(45, camera.Object.Rotation.EulerAngles.Y, 0.1f);

        Drive(frameRate, 2, () =>
        {
            camera.ResetLook();
            camera.LookAtDir(Vector3.Forward, 0);
        });
        Assert.Equal(1, camera.Object.Forward.Z, 1e-5f);
    }

    [Theory]
    [InlineData(1, -0.5f)]
    [InlineData(-1, 0.5f)]
    public void AWildDragStopsAtThePitchLimit(float drag, float height)
    {
        ThiefCamera camera = NewCamera();

        Drive(60, 0.5f, () => Look(camera, new Vector2(0, drag)));

        // A height of 0.5 in the forward vector is the sine of 30 degrees, the pitch limit. Thirty
        // frames of full drag would go far past it.
        Assert.Equal(height, camera.Object.Forward.Y, 0.001f);
    }

    [Theory]
    [InlineData(CameraTweakVolume.Type.Line, 9, 9, true, 4, 0)]
    [InlineData(CameraTweakVolume.Type.Line, 3, -2, true, 3, 0)]
    [InlineData(CameraTweakVolume.Type.Point, 9, 9, true, 1, 0)]
    [InlineData(CameraTweakVolume.Type.Plane, 9, -2, true, 9, 0)]
    [InlineData(CameraTweakVolume.Type.Plane, 9, 2, false, 9, 2)]
    public void ATweakVolumeBendsAGoal(CameraTweakVolume.Type type, float x, float z, bool bent, float bentX, float bentZ)
    {
        SceneObject place = stage.Add();
        place.Position = Vector3.Right;
        // The place stands at X 1, so the line runs from X 1 to 4. A goal at (9, 9) is held at its
        // end, X 4, and one at (3, -2) drops to X 3. The plane bends only goals with negative Z.
        CameraTweakVolume volume = place.Add(new CameraTweakVolume { _type = type, _localOriginB = new(3, 0, 0) });
        stage.Step();

        Assert.Equal(bent, volume.ComputeInfluence(new Vector3(x, 0, z), out Vector3 goal));
        Assert.Equal(0, Vector3.Distance(new Vector3(bentX, 0, bentZ), goal), 1e-5f);
    }

    private static void Look(ThiefCamera camera, Vector2 drag)
    {
        camera.LookFreely(drag);
        // The base direction stays the same in each frame, so any turn comes from the drag.
        camera.LookAtDir(Vector3.Forward, 0);
    }

    private static void Drive(int frameRate, float seconds, Action eachFrame)
    {
        // Rounding keeps a product such as 17.9999 from losing a frame.
        for (int frame = 0; frame < Maths.RoundToInt(seconds * frameRate); frame++)
        {
            World.Step(1f / frameRate);
            eachFrame();
        }
    }

    private ThiefCamera NewCamera()
    {
        ThiefCamera camera = stage.Add().Add(new ThiefCamera { Enabled = false });
        camera.SetPitchLimits();
        return camera;
    }
}

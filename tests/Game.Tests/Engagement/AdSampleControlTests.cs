/*
 * Tests two touch controls of the sample scene, a joystick and a view rotation, by moving a
 * simulated pointer over a pad that fills the canvas. Each test adds its control to the pad, plays
 * a drag and reads the resulting direction or rotation.
 */
using Content.Screens;
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class AdSampleControlTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly SceneObject pad;

    public AdSampleControlTests() => pad = ScreenKit.NewCanvas("Canvas").Enter().AddNode("Pad", Place.All).Add<HitArea>().Object;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A full push takes 140 pixels, so 70 gives 0.5. At 280 the push stays at 1, while the knob
    /// still goes all the way with the pointer.
    /// </summary>
    [Theory]
    [InlineData(70, 0.5f)]
    [InlineData(280, 1)]
    public void TheJoystickFollowsThePointerAndPushesAtMostFully(float pixels, float push)
    {
        SceneObject knob = pad.AddNode("Knob", Place.Square(50));
        InGameAdSampleMovement stick = pad.Add(new InGameAdSampleMovement { JoystickCircle = knob });
        stage.MoveTo(new Vector2(100, 100));
        stage.Button(true);
        stage.MoveTo(new Vector2(100 + pixels, 100));
        Assert.Equal((new Vector2(push, 0), new Vector2(100 + pixels, 100)), (stick.Direction, knob.Get<Element>()!.ScreenRect.Centre));

        stage.Button(false);
        Assert.Equal((Vector2.Zero, Vector2.Zero), (stick.Direction, knob.Get<Element>()!.AnchoredPosition));
    }

    [Theory]
    [InlineData(100, 500)]
    [InlineData(600, -500)]
    public void TheViewStopsAtStraightUpOrDownAndComesBackTheWayItWent(float from, float by)
    {
        SceneObject eye = stage.Add();
        eye.Rotation = Rotations.Yaw(130);
        pad.Add(new InGameAdSampleTouchRotation { Target = eye, Speed = 0.5f });
        // At 0.5 degrees a pixel, 500 pixels ask for 250 degrees, far past the vertical.
        stage.Drag(new Vector2(640, from), new Vector2(0, by));
        Assert.Equal(MathF.Sign(by), eye.Forward.Y, 0.001f);

        // 180 pixels back are 90 degrees, exactly from vertical to level. Had the surplus of the
        // first drag been stored, the view would not return to where it started.
        stage.Drag(new Vector2(640, 360), new Vector2(0, -180 * MathF.Sign(by)));
        Assert.Equal(0, Rotations.Angle(Rotations.Yaw(130), eye.Rotation), 0.5f);
    }
}

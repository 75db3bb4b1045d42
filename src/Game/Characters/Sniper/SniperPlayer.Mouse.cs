namespace Heist;

// While the round is played the pointer is captured: it moves the scope, its left button is the display's fire button,
// its wheel the zoom dial, and its right button spins that dial in or out at once.
public partial class SniperPlayer
{
    /// <summary>The way of the mouse that shifts the picture by its height, at any zoom and on every screen.</summary>
    public const float WAY_ACROSS = 1800;

    private const float NOTCHES_FOR_FULL_ZOOM = 4;
    private const float NOTCHES_FOR_QUICK_ZOOM = 3;
    private const float MOTOR_TIME_PER_NOTCH = 0.25f;

    /// <summary>A mouse that rests for so many seconds is a finger that was lifted.</summary>
    private const float LOOK_ENDS_AFTER = 1;

    private float zoomMotorTime;
    private float lookEndsAt;
    private Vector2 lookedSoFar;

    private void ReadControls()
    {
        bool playing = sniperUI != null && viewCamera != null && gameController.state == GameState.Play;
        bool wasCaptured = Input.PointerCaptured;
        CapturePointer(
            playing && !sniperUI!.wantsPointer && !TutorialScreen.wantsPointer && Input.HasFocus && !Input.Held(RoundKeys.FreePointer)
        );
        TouchController.UpdateTouches(this, _touchState);
        if (zoomMotorTime > 0 && (zoomMotorTime -= Clock.Delta) <= 0)
            StopZoomMotor();
        if (!playing || isPaused || TutorialScreen.holdsRoundInput)
            return;

        // What the mouse did in the frame in which it was caught, a free pointer did.
        if (wasCaptured && Input.PointerCaptured)
            ReadMouse(sniperUI!);
        ReadWheel(Input.Wheel.Y);
    }

    private void CapturePointer(bool capture)
    {
        if (capture == Input.PointerCaptured)
            return;

        Input.PointerCaptured = capture;
        CancelTouches();
    }

    private void ReadMouse(SniperUI scope)
    {
        if (Input.PointerDelta != Vector2.Zero)
        {
            NudgeAim(Input.PointerDelta * (_zoomCurrent * HALF_ANGLE / WAY_ACROSS));
            NoteLook(Input.PointerDelta * 2 / Screen.Height);
        }

        if (Input.Pressed(MouseButton.Right))
            ReadWheel(zoomPCT > 0.5f ? NOTCHES_FOR_QUICK_ZOOM : -NOTCHES_FOR_FULL_ZOOM);
        if (!Pointers.Pressed || scope.IsOptionsBlockingInput())
            return;

        // A frame's movement comes before its press, and the shot goes where it has led.
        ApplyRotation(_rotateX, _rotateY);
        scope.fire.DoFire();
    }

    private void NoteLook(Vector2 halfScreens)
    {
        if (Clock.Time >= lookEndsAt)
        {
            lookedSoFar = Vector2.Zero;
            TellTutorial(TutorialEvent.BEGIN_LOOKED);
        }

        lookEndsAt = Clock.Time + LOOK_ENDS_AFTER;
        lookedSoFar += halfScreens;
        if (lookedSoFar.LengthSquared() >= NOTICEABLE_LOOK_SQR)
            TutorialRules.Raise(TutorialEvent.LOOKED);
    }

    private void ReadWheel(float notches)
    {
        if (notches == 0)
            return;

        if (zoomMotorTime <= 0)
            StartZoomMotor();
        zoomMotorTime = MOTOR_TIME_PER_NOTCH;

        // Every notch magnifies by the same factor.
        float wanted = _zoomTarget / MathF.Pow(rifle.zoom, notches / NOTCHES_FOR_FULL_ZOOM);
        TurnZoomDial(Maths.Lerp(-DIAL_LIMIT, DIAL_LIMIT, Maths.InverseLerp(_zoomMax, _zoomMin, wanted)));
    }
}

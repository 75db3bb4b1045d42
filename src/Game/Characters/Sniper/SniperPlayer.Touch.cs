/*
 * Follows at most one aiming and one zooming finger while the pointer is free. HandleTouch passes
 * each touch on by its phase and finger, and the last two places of each finger are kept;
 * UpdateAim and UpdateZoom take the difference between them as the stroke. Capturing or freeing
 * the pointer calls CancelTouches, which drops both fingers and stops the zoom sound.
 */
namespace Heist;

// A free pointer is a finger: dragging aims, and at the right edge of the screen it turns the zoom dial.
public partial class SniperPlayer
{
    private const int NO_FINGER = -1;
    private const float ZOOM_ZONE = 0.6f;
    private const float NOTICEABLE_LOOK_SQR = 0.1f;

    public FoleyAsset? zoomFoley;

    private readonly TouchState _touchState = new();
    private int _aimFinger = NO_FINGER;
    private Vector2 _aimStart;
    private Vector2 _aimCur;
    private Vector2 _aimInitialPos;
    private int _zoomFinger = NO_FINGER;
    private Vector2 _zoomPrev;
    private Vector2 _zoomCur;
    private int zoomSound = AudioController.NO_SOUND;

    private bool isPaused => sniperUI != null && sniperUI.isPaused;

    public void CancelTouches()
    {
        ReleaseZoomFinger();
        ReleaseAimFinger();
    }

    public virtual void HandleTouch(TouchState state, int index)
    {
        (int finger, TouchPhase phase, Vector2 pixel) = state.current[index];
        Vector2 place = ScreenUnits.Of(pixel);
        // A finger's end is tested before its movement, or a lifted finger would be moved and not
        // released.
        if (phase == TouchPhase.Began)
            FingerDown(finger, place);
        else if (finger == _zoomFinger && phase == TouchPhase.Ended)
            ReleaseZoomFinger();
        else if (finger == _aimFinger && phase == TouchPhase.Ended)
            ReleaseAimFinger();
        else if (finger == _zoomFinger)
            MoveZoomFinger(place);
        else if (finger == _aimFinger)
            MoveAimFinger(place);
    }

    private static void TellTutorial(TutorialEvent begun)
    {
        if (TutorialRules.BeforeFirstThiefMatch)
            TutorialRules.Raise(begun);
    }

    private void FingerDown(int finger, Vector2 place)
    {
        if (Input.PointerCaptured)
            return;

        // A new finger here takes over the zoom even if another holds it, while the aim stays with
        // its first finger until that is released.
        if (place.X > ZOOM_ZONE)
        {
            _zoomFinger = finger;
            _zoomPrev = _zoomCur = place;
            StartZoomMotor();
        }
        else if (_aimFinger == NO_FINGER && finger != _zoomFinger)
        {
            _aimFinger = finger;
            _aimStart = _aimCur = _aimInitialPos = place;
            TellTutorial(TutorialEvent.BEGIN_LOOKED);
        }
    }

    /// <summary>
    /// While paused both places become the new one, so the stroke is zero and the dial does not
    /// leap when play goes on.
    /// </summary>
    private void MoveZoomFinger(Vector2 place)
    {
        (_zoomPrev, _zoomCur) = (isPaused ? place : _zoomCur, place);
        if (isPaused)
            StopZoomMotor();
        else if (audio.GetSource(zoomSound) == null && gameController.state != GameState.Intro)
            zoomSound = audio.PlayDub(zoomFoley);
    }

    private void MoveAimFinger(Vector2 place)
    {
        (_aimStart, _aimCur) = (isPaused ? place : _aimCur, place);
        // Measured from where the finger landed: a squared distance of 0.1 is about 0.32 screen
        // units.
        if (!isPaused && Vector2.DistanceSquared(place, _aimInitialPos) >= NOTICEABLE_LOOK_SQR)
            TutorialRules.Raise(TutorialEvent.LOOKED);
    }

    private void StartZoomMotor()
    {
        // zoomSound holds a single handle, so an earlier sound must be stopped before its handle
        // is overwritten.
        StopZoomMotor();
        zoomSound = audio.PlayDub(zoomFoley);
        TellTutorial(TutorialEvent.BEGIN_ZOOM);
    }

    private void StopZoomMotor() => audio.Stop(zoomSound);

    private void ReleaseZoomFinger()
    {
        _zoomFinger = NO_FINGER;
        StopZoomMotor();
    }

    private void ReleaseAimFinger()
    {
        _aimFinger = NO_FINGER;
        // UpdateAim reads these with no finger down too, and equal places make a zero stroke.
        _aimStart = _aimCur = Vector2.Zero;
    }
}

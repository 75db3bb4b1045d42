/*
 * Lends the one camera rig to whichever object needs it, moves the destination marker, and shows
 * the end of the round. TakeGameCamera and ReleaseGameCamera reparent the rig and record its
 * owner. ShowExitView either fades out directly or goes through CutToExitCamera, each fade
 * starting the next step by callback. The last fade is timed by gameOverTimer, which must be set
 * before.
 */
namespace Heist;

public sealed partial class GameController
{
    private const float EXIT_CUT_TIME = 0.1f;

    public GameCamera gameCamera = null!;
    public SceneObject destinationMarker = null!;

    private SceneObject? _gameCameraOwner;

    /// <summary>Who has the camera rig now; null while it hangs under the controller.</summary>
    public SceneObject? gameCameraOwner => _gameCameraOwner;

    public GameCamera TakeGameCamera(SceneObject who)
    {
        _gameCameraOwner = who;
        TransformAux.SnapToParent(gameCamera.Object, who);
        return gameCamera;
    }

    public void ReleaseGameCamera()
    {
        _gameCameraOwner = null;
        gameCamera.Object.SetParent(Object, keepWorldPose: true);
    }

    public void ShowDestinationMarker(Vector3 position)
    {
        destinationMarker.SetParent(null, keepWorldPose: true);
        destinationMarker.Position = position;
        destinationMarker.Active = true;
    }

    public void HideDestinationMarker()
    {
        destinationMarker.SetParent(Object, keepWorldPose: true);
        destinationMarker.Active = false;
    }

    /// <summary>Whoever was shot just now is still falling, and keeps the picture.</summary>
    private void ShowExitView()
    {
        if (ExitRoundCam.Instance != null && localThief!.thiefCamera.Live() is not { mode: ThiefCamera.Mode.Dead })
            gameCamera.screenFader.Fade(1, 0, 0, EXIT_CUT_TIME, CutToExitCamera);
        else
            FadeOutOfRound();
    }

    private void CutToExitCamera()
    {
        // Tested again because this runs a fade later, when the exit camera may be gone. The fade
        // back to 1 follows in either case, or the screen would stay at 0.
        if (ExitRoundCam.Instance != null)
        {
            // The thief's camera would carry the rig away again.
            ReleaseGameCamera();
            gameCamera.Object.Position = ExitRoundCam.Instance.Object.Position;
            gameCamera.Object.Rotation = ExitRoundCam.Instance.Object.Rotation;
            gameCamera.SetFieldOfView(ExitRoundCam.Instance.ExitCam.FieldOfView);
            gameCamera.screenFader.ApplyVCR = false;
        }
        gameCamera.screenFader.Fade(0, 1, 0, EXIT_CUT_TIME, FadeOutOfRound);
    }

    /// <summary>
    /// With 10 seconds left the two arguments are 9 and 0.5, together 95 percent of the timer, so
    /// the picture is gone just before StepOver moves on.
    /// </summary>
    private void FadeOutOfRound() => gameCamera.screenFader.Fade(1, 0, gameOverTimer * 0.9f, gameOverTimer * 0.05f, null);
}

namespace Heist;

public sealed partial class GameController
{
    private const float INTRO_EXPLOSION_DELAY = 0.0125f;
    private const float EXIT_CUT_TIME = 0.1f;

    private enum IntroExplosion : byte
    {
        Idle,
        Armed,
        Done,
    }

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

    public void StartThiefIntro()
    {
        foreach (var thief in Thief.thieves)
        {
            if (thief.thiefController != null && thief.coverPoint != null && thief.coverPoint.destinations.Length > 0)
                thief.thiefController.TravelTo(thief.coverPoint.destinations[0]);
        }
    }

    public void ArmIntroExplosion()
    {
        introExplosionTimer = INTRO_EXPLOSION_DELAY;
        introExplosionState = IntroExplosion.Armed;
    }

    private void StepIntroExplosion()
    {
        if (introExplosionState != IntroExplosion.Armed || (introExplosionTimer -= Clock.Delta) > 0)
            return;

        introExplosionState = IntroExplosion.Done;
        var (position, rotation) =
            introExplosionOrigin != null
                ? (introExplosionOrigin.Position, introExplosionOrigin.Rotation)
                : (
                    thiefSpawnPoints.Aggregate(Vector3.Zero, (sum, point) => sum + point.Position) / thiefSpawnPoints.Length,
                    Quaternion.Identity
                );
        if (assets.introExplosionTemplate != null)
            ObjectPoolAux.InstantiatePooled(this, assets.introExplosionTemplate, position, rotation);
    }

    private void ShowExitView()
    {
        if (ExitRoundCam.Instance != null)
            gameCamera.screenFader.Fade(1, 0, 0, EXIT_CUT_TIME, CutToExitCamera);
        else
            FadeOutOfRound();
    }

    private void CutToExitCamera()
    {
        if (ExitRoundCam.Instance != null)
        {
            // The thief's camera would carry the rig away again.
            ReleaseGameCamera();
            gameCamera.Object.Position = ExitRoundCam.Instance.Object.Position;
            gameCamera.Object.Rotation = ExitRoundCam.Instance.Object.Rotation;
            gameCamera.SetFieldOfView(ExitRoundCam.Instance.ExitCam.FieldOfView);
        }
        gameCamera.screenFader.Fade(0, 1, 0, EXIT_CUT_TIME, FadeOutOfRound);
    }

    private void FadeOutOfRound() => gameCamera.screenFader.Fade(1, 0, gameOverTimer * 0.9f, gameOverTimer * 0.05f, null);
}

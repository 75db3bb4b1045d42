/*
 * Activate has the local player release the camera rig, saves its field of view and render target,
 * and places it at the given origin. RestoreGameCamera puts the saved settings back and hands the
 * rig to the thief or, failing him, the sniper. The two must alternate, because each Activate
 * saves the current settings over the earlier ones. Operational and OnActivate tell others when
 * the rig is held.
 */
namespace Heist;

/// <summary>Takes the camera rig from the local player, holds it still, and gives it back.</summary>
public sealed class SnatchGameCamera : Component
{
    private Camera _reference = null!;
    private GameCamera? _gameCamera;
    private float _previousFoV;
    private RenderTexture? _previousRT;

    public static bool Operational { get; private set; }

    public SceneObject? ReferenceStart { get; set; }

    public Action<bool>? OnActivate { get; set; }

    private static GameController round => GameController.instance;

    public void Activate(SceneObject origin)
    {
        // TakeRig relies on this check: without a local thief it takes the sniper to be there.
        if (round == null || (round.localThief == null && round.localSniper == null))
            return;
        GameCamera rig = TakeRig();
        rig.Object.Position = origin.Position;
        rig.Object.Rotation = origin.Rotation;
    }

    public void RestoreGameCamera()
    {
        if (round == null || _gameCamera == null)
            return;

        // The settings go back before the release, while the rig is still this component's to
        // change.
        _gameCamera.SetFieldOfView(_previousFoV);
        _gameCamera.screenFader.TargetTexture = _previousRT;
        // A sniper's picture goes to the scope's texture, so the fader is set up for that again;
        // TakeRig had set it to null.
        if (round.localSniper != null && SniperUI.instance != null)
            _gameCamera.screenFader.InitialiseTarget(SniperUI.instance.sniperScopeRender.Material.Live()?.MainTexture as RenderTexture);
        round.ReleaseGameCamera();
        _gameCamera = null;
        _previousRT = null;
        if (round.localThief != null)
        {
            round.localThief.thiefCamera.Live()?.TakeGameCamera();
        }
        else if (round.localSniper != null)
        {
            round.localSniper.TakeGameCamera();
            ShowSniperHud(true);
        }
        Announce(false);
    }

    protected override void OnCreate()
    {
        _reference = Object.Get<Camera>()!;
        _reference.Enabled = false;
    }

    protected override void OnDestroy()
    {
        // RestoreGameCamera empties the field, so this lowers the shared flag only if the
        // component is destroyed while holding the rig.
        if (!ReferenceEquals(_gameCamera, null))
            Operational = false;
    }

    private static void ShowSniperHud(bool show) => Scenes.Named(SceneDesc.SNIPER_HUD)?.Roots.FirstOrDefault().Live()?.Active = show;

    private GameCamera TakeRig()
    {
        if (round.localThief != null)
        {
            round.localThief.thiefCamera.Live()?.ReleaseGameCamera();
        }
        else
        {
            round.localSniper!.ReleaseGameCamera();
            ShowSniperHud(false);
        }

        _gameCamera = round.TakeGameCamera(Object);
        if (ReferenceStart != null)
        {
            Object.Position = ReferenceStart.Position;
            Object.Rotation = ReferenceStart.Rotation;
        }
        // Both values must be read before the lines below overwrite them.
        _previousFoV = _gameCamera.overlayCamera.FieldOfView;
        _previousRT = _gameCamera.mainCamera.Target;
        _gameCamera.SetFieldOfView(_reference.FieldOfView);
        _gameCamera.screenFader.TargetTexture = null;
        if (round.localSniper != null)
            _gameCamera.screenFader.InitialiseTarget(null);
        Announce(true);
        return _gameCamera;
    }

    private void Announce(bool holding)
    {
        Operational = holding;
        OnActivate?.Invoke(holding);
    }
}

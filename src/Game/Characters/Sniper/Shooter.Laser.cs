/*
 * Decides whether the sniper's beam is on, reports each change and draws the beam. The local
 * shooter reads its rifle and signals a switch; the other peers take the state from the game
 * controller. Only peers without a local sniper draw the line.
 */
namespace Heist;

// The beam, and whom it would blind.
public partial class Shooter
{
    public const float kSpectateShotOffset = 0;

    private const float LASER_REACH = 300;

    public LineRenderer? laser;

    private bool _oldUseLaser;

    public bool useLaser => isLocal ? rifle is { useLaser: true } : gameController.isShooterLaserActive;

    /// <summary>A dead thief who watches through the sniper's eyes would see beams and traces end on.</summary>
    private Vector3 spectatorsOffset =>
        gameController.localThief.Live() is { thief.inGame: false } player && player.thiefCamera.Live() is { spectateSniper: true }
            ? Vector3.Down * kSpectateShotOffset
            : Vector3.Zero;

    private void UpdateLaser()
    {
        bool on = useLaser;
        bool switched = on != _oldUseLaser;
        // Remembered before the early returns, so a switch is signalled once, even on a peer that
        // draws no beam.
        _oldUseLaser = on;
        if (switched && isLocal)
            SignalLaser(on);
        if (gameController.localSniper != null || laser == null)
            return;

        laser.Enabled = on;
        if (!on)
            return;

        var beam = new Ray(observedTransform.Position, observedTransform.Forward);
        laser.SetPoint(0, beam.Origin + spectatorsOffset);
        // A beam that meets nothing ends 300 units ahead.
        laser.SetPoint(1, ShootRaycast(beam, out RayHit hit) ? hit.Point : beam.At(LASER_REACH));
    }

    private void SignalLaser(bool on) => gameController.Signal(GameSignal.GamePlayState, (short)GamePlayState.Laser, on ? 1 : 0);
}

/*
 * Fires the rifle and runs the reload. DoFire hands a permitted shot to Fire, which shoots, kicks
 * the view and, once the clip is empty, starts Reload. Reload is a routine that waits on
 * _reloadTimer, while UpdateReload counts that timer down at each step and works out the sway that
 * ApplyRotation adds to the aim; neither can finish a reload without the other.
 */
namespace Heist;

// Firing, and the reload with the sway it brings.
public partial class SniperPlayer
{
    private const int SHOT_VIBRATION = 100;
    private const float ZOOM_KICK = 0.85f;
    private const float MAX_RECOIL = 255;
    private const float RECOIL_PER_DEGREE = 100;
    private const float DRIFT_PER_DEGREE = 500;
    private const float LONG_RELOAD = 1.5f;
    private const float RELOAD_LOOP_DELAY = 0.2f;
    private const float SHORTEST_RELOAD_LOOP = 0.8f;
    private const float RELOAD_FINISH_TIME = 0.5f;

    // The scope jumps by this share of its view, peaks after so many seconds, and is back long before the next shot.
    private const float JUMP_HEIGHT = 0.09f;
    /// <summary>
    /// The lift follows t * e^(1 - t), which is 1 at the peak: a 40 degree view rises by 3.6
    /// degrees.
    /// </summary>
    private const float JUMP_PEAK_TIME = 0.05f;
    /// <summary>
    /// Ten peak times: about 0.12 per cent of the lift is left by then, so the cut hardly shows.
    /// </summary>
    private const float JUMP_TIME = 0.5f;

    public FoleyAsset? reloadLoopFoley;
    public FoleyAsset? reloadFinishFoley;

    private float lastShotTime = float.NegativeInfinity;
    private float lastHitTime = float.NegativeInfinity;
    private float _reloadTimer;
    private float _reloadPeriod;
    private Vector2 _reloadNoise;
    private Vector2 _reloadDrift;

    /// <summary>From the shot that empties the clip to the end of the reload.</summary>
    public bool firing { get; private set; }

    public int ammoCount => rifle.ammoClip - shotCount;
    public float secondsSinceShot => Clock.Time - lastShotTime;

    /// <summary>Since a shot struck anything that it could harm.</summary>
    public float secondsSinceHit => Clock.Time - lastHitTime;

    public DamageType lastHitType { get; private set; }

    /// <summary>How much of the running reload is done, 0 to 1.</summary>
    public float reloadProgress => 1 - Maths.InverseLerp(0, _reloadPeriod, _reloadTimer);

    /// <summary>Degrees that the last shot still lifts the scope.</summary>
    private float jump =>
        secondsSinceShot < JUMP_TIME && secondsSinceShot / JUMP_PEAK_TIME is var t ? JUMP_HEIGHT * _zoomTarget * t * MathF.Exp(1 - t) : 0;

    public void DoFire(out ShootResult result) => result = firing || !canFire || viewCamera == null ? default : Fire(viewCamera);

    public void DoReload()
    {
        if (!firing && !reloading)
            StartRoutine(Reload());
    }

    protected override void OnStruck(DamageType type) => (lastHitTime, lastHitType) = (Clock.Time, type);

    private static Vector2 Scatter(float most) => new(Dice.Range(-most, most), Dice.Range(-most, most));

    private ShootResult Fire(Camera camera)
    {
        gameController.Vibrate(SHOT_VIBRATION);
        // Must be read before _impact goes back to the plain bullet below.
        float extraRecoil = GetGadget(_impact)?.constData is AmmoGadgetData ammo ? ammo.recoil : 0;
        // Comes before the kick, so the recoil moves the aim for the next shot and not for this
        // one.
        ShootResult result = Shoot(LineOfFire(camera), rifle, _impact);
        if (result.miss)
            Say(nameof(NearMissChatter), CHATTER_DELAY);

        lastShotTime = Clock.Time;
        _impact = PLAIN_BULLET;
        _zoomCurrent *= ZOOM_KICK;
        // A total recoil of 50 throws the aim by up to half a degree either way on each axis; the
        // cap holds that to 2.55 degrees.
        NudgeAim(Scatter(MathF.Min(extraRecoil + rifle.recoil, MAX_RECOIL) / RECOIL_PER_DEGREE * HALF_ANGLE));
        // A trap skips UpdateShotCount, so it uses no round and starts no reload.
        firing = !result.trap && UpdateShotCount(1) >= rifle.ammoClip;
        if (firing)
            StartRoutine(Reload());
        return result;
    }

    private IEnumerator Reload()
    {
        _reloadTimer = _reloadPeriod = rifle.reloadTime;
        reloading = true;
        seat.reloads++;
        _reloadDrift = Scatter(rifle.reloadDrift / DRIFT_PER_DEGREE * HALF_ANGLE);
        // The 0.2 seconds before the loop, at least 0.8 of it and 0.5 for the finish add up to
        // 1.5; a shorter reload plays only the finish. In a reload of 2 seconds the loop runs from
        // 0.2 to 1.5.
        if (_reloadPeriod >= LONG_RELOAD)
        {
            yield return Wait.Seconds(RELOAD_LOOP_DELAY);
            int loop = audio.PlayDub(reloadLoopFoley);
            yield return Wait.Seconds(SHORTEST_RELOAD_LOOP);
            yield return Wait.While(() => _reloadTimer > RELOAD_FINISH_TIME);
            audio.Stop(loop);
        }

        audio.PlayDub(reloadFinishFoley);
        yield return Wait.While(() => _reloadTimer > 0);
        // Cleared only at the end, so ammoCount does not rise while the reload runs.
        shotCount = 0;
        reloading = firing = false;
    }

    /// <summary>The rifle lifts as the reload begins, sways, and settles as it ends.</summary>
    private void UpdateReload()
    {
        if (!reloading)
            return;

        _reloadTimer -= Clock.Delta;
        float time = _reloadPeriod - _reloadTimer;
        float drift = rifle.reloadDrift * 0.01f * MathF.PI;
        // The lift takes the first half second, the sway fades over the last second, and settled
        // grows over the last half second to cancel the lift. A reload of half a second or more
        // thus ends with the noise at zero, which matters because nothing clears it afterwards.
        float lifted = Maths.Clamp01(2 * time);
        float swaying = Maths.Clamp01(_reloadTimer);
        float settled = 1 - Maths.Clamp01(2 * _reloadTimer);
        float across = 0.001f * MathF.Sin(3.1f * time) * swaying;
        float up =
            0.008f * MathF.Sin(1.73f * time) * swaying
            + 0.02f * (MathF.Sin(drift / 2 * MathF.Pow(lifted, 4)) - MathF.Sin(drift / 2 * settled * settled));
        _reloadNoise = new Vector2(across, up) * (drift * _zoomCurrent / _zoomMin);
        // Unlike the noise, this moves the stored aim and outlasts the reload.
        NudgeAim(_reloadDrift * Clock.Delta);
    }
}

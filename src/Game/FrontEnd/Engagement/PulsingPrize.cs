namespace FE;

/// <summary>Shows a prize box that leaps and glitters while a goal runs: the higher and the more often, the nearer the goal is.</summary>
public abstract class PulsingPrize : Component
{
    private const float PUNCH_DELAY = 0.1f;
    private const float LEAST_GLOW = 0.2f;

    public Element boxIconHolder = null!;
    public Particles pulseVFX = null!;
    public Group pulseVFXFader = null!;
    public Ease bounceEase;

    /// <summary>Seconds of one punch.</summary>
    public float bounceSpeedBase = 2;

    public float punchX = 1.2f;
    public float punchY = 1.2f;
    public int punchVib = 5;
    public float punchElas = 1.2f;

    /// <summary>Degrees.</summary>
    public float punchRot = 5.2f;

    public int punchRotVib = 5;
    public float punchRotElas = 1.2f;

    /// <summary>Seconds between punches at the goal's start and at its end.</summary>
    public float gapMax = 3;
    public float gapMin = 1;

    protected float _pulserProg;

    private Sequence? _bounceTween;

    public void StartPulse()
    {
        if (PlayerProfile.instance != null && !PlayerProfile.instance.vantorGoalStarted)
            return;
        StopPulse();
        pulseVFXFader.Alpha = float.Lerp(LEAST_GLOW, 1, _pulserProg);

        SceneObject box = boxIconHolder.Object;
        Vector3 swell = new(punchX * _pulserProg, punchY * _pulserProg, 1);
        Vector3 tilt = new(1, 1, punchRot * _pulserProg);
        _bounceTween = new Sequence(this)
            .Insert(PUNCH_DELAY, box.PunchScale(swell, bounceSpeedBase, punchVib, punchElas).Eased(bounceEase))
            .Insert(PUNCH_DELAY, box.PunchRotation(tilt, bounceSpeedBase, punchRotVib, punchRotElas).Eased(bounceEase))
            .AppendPause(float.Lerp(gapMin, gapMax, Maths.Clamp01(1 - _pulserProg)))
            .OnComplete(StartPulse);
        pulseVFX.Play();
    }

    public void StopPulse()
    {
        pulseVFX.Stop();
        pulseVFX.Clear();
        KillBounce();
        ResetAnimState();
    }

    /// <summary>The scale too: a punch that was cut short would leave its size to the next.</summary>
    public void ResetAnimState() =>
        (boxIconHolder.Object.LocalRotation, boxIconHolder.Object.LocalScale) = (Quaternion.Identity, Vector3.One);

    protected override void OnDisable() => KillBounce();

    private void KillBounce()
    {
        _bounceTween?.Kill();
        _bounceTween = null;
    }
}

namespace Heist;

/// <summary>A thief's slow rocket, weaving its way to the sniper, who can shoot it down.</summary>
public abstract class RPG : Pawn
{
    private const float WEAVE_LENGTH = 5;
    private const float WRECK_LIFE = 2.1f;

    /// <summary>Seconds. A sniper whose game or line stood still sees it arrive later, and only his own peer says that it has hit him.</summary>
    private const float LONGEST_DELAY = 12;

    public Particles? explodeParticles;
    public SceneObject[] geo = [];
    public bool exploded;
    public float startSpeed = 2;
    public float finalSpeed = 10;
    public float accelerationTime = 2;

    /// <summary>How long the sniper suffers.</summary>
    public float duration = 15;

    public float movementScale = 1;

    private Vector3 toSniper;
    private Vector3 virtualPosition;
    private Vector3 offsetVector;
    private float initialDistance;
    private float flownDistance;

    public override void OnHealthChange(DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        base.OnHealthChange(type, damage, effect, newHealth, anim, cookie);
        if (newHealth == 0 && (short)cookie >= 0)
            Explode(shotDown: true);
    }

    public void Explode(bool shotDown)
    {
        if (exploded)
            return;

        exploded = true;
        if (gameController.localSniper == null && explodeParticles != null)
        {
            explodeParticles.Object.Active = true;
            explodeParticles.Play();
        }

        ShowParts(false);
        DespawnAfter(shotDown || gameController.sniper.Live()?.isLocal != false ? WRECK_LIFE : LONGEST_DELAY);
        if (!shotDown)
            OnExploded();
        else if (gameController.localSniper.Live()?.gamePlayer is { } shooter)
            shooter.rpgsShotDown++;
    }

    /// <summary>The rocket has reached the sniper.</summary>
    protected abstract void OnExploded();

    protected override void OnCreate()
    {
        base.OnCreate();
        ShowParts(true);
        if (roomView.InstantiationData is [float start, float final, float acceleration, float effect, float weave, ..])
        {
            (startSpeed, finalSpeed, accelerationTime) = (start, final, acceleration);
            // The master client makes it, and could blind a person at the rifle for the whole round. Less than nothing would travel as minutes.
            (duration, movementScale) = (Math.Clamp(effect, 0, duration), weave);
        }
    }

    protected override void OnStart()
    {
        virtualPosition = Object.Position;
        if (gameController.sniper == null)
            return;

        Vector3 way = gameController.sniper.Object.Position - virtualPosition;
        (toSniper, initialDistance) = (way.Normalized, way.Length());
        Object.Rotation = Rotations.Look(way);
        offsetVector = Object.Right * Dice.Range(-1f, 1f) + Object.Up * Dice.Range(-1f, 1f);
    }

    protected override void OnLateStep()
    {
        if (exploded || gameController == null || gameController.sniper == null)
            return;

        accelerationTime -= Clock.Delta;
        float pace = Maths.Lerp(finalSpeed, startSpeed, accelerationTime * accelerationTime);
        speed = (Fixed16)pace;
        base.OnLateStep();

        virtualPosition += toSniper * (pace * Clock.Delta);
        flownDistance += pace * Clock.Delta;
        float leaving = MathF.Sin(flownDistance / WEAVE_LENGTH);
        float arriving = MathF.Sin((initialDistance - flownDistance) / WEAVE_LENGTH);
        Object.Position = virtualPosition + offsetVector * (movementScale * Maths.Lerp(leaving, arriving, flownDistance / initialDistance));
        if (flownDistance >= initialDistance)
            Explode(shotDown: false);
    }

    private void ShowParts(bool show)
    {
        foreach (SceneObject part in geo)
            part.Active = show;
    }
}

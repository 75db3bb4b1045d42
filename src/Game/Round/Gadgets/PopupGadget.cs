/*
 * Keeps a balloon tied by a spring joint and a drawn line while timeToRelease counts down, then
 * slackens the joint so that it can rise. OnLateStep drives this, calling Tether while time
 * remains and checking the height afterwards. Explode follows from OnHealthChange at zero health,
 * or from a subclass that calls it in OnRelease.
 */
namespace Heist;

/// <summary>A balloon on a tether. It hangs there for its time and then floats away, unless the sniper shoots it first.</summary>
public class PopupGadget : Pawn
{
    private const float SLACK_ABOVE_DRIFT = 10;

    public Particles? explodeParticles;

    /// <summary>Its object carries the balloon's body and collider.</summary>
    public MeshRenderer balloon = null!;
    public SpringJoint springJoint = null!;
    public LineRenderer line = null!;
    public float timeToRelease = 10;
    public float maxDriftHeight = 100;

    /// <summary>The push for each point of damage.</summary>
    public float damageScale = 1;
    public float explodeDespawnDelay = 0.1f;
    public SceneObject balloonAITarget = null!;
    public Constants.CommodityQuality quality;

    public override SceneObject GetAITarget() => balloonAITarget;

    public override void OnHealthChange(DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        base.OnHealthChange(type, damage, effect, newHealth, anim, cookie);
        // Only the owner pushes the body: an effect of length 1, a scale of 1 and 20 damage give
        // an impulse of 20. For the burst, the cookie is cut to its low 16 bits before the sign
        // test, so 65535 counts as -1 and does not explode the balloon.
        if (newHealth != 0 && isLocal)
            rigidbody.Live()?.AddImpulse(effect.AsVector3() * damageScale * damage);
        else if (newHealth == 0 && (short)cookie >= 0)
            Explode(shotDown: true);
    }

    public virtual void Explode(bool shotDown)
    {
        // What has burst cannot be shot down or let go any more.
        pawnFlags |= PawnFlags.Stasis;
        explodeParticles.Live()?.Object.Active = true;
        balloon.Enabled = line.Enabled = false;
        balloon.Object.Get<Collider>()?.Enabled = false;
        rigidbody.Live()?.IsKinematic = true;
        DespawnAfter(explodeDespawnDelay);
    }

    public virtual void OnRelease() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (gameController != null)
            replicated.Rotation = gameController.FacingSniper(replicated.Position) * Rotations.Yaw(180);
        // Needs a float and then an int at the front; with anything else the preset time and
        // quality stay.
        if (roomView.InstantiationData is [float time, int grade, ..])
            (timeToRelease, quality) = (time, (Constants.CommodityQuality)grade);
    }

    protected override void OnLateStep()
    {
        speed = (Fixed16)(balloon.Object.Get<Body>()?.Velocity.Length() ?? 0);
        base.OnLateStep();
        if (timeToRelease > 0)
            Tether();
        else if (isLocal && balloon.Object.Position.Y >= maxDriftHeight)
            DespawnSelf();
    }

    private void Tether()
    {
        SceneObject holder = springJoint.Object;
        line.SetPoint(0, holder.Position + holder.Rotation * (springJoint.Anchor * holder.LocalScale.X));
        line.SetPoint(1, Object.Position + springJoint.ConnectedAnchor);
        // Once the time is used up OnLateStep stops calling Tether, so OnRelease runs at most
        // once. A balloon that has already burst is hidden, and returns here without being
        // released.
        if ((timeToRelease -= Clock.Delta) > 0 || !balloon.Enabled)
            return;

        line.Enabled = false;
        // The joint stays in place but gets slack beyond the drift height, 110 for the default of
        // 100.
        springJoint.MaxDistance = maxDriftHeight + SLACK_ABOVE_DRIFT;
        OnRelease();
    }
}

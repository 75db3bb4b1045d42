namespace Heist;

/// <summary>The loot bag on a thief's back, and the money that drips from it.</summary>
public sealed class ThiefBag : Component
{
    private const float SHOWER_LIFE = 2.1f;

    public Vector3 _localPosition;
    public Quaternion _localOrientation = Quaternion.Identity;
    public MeshRenderer _renderer = null!;
    public Collider _collider = null!;

    /// <summary>Its rate is the thief's number of drips a second, whether anybody sees them or not.</summary>
    public Particles _moneyDrip = null!;

    /// <summary>What flies up when the thief dies. A template, so that the pool can tell its copies from the drip.</summary>
    public SceneObject? _moneyShower;

    public void AttachTo(SceneObject tx, Effector parentEffector)
    {
        Object.SetParent(tx, keepWorldPose: false);
        Object.LocalPosition = _localPosition;
        Object.LocalRotation = _localOrientation;
        Object.Get<Effector>()?.parentEffector = parentEffector;
    }

    public void ShowMoneyDrip(bool show) => _moneyDrip.EnableEmission(show);

    public void SetLeakRate(float rate) => _moneyDrip.SetEmissionRate(rate);

    public float GetLeakRate() => _moneyDrip.GetEmissionRate();

    public void CreateMoneyShower(GameController pool, Vector3 position, Quaternion orientation) =>
        pool.InstantiatePooled(_moneyShower != null ? _moneyShower : _moneyDrip.Object, position, orientation, SHOWER_LIFE);
}

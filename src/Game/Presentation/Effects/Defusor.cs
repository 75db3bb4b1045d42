namespace Heist;

/// <summary>The screen is distorted round this object.</summary>
public sealed class Defusor : Component
{
    protected override void OnEnable() => GrabEffects.Instance.Live()?.AddDefusor(Object);

    protected override void OnDisable() => GrabEffects.Instance.Live()?.RemoveDefusor(Object);
}

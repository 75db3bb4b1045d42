namespace Qwx;

/// <summary>A small reaction of the level to a passing thief.</summary>
public abstract class BaseTriggeredEffect : Component
{
    public abstract void PlayEffect();
}

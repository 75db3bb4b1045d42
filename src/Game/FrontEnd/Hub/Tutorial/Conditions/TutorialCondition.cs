namespace Tutorial;

/// <summary>Something that must hold for a step to fire.</summary>
public abstract class TutorialCondition : Component
{
    public abstract bool IsMet { get; }
}

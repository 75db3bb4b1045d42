namespace Stage;

/// <summary>A component beside an animator that moves the object itself, by <see cref="Animator.DeltaPosition"/> and RootRotation.</summary>
public interface IRootMotionListener
{
    void OnRootMotion();
}

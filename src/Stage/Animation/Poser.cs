namespace Stage;

/// <summary>One step's way in the object's own space, and its turn to the right in degrees.</summary>
public readonly record struct RootMotion(Vector3 Displacement, float Yaw);

/// <summary>Stands beside an animator and turns its states into root motion and bone poses. Not called while the animator is off.</summary>
public abstract class Poser : Component
{
    /// <summary>Makes a mask or a bag that has been hung on a bone a part of this body.</summary>
    public abstract void Wear(SkinnedRenderer part);

    /// <summary>The machine starts anew: there is no earlier pose to come from.</summary>
    protected internal abstract void Restart();

    protected internal abstract RootMotion Travel(Animator animator, float seconds);

    protected internal abstract void Show(Animator animator, float seconds);

    /// <summary>A number that changes whenever the layer enters a state, and the seconds that the last change should take.</summary>
    protected static (int Count, float BlendSeconds) ChangesOf(Animator animator, int layer) =>
        animator.PlayerOf(layer) is { } player ? (player.Changes, player.BlendSeconds) : default;
}

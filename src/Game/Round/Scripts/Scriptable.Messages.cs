/*
 * Engine callbacks for touch, visibility and areas are turned into handler runs here, after a
 * check that the script binds the handler and that it is not filtered out. Contacts and triggers
 * go through BeginTouch and EndTouch, which keep the colliders of each "other" in an Occupants
 * set, so enter runs with its first collider and exit after its last. Receive puts the "other" on
 * the stack around the handler, where Run looks it up to see whether it is muted. OnDisable ends
 * the open touches through EndAllTouches.
 */
namespace Heist;

// What the world tells a script. An effector of many colliders counts as one "other".
public sealed partial class Scriptable : IContactListener, ITriggerListener, IVisibilityListener
{
    private const Messages TOUCHES =
        Messages.OnCollisionEnter | Messages.OnCollisionExit | Messages.OnTriggerEnter | Messages.OnTriggerExit;

    /// <summary>
    /// Kept apart from the triggers, because one object can touch and be inside at the same time,
    /// and leaving one must not end the other.
    /// </summary>
    private readonly Occupants contacts = new();
    private readonly Occupants triggers = new();

    /// <summary>Each runs the handler of its name.</summary>
    [Flags]
    public enum Messages
    {
        OnEnable = 1,
        OnBecameInvisible = 2,
        OnBecameVisible = 4,
        OnCollisionEnter = 8,
        OnCollisionExit = 16,
        OnTriggerEnter = 32,
        OnTriggerExit = 64,
        OnDisable = 128,
        OnAreaTriggerEnter = 256,
        OnAreaTriggerExit = 512,
    }

    /// <summary>A copy that another peer drives ignores what it touches.</summary>
    public void UseReplicatedCollision(bool use) => _filters = use ? _filters | TOUCHES : _filters & ~TOUCHES;

    public override void OnAreaTriggerEnter(SceneObject other) => Receive(Messages.OnAreaTriggerEnter, other);

    public override void OnAreaTriggerExit(SceneObject other) => Receive(Messages.OnAreaTriggerExit, other);

    void IVisibilityListener.OnVisibilityChanged(bool seen) => Receive(seen ? Messages.OnBecameVisible : Messages.OnBecameInvisible);

    void IContactListener.OnContactBegin(Contact contact)
    {
        if (LayerMaskHelper.MaskContainsLayer(_layerMask, contact.Other.Object.Layer))
            BeginTouch(contacts, contact.Other, Messages.OnCollisionEnter, Messages.OnCollisionExit, contact.RelativeVelocity.Length());
    }

    void IContactListener.OnContactEnd(Contact contact) =>
        EndTouch(contacts, contact.Other, Messages.OnCollisionEnter, Messages.OnCollisionExit);

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        // A limit of 0 means no limit. The count is of colliders, not of objects: with a limit of
        // 2, one object that enters with two colliders uses it up. It starts again from 0 when the
        // script is enabled.
        if (!LayerMaskHelper.MaskContainsLayer(_layerMask, other.Object.Layer) || (_triggerLimit != 0 && _triggerCount >= _triggerLimit))
            return;
        _triggerCount++;
        BeginTouch(triggers, other, Messages.OnTriggerEnter, Messages.OnTriggerExit, speed: null);
    }

    void ITriggerListener.OnTriggerExit(Collider other) => EndTouch(triggers, other, Messages.OnTriggerEnter, Messages.OnTriggerExit);

    /// <summary>
    /// Takes a single flag only; a combination has no name and would give null.
    /// </summary>
    private static string NameOf(Messages message) => Enum.GetName(message)!;

    /// <summary>
    /// True when at least one of the given messages is bound and not filtered. With only
    /// OnCollisionExit bound (16), asking for enter or exit (8 | 16) gives 16, so the touch is
    /// still tracked for its exit.
    /// </summary>
    private bool Wants(Messages any) => (_messages & ~_filters & any) != 0;

    private void Receive(Messages message)
    {
        if (Wants(message))
            Run(NameOf(message));
    }

    private void Receive(Messages message, SceneObject other)
    {
        PushOther(other);
        Receive(message);
        PopOther();
    }

    private void BeginTouch(Occupants touching, Collider collider, Messages enter, Messages exit, float? speed)
    {
        if (!Wants(enter | exit))
            return;

        SceneObject other = collider.GetRootEffector();
        // Must be read before Enter adds the collider, after which the object would count as
        // present already.
        bool isFirst = !touching.Has(other);
        touching.Enter(collider, other);
        if (!isFirst || !Wants(enter))
            return;
        // Set before the handler runs, so that it can read the speed of this very contact.
        if (speed is { } relative)
            vars["relativeVelocity"] = ScriptValue.Of(relative);
        Receive(enter, other);
    }

    private void EndTouch(Occupants touching, Collider collider, Messages enter, Messages exit)
    {
        if (!LayerMaskHelper.MaskContainsLayer(_layerMask, collider.Object.Layer) || !Wants(enter | exit))
            return;

        // The object noted on entry is preferred to a new lookup, so enter and exit speak of the
        // same one even if the collider's root has changed in between.
        SceneObject other = touching.Leave(collider) ?? collider.GetRootEffector();
        if (!touching.Has(other))
            Receive(exit, other);
    }

    private void EndAllTouches(Occupants touching, Messages exit)
    {
        // The occupants are taken out into a borrowed list first, so a handler that begins or ends
        // a touch does not change the list being walked.
        using var touched = Scratch<SceneObject>.Borrow();
        touching.Empty(touched.List);
        foreach (SceneObject other in touched.List)
        {
            if (LayerMaskHelper.MaskContainsLayer(_layerMask, other.Layer))
                Receive(exit, other);
        }
    }
}

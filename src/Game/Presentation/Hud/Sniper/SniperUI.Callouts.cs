/*
 * Places markers over the scope's picture by projecting level positions into overlay units. Thief
 * callouts and emotes are fixed slots, where slot i follows Thief.thieves[i]. Rim callouts and
 * target displays come from a pool and sit in dictionaries keyed by what they track; the Add
 * methods take them out, and the Remove and Clear methods hand them back. PlaceOverlay moves
 * everything and has to run again whenever the camera or a tracked object has moved.
 */
namespace Heist;

// What is pinned over the scope's picture or clamped to its rim.
public sealed partial class SniperUI
{
    private const float CALLOUT_HEIGHT = 2;
    private const float EMOTE_HEIGHT = 1;
    private const float EMOTE_RADIUS = 200;
    /// <summary>
    /// How far, in overlay units, InsideRim pulls a point back towards the centre.
    /// </summary>
    private const float RIM_INSET = 50;

    public SceneObject callouts = null!;
    public SceneObject[] thiefCallouts = [];
    public SceneObject clampedCallouts = null!;
    public SceneObject targetCallouts = null!;
    /// <summary>
    /// Limits the thief callouts, and is also the rim to which target displays are clamped.
    /// </summary>
    public float hideRadius = 300;
    public float clampedCalloutRadius = 260;
    public SceneObject sonarMarkerPrefab = null!;
    public SceneObject decoyMarkerPrefab = null!;
    public SceneObject targetUIPrefab = null!;
    public Emote[] thiefEmotes = [];

    private readonly Dictionary<SceneObject, SceneObject> clampedCalloutObjects = [];
    private readonly Dictionary<Targetable, TargetableUI> targetDisplays = [];

    public enum CalloutType
    {
        Sonar,
        Decoy,
    }

    public void AddClampedCallout(SceneObject o, CalloutType type)
    {
        // Adds nothing while the scoped view is off, and a second call for the same object keeps
        // the first callout, so none is lost from the pool's books.
        if (_showScopedUI && !clampedCalloutObjects.ContainsKey(o))
            clampedCalloutObjects[o] = TakeFromPool(type == CalloutType.Decoy ? decoyMarkerPrefab : sonarMarkerPrefab, clampedCallouts);
    }

    public void RemoveClampedCallout(SceneObject o)
    {
        // An object that was never added is ignored.
        if (clampedCalloutObjects.Remove(o, out SceneObject? callout))
            ReturnToPool(callout);
    }

    public void ClearClampedCallouts()
    {
        foreach (SceneObject callout in clampedCalloutObjects.Values)
            ReturnToPool(callout);
        // The entries must go too, or PlaceOverlay would keep moving callouts that the pool may
        // have handed out again.
        clampedCalloutObjects.Clear();
    }

    public void AddTargetDisplay(Targetable target)
    {
        if (!_showScopedUI || targetDisplays.ContainsKey(target))
            return;
        TargetableUI display = targetDisplays[target] = TakeFromPool(targetUIPrefab, targetCallouts).Get<TargetableUI>()!;
        // A pooled display may still carry the state of its last target.
        display.Reset();
        display.looping = target.looping;
    }

    public void RemoveTargetDisplay(Targetable target)
    {
        if (targetDisplays.Remove(target, out TargetableUI? display))
            ReturnToPool(display);
    }

    public void ClearTargetDisplay()
    {
        foreach (TargetableUI display in targetDisplays.Values)
            ReturnToPool(display);
        targetDisplays.Clear();
    }

    /// <summary>The turn of something on the rim whose lower edge points outward.</summary>
    internal static Quaternion RimRotation(Vector3 point) =>
        Rotations.Euler(0, 0, MathF.Atan2(point.Y, point.X) * Maths.RadiansToDegrees + 90);

    /// <summary>
    /// Rotates a downward step of 50 so that it points outward, then subtracts it: (300, 0) turns
    /// by 90 degrees, the step becomes (50, 0) and the result is (250, 0).
    /// </summary>
    internal static Vector3 InsideRim(Vector3 point) => point - RimRotation(point).Rotate(new Vector3(0, -RIM_INSET, 0));

    /// <summary>
    /// Gives null for slots beyond the number of thieves, which the placing methods take as a sign
    /// to hide the slot.
    /// </summary>
    private static Thief? ThiefAt(int index) => index < Thief.thieves.Count ? Thief.thieves[index] : null;

    private SceneObject TakeFromPool(SceneObject template, SceneObject parent) =>
        parent.AddChild(GameController.instance.InstantiatePooled(template, Vector3.Zero, Quaternion.Identity));

    private void ReturnToPool(SceneObject callout)
    {
        // Skips a callout that no longer exists, and does nothing once the gameController is gone.
        if (callout != null)
            gameController.Live()?.DestroyPooled(callout);
    }

    private void ReturnToPool(TargetableUI display)
    {
        if (display == null)
            return;
        display.Reset();
        ReturnToPool(display.Object);
    }

    private void PlaceOverlay()
    {
        for (int i = 0; i < thiefCallouts.Length; i++)
            PlaceThiefCallout(thiefCallouts[i], ThiefAt(i));
        foreach ((SceneObject tracked, SceneObject callout) in clampedCalloutObjects)
            PlaceRimCallout(callout, tracked.Position);
        for (int i = 0; i < thiefEmotes.Length; i++)
            PlaceEmote(thiefEmotes[i].Object, ThiefAt(i));
        foreach ((Targetable target, TargetableUI display) in targetDisplays)
        {
            // A finished display stays where it is until it is removed.
            if (!display.done)
                PlaceTargetDisplay(display, target.Object.Position);
        }
    }

    private void PlaceThiefCallout(SceneObject callout, Thief? thief)
    {
        callout.Active = thief != null && thief.canCallout;
        if (!callout.Active)
            return;
        Vector3 point = thief!.Object.Position + Vector3.Up * CALLOUT_HEIGHT;
        // Beyond hideRadius the callout stays active but is moved far off the overlay.
        ComputeWorldToScreen(ref point, hideRadius, moveOutOfSight: true);
        callout.LocalPosition = point;
    }

    private void PlaceRimCallout(SceneObject callout, Vector3 point)
    {
        // True means that the point had to be moved onto the rim. Something within the radius can
        // be seen in the picture itself, so its rim callout is sent out of sight.
        if (ComputeWorldToScreenClamped(ref point, clampedCalloutRadius))
            callout.LocalRotation = RimRotation(point);
        else
            point.X = OUT_OF_SIGHT;
        callout.LocalPosition = point;
    }

    private void PlaceEmote(SceneObject emote, Thief? thief)
    {
        Vector3 point = thief != null ? thief.headBone.Position + Vector3.Up * EMOTE_HEIGHT : Vector3.Zero;
        // The thief is tested first, so nothing is projected for an empty slot. Unlike a callout,
        // an emote outside its radius is switched off rather than moved away.
        emote.Active = thief != null && ComputeWorldToScreen(ref point, EMOTE_RADIUS, moveOutOfSight: false);
        emote.LocalPosition = point;
    }

    private void PlaceTargetDisplay(TargetableUI display, Vector3 point)
    {
        bool clamped = ComputeWorldToScreenClamped(ref point, hideRadius);
        // Targeting starts when the target first comes within hideRadius, not when the display is
        // added; seen keeps it from starting again.
        if (!clamped && !display.seen)
            display.StartTargeting();
        display.reticle.Enabled = !clamped;
        display.callout.Enabled = clamped;
        if (clamped)
            display.callout.Object.LocalRotation = RimRotation(point);
        // On the rim the arrow replaces the reticle and the display is pulled inward; otherwise it
        // sits right on the target.
        display.Object.LocalPosition = clamped ? InsideRim(point) : point;
    }
}

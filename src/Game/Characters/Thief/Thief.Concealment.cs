/*
 * Turns the hiding flags into what is seen and what can be hit. The Hide methods only set flags;
 * ShowConcealment and ShowAttachments read the resulting FlagChange and set the mask, renderers
 * and colliders, so nothing changes on screen until a change is shown.
 */
namespace Heist;

// Which parts of the thief are hidden, and which can be hit.
public partial class Thief
{
    public List<CollidingPart> colliders = [];
    public SphereCollider headCollider = null!;

    private Vector4 _concealmentMask;

    public void HideLowerBody(bool hide, bool keepColliders) => Hide(ThiefFlags.HideLowerBody, hide, keepColliders);

    public void HideUpperBody(bool hide, bool keepColliders) => Hide(ThiefFlags.HideUpperBody, hide, keepColliders);

    public void HideHeadOnly(bool hide, bool keepColliders) => Hide(ThiefFlags.HideHeadOnly, hide, keepColliders);

    public void HideAttachments(bool hide) => state.Set(ThiefFlags.HideAttachments, hide);

    private void Hide(ThiefFlags part, bool hide, bool keepColliders)
    {
        state.Set(part, hide);
        // One KeepColliders flag serves all the parts, so the latest call decides for the parts
        // hidden earlier too.
        state.Set(ThiefFlags.KeepColliders, keepColliders);
    }

    private void HideAll(bool hide)
    {
        Hide(ThiefFlags.HideWholeBody, hide, keepColliders: false);
        HideAttachments(hide);
    }

    private void ShowConcealment(FlagChange change)
    {
        if (change.Due(ThiefState.HidingMask))
        {
            // Worked out from the whole set: part by part, a flush would let one flag undo another.
            bool upperHidden = change.Has(ThiefFlags.HideUpperBody);
            bool headHidden = change.Has(ThiefFlags.HideHeadOnly);
            // X hides the lower body, Y the upper and Z the head. A hidden head overrules the
            // other two: with all three flags set the mask is 0, 0, 1.
            _concealmentMask.X = change.Has(ThiefFlags.HideLowerBody) && !headHidden ? 1 : 0;
            _concealmentMask.Y = upperHidden && !headHidden ? 1 : 0;
            // A mask that replaces the head keeps the head hidden even when no flag asks for it.
            _concealmentMask.Z = headHidden || maskReplacesHead ? 1 : 0;
            _bagComponent.Live()?._renderer.Enabled = !upperHidden;
            maskRenderer.Live()?.Enabled = !upperHidden && !headHidden;
            UpdateCharacterRenderer();
        }

        if (change.Due(ThiefState.HidingMask | ThiefFlags.KeepColliders))
        {
            bool covered = change.Has(ThiefState.HidingMask) && !change.Has(ThiefFlags.KeepColliders);
            // When covered, HideHeadOnly switches off just the head collider and leaves the others
            // on. KeepColliders leaves both kinds on, however much is hidden.
            EnableColliders(!covered || change.Has(ThiefFlags.HideHeadOnly));
            headCollider.Enabled = !covered;
        }
    }

    private void ShowAttachments(FlagChange change)
    {
        if (!change.Due(ThiefFlags.HideAttachments))
            return;

        // An escaped thief never gets its money drip or detonator back, even when the flag falls.
        bool show = !change.Has(ThiefFlags.HideAttachments) && !escaped;
        _bagComponent.Live()?.ShowMoneyDrip(show);
        detonator.Live()?.Show(show);
    }

    private void EnableColliders(bool on)
    {
        foreach (CollidingPart part in colliders)
            part.collider.Enabled = on;
    }

    /// <summary>A collider that bullets can hit.</summary>
    public record struct CollidingPart(Collider collider, bool upperBody, SceneObject? debugObject = null);
}

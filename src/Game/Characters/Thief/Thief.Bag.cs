/*
 * Handles the bag on the thief's back, both as numbers and as a scene object. BagOf works out a
 * Bag's stats from the gear in a persona, while SetupBag clones the visible bag from bagInfo and
 * ties it to the bone, the animator and the hit colliders. The private bone and component that
 * SetupBag stores stay null until it has succeeded, so the renderer property allows for that.
 */
namespace Heist;

public partial class Thief
{
    public SceneObject bagAttachmentBone = null!;
    public UpgradableBag? bagInfo;
    public Bag bag = null!;

    private SceneObject? _bagBone;
    private ThiefBag? _bagComponent;

    private MeshRenderer? bagRenderer => _bagComponent.Live()?._renderer;

    public void SetupBag()
    {
        SceneObject? template = bagInfo == null ? null : gameController.FetchBagTemplate(bagInfo.prefabName);
        if (template == null)
        {
            Debug.LogError("SetupBag - Thief bag is unspecified");
            return;
        }

        // From here on the clone is used, never the template. AttachTo comes before the renderer
        // and collider are taken from the component.
        _bagBone = template.Clone();
        _bagComponent = _bagBone.Get<ThiefBag>()!;
        _bagComponent.AttachTo(bagAttachmentBone, this);
        animator.Wear(_bagComponent._renderer);
        _bagComponent._collider.Enabled = Constants.GameGlobals.BagShotsAllowed;
        if (Constants.GameGlobals.BagShotsAllowed)
            colliders.Add(new CollidingPart(_bagComponent._collider, upperBody: true));
    }

    /// <summary>
    /// Bag stats go in first and each mod then changes the same Bag, in the order of gearMods. An
    /// unknown gearID leaves a plain new Bag without a log entry, empty mod ids are skipped, and an
    /// unknown mod is logged but doesn't stop the rest.
    /// </summary>
    private static Bag BagOf(in MatchPersona persona)
    {
        var built = new Bag();
        Constants.FindThiefBag(persona.gearID)?.CalculateBagStats(ref built);
        foreach (string id in persona.gearMods ?? [])
        {
            if (string.IsNullOrEmpty(id))
                continue;

            if (Constants.FindBagMod(id) is { } mod)
                mod.ApplyModToBag(ref built);
            else
                Debug.LogErrorf("FindBagMod {0} failed", id);
        }

        return built;
    }
}

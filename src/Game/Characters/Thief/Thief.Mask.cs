/*
 * Puts the mask on the head bone and manages the animation clips that go with it. SetupMask builds
 * the renderer and calls InitialiseAnimationOverrides, which wraps the animator's machine and
 * stores the mask's clips as the basic set. A disguise is laid over a copy of that set by
 * SetAnimatorOverrides and taken off by ResetAnimatorOverrides; both do nothing until the basic
 * set exists.
 */
namespace Heist;

// The mask, and the clips that it and a disguise put in the place of the usual ones.
public partial class Thief
{
    public Constants.ThiefMask? maskInfo;
    public MaskAsset? maskAsset;
    public MeshRenderer? maskRenderer;

    private OverrideMachine? _animOverrideController;
    private AnimationClipOverrides? _animBasicOverrides;
    private AnimationClipOverrides? _animExtendedOverrides;

    private bool maskReplacesHead => maskAsset != null && !maskAsset.showHead;

    public void SetupMask()
    {
        if (string.IsNullOrEmpty(maskInfo?.asset))
            return;

        maskAsset = gameController.FetchMaskAsset(maskInfo.asset);
        if (maskAsset == null)
        {
            Debug.LogErrorf("Start: failed to load mask asset: {0}", maskInfo.asset);
            return;
        }

        var mask = new SceneObject(maskInfo.productID) { Layer = Object.Layer };
        // The texture is set on a copy, so the asset's base material stays as it is for other
        // users.
        Material material = maskAsset.baseMaterial.Copy();
        material.MainTexture = maskAsset.texture;
        maskRenderer = mask.Add(
            new SkinnedRenderer
            {
                Mesh = maskAsset.mesh,
                Material = material,
                CastsShadow = false,
            }
        );
        InitialiseAnimationOverrides(maskAsset);
        maskFoley = maskAsset.foley;
        TransformAux.SnapToParent(mask, headBone);
        animator.Wear(maskRenderer);
        // This only stores the value; UpdateCharacterRenderer hands it to the renderer.
        _concealmentMask.Z = maskReplacesHead ? 1 : 0;
    }

    public void InitialiseAnimationOverrides(MaskAsset asset)
    {
        _animOverrideController = new OverrideMachine(animator.Machine!);
        animator.Machine = _animOverrideController;
        animator.SetInt(ThiefParam.kDistChoiceID, -1);
        _animBasicOverrides = new AnimationClipOverrides(_animOverrideController.OverrideCount);
        _animOverrideController.ReadOverrides(_animBasicOverrides);
        Override(_animBasicOverrides, asset.animOverrides);
        _animExtendedOverrides = new AnimationClipOverrides(_animBasicOverrides);
    }

    /// <summary>Lays a disguise's clips over the mask's.</summary>
    public void SetAnimatorOverrides(AnimPair[] pairs)
    {
        if (_animBasicOverrides == null)
            return;

        // Starting from a fresh copy keeps the clips of an earlier disguise out. If the mask maps
        // a clip to A and the disguise maps it to B, B plays until the reset applies A again.
        _animExtendedOverrides = new AnimationClipOverrides(_animBasicOverrides);
        Override(_animExtendedOverrides, pairs);
    }

    public void ResetAnimatorOverrides()
    {
        if (_animBasicOverrides != null)
            Override(_animBasicOverrides, null);
    }

    private void Override(AnimationClipOverrides overrides, AnimPair[]? pairs)
    {
        // If two pairs name the same source clip, the later one wins.
        foreach (AnimPair pair in pairs ?? [])
            overrides[pair._from] = pair._to;
        _animOverrideController!.ApplyOverrides(overrides);
    }
}

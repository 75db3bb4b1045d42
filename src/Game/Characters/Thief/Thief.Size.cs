namespace Heist;

public partial class Thief
{
    public const float MAX_BODY_SCALE = 2;
    public const float MAX_HEAD_SCALE = 5;

    // The number wraps soon after.
    private const float HUGE_HEAD = 500;
    private const float TINY_HEAD = 0.05f;

    public int miniMeIndex = InvalidGadget;
    public int bigHeadCount;
    public Fixed16 bodyScale = (Fixed16)1;
    public Fixed16 headScale = (Fixed16)1;

    private int bigHeadHash;

    public bool isMiniMe => miniMeIndex != InvalidGadget;
    public bool isBigheaded => bigHeadCount > 0;

    public void ScaleBody(float scale)
    {
        bodyScale *= (Fixed16)scale;
        Object.LocalScale = new Vector3(MathF.Min((float)bodyScale, MAX_BODY_SCALE));
    }

    public void ScaleHead(float scale)
    {
        // Another peer may report big heads without end. One that has wrapped hides the whole level from everybody.
        if ((float)headScale * scale is > TINY_HEAD and < HUGE_HEAD)
            headScale *= (Fixed16)scale;
        ScaleHeadDisplay(MathF.Min((float)headScale, MAX_HEAD_SCALE));
    }

    /// <summary>The mask's object keeps its size; its shader inflates the mesh.</summary>
    public void ScaleHeadDisplay(float scale)
    {
        headBone.LocalScale = new Vector3(scale);
        if (maskRenderer == null)
            return;

        maskRenderer.Object.LocalScale = new Vector3(1 / scale);
        _maskMaterialProperties.Set(MESH_SCALE, scale);
        maskRenderer.SetProperties(_maskMaterialProperties);
    }

    public void ClearMiniMe()
    {
        if (!isMiniMe)
            return;

        miniMeIndex = InvalidGadget;
        bodyScale = headScale = (Fixed16)1;
        Object.LocalScale = Vector3.One;
        ScaleHeadDisplay(1);
        ShowFx(EffectType.MiniMeGrow);
    }

    [RemoteCall]
    public void rpcBigHead(int hash, bool big)
    {
        if (AreaEffect.FindDef(hash) is not { } def)
            return;

        bigHeadHash = hash;
        bigHeadCount += big ? 1 : -1;
        ScaleHead(big ? def.custom : 1 / def.custom);
        ShowFx(big ? EffectType.BigHeadInflate : EffectType.BigHeadDeflate);
        if (bigHeadCount < 0)
        {
            bigHeadCount = 0;
            Debug.LogError("Shrinking head too many times!");
        }

        SettleSize();
    }

    private void SetMiniMe(int index, float size)
    {
        miniMeIndex = index;
        ScaleBody(isMiniMe ? size : 1 / size);
        ScaleHead(isMiniMe ? 1 / size : size);
        ShowFx(isMiniMe ? EffectType.MiniMeShrink : EffectType.MiniMeGrow);
        SettleSize();
        thiefController.Live()?.TakeCover(false);
    }

    // Six fraction bits do not undo a product exactly; with no effect left the thief is its own size again.
    private void SettleSize()
    {
        if (isMiniMe || isBigheaded)
            return;

        bodyScale = headScale = (Fixed16)1;
        ScaleBody(1);
        ScaleHead(1);
    }
}

namespace Heist;

public partial class Thief
{
    private const int FLUSH_MARK = 0x80;
    private const int LINK_TYPE_BITS = 0xF;
    private const float DEFAULT_PREP_TIME = 2;

    public bool isInPanic => state.Panic;
    public bool isExhausted => state.Exhausted;
    public bool isSliding => state.Slide;
    public bool isOnTipToes => state.TipToe;
    public bool isPoisoned => state.Poisoned;
    public bool isDiseased => state.Diseased;
    public bool isBoogieing => state.Boogie;
    public bool isCaltropped => state.Caltrops;
    public bool isTrapImmune => state.TrapImmune;
    public bool isInjured => state.Injured;
    public bool isAntidoted => state.Antidoted;
    public bool isFrozen => state.Frozen;
    public bool isEnteringGroundhog => state.EnteringGroundhog;
    public bool isUsingGroundhog => state.UsingGroundhog;
    public bool isExitingGroundhog => state.ExitingGroundhog;
    public bool isTaunting => state.MaskAny(ThiefState.TauntingMask);
    public bool isWorking => state.MaskAny(ThiefState.WorkingMask);
    public bool isEnteringThrow => state.MaskAny(ThiefState.ThrowingMask);
    public bool isGroundHoggin => inGroundhog && state.MaskAny(ThiefState.BurrowingMask);
    public bool inOffMeshLink => linkType != OffMeshLinkCurvesType.Auto;

    public bool isBombed
    {
        get => state.Bombed;
        set => state.Set(ThiefFlags.Bombed, value);
    }

    public static bool StatesDiffer(ThiefState a, ThiefState b, ThiefFlags mask) => a.MaskAny(mask) != b.MaskAny(mask);

    public bool AnyFlagsSet(ThiefFlags mask) => state.MaskAny(mask);

    public void SetThiefFlags(ThiefFlags mask, bool value) => state.Set(mask, value);

    public void SetCrouch(bool value) => state.Set(ThiefFlags.Crouch, value);

    public void SetPanic(bool value) => state.Set(ThiefFlags.Panic, value);

    public void SetWork(bool value) => state.Set(ThiefFlags.Work, value);

    public void SetSlide(bool value) => state.Set(ThiefFlags.Slide, value);

    public void SetTipToe(bool value) => state.Set(ThiefFlags.TipToe, value);

    public void SetExhausted(bool value) => state.Set(ThiefFlags.Exhausted, value);

    public void SetHandsUp(bool value) => state.Set(ThiefFlags.HandsUp, value);

    public void SetTauntToSprint(bool value) => state.Set(ThiefFlags.TauntToSprint, value);

    public void SetFrozen(bool value) => state.Set(ThiefFlags.Frozen, value);

    public void SetPoisoned(bool value) => state.Set(ThiefFlags.Poisoned, value);

    public void SetAntidoted(bool value) => state.Set(ThiefFlags.Antidoted, value);

    public void SetCaltrops(bool value) => state.Set(ThiefFlags.Caltrops, value);

    public void HideLowerBody(bool hide, bool keepColliders) => Hide(ThiefFlags.HideLowerBody, hide, keepColliders);

    public void HideUpperBody(bool hide, bool keepColliders) => Hide(ThiefFlags.HideUpperBody, hide, keepColliders);

    public void HideHeadOnly(bool hide, bool keepColliders) => Hide(ThiefFlags.HideHeadOnly, hide, keepColliders);

    public void HideAttachments(bool hide) => state.Set(ThiefFlags.HideAttachments, hide);

    public void SetTaunt(bool taunt, bool noCover, int side) => state.SetTaunt(taunt, noCover, side);

    public void SetOffMeshLinkType(OffMeshLinkCurvesType type) => newLinkType = type;

    public void SetDiseased(bool diseased, int hash)
    {
        if (diseased)
            newDiseaseHash = hash;
        state.Set(ThiefFlags.Diseased, diseased);
    }

    public void ClearGroundHogFlags() => state.Set(ThiefState.BurrowingMask, false);

    public void ClearQueuedFlags() => state.ClearQueuedFlags();

    public void ClearPrepFlags()
    {
        state.Set(prepFlags, false);
        prepFlags = ThiefFlags.None;
    }

    public void PrepGadget(int gadget, GadgetData data)
    {
        prepFlags = ThiefParam.GetGadgetPrepFlag(data, coverPoint);
        prepTimer = 0;
        if (prepFlags != ThiefFlags.None)
        {
            state.Set(prepFlags, true);
            prepTimer = prepTime = GetGadgetPrepTime(prepFlags);
        }

        gadgetPrepared = gadgetActivated = false;
        prepGadget = gadget;
    }

    public float GetGadgetPrepTime(ThiefFlags flags) =>
        (flags & ThiefFlags.PrepAnyGadget) switch
        {
            ThiefFlags.PrepDisguise => disguisePrepTime,
            ThiefFlags.PrepPotion => potionPrepTime,
            ThiefFlags.PrepButton => buttonPrepTime,
            ThiefFlags.PrepThrowLeft or ThiefFlags.PrepThrowRight => throwPrepTime,
            _ => DEFAULT_PREP_TIME,
        };

    public void CancelPrep()
    {
        prepGadget = InvalidGadget;
        prepTimer = 0;
    }

    /// <summary>On the owner, sends the queued flags to all peers by the shortest call that holds what has changed.</summary>
    public void ApplyFlags()
    {
        bool flush = state.flushFlags;
        state.flushFlags = false;
        if (!isLocal || !inGame)
            return;

        long queued = (long)state.newFlags;
        byte control = (byte)((flush ? FLUSH_MARK : 0) | (int)newLinkType);
        if (diseaseHash != newDiseaseHash)
            roomView.Call(nameof(rpcApplyFlags3), RoomTargets.All, queued, control, newDiseaseHash);
        else if (flush || linkType != newLinkType)
            roomView.Call(nameof(rpcApplyFlags2), RoomTargets.All, queued, control);
        else if (state.Changed)
            roomView.Call(nameof(rpcApplyFlags), RoomTargets.All, queued);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcApplyFlags(long data) => rpcApplyFlags3(data, (byte)linkType, diseaseHash);

    [RemoteCall(RemoteSender.Owner)]
    public void rpcApplyFlags2(long data, byte control) => rpcApplyFlags3(data, control, diseaseHash);

    [RemoteCall(RemoteSender.Owner)]
    public void rpcApplyFlags3(long data, byte control, int hash)
    {
        if (!IsAlive || gameController == null)
            return;

        var change = new FlagChange(state.flags, (ThiefFlags)data, (control & FLUSH_MARK) != 0);
        var type = (OffMeshLinkCurvesType)(control & LINK_TYPE_BITS);
        ShowPosture(change);
        if (type != linkType || change.Flush)
            ShowLink(type);
        ShowAfflictions(change);
        ShowConcealment(change);
        ShowAttachments(change);
        ShowDisease(change, hash);
        ShowFootwork(change);
        ShowPreparation(NextPrepChoice(change));

        state.ForceFlags(change.New);
        linkType = type;
        diseaseHash = hash;
    }

    private void Hide(ThiefFlags part, bool hide, bool keepColliders)
    {
        state.Set(part, hide);
        state.Set(ThiefFlags.KeepColliders, keepColliders);
    }

    private void HideAll(bool hide)
    {
        Hide(ThiefFlags.HideWholeBody, hide, keepColliders: false);
        HideAttachments(hide);
    }

    /// <summary>A received set beside the one applied until now.</summary>
    private readonly record struct FlagChange(ThiefFlags Old, ThiefFlags New, bool Flush)
    {
        public bool Has(ThiefFlags mask) => (New & mask) != 0;

        public bool Changed(ThiefFlags mask) => ((Old ^ New) & mask) != 0;

        public bool Rose(ThiefFlags flag) => Changed(flag) && Has(flag);

        public bool Due(ThiefFlags mask) => Flush || Changed(mask);
    }
}

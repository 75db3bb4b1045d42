/*
 * Carries the thief's visible state from its owner to all peers. The setters change the queued set
 * in state, ApplyFlags sends it, and the three remote calls end in rpcApplyFlags3, which shows the
 * differences and only then stores the set. linkType and diseaseHash travel the same way, each
 * with a queued twin that begins with new. FlagChange holds the old and the new set for the
 * methods that show them.
 */
namespace Heist;

// What every peer sees of the thief: the owner sends a set of flags, and each peer turns its differences into looks.
public partial class Thief
{
    /// <summary>
    /// Top bit of the control byte; the link type takes the low four. A flush with link type 3 is
    /// sent as 0x83 and read back as both parts, so link types must stay within 0 to 15.
    /// </summary>
    private const int FLUSH_MARK = 0x80;
    private const int LINK_TYPE_BITS = 0xF;

    public readonly ThiefState state = new(ThiefFlags.None);
    public int diseaseHash;
    public int newDiseaseHash;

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
    public bool isWorking => state.MaskAny(ThiefState.WorkingMask);
    public bool isEnteringThrow => state.MaskAny(ThiefState.ThrowingMask);

    /// <summary>
    /// Compares whether any flag of the mask is set, not which one. Two states that hold different
    /// flags of the same mask do not differ.
    /// </summary>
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

    public void SetFrozen(bool value) => state.Set(ThiefFlags.Frozen, value);

    public void SetPoisoned(bool value) => state.Set(ThiefFlags.Poisoned, value);

    public void SetAntidoted(bool value) => state.Set(ThiefFlags.Antidoted, value);

    public void SetCaltrops(bool value) => state.Set(ThiefFlags.Caltrops, value);

    public void SetDiseased(bool diseased, int hash)
    {
        // The hash is ignored on a cure and the last one stays queued, so ending a disease needs
        // no longer call than any other flag.
        if (diseased)
            newDiseaseHash = hash;
        state.Set(ThiefFlags.Diseased, diseased);
    }

    public void ClearQueuedFlags() => state.ClearQueuedFlags();

    /// <summary>On the owner, sends the queued flags to all peers by the shortest call that holds what has changed.</summary>
    public void ApplyFlags()
    {
        bool flush = state.flushFlags;
        // Cleared before the test below, so a request made on a peer that is not the owner, or
        // outside a game, does not linger.
        state.flushFlags = false;
        if (!isLocal || !inGame)
            return;

        long queued = (long)state.newFlags;
        byte control = (byte)((flush ? FLUSH_MARK : 0) | (int)newLinkType);
        // Tested from the longest call to the shortest, since each longer one also carries what
        // the shorter ones hold. The other way round, a new hash would be left out whenever the
        // link type changed with it.
        if (diseaseHash != newDiseaseHash)
            roomView.Call(nameof(rpcApplyFlags3), RoomTargets.All, queued, control, newDiseaseHash);
        else if (flush || linkType != newLinkType)
            roomView.Call(nameof(rpcApplyFlags2), RoomTargets.All, queued, control);
        else if (state.Changed)
            roomView.Call(nameof(rpcApplyFlags), RoomTargets.All, queued);
    }

    /// <summary>
    /// Fills in the link type and hash already in force, so that rpcApplyFlags3 finds no difference
    /// in them.
    /// </summary>
    [RemoteCall]
    public void rpcApplyFlags(long data) => rpcApplyFlags3(data, (byte)linkType, diseaseHash);

    [RemoteCall]
    public void rpcApplyFlags2(long data, byte control) => rpcApplyFlags3(data, control, diseaseHash);

    [RemoteCall]
    public void rpcApplyFlags3(long data, byte control, int hash)
    {
        // After death or escape, late calls must not bring back looks that have been taken away.
        if (!IsAlive || gameController == null || escaped)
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

        // Stored last, because the methods above still need the old link type and hash to see what
        // is new.
        state.ForceFlags(change.New);
        linkType = type;
        diseaseHash = hash;
    }

    /// <summary>Copies a flag into its animation parameter when that is due, and says whether it was.</summary>
    private bool Mirror(FlagChange change, ThiefFlags flag, AnimName parameter)
    {
        if (!change.Due(flag))
            return false;

        animator.SetBool(parameter, change.Has(flag));
        return true;
    }

    private void ShowPosture(FlagChange change)
    {
        Mirror(change, ThiefFlags.Crouch, ThiefParam.kCoverWalkID);
        Mirror(change, ThiefFlags.Panic, ThiefParam.kPanicID);
        Mirror(change, ThiefFlags.Work, ThiefParam.kWorkID);
        ShowTaunt(change, ThiefFlags.TauntLft, ThiefParam.kTauntLftID);
        ShowTaunt(change, ThiefFlags.TauntRgt, ThiefParam.kTauntRgtID);
        Mirror(change, ThiefFlags.Slide, ThiefParam.kSlideID);
        Mirror(change, ThiefFlags.Exhausted, ThiefParam.kExhaustedID);
        if (Mirror(change, ThiefFlags.HandsUp, ThiefParam.kHandsUpID) && change.Has(ThiefFlags.HandsUp))
            ShowSprite(DamagePopup.SpriteType.Contained);
        Mirror(change, ThiefFlags.TipToe, ThiefParam.kTipToe);
        // Also runs on a flush while he is not injured, where Recycle finds null and does nothing.
        if (Mirror(change, ThiefFlags.Injured, ThiefParam.kInjured) && !change.Has(ThiefFlags.Injured))
            Recycle(ref injuredFx);
    }

    private void ShowFootwork(FlagChange change)
    {
        if (change.Rose(ThiefFlags.Caltrops))
            ShowSprite(DamagePopup.SpriteType.Stunned);
        // Goes by Due and not by Rose, so the parameter is also set back to false when the flag
        // falls.
        Mirror(change, ThiefFlags.Caltrops, ThiefParam.kCaltropsID);
        if (change.Rose(ThiefFlags.EnteringGroundhog))
            animator.SetTrigger(ThiefParam.kStartHoggingID);
        if (change.Rose(ThiefFlags.ExitingGroundhog))
            animator.SetTrigger(ThiefParam.kFinishHogging);
    }

    /// <summary>A received set beside the one applied until now.</summary>
    private readonly record struct FlagChange(ThiefFlags Old, ThiefFlags New, bool Flush)
    {
        /// <summary>
        /// With a mask of several flags, one of them is enough.
        /// </summary>
        public bool Has(ThiefFlags mask) => (New & mask) != 0;

        public bool Changed(ThiefFlags mask) => ((Old ^ New) & mask) != 0;

        /// <summary>
        /// Meant for a single flag. With a mask of two, where one falls and the other stays set, it
        /// would be true although nothing rose.
        /// </summary>
        public bool Rose(ThiefFlags flag) => Changed(flag) && Has(flag);

        /// <summary>
        /// A flush makes everything due, which restores animator parameters that no longer match
        /// the flags.
        /// </summary>
        public bool Due(ThiefFlags mask) => Flush || Changed(mask);
    }
}

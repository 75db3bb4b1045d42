/*
 * Keeps two sets of flags so that a change shows only once it has been applied. Set and SetTaunt
 * edit newFlags, while the named properties and the Mask methods read flags; a setter followed at
 * once by its query therefore still gives the old answer. Changed tells that the two sets differ.
 * The Force methods step around the queue and write the applied set directly.
 */
namespace Heist;

/// <summary>A thief's flags twice over: setters edit the queued set, queries read the set that every peer has applied.</summary>
public sealed class ThiefState(ThiefFlags initial)
{
    /// <summary>
    /// Covers both sides and the no-cover mark, so that SetTaunt can end any kind of taunt in one
    /// call.
    /// </summary>
    public const ThiefFlags TauntingMask = ThiefFlags.TauntToSprint | ThiefFlags.TauntNoCover;
    public const ThiefFlags WorkingMask = ThiefFlags.PrepAnyGadget | ThiefFlags.Work;
    public const ThiefFlags ThrowingMask = ThiefFlags.PrepThrowLeft | ThiefFlags.PrepThrowRight;
    /// <summary>
    /// A thief on its way out of the ground is left out: ExitingGroundhog is no part of this mask.
    /// </summary>
    public const ThiefFlags BurrowingMask = ThiefFlags.EnteringGroundhog | ThiefFlags.UsingGroundhog;
    public const ThiefFlags HidingMask = ThiefFlags.HideWholeBody | ThiefFlags.HideHeadOnly;

    public ThiefFlags flags = initial;
    public ThiefFlags newFlags = initial;

    /// <summary>Makes the next send ask every peer to apply all flags again, changed or not.</summary>
    public bool flushFlags;

    public bool None => MaskAny(ThiefFlags.None);
    public bool Crouch => MaskAny(ThiefFlags.Crouch);
    public bool Panic => MaskAny(ThiefFlags.Panic);
    public bool TauntLft => MaskAny(ThiefFlags.TauntLft);
    public bool Slide => MaskAny(ThiefFlags.Slide);
    public bool TauntRgt => MaskAny(ThiefFlags.TauntRgt);
    public bool Exhausted => MaskAny(ThiefFlags.Exhausted);
    public bool HideLowerBody => MaskAny(ThiefFlags.HideLowerBody);
    public bool HideUpperBody => MaskAny(ThiefFlags.HideUpperBody);
    public bool HideAttachments => MaskAny(ThiefFlags.HideAttachments);
    public bool Work => MaskAny(ThiefFlags.Work);
    public bool KeepColliders => MaskAny(ThiefFlags.KeepColliders);
    public bool HideHeadOnly => MaskAny(ThiefFlags.HideHeadOnly);
    public bool Frozen => MaskAny(ThiefFlags.Frozen);
    public bool Poisoned => MaskAny(ThiefFlags.Poisoned);
    public bool Diseased => MaskAny(ThiefFlags.Diseased);
    public bool Caltrops => MaskAny(ThiefFlags.Caltrops);
    public bool EnteringGroundhog => MaskAny(ThiefFlags.EnteringGroundhog);
    public bool UsingGroundhog => MaskAny(ThiefFlags.UsingGroundhog);
    public bool ExitingGroundhog => MaskAny(ThiefFlags.ExitingGroundhog);
    public bool HandsUp => MaskAny(ThiefFlags.HandsUp);
    public bool Boogie => MaskAny(ThiefFlags.Boogie);
    public bool TrapImmune => MaskAny(ThiefFlags.TrapImmune);
    public bool TipToe => MaskAny(ThiefFlags.TipToe);
    public bool PrepDisguise => MaskAny(ThiefFlags.PrepDisguise);
    public bool PrepPotion => MaskAny(ThiefFlags.PrepPotion);
    public bool PrepButton => MaskAny(ThiefFlags.PrepButton);
    public bool PrepThrowLeft => MaskAny(ThiefFlags.PrepThrowLeft);
    public bool PrepThrowRight => MaskAny(ThiefFlags.PrepThrowRight);
    public bool Injured => MaskAny(ThiefFlags.Injured);
    public bool Bombed => MaskAny(ThiefFlags.Bombed);
    public bool TauntNoCover => MaskAny(ThiefFlags.TauntNoCover);
    public bool Antidoted => MaskAny(ThiefFlags.Antidoted);

    public bool PrepAnyGadget => MaskAny(ThiefFlags.PrepAnyGadget);
    /// <summary>
    /// Needs both halves: with HideLowerBody alone, 64 &amp; 192 gives 64, which is not the whole
    /// mask, so the answer is false.
    /// </summary>
    public bool HideWholeBody => MaskAll(ThiefFlags.HideWholeBody);
    /// <summary>
    /// True for either side. TauntLft alone (4) satisfies this but not TauntToSprint, which needs 4
    /// | 16 = 20.
    /// </summary>
    public bool TauntInCover => MaskAny(ThiefFlags.TauntToSprint);
    public bool TauntToSprint => MaskAll(ThiefFlags.TauntToSprint);

    public ThiefFlags NewFlags => newFlags;
    public bool Changed => flags != newFlags;

    /// <summary>
    /// An empty mask gives true here, since nothing is missing from it.
    /// </summary>
    public bool MaskAll(ThiefFlags mask) => (flags & mask) == mask;

    public bool MaskAny(ThiefFlags mask) => (flags & mask) != 0;

    public bool MaskNone(ThiefFlags mask) => (flags & mask) == 0;

    public ThiefFlags GetMaskedValue(ThiefFlags mask) => flags & mask;

    /// <summary>
    /// The exclusive or leaves just the bits in which the applied sets disagree; the mask then
    /// drops those the caller does not care about.
    /// </summary>
    public bool Differs(ThiefState other, ThiefFlags mask) => ((flags ^ other.flags) & mask) != 0;

    /// <summary>
    /// Accepts a combination as well as a single bit and leaves the other queued bits alone.
    /// </summary>
    public void Set(ThiefFlags flag, bool value) => newFlags = value ? newFlags | flag : newFlags & ~flag;

    public void SetTaunt(bool taunt, bool noCover, int side)
    {
        if (!taunt)
        {
            // Ending a taunt ignores the side and noCover arguments.
            Set(TauntingMask, false);
            return;
        }

        // Adds to what is queued: side 0 and then another side, with no end of taunt between them,
        // leaves both bits set, which reads as TauntToSprint.
        Set(side == 0 ? ThiefFlags.TauntLft : ThiefFlags.TauntRgt, true);
        if (noCover)
            Set(ThiefFlags.TauntNoCover, true);
    }

    /// <summary>Empties both sets but for the mark of a thief on its way out of the ground.</summary>
    public void ForceExitGroundhog()
    {
        flags &= ThiefFlags.ExitingGroundhog;
        newFlags &= ThiefFlags.ExitingGroundhog;
    }

    /// <summary>
    /// Takes effect at once but leaves the queue alone, so Changed becomes true if Frozen is still
    /// queued.
    /// </summary>
    public void ForceExitFreeze() => flags &= ~ThiefFlags.Frozen;

    /// <summary>
    /// Writing both sets leaves nothing pending, so Changed is false afterwards.
    /// </summary>
    public void ForceFlags(ThiefFlags value) => flags = newFlags = value;

    /// <summary>
    /// Queries keep their old answers, because the applied set is not touched.
    /// </summary>
    public void ClearQueuedFlags() => newFlags = ThiefFlags.None;
}

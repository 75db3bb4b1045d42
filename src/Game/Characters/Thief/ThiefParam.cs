/*
 * Gives names to the numbers and strings by which a thief's spawn data and animator are addressed,
 * and picks the flag that shows a gadget being readied. GetGadgetPrepFlag looks only at the
 * gadget's tag, except for a launched gadget, where the cover decides the throwing hand: an exit
 * on the right gives PrepThrowRight, any other side PrepThrowLeft. A launched gadget without cover
 * falls through to None, as does any tag that is not listed. The result is a single bit of
 * ThiefFlags.PrepAnyGadget or nothing, so it can go straight into ThiefState.Set.
 */
namespace Heist;

/// <summary>The slot numbers of a thief's spawn data and the ids of its animation parameters.</summary>
public static class ThiefParam
{
    /// <summary>
    /// Writer and reader of the spawn data have to agree on these slots, so each number must stay
    /// unique and change on both sides at once.
    /// </summary>
    public const int kPlayerID = 1;
    public const int kMaskProductID = 2;
    public const int kAvatarProductID = 3;
    public const int kHealth = 4;
    public const int kBagProductID = 5;
    public const int kMoneyLeakRate = 6;
    public const int kStolenMoney = 7;
    public const int kCustomers = 8;
    public const int kStamina = 9;
    /// <summary>
    /// Names and counts run in parallel, with the count three slots after its name: gadget 1 has
    /// its name in slot 11 and its count in slot 14.
    /// </summary>
    public const int kGadgetName0 = 10;
    public const int kGadgetName1 = 11;
    public const int kGadgetName2 = 12;
    public const int kGadgetCount0 = 13;
    public const int kGadgetCount1 = 14;
    public const int kGadgetCount2 = 15;

    /// <summary>
    /// The string is what has to match the animator's parameter, not the field name, and the two
    /// differ in places: kFinishHogging stands for "StopHog" and kPrepChoice for
    /// "GadgetPrepChoice". Renaming a field is harmless to the animation; changing its string is
    /// not.
    /// </summary>
    public static readonly AnimName kBarrelWalkID = "BarrelWalk";
    public static readonly AnimName kBoogie = "Boogie";
    public static readonly AnimName kCoverWalkID = "CoverWalk";
    public static readonly AnimName kDeathID = "Death";
    public static readonly AnimName kDeathChoiceID = "DeathChoice";
    /// <summary>
    /// Thief.OnCreate sets this to -1 before anything else is chosen.
    /// </summary>
    public static readonly AnimName kDistChoiceID = "DistChoice";
    public static readonly AnimName kExitLRID = "ExitLR";
    public static readonly AnimName kFaceDown = "FaceDown";
    public static readonly AnimName kFaceUp = "FaceUp";
    public static readonly AnimName kHandsUpID = "HandsUp";
    public static readonly AnimName kHitID = "Hit";
    public static readonly AnimName kInjured = "Injured";
    public static readonly AnimName kLinkTypeID = "LinkType";
    public static readonly AnimName kPanicID = "Panic";
    public static readonly AnimName kRollID = "Roll";
    public static readonly AnimName kSlideID = "Slide";
    public static readonly AnimName kExhaustedID = "Exhausted";
    public static readonly AnimName kSpeedID = "Speed";
    public static readonly AnimName kStartLinkID = "StartLink";
    public static readonly AnimName kTauntLftID = "TauntLft";
    public static readonly AnimName kTauntRgtID = "TauntRgt";
    public static readonly AnimName kTramHitPerpID = "TramHitPerp";
    public static readonly AnimName kWalkieTalkie = "WalkieTalkie";
    public static readonly AnimName kWorkID = "Work";
    public static readonly AnimName kCaltropsID = "Caltrops";
    public static readonly AnimName kStartHoggingID = "StartHog";
    public static readonly AnimName kFinishHogging = "StopHog";
    public static readonly AnimName kTipToe = "TipToe";
    public static readonly AnimName kPrepChoice = "GadgetPrepChoice";
    public static readonly AnimName kPrepGadget = "PrepGadget";
    public static readonly AnimName kTauntPrep = "TauntPrep";
    /// <summary>
    /// Shares its name with a combination in ThiefFlags, but this is one animator parameter and not
    /// two bits.
    /// </summary>
    public static readonly AnimName kTauntToSprint = "TauntToSprint";
    public static readonly AnimName kTauntPrepLeft = "TauntPrepLft";
    public static readonly AnimName kTauntPrepRight = "TauntPrepRgt";
    public static readonly AnimName kTauntNoCover = "TauntNoCover";

    /// <summary>How a thief in this cover is seen to ready the gadget; none for a gadget that is used at once.</summary>
    public static ThiefFlags GetGadgetPrepFlag(GadgetData data, CoverPoint? cover) =>
        data.tag switch
        {
            GadgetTags.MiniMe
            or GadgetTags.StaminaEase
            or GadgetTags.StaminaBoost
            or GadgetTags.Health
            or GadgetTags.DodgeEase
            or GadgetTags.Antidote
            or GadgetTags.HealthBoost
            or GadgetTags.HotPants
            or GadgetTags.Adrenaline
            or GadgetTags.Boost => ThiefFlags.PrepPotion,
            GadgetTags.SoundJammer
            or GadgetTags.Jammer
            or GadgetTags.TrapDetect
            or GadgetTags.Emp
            or GadgetTags.Buddy
            or GadgetTags.Decoy => ThiefFlags.PrepButton,
            GadgetTags.Disguise => ThiefFlags.PrepDisguise,
            GadgetTags.Launch when cover != null => cover.exitSide == CoverExitSide.Right
                ? ThiefFlags.PrepThrowRight
                : ThiefFlags.PrepThrowLeft,
            _ => ThiefFlags.None,
        };
}

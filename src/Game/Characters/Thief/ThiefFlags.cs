/*
 * Packs a thief's visible conditions into one 64-bit value, one bit each, followed by named
 * combinations. ThiefState tests those combinations for any bit or for all of them.
 */
namespace Heist;

/// <summary>What other players see of a thief. The bit numbers travel between peers.</summary>
[Flags]
public enum ThiefFlags : long
{
    None = 0,
    Crouch = 1L << 0,
    Panic = 1L << 1,
    TauntLft = 1L << 2,
    Slide = 1L << 3,
    TauntRgt = 1L << 4,
    Exhausted = 1L << 5,
    HideLowerBody = 1L << 6,
    HideUpperBody = 1L << 7,
    HideAttachments = 1L << 8,
    Work = 1L << 9,
    KeepColliders = 1L << 10,
    HideHeadOnly = 1L << 11,
    Frozen = 1L << 12,
    Poisoned = 1L << 13,
    Diseased = 1L << 14,
    Caltrops = 1L << 15,
    EnteringGroundhog = 1L << 16,
    UsingGroundhog = 1L << 17,
    ExitingGroundhog = 1L << 18,
    HandsUp = 1L << 19,
    Boogie = 1L << 20,
    TrapImmune = 1L << 21,
    TipToe = 1L << 22,
    PrepDisguise = 1L << 23,
    PrepPotion = 1L << 24,
    PrepButton = 1L << 25,
    PrepThrowLeft = 1L << 26,
    PrepThrowRight = 1L << 27,
    Injured = 1L << 28,
    Bombed = 1L << 29,
    TauntNoCover = 1L << 30,
    /// <summary>
    /// The long literal matters here: an int 1 &lt;&lt; 31 is negative and would set the upper 32
    /// bits as well when widened.
    /// </summary>
    Antidoted = 1L << 31,

    PrepAnyGadget = PrepDisguise | PrepPotion | PrepButton | PrepThrowLeft | PrepThrowRight,
    HideWholeBody = HideLowerBody | HideUpperBody,
    /// <summary>
    /// Both taunt sides together make a state of their own.
    /// </summary>
    TauntToSprint = TauntLft | TauntRgt,
}

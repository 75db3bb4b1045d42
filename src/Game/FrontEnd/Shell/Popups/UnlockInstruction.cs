/*
 * Runs the base popup and then adds the level that the chosen mode requires, read from the game's
 * constants. Modes without such a level show the popup without the level part.
 */
namespace FE;

/// <summary>Says what it takes to get into a feature that is still locked.</summary>
public sealed class UnlockInstruction : InstructionPopup
{
    public Mode mode;
    public SceneObject unlockInfo = null!;
    public Label unlockLevel = null!;

    public enum Mode
    {
        CLANS,
        BLACKMARKET,
        LEADERBOARDS,
        MASKS,
        SEASONS,
    }

    public override void Initialise(Action<bool>? onShowHide)
    {
        base.Initialise(onShowHide);
        // LEADERBOARDS and MASKS fall through to null, which hides unlockInfo and leaves the label
        // unwritten.
        int? level = mode switch
        {
            Mode.CLANS => Constants.GameGlobals.clanDefaultMinLevel,
            Mode.BLACKMARKET => Constants.GameGlobals.blackmarketMinLevel,
            Mode.SEASONS => Constants.GameGlobals.rankSeasonMinLevel,
            _ => null,
        };
        unlockInfo.Active = level != null;
        if (level != null)
            TextHelper.FormatGeneralText(unlockLevel, "LEVEL_SHORTEST", level);
    }
}

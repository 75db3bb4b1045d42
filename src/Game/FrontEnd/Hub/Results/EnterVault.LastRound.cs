namespace FE;

// What the result screen leaves for the hub and the season's screens.
public sealed partial class EnterVault
{
    /// <summary>The round's result has been shown, and the hub has not been since.</summary>
    public static bool isEOR;
    public static RoundResolution.RoundData? lastRoundData;
    public static GameRole lastRole;
    public static GamePlayerEndState lastEndState;
}

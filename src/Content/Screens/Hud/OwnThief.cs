/*
 * Answers yes-or-no questions about the local thief from the game's state at the moment of the
 * call. With no live thief or round the answers are false.
 */
namespace Content.Screens;

/// <summary>How the player's thief fares, for what shows only then.</summary>
internal static class OwnThief
{
    private const float FirstRunsSeconds = 12;

    private static Thief? You => HudRules.LocalThief;

    public static bool IsInGame() => You.Live() is { inGame: true };

    public static bool IsOnHisFirstRuns() => HudParts.Controller.Live()?.gamePlayTimer < FirstRunsSeconds;

    public static bool CanHoldStill() => You.Live() is { inDisguise: true } thief && thief.thiefController!.disguiseHoldStill;

    public static bool CanLookRound() => HudParts.Controller.Live()?.localThief.Live()?.thiefCamera.Live() is { canLookRound: true };

    /// <summary>
    /// False also when there is no thief, so its opposite does not prove that he is alive.
    /// </summary>
    public static bool IsOut() => You.Live() is { isAlive: false };

    public static bool IsAway() => You.Live() is { escaped: true };
}

/*
 * Turns an area effect's type into a key and adds one to that key's count on the local sniper's
 * seat.
 */
namespace Heist;

/// <summary>Counts what the thieves suffer, for the local sniper's report of the round.</summary>
public static class StatHelper
{
    public static void ReportEffectStat(GameController round, AreaEffectType type, Thief thief)
    {
        string? key = type switch
        {
            AreaEffectType.Freeze => "frozen",
            AreaEffectType.StaminaDrain => "staminaDrain",
            AreaEffectType.Poison => "poisoned",
            AreaEffectType.Disease => "diseased",
            AreaEffectType.Boogie => "boogie",
            AreaEffectType.BigHead => "bigHead",
            _ => null,
        };

        // Types without a key are not counted, nor is anything where the round has no local sniper
        // with a seat.
        if (key != null && round.localSniper.Live()?.gamePlayer is { } seat)
            GamePlayer.IncrementDictionary(seat.statusesAfflicted, key, 1);
    }
}

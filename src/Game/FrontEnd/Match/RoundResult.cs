namespace Heist;

/// <summary>How a round went. The single seats' fates are in the roster.</summary>
/// <param name="order">What was asked for.</param>
/// <param name="seed">The match's seed.</param>
/// <param name="seconds">Of play, without the intro.</param>
/// <param name="escaped">Thieves who got away.</param>
/// <param name="died">Thieves who were killed; the rest were arrested.</param>
/// <param name="stolen">What the escaped have carried off.</param>
/// <param name="shots">Fired by the sniper, without those that laid traps.</param>
/// <param name="hits">Those of the shots that struck a thief, its bag or its disguise.</param>
/// <param name="gadgets">Uses on both sides.</param>
/// <param name="quit">The player left before the end.</param>
public sealed record RoundResult(
    RoundOrder order,
    int seed,
    float seconds,
    int escaped,
    int died,
    int stolen,
    int shots,
    int hits,
    int gadgets,
    bool quit
)
{
    public IReadOnlyList<GamePlayer> seats { get; } = [.. GamePlayer.players];

    public GamePlayer? localSeat => seats.FirstOrDefault(seat => seat.isYou);

    internal static RoundResult Of(GameController round, RoundOrder order, int seed) =>
        new(
            order,
            seed,
            round.gameTimer,
            round.thievesEscaped,
            round.thievesDied,
            round.totalStolenMoney,
            round.sniper.Live()?.totalShotsFired ?? 0,
            round.sniper.Live()?.totalShotsOnThieves ?? 0,
            GamePlayer.players.Sum(seat => seat.gadgetsUsed),
            round.userQuit
        );
}

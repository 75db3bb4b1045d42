using Heist;

namespace Server;

/// <summary>How a round went. The single seats' fates are in the roster.</summary>
/// <param name="Seconds">Of play, without the intro.</param>
/// <param name="Escaped">Thieves who got away.</param>
/// <param name="Died">Thieves who were killed; the rest were arrested.</param>
/// <param name="Stolen">What the escaped have carried off.</param>
/// <param name="Shots">Fired by the sniper, without those that laid traps.</param>
/// <param name="Hits">Those of the shots that struck a thief, its bag or its disguise.</param>
/// <param name="Gadgets">Uses on both sides.</param>
/// <param name="Quit">The player left before the end.</param>
public sealed record RoundResult(float Seconds, int Escaped, int Died, int Stolen, int Shots, int Hits, int Gadgets, bool Quit)
{
    public IReadOnlyList<GamePlayer> Seats { get; } = [.. GamePlayer.players];

    public GamePlayer? LocalSeat => Seats.FirstOrDefault(seat => seat.isYou);

    internal static RoundResult Of(GameController round) =>
        new(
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

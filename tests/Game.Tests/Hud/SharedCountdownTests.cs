/*
 * Seats a human as sniper before the intro plays, and expects the thief's countdown to start at
 * second 1.
 */
namespace Heist.Tests;

public sealed class SharedCountdownTests() : HudRound(GameRole.Thief)
{
    [Fact]
    public void AThiefCountsWithThePersonAtTheRifle()
    {
        GamePlayer.players.Find(seat => seat.isSniper)!.who = GamePlayerWho.Human;
        Assert.Equal(["3 at 1", "2 at 2", "1 at 3", "GO! at 4"], PlayIntro(FE.ThiefHUD.instance.intro));
    }
}

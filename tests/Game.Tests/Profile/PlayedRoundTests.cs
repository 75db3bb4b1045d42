/*
 * Plays whole rounds on a TestRound and checks what happens to their result afterwards. One test
 * hands the players to ResolveEoR and compares the balances with the reply; the other follows the
 * standing that is kept in Preferences from the finish until the round is closed.
 */
using Vq8;

namespace Heist.Tests;

public sealed class PlayedRoundTests
{
    [Theory]
    [InlineData(GameRole.Thief)]
    [InlineData(GameRole.Sniper)]
    public void TheReportOfARealRoundIsTakenAndPaid(GameRole role)
    {
        using var round = new TestRound();
        round.Play(TestRound.Order(role));
        PlayerProfile profile = PlayerProfile.instance;
        (int cash, int xp) = (profile.cash, profile.xp);
        // Stops one thief before the finish, so that the sniper too has something to be paid for.
        round.Thieves[1].OnTakeDamage(DamageType.Bullet, 1000, Vector4.UnitZ);
        round.Finish();

        Dictionary<string, ParseNode>? reply = null;
        profile.ResolveEoR(GamePlayer.players, (_, answer) => reply = answer);
        // The reply arrives while the stage runs, so nothing may be compared before it is there.
        round.Stage.RunUntil(() => reply != null);

        Assert.Equal((cash + reply!.Int("personalCash"), xp + reply!.Int("xpChange")), (profile.cash, profile.xp));
        Assert.True(profile.cash > cash && profile.xp > xp);
        Assert.Equal(1, profile.stats.GetStat($"solo{role}Rounds"));
    }

    [Fact]
    public void AStandingIsKeptOnceItIsDecidedAndUntilTheRoundIsSettled()
    {
        using var round = new TestRound();
        round.Play(TestRound.Order(GameRole.Thief));
        Assert.Null(UnsettledRound.Find());
        round.Finish();
        Assert.Contains(GameController.gameID, UnsettledRound.Find());

        string kept = Preferences.GetText(UnsettledRound.Key);
        // A kept text in which the end state has been altered is not accepted, so Find returns
        // null. The untouched text is put back below before the round is closed.
        Preferences.SetText(UnsettledRound.Key, kept.Replace(nameof(GamePlayerEndState.Arrested), nameof(GamePlayerEndState.Escaped)));
        Assert.Null(UnsettledRound.Find());

        Preferences.SetText(UnsettledRound.Key, kept);
        PlayerProfile.instance.CloseRound();
        round.Stage.RunUntil(() => UnsettledRound.Find() == null);
    }
}

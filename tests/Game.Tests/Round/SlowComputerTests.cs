/*
 * Plays one ordered round to its end at the usual frame rate, then with frames of 1/20, 1/10 and
 * 1/2 second from the intro on, and expects seconds, escapes, loot, shots and hits to be exactly
 * equal.
 */
namespace Heist.Tests;

public sealed class SlowComputerTests
{
    [Fact]
    public void HoweverFewPicturesAreDrawnTheRoundIsTheSame()
    {
        (float, int, int, int, int) usual = Play(HeadlessHost.UsualRate);

        Assert.All([20, 10, 2], rate => Assert.Equal(usual, Play(rate)));
    }

    private static (float Seconds, int Escaped, int Stolen, int Shots, int Hits) Play(int frameRate)
    {
        using var round = new TestRound();
        Rehearsal.Start(TestRound.Order());
        round.RunUntil(GameState.Intro);
        HeadlessHost.FixedFrame = 1f / frameRate;
        RoundResult result = round.Finish();
        return (result.Seconds, result.Escaped, result.Stolen, result.Shots, result.Hits);
    }
}

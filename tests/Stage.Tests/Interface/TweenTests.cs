/*
 * Tests the easing curves and the life of tweens and sequences: where they start, where they end,
 * and when they complete or are killed. Every test has its own TestStage, since xUnit makes a new
 * instance for each and disposes it afterwards. Tweens advance only while the stage runs.
 */
namespace Stage.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(Ease.Linear, 0.25f, 0.25f)]
    [InlineData(Ease.OutQuad, 0.5f, 0.75f)]
    [InlineData(Ease.InOutCubic, 0.25f, 0.0625f)]
    [InlineData(Ease.OutSine, 1f / 3, 0.5f)]
    [InlineData(Ease.OutBack, 0.5f, 1.0877f)]
    [InlineData(Ease.OutBounce, 1 / 2.75f, 1)]
    public void EasesFollowTheirEquations(Ease ease, float time, float value) => Assert.Equal(value, ease.At(time), 0.001);

    [Fact]
    public void AnItemOfASequenceSetsOutFromWhereTheOneBeforeEnded()
    {
        SceneObject mover = stage.Add();
        float atCall = 0;
        new Sequence()
            .Append(mover.MoveTo(new Vector3(10, 0, 0), 1))
            .Append(() => atCall = mover.Position.X)
            .Append(mover.MoveTo(new Vector3(20, 0, 0), 1).Eased(Ease.Linear));

        stage.Run(1.5f);
        // Half of the second move leads from 10 to 15. Had it kept the position from when it was
        // created, 0, it would be at 10.
        Assert.Equal(15, mover.Position.X, 0.01);
        stage.Run(1);
        Assert.Equal((10, 20), (atCall, mover.Position.X));
    }

    [Fact]
    public void PunchesAndShakesEndExactlyWhereTheyBegan()
    {
        SceneObject mover = stage.Add();
        mover.PunchScale(new Vector3(0.5f), 0.5f, elasticity: 3);
        mover.ShakePosition(0.5f, Vector3.One);

        stage.Run(0.1f);
        Assert.True(mover.LocalScale != Vector3.One && mover.LocalPosition != Vector3.Zero);
        stage.Run(0.5f);
        // Compared without tolerance, because a small remainder would add up over repeated
        // effects.
        Assert.Equal((Vector3.One, Vector3.Zero), (mover.LocalScale, mover.LocalPosition));
    }

    [Fact]
    public void ASequenceThatRestartsItselfLeavesNothingBehind()
    {
        int rounds = 0;
        int kills = 0;
        void Start()
        {
            Sequence sequence = new Sequence().Append(Tweens.Value(0, 1, 0.09f, _ => { })).OnKill(() => kills++);
            // Set in a statement of its own, because the lambda uses the variable sequence, which
            // must be assigned first.
            sequence.OnComplete(() =>
            {
                rounds++;
                sequence.Kill();
                Start();
            });
        }

        Start();
        stage.Run(10);

        // A round of 0.09 seconds ends on the step at 0.1, which makes 100 in ten seconds. The one
        // left is the round now running.
        Assert.Equal((100, 100, 1), (rounds, kills, Tweens.Count));
    }

    [Fact]
    public void KilledTweensAndThoseOfTheDeadNeverComplete()
    {
        int completed = 0;
        SceneObject doomed = stage.Add();
        SceneObject stopped = stage.Add();
        doomed.ScaleTo(2, 1).OnComplete(() => completed++);
        stopped.ScaleTo(2, 1).OnComplete(() => completed++);
        stage.Run(0.5f);

        doomed.Destroy();
        Tweens.KillAllOf(stopped);
        stage.Run(1);

        Assert.Equal((0, 0), (completed, Tweens.Count));
        // The scale stays where the kill found it: halfway in time, eased to 0.75 of the way from
        // 1 to 2.
        Assert.Equal(1.75, stopped.LocalScale.X, 0.01);
    }
}

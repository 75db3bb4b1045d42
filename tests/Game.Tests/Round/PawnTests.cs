/*
 * Checks how a Pawn takes damage and follows its owner, with pawns of 60 health set down in a
 * round that is kept still.
 */
using Vq8;

namespace Heist.Tests;

public sealed class PawnTests : IDisposable
{
    private readonly TestRound round = new TestRound().PlayStill();

    public void Dispose() => round.Dispose();

    /// <summary>
    /// With 60 health, a bullet of 25 leaves 35 when the stored position is 0.4 off and does
    /// nothing at 0.6. The disease ignores the distance and stops at 0, a bag shot does no harm,
    /// and a damage of -1 takes all health.
    /// </summary>
    [Theory]
    [InlineData(DamageType.Bullet, 25, 0.4f, 35)]
    [InlineData(DamageType.Bullet, 25, 0.6f, 60)]
    [InlineData(DamageType.DiseaseDOT, 100, 0.6f, 0)]
    [InlineData(DamageType.BagShot, 25, 0, 60)]
    [InlineData(DamageType.Explosion, -1, 0, 0)]
    public void TheOwnerCountsAProposedHitOnlyWhereThePawnReallyWas(DamageType type, int damage, float off, int healthLeft)
    {
        Pawn pawn = Make();
        pawn.positionHistory.Store(pawn.Object.Position + Vector3.UnitX * off, round.Controller.gameTimer);
        pawn.OnTakeDamage(type, damage, default);
        Assert.Equal(healthLeft, pawn.health);
    }

    [Fact]
    public void ACopyRunsOnAlongItsLastHeadingAndStopsWhenItsOwnerFallsSilent()
    {
        Pawn original = Make();
        Pawn copy = Make();
        original.Object.SetPose(new Vector3(5, 0, 0), Rotations.Yaw(-90));
        original.speed = (Fixed16)4;
        copy.roomView.TransferOwnership(2);
        var state = new RoomStream();
        original.OnSerializeView(state, default);
        copy.OnSerializeView(new RoomStream(state.ToArray()), default);

        round.Stage.Run(3);
        // The copy starts at X = 1. At speed 4 it would cover 12 units in three seconds, so a gain
        // of at most 0.7 shows that it soon stopped.
        Assert.InRange(copy.Object.Position.X, 1, 1.7f);
        Assert.Equal(0, (float)copy.speed);
        copy.OnTakeDamage(DamageType.Bullet, 25, default);
        Assert.Equal(60, copy.health);
    }

    private Pawn Make()
    {
        SceneObject body = round.Stage.Add();
        body.Position = Vector3.One;
        body.Add<RoomView>();
        return body.Add(new Pawn { health = 60 });
    }
}

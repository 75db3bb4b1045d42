/*
 * Blows a thief over in a QuietRound and follows his body from the fall through the blend into the
 * animation that gets him up. A second test checks what sleep and a permanent freeze leave of the
 * ragdoll. xUnit builds the class anew for each test, so the round is not shared between them.
 */
using Content.Characters;

namespace Heist.Tests;

public sealed class RagdollTests : IDisposable
{
    private readonly QuietRound round = new();

    private Thief Thief => round.First;

    public void Dispose() => round.Dispose();

    [Fact]
    public void BlownOverHeGetsUpFromTheSideHeLiesOnAndNothingJumps()
    {
        Thief.health = 10_000;
        Figure figure = Thief.Object.Get<Figure>()!;
        SceneObject[] parts = [.. figure.Bones, figure.Back.Children[0]];
        var sides = new HashSet<string>();

        // In a roll the bag hangs elsewhere than at any later blow.
        round.SetRunning(Thief);
        Thief.Dodge();
        round.Stage.Run(0.3f);
        // Eight blows, 45 degrees apart, go once round him; more follow, up to 24, while he has
        // landed on one side alone.
        for (int blow = 0; blow < 8 || (sides.Count < 2 && blow < 24); blow++)
        {
            Thief.OnTakeDamage(DamageType.Collision, 1, new Vector4(Rotations.Yaw(blow * 45) * new Vector3(0, 9, 7), 0));
            Assert.True(Thief.ragdoll.awake);
            (float chestUp, Vector3[] places) = (0, []);
            Vector3 strap = figure.Chest.ToLocalPoint(parts[^1].Position);
            while (Thief.ragdoll.awake && Clock.Time < 600)
            {
                Assert.InRange(Vector3.Distance(figure.Chest.ToLocalPoint(parts[^1].Position), strap), 0, 0.1f);
                (chestUp, places) = (figure.Hips.Forward.Y, [.. parts.Select(part => part.Position)]);
                round.Stage.Step();
            }
            Assert.InRange(figure.Hips.Position.Y, 0.05f, 0.4f);
            Assert.Equal(chestUp > 0 ? "lie-back" : "lie-front", Thief.animator.LeadingState().Name);
            sides.Add(Thief.animator.LeadingState().Name);

            int frames = 1;
            for (; Thief.ragdoll.blending; frames++)
            {
                Assert.All(parts.Zip(places), part => Assert.InRange(Vector3.Distance(part.First.Position, part.Second), 0, 0.1f));
                places = [.. parts.Select(part => part.Position)];
                round.Stage.Step();
            }
            // Thirty frames are half a second at sixty steps a second.
            Assert.InRange(frames, 30, 31);
            round.Stage.RunUntil(() => Thief.inCover, 30);
        }
        Assert.Equal(2, sides.Count);
    }

    [Fact]
    public void AsleepItStartsNoBlendAndFrozenForGoodItNeverWakes()
    {
        Ragdoll ragdoll = Thief.ragdoll;
        ragdoll.Sleep();
        Assert.True(ragdoll.sleeping);

        ragdoll.PermaFreeze();
        // The callback would do the pushing, so its being called at all is the failure.
        ragdoll.WakeUp(_ => Assert.Fail("A frozen body was pushed."));
        round.Stage.Step();
        Assert.True(ragdoll.sleeping);
        Assert.Single(Thief.Object.GetAllInChildren<Body>());
        Assert.Empty(Thief.Object.GetAllInChildren<LimbJoint>());
    }
}

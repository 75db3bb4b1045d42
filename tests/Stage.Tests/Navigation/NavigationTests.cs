/*
 * Tests path finding and agents on a small baked map. The constructor bakes the floor, deck,
 * island and wall into a surface, adds the link up to the deck and warps the agent to South, so
 * each test starts from the same state on a stage of its own. Most tests set a destination, run
 * the stage for a limited time and check where the agent is. The others put questions straight to
 * Nav. Time limits follow from the agent's speed of 4 metres a second.
 */
namespace Stage.Tests.Navigation;

/// <summary>A floor with a wall across it, a deck two metres up that only a link reaches, and an island that nothing does.</summary>
public sealed class NavigationTests : IDisposable
{
    private static readonly Vector3 South = new(0, 0, -4);
    private static readonly Vector3 North = new(0, 0, 4);
    private static readonly Vector3 Deck = new(7, 2, 7);
    private static readonly Vector3 Island = new(14, 0, 0);
    /// <summary>
    /// Reaches from -4 to 4 in x and is 0.2 thick, so its faces are at z = -0.1 and 0.1, and the
    /// floor leaves a way round both ends.
    /// </summary>
    private static readonly Convex Wall = Convex.Box(new(0, 1, 0), new(8, 2, 0.2f));

    private readonly TestStage stage = new();
    private readonly NavAgent agent;
    private readonly NavLink link;

    public NavigationTests()
    {
        Convex[] floors = [Slab(Vector3.Zero, 20), Slab(Deck, 4), Slab(Island, 4)];
        stage.Add().Add(new NavSurface { Mesh = NavBaker.Bake(new(-10, -10), new(16, 10), floors, [Wall], [South, Deck]) });
        link = stage
            .Add()
            .Add(
                new NavLink
                {
                    Start = new(7, 0, 4),
                    End = new(7, 2, 6),
                    Area = 3,
                }
            );
        agent = stage.Add().Add(new NavAgent { Speed = 4 });
        agent.Warp(South);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AnAgentWalksRoundAWallByTheShortWayWithoutGarbage()
    {
        agent.SetDestination(North);
        // The way round an end of the wall, at x = 4, is at least 2 × √(4² + 4²) = 11.31. Even
        // 12.6 metres take only 3.15 seconds, hence the limit of 3.3.
        Assert.InRange(agent.RemainingDistance, 11.3f, 12.6f);
        Assert.Equal(4, agent.DesiredVelocity.Length(), 0.001f);

        stage.RunUntil(
            () =>
            {
                // Measured one metre above the feet, at half the height of the wall.
                Assert.True(Wall.Distance(agent.Object.Position + Vector3.UnitY) > 0.1f);
                return Vector3.Distance(agent.Object.Position, North) < 0.05f;
            },
            seconds: 3.3f
        );

        // The way back is measured after a first walk, so what is allocated once at the start does
        // not count. The counter belongs to this thread.
        long before = GC.GetAllocatedBytesForCurrentThread();
        agent.SetDestination(South);
        stage.Run(3.3f);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 4096);
        Assert.Equal(Vector3.Zero, agent.DesiredVelocity);
    }

    [Fact]
    public void AnAgentThatWasCarriedOffItsPathDoesNotStickAtACorner()
    {
        for (int attempt = 0; attempt < 500; attempt++)
        {
            // Starts close to the end of the wall with the goal just behind it, so the random
            // pushes carry the agent back across the corner that its path turns at.
            agent.Warp(new(Dice.Range(4f, 4.5f), 0, Dice.Range(-0.6f, 0)));
            agent.SetDestination(new(3, 0, 1));
            for (int push = 0; push < 3; push++)
            {
                agent.Velocity = new Vector3(Dice.Range(-10f, 0), 0, Dice.Range(-10f, 0));
                stage.Step();
            }
            stage.RunUntil(() => agent.RemainingDistance < 0.05f, seconds: 2);
        }
    }

    [Fact]
    public void AnAgentWaitsAtALinkUntilItIsCompleted()
    {
        agent.SetDestination(Deck);
        Assert.Equal((true, 3), (agent.NextLink.IsValid, agent.NextLink.Area));

        stage.Run(6);
        // The walk takes about three seconds, so after six the agent has been standing at the link
        // for some time. It goes no further until CompleteLink.
        Assert.Same(link.Object, agent.CurrentLink.Object);
        Assert.InRange(Vector3.Distance(agent.NextPosition, link.Start), 0, 0.7f);

        agent.CompleteLink();
        stage.Run(1);
        Assert.InRange(Vector3.Distance(agent.Object.Position, Deck), 0, 0.05f);
    }

    [Fact]
    public void AnAgentGoesRoundWhenTheLinkAheadIsGone()
    {
        NavLink vault = stage.Add().Add(new NavLink { Start = new(0, 0, -1), End = new(0, 0, 1) });
        agent.SetDestination(North);
        stage.Run(0.2f);
        Assert.Same(vault.Object, agent.NextLink.Object);

        // After 0.2 seconds the agent has gone some 0.8 metres and still has the vault ahead. No
        // new destination is set, so it must find the way round by itself.
        vault.Object.Active = false;
        stage.Run(4);
        Assert.InRange(Vector3.Distance(agent.Object.Position, North), 0, 0.05f);
    }

    [Fact]
    public void LinksGoOneWayAndOnlyForTheirArea()
    {
        List<NavCorner> path = [];

        Assert.True(Nav.FindPath(South, Deck, path));
        // The mask leaves out area 3, the area of the only link to the deck.
        Assert.False(Nav.FindPath(South, Deck, path, areaMask: ~(1 << 3)));
        Assert.False(Nav.FindPath(Deck, South, path));
    }

    [Fact]
    public void AWrittenVelocityCountsForOneStepAndStopsAtTheWall()
    {
        agent.UpdatesPosition = false;
        // The velocity is written anew before each step. Without the wall, 60 steps at 9 metres a
        // second would lead far beyond z = 0.
        for (int frame = 0; frame < 60; frame++, stage.Step())
            agent.Velocity = new(0, 0, 9);

        Assert.InRange(agent.NextPosition.Z, -0.4f, -0.1f);
        // With UpdatesPosition off, only NextPosition moves and the object stays where it was.
        Assert.Equal(South.Z, agent.Object.Position.Z, 0.01f);
        stage.Step();
        Assert.Equal(Vector3.Zero, agent.Velocity);
    }

    [Fact]
    public void AnAgentLetsABarrierPass()
    {
        NavBarrier barrier = stage.Add().Add(new NavBarrier { Room = new(new(2, -1, -9), new(3, 1, 9)) });
        agent.SetDestination(South with { X = 6 });

        stage.Run(2);
        // Two seconds would be enough for all 6 metres, so the agent must have stopped before the
        // barrier, which begins at x = 2. It goes on without a new destination once the barrier is
        // off.
        Assert.InRange(agent.Object.Position.X, 0.9f, 2);

        barrier.Enabled = false;
        stage.Run(2);
        Assert.Equal(6, agent.Object.Position.X, 0.05f);
    }

    [Fact]
    public void AnAgentGoesRoundASmallBarrier()
    {
        var room = Bounds.Around(South with { X = 4 }, new(2, 2, 3));
        stage.Add().Add(new NavBarrier { Room = room, IsSkirted = true });
        agent.SetDestination(South with { X = 8 });

        stage.RunUntil(
            () =>
            {
                Assert.False(room.Contains(agent.Object.Position));
                return agent.RemainingDistance < 0.05f;
            },
            seconds: 3
        );
    }

    /// <summary>Two wheels on one rail, as of a crane, which may come from either side and be anywhere when the agent sets out.</summary>
    [Theory]
    [InlineData(2.3f)]
    [InlineData(-2.3f)]
    public void AnAgentCrossesBeforeOrBehindWhatPassesAndIsNeitherHerdedNorRunOver(float speed)
    {
        const float Gauge = 6.8f;
        // The part that must not touch the agent. It is smaller than the barrier's room, so the
        // agent may graze the margin but not the wheel.
        var wheel = Bounds.Around(default, new(2.4f, 2, 1));
        SceneObject rail = stage.Add();
        foreach (float at in (float[])[0, Gauge])
            rail.Add(new NavBarrier { Room = Bounds.Around(new(at, 0, 0), new(3.2f, 2, 1.9f)), IsSkirted = true });

        for (float lead = -Gauge; lead < Gauge * 2; lead += 0.5f)
        {
            agent.Warp(new(-7, 0, -5));
            agent.SetDestination(new(-7, 0, 5));
            // Puts the middle between the wheels lead metres short of the agent's line at x = -7,
            // seen in the direction of travel. With a lead of 0 the wheels start at -10.4 and
            // -3.6, and a negative lead means that the middle has already passed.
            rail.Position = new(-7 - Gauge / 2 - MathF.Sign(speed) * lead, 0, 0);
            stage.RunUntil(
                () =>
                {
                    // The rail moves before the check, so the agent is tested against where the
                    // wheels are now.
                    rail.Position += Vector3.UnitX * speed * HeadlessHost.FixedFrame;
                    Vector3 place = agent.Object.Position - rail.Position;
                    Assert.False(wheel.Contains(place) || wheel.Contains(place - Vector3.UnitX * Gauge), $"run over at a lead of {lead}");
                    return agent.RemainingDistance < 0.05f;
                },
                seconds: 5
            );
        }
    }

    [Fact]
    public void QueriesKnowStoreysEdgesAndWhatCannotBeReached()
    {
        Assert.True(Nav.Sample(Deck with { Y = 1.6f }, 1, out Vector3 above));
        Assert.True(Nav.Sample(Deck with { Y = 0.4f }, 1, out Vector3 below));
        // The floor runs on beneath the deck. From 1.6 the deck is 0.4 away and from 0.4 the floor
        // is, while the other storey lies beyond the radius of 1.
        Assert.Equal((2, 0), (above.Y, below.Y));
        // The nearest ground that can be reached is the floor's rim at x = 10, 4 metres from the
        // island's middle: too far for 3, near enough for 10.
        Assert.False(Nav.Sample(Island, 3, out _));
        Assert.True(Nav.Sample(Island, 10, out Vector3 shore));
        Assert.Equal(10, shore.X, 0.01f);

        Assert.True(Nav.ClosestEdge(new(0, 0, -1.6f), out NavEdge edge));
        // From z = -1.6 to the wall's face at -0.1 is 1.5. The normal points away from the wall,
        // towards the asker.
        Assert.Equal(1.5f, edge.Distance, 0.15f);
        Assert.True(edge.Normal.Z < -0.95f);
    }

    /// <summary>
    /// The box is 0.2 thick and sunk by half of that, so its upper face is at the given height.
    /// </summary>
    private static Convex Slab(Vector3 top, float side) => Convex.Box(top - new Vector3(0, 0.1f, 0), new(side, 0.2f, side));
}

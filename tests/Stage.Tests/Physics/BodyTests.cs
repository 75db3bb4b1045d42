/*
 * Tests the physics of bodies: triggers, contacts, explosions, falling, joints, and whether a run
 * repeats exactly. Each test makes its TestStage first, because Floor and Ball build objects and
 * let them enter the scene at once. Ear is added to an object to record what it is told, and tests
 * compare its list of words with the expected order. Expected numbers follow from gravity of about
 * 9.8 and from balls with a radius of 0.5 and a mass of 1.
 */
namespace Stage.Tests.Bodies;

public sealed class BodyTests
{
    [Fact]
    public void WhoeverIsInsideAnArmedTriggerEntersAndWhoeverCeasesToBeThereHasLeft()
    {
        using var stage = new TestStage();
        SceneObject trap = stage.Add();
        SceneObject walker = Ball(default, kinematic: true).Object;
        Collider body = walker.Get<Collider>()!;
        SphereCollider sphere = trap.Add(
            new SphereCollider
            {
                IsTrigger = true,
                Radius = 2,
                Enabled = false,
            }
        );
        Ear inTrap = trap.Add<Ear>();
        Ear onWalker = walker.Add<Ear>();

        // Each change is followed by 0.1 seconds so that it can be noticed. The first does nothing
        // and must stay silent, since the trigger is still off. Enabling it must report the walker
        // who already stands inside.
        foreach (
            Action change in (Action[])
                [
                    () => { },
                    () => sphere.Enabled = true,
                    () => walker.Position = new(5, 0, 0),
                    () => walker.Position = default,
                    () => body.Enabled = false,
                    () => body.Enabled = true,
                    () => (walker.Active, walker.Active) = (false, true),
                    walker.Destroy,
                ]
        )
        {
            change();
            stage.Run(0.1f);
        }

        Assert.Equal(["enter", "exit", "enter", "exit", "enter", "exit", "enter", "exit"], inTrap.Heard);
        // The last exit comes from the walker's destruction, which only the trap still hears.
        Assert.Equal(inTrap.Heard.SkipLast(1), onWalker.Heard);
        Assert.InRange(inTrap.Stays, 12, 20);
    }

    [Fact]
    public void ABallLandsOnTheFloorAndFeelsIt()
    {
        using var stage = new TestStage();
        Floor();
        Body ball = Ball(new(0, 2.5f, 0));
        Ear ear = ball.Object.Add<Ear>();

        stage.Run(2);

        Assert.Equal(0.5f, ball.Object.Position.Y, 0.02f);
        Assert.Equal(["touch"], ear.Heard);
        Assert.True(ear.Normal.Y > 0.99f);
        // The centre falls 2 metres, from 2.5 to 0.5, which gives √(2 × 9.8 × 2), about 6.3 metres
        // a second.
        Assert.InRange(ear.Speed, 5, 6.5f);
    }

    [Fact]
    public void AVehicleRunsIntoAKinematicBodyOnce()
    {
        using var stage = new TestStage();
        Ear ear = Ball(default, kinematic: true).Object.Add<Ear>();
        SceneObject vehicle = Ball(new(-3, 0, 0), kinematic: true, rams: true).Object;

        for (int frame = 0; frame < 90; frame++, stage.Step())
            vehicle.Position += new Vector3(4 * HeadlessHost.FixedFrame, 0, 0);

        Assert.Equal(["touch", "part"], ear.Heard);
        Assert.True(ear.Normal.X > 0.9f);
        Assert.Equal(4, ear.Speed, 0.1f);
    }

    [Theory]
    [InlineData(1, 7.5f)]
    [InlineData(3, 2.5f)]
    [InlineData(5, 0)]
    public void ABlastWeakensWithDistanceAndLifts(float distance, float speed)
    {
        using var stage = new TestStage();
        Body ball = Ball(new(distance, 0, 0));

        ball.AddExplosionImpulse(10, default, radius: 4, lift: 2);

        // The impulse fades evenly to the radius: 10 × (1 - 1/4) = 7.5 at distance 1, 2.5 at 3,
        // and nothing at 5, beyond the radius of 4.
        Assert.Equal(speed, ball.Velocity.Length(), 0.001f);
        // Lift turns the push without making it stronger: it points along (distance, 2), so Y to X
        // is as 2 to the distance.
        Assert.Equal(ball.Velocity.X * 2 / distance, ball.Velocity.Y, 0.001f);
    }

    /// <summary>What grew ever faster would leave the solver without numbers in the end, and the game with it.</summary>
    [Fact]
    public void WhatFallsForLongFallsNoFaster()
    {
        using var stage = new TestStage();
        Body ball = Ball(default);
        stage.Run(10);
        // Ten seconds of free fall would give about 98 metres a second, so a limit must have held
        // it.
        Assert.InRange(ball.Velocity.Length(), 35, 41);
    }

    [Fact]
    public void ATetherIsSlackUpToItsLengthAndHoldsBeyond()
    {
        using var stage = new TestStage();
        Body ball = Ball(default);
        ball.Object.Add(
            new SpringJoint
            {
                MaxDistance = 2,
                Spring = 100,
                Damper = 10,
            }
        );

        stage.Run(0.4f);
        // After 0.4 seconds the ball has fallen about 0.8 metres, less than the slack of 2, and
        // has the full speed of free fall, 3.9.
        Assert.InRange(ball.Velocity.Y, -4, -3.6f);
        stage.Run(4);
        // At rest the spring carries the weight: 9.8 / 100 is about 0.1 beyond the length of 2.
        Assert.Equal(-2.1f, ball.Object.Position.Y, 0.03f);
    }

    /// <summary>Parts that are hidden and shown in flight are taken from the solver and given back, and find their joints again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AThrownChainKeepsTogetherAndFallsTheSameEveryTime(bool flickers)
    {
        Vector3[] Throw()
        {
            using var stage = new TestStage();
            Floor();
            List<Body> links = [Ball(new(0, 2, 0))];
            for (int i = 1; i < 5; i++)
            {
                links.Add(Ball(new(i * 1.1f, 2, 0)));
                links[i]
                    .Object.Add(
                        new LimbJoint
                        {
                            Connected = links[i - 1],
                            Anchor = new(-0.55f, 0, 0),
                            Axis = Vector3.UnitX,
                            Swing = 40,
                        }
                    );
            }
            links[0].AddImpulse(new(3, 14, 9));
            for (int i = 0; flickers && i < 300; i++)
            {
                foreach (Body link in links.Skip(1))
                    link.Object.Get<SphereCollider>()!.Enabled = i / 3 % 2 == 1;
                stage.Step();
            }
            stage.Run(3);
            return [.. links.Select(link => link.Object.Position)];
        }

        Vector3[] places = Throw();

        // Compared exactly: the second throw runs on a fresh stage and must give the same
        // positions to the last bit.
        Assert.Equal(places, Throw());
        Assert.All(places.Zip(places.Skip(1), Vector3.Distance), gap => Assert.InRange(gap, 0.95f, 1.15f));
        Assert.All(places, place => Assert.InRange(place.Y, 0.45f, 1));
    }

    private static void Floor() =>
        new SceneObject { IsStatic = true }
            .Add(new BoxCollider { Center = new(0, -0.5f, 0), Size = new(99, 1, 99) })
            .Object.Enter();

    private static Body Ball(Vector3 at, bool kinematic = false, bool rams = false)
    {
        var ball = new SceneObject { LocalPosition = at };
        ball.Add<SphereCollider>();
        Body body = ball.Add(new Body { IsKinematic = kinematic, Rams = rams });
        // Enters only when collider and body are in place.
        ball.Enter();
        return body;
    }

    private sealed class Ear : Component, ITriggerListener, IContactListener
    {
        public List<string> Heard { get; } = [];
        /// <summary>
        /// Counted apart from Heard, as stays come again and again and would drown the order of
        /// enter and exit.
        /// </summary>
        public int Stays { get; private set; }
        public Vector3 Normal { get; private set; }
        public float Speed { get; private set; }

        public void OnTriggerEnter(Collider other) => Heard.Add("enter");

        public void OnTriggerStay(Collider other) => Stays++;

        public void OnTriggerExit(Collider other) => Heard.Add("exit");

        public void OnContactBegin(Contact contact)
        {
            Heard.Add("touch");
            (Normal, Speed) = (contact.Points[0].Normal, contact.RelativeVelocity.Length());
        }

        public void OnContactEnd(Contact contact) => Heard.Add("part");
    }
}

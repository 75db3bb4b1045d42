/*
 * Makes a cat out of rigid parts and lets a small state machine run it. Release builds the body,
 * limbs, animator, path and ball of wool and ties them together. The machine goes from walk to a
 * pastime and back, and a thief nearby sets a trigger that breaks in with a jump. Travel moves the
 * cat only in the walk state, and Show swings the legs by the distance covered. The batting clip
 * calls back through the event proxy, which throws the ball onward.
 */
using static Content.Levels.Joinery;

namespace Content.Levels;

/// <summary>The watchman's cat. It does its round, stops to sit, stretch or bat its ball of wool along, and jumps when a thief comes by.</summary>
internal sealed class Cat : Poser
{
    private const float Pace = 0.7f;
    /// <summary>
    /// The length of the walk clip, whose end leads to a pastime. At the given pace the cat covers
    /// 2.8 between two stops for a pastime.
    /// </summary>
    private const float WalkSeconds = 4;
    private const string Walk = "walk";
    private const string Pastime = "pastime";
    private const string Startle = "startle";

    private SceneObject[] legs = [];
    private SceneObject tail = null!;
    /// <summary>
    /// The phase of the legs in radians. It grows with distance and not with time, so the feet keep
    /// step with the ground.
    /// </summary>
    private float stride;

    /// <param name="stops">The corners of its round, on the floor.</param>
    public static void Release(LevelPlan plan, string fur, params Vector3[] stops)
    {
        // At least two stops are needed: the cat starts at the first and the wool at the second.
        List<SceneObject> round = [.. stops.Select(stop => plan.Root.AddChild("Cat's stop", stop))];
        SceneObject home = plan.Root.AddChild("Cat", stops[0]);
        SceneObject body = home.AddChild("Body");
        body.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("cat", m => Body(m, fur)) });
        // The leg hangs down from its origin, so that turning the limb swings it from the hip. The
        // hip sits at 0.19 and the leg is 0.17 long, which brings the foot just above the floor.
        Mesh leg = MeshBuilder.Mesh("cat's leg", m => m.Coat(fur, 0.2f).Tube([default, Up(-0.17f)], 0.028f, 6));
        var cat = new Cat
        {
            legs = [.. Corners.Select(corner => Limb(body, leg, new(corner.X * 0.055f, 0.19f, corner.Z * 0.14f)))],
            tail = Limb(body, MeshBuilder.Mesh("cat's tail", m => Tail(m, fur)), new(0, 0.27f, -0.2f)),
        };
        home.Add(cat);
        Animator animator = home.Add(new Animator { Machine = Habits() });
        home.Add(new LocoSpline { points = round });
        // The list stands at index 0, the number that the batting clip passes in Habits.
        home.Add(new AnimationEventProxy { onAnimationEvent = [AddWool(plan, home, round)] });
        home.AddChild("Whiskers")
            .AddStir(radius: 2.2f, pause: 4, "cloth", new Qwx.AnimationTriggeredEffect { animator = animator, triggerName = Startle });
    }

    /// <summary>
    /// There is nothing to dress: the cat has rigid limbs that Show turns itself.
    /// </summary>
    public override void Wear(SkinnedRenderer part) { }

    protected override void Restart() => stride = 0;

    /// <summary>
    /// The state is known by its name, so the walk state must be added under the same constant.
    /// </summary>
    protected override RootMotion Travel(Animator animator, float seconds) =>
        new(Vector3.UnitZ * (animator.CurrentState().Name == Walk ? Pace * seconds : 0), 0);

    protected override void Show(Animator animator, float seconds)
    {
        // At 14 radians for each unit of way, a full swing takes about 0.45. When the cat stands
        // still the phase stays, and the legs hold their last angle.
        stride += animator.DeltaPosition.Length() * 14;
        for (int i = 0; i < legs.Length; i++)
            legs[i].LocalRotation = Rotations.Euler(MathF.Sin(stride + i * MathF.PI) * 28, 0, 0);
        // Runs on the clock, so the tail sways on while the cat rests.
        tail.LocalRotation = Rotations.Euler(0, 0, MathF.Sin(Clock.LevelTime * 2.2f) * 18);
    }

    private static StateMachine Habits()
    {
        StateMachine machine = new StateMachine("Cat").Int(Pastime).Trigger(Startle);
        // The pastime is drawn in the walk state, before the pause needs it. The weights follow
        // the order of the variants below: sit 3 in 8, stretch 2 in 8, bat 3 in 8.
        MachineState walk = machine
            .Base.Add(Walk, Posture("walk", WalkSeconds, pitch: 0))
            .With(() => new RandomAnimInt { _parameter = Pastime, _weights = [3, 2, 3] });
        AnimClip bat = Posture("bat", 0.9f, pitch: -22).Calls(0.4f, nameof(AnimationEventProxy.OnAnimationEvent), 0);
        MachineState pause = machine
            .Base.Add("pause")
            .Variants(Pastime, 0, Posture("sit", 4, pitch: -34), Posture("stretch", 2, pitch: 20), bat);
        MachineState jump = machine.Base.Add(
            "jump",
            new PropertyClip("jump", 0.6f).Move("Body", Property.Position, Ease.InOutSine, (0, Up(0)), (0.25f, Up(0.55f)), (0.6f, Up(0)))
        );
        walk.To(pause).AtEnd();
        pause.To(walk).AtEnd();
        // The jump may break into any state, and it leads back to the walk, where a new pastime is
        // drawn.
        machine.Base.FromAnyTo(jump).When(Startle);
        jump.To(walk).AtEnd();
        return machine;
    }

    /// <summary>
    /// Tips the body within 0.3 seconds, holds it, and levels it in the last 0.3, so a clip must
    /// last longer than 0.6. Batting lasts 0.9 and is fully tipped from 0.3 to 0.6; its blow at 0.4
    /// falls in between. "Body" must match the child's name in Release. Holding the position at
    /// zero puts the body back on the floor if a jump was cut short.
    /// </summary>
    private static PropertyClip Posture(string name, float seconds, float pitch)
    {
        Vector3 tipped = new(pitch, 0, 0);
        return new PropertyClip(name, seconds)
            .Move("Body", Property.Angles, Ease.InOutSine, (0, Up(0)), (0.3f, tipped), (seconds - 0.3f, tipped), (seconds, Up(0)))
            .Hold("Body", Property.Position, Up(0));
    }

    /// <summary>What the batting paw does: the ball hops on to the next corner of the round.</summary>
    private static EventList AddWool(LevelPlan plan, SceneObject cat, List<SceneObject> round)
    {
        SceneObject ball = plan.Root.AddChild("Ball of wool", round[1].Position);
        ball.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh("wool", m => m.Coat("#E8587A", 0.1f).Ball(Up(0.08f), 0.08f, 8)) });
        Throwable flight = ball.Add(new Throwable { speed = 3, height = 0.2f });
        var bat = new EventList();
        bat.Bind(() =>
        {
            // Takes the stop that lies most nearly straight ahead: the product is 1 dead ahead, 0
            // to the side and -1 behind. Positions are read at each blow, as the cat has moved
            // since.
            SceneObject ahead = round.MaxBy(stop => Vector3.Dot((stop.Position - cat.Position).Normalized, cat.Forward))!;
            flight.ThrowTo(ahead, ball.Position, null);
        });
        return bat;
    }

    private static SceneObject Limb(SceneObject body, Mesh mesh, Vector3 joint) =>
        body.AddChild("Limb", joint).Add(new MeshRenderer { Mesh = mesh, CastsShadow = false }).Object;

    private static void Body(MeshBuilder m, string fur)
    {
        m.Coat(fur, 0.2f).Ball(Up(0.25f), new Vector3(0.095f, 0.1f, 0.23f), 10);
        m.Ball(new(0, 0.37f, 0.23f), new Vector3(0.095f, 0.085f, 0.085f), 10);
        foreach (int side in Sides)
        {
            // The coat is set again for each side, because the shine of the first eye would
            // otherwise carry over to the second ear.
            m.Coat(fur, 0.2f).Lathe(new(side * 0.055f, 0.42f, 0.22f), 5, (0.04f, 0), (0, 0.09f));
            m.Shine("#C8F060", 0.05f).Ball(new(side * 0.04f, 0.385f, 0.3f), 0.018f, 6);
        }
    }

    private static void Tail(MeshBuilder m, string fur) =>
        m.Coat(fur, 0.2f).Tube([default, new(0, 0.08f, -0.1f), new(0, 0.24f, -0.12f), new(0, 0.32f, -0.06f)], 0.022f, 6);
}

/*
 * Puts a cloned thief on a bare floor, sets animator parameters and checks where he goes, which
 * state or clip plays and what the clips report. The constructor builds the scene anew for each
 * test case, so parameters set in one case do not reach the next. Movement comes from root motion,
 * which is why distances can be read off the figure's position. Reports arrive in the Ear
 * component, which lists them in the order they came.
 */
using Content.Characters;

namespace Heist.Tests;

/// <summary>A thief's body alone on a floor, driven by its animator's parameters as the game drives it.</summary>
public sealed class ThiefBodyTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly Figure figure;
    private readonly Animator animator;
    private readonly Ear heard;

    public ThiefBodyTests()
    {
        // Recipes are registered before the first figure is made. The floor box is 1 high with its
        // centre at -0.5, so its surface lies at height 0, on which the foot and collider heights
        // below rely.
        Recipes.RegisterAll(typeof(Figures).Assembly);
        new SceneObject("floor") { IsStatic = true, Layer = Layers.Floor }
            .Add(new BoxCollider { Center = new(0, -0.5f, 0), Size = new(200, 1, 200) })
            .Object.Enter();
        SceneObject thief = Figures.Thief().Object.Clone();
        figure = thief.Get<Figure>()!;
        animator = thief.Get<Animator>()!;
        heard = thief.Add<Ear>();
        animator.AppliesRootMotion = true;
        stage.Run(0.3f);
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0.9f, "")]
    [InlineData(3.4f, "")]
    [InlineData(5.4f, "")]
    [InlineData(2.5f, "CoverWalk")]
    [InlineData(1.6f, "Exhausted")]
    [InlineData(1.6f, "Caltrops")]
    [InlineData(1.2f, "BarrelWalk")]
    [InlineData(3.4f, "", 0.6f)]
    public void HeGoesAtTheSpeedAskedAndHisFeetDoNotSlideInABend(float speed, string manner, float size = 1)
    {
        figure.Object.LocalScale = new Vector3(size);
        animator.SetBool(manner, true);
        animator.SetFloat("Speed", speed);
        // Half a second to get up to speed, so that the next one is covered at full speed and
        // metres equal metres per second.
        stage.Run(0.5f);
        Vector3 start = figure.Object.Position;
        stage.Run(1);
        Assert.Equal(speed, figure.Object.Position.Z - start.Z, 0.02f);

        animator.SetFloat("Direction", 10);
        // At 3.4 m/s the allowance for the whole second is 0.068 m, summed over the sole points of
        // both feet.
        Assert.InRange(SlideDuring(1), 0, speed * 0.02f);
        // He set out along Z, so X above 0.5 means he has turned by more than 30 degrees; without
        // this a bend that was never taken would pass.
        Assert.True(figure.Object.Forward.X > 0.5f);
    }

    [Fact]
    public void HeSlidesInBothWaysAndGetsUpAgain()
    {
        var slides = new HashSet<string>();
        // The test cannot choose the clip, so it repeats the slide until both have been seen. He
        // must have left the state before the next try, or the same slide would be counted again.
        for (int tries = 0; tries < 40 && slides.Count < 2; tries++)
        {
            animator.SetBool("Slide", true);
            stage.Run(0.3f);
            slides.Add(animator.CurrentState().Clip!.Name);
            animator.SetBool("Slide", false);
            stage.RunUntil(() => !animator.CurrentState().IsNamed("Slide"), 2);
            stage.Run(0.5f);
        }
        Assert.Equal(["slide", "slide-belly"], slides.Order());
    }

    [Fact]
    public void CrouchingHeIsHiddenByALowCoverAndAShotFindsHeadAndBag()
    {
        SceneObject bag = Figures.Bag().Clone(figure.Back);
        animator.Wear(bag.Get<Renderer>());
        var idles = new HashSet<string>();
        // The condition doubles as a check: the head's height is asserted whenever it is
        // evaluated, and it turns true at the moment the seventh different idle clip first
        // appears.
        stage.RunUntil(
            () =>
            {
                Assert.InRange(figure.Head.Get<Collider>()!.Bounds.Max.Y, 0.8f, 1.08f);
                return idles.Add(animator.CurrentState().Clip!.Name) && idles.Count == 7;
            },
            300
        );
        animator.SetBool("Exhausted", true);
        stage.Run(1);
        // One ray comes from the front at 0.7 m and the other from behind at 0.5 m. The collider's
        // material names the part that was hit.
        Assert.Equal("head", Hit(new Vector3(0, 0.7f, 5), -Vector3.UnitZ));
        Assert.Equal("bag", Hit(new Vector3(0, 0.5f, -5), Vector3.UnitZ));

        static string? Hit(Vector3 from, Vector3 way) =>
            Physics.Raycast(from, way, out RayHit hit) ? hit.Collider.Material.Live()?.Name : null;
    }

    [Fact]
    public void DodgesFollowOneAnotherUntilTheyAreCalledOff()
    {
        animator.SetFloat("Speed", 3.4f);
        animator.SetInt("DistChoice", 1);
        animator.SetTrigger("Roll");
        // The trigger is set once, yet he is still rolling two seconds later: DistChoice at 1
        // keeps the dodges coming, and -1 lets him go back to his run.
        stage.Run(2);
        Assert.True(animator.CurrentState().IsNamed("roll_01"));
        animator.SetInt("DistChoice", -1);
        stage.RunUntil(() => animator.CurrentState().IsNamed("Locomotion.WalkRun"), 1);
    }

    [Fact]
    public void EveryLinkIsCrossedInAStateOfItsOwnAndLeftWhenItEnds()
    {
        // The position in this list gives the LinkType, counted from 1: Drop2m is 1 and
        // ExitLevelDive is 8. Reordering it breaks the test.
        string[] states = ["Drop2m", "Scramble2m", "Vault1m", "Zipline", "JumpAcross", "SpringJump", "Jump2m", "ExitLevelDive"];
        foreach ((int index, string state) in states.Index())
        {
            animator.SetInt("LinkType", index + 1);
            animator.SetTrigger("StartLink");
            stage.Run(0.2f);
            Assert.Equal((state, state == "ExitLevelDive"), (animator.CurrentState().Name, animator.CurrentState().HasTag("enter_van")));
            stage.Run(1);
            // Zero goes with no state in the list; he must be back in Idle before the next link
            // starts.
            animator.SetInt("LinkType", 0);
            stage.RunUntil(() => animator.CurrentState().IsNamed("Locomotion.Idle"), 2);
        }
    }

    [Theory]
    [InlineData(1, "PrepGadget", "")]
    [InlineData(3, "PrepGadget", "")]
    [InlineData(4, "PrepGadget", "")]
    [InlineData(2, "TauntPrep", "TauntPrepLft")]
    [InlineData(2, "TauntPrep", "TauntPrepRgt")]
    public void APreparationReportsOnceWithinItsTime(int choice, string trigger, string side)
    {
        animator.SetInt("GadgetPrepChoice", choice);
        animator.SetBool(side, true);
        animator.SetTrigger(trigger);
        stage.Run(2);
        // The whole list is compared, so a second report within the two seconds fails as much as a
        // missing one.
        Assert.Equal(["prepared"], heard.Calls);
    }

    [Fact]
    public void HeComesOutOfHisBurrowEvenWhenALinkBeginsAtOnce()
    {
        animator.SetTrigger("StartHog");
        stage.Run(1.5f);
        // The stop and the link are set with no step between them. Link 3, the vault, must not cut
        // off the reports that he is shown and has emerged.
        animator.SetTrigger("StopHog");
        animator.SetInt("LinkType", 3);
        animator.SetTrigger("StartLink");
        stage.Run(1.5f);
        Assert.Equal(["hide", "burrowed", "show", "emerged"], heard.Calls);
    }

    [Fact]
    public void HisFeetFindAStepThatTheNavigationMeshDoesNotKnow()
    {
        // The box is 0.2 high around height 0, so its top is at 0.1, and it spans X from 0 to 1.
        // The right foot therefore stands on it and the left one beside it.
        new SceneObject("step") { IsStatic = true, Layer = Layers.Floor }
            .Add(new BoxCollider { Center = new(0.5f, 0, 0), Size = new(1, 0.2f, 2) })
            .Object.Enter();
        animator.SetBool("BarrelWalk", true);
        stage.Run(1);
        Assert.Equal(Rig.Thief.Sole, figure[Bone.LeftFoot].Position.Y, 0.01f);
        Assert.Equal(Rig.Thief.Sole + 0.1f, figure[Bone.RightFoot].Position.Y, 0.01f);
    }

    [Fact]
    public void SentBackwardsHeTurnsOnTheSpotBeforeHeRuns()
    {
        var states = new List<string>();
        for (int frame = 0; frame < 60; frame++)
        {
            // The angle is taken anew each frame from where he faces now, so it shrinks as he
            // turns. It begins near 174 degrees; the small X in the target settles which way round
            // he goes, which straight back would leave open.
            MoveController.Move(figure, animator, 3.4f, Vectors.SignedAngle(figure.Object.Forward, new Vector3(0.1f, 0, -1), Vector3.Up));
            stage.Step();
            states.Add(animator.LeadingState().Name);
            Assert.InRange(figure.Object.Position.X, -0.1f, 0.6f);
        }
        Assert.Equal(["TurnOnSpot", "WalkRun"], states.Distinct());
        // Sixty frames at 3.4 m/s would take him 3.4 m; the turn costs part of that.
        Assert.InRange(figure.Object.Position.Z, -3.4f, -2);
    }

    [Theory]
    [InlineData(2, 0.5f, 0.5f, 2.5f)]
    [InlineData(0.5f, 90, 45, 225)]
    public void AStandingThiefIsFedSpeedAndTurnAtOnce(float speed, float direction, float fed, float angularSpeed)
    {
        MoveController.Move(figure, animator, speed, direction);
        // No step lies between the call and the reading, so the values are not eased in. A
        // direction of 90 is fed as 45, and AngularSpeed is five times what is fed: 0.5 gives 2.5,
        // 45 gives 225.
        Assert.Equal(
            (speed, fed, angularSpeed),
            (animator.GetFloat("Speed"), animator.GetFloat("Direction"), animator.GetFloat("AngularSpeed"))
        );
    }

    [Fact]
    public void AMaskWithATauntOfItsOwnAlwaysPlaysThat()
    {
        var masked = new OverrideMachine(animator.Machine!);
        var overrides = new AnimationClipOverrides(masked.OverrideCount);
        masked.ReadOverrides(overrides);
        foreach (AnimPair pair in Resources.Load<MaskAsset>("Mask_jester")!.animOverrides)
            overrides[pair._from] = pair._to;
        // A clip the machine does not have must not add an entry, so the count stays as it was.
        overrides["no such clip"] = Clips.Named("bow");
        Assert.Equal(masked.OverrideCount, overrides.Count);

        masked.ApplyOverrides(overrides);
        animator.Machine = masked;
        animator.SetBool("TauntLft", true);
        for (int taunt = 0; taunt < 6; taunt++)
        {
            stage.Run(2);
            Assert.Equal("dance", animator.LeadingState().Clip!.Name);
        }
    }

    /// <summary>Metres that points of the soles move while they touch the floor.</summary>
    private float SlideDuring(float seconds)
    {
        float[] points = [Rig.Heel, Rig.Thief.Toe];
        Vector3[] Soles() =>
            [.. Side.Both.SelectMany(side => points.Select(ahead => figure[side.Foot].ToWorldPoint(new(0, -Rig.Thief.Sole, ahead))))];

        float slide = 0;
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            // A point counts when it is below 4 mm both before and after the step, which leaves
            // out a foot in swing. Heel and toe are summed apart, so a foot sliding flat by 1 cm
            // adds 2 cm.
            Vector3[] before = Soles();
            stage.Step();
            slide += before
                .Zip(Soles())
                .Where(pair => MathF.Max(pair.First.Y, pair.Second.Y) < 0.004f)
                .Sum(pair => (pair.First - pair.Second).Length());
        }
        return slide;
    }

    /// <summary>
    /// The tests do not call these methods themselves; they are reached while clips play, so a
    /// renamed one would drop out of Calls.
    /// </summary>
    private sealed class Ear : Component
    {
        public List<string> Calls { get; } = [];

        public void OnGadgetPrepared() => Calls.Add("prepared");

        public void OnHideBurrowingThief() => Calls.Add("hide");

        public void OnCompleteBurrowingAnimaton() => Calls.Add("burrowed");

        public void OnShowEmerging() => Calls.Add("show");

        public void OnCompleteEmergeAnimation() => Calls.Add("emerged");
    }
}

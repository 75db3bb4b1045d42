/*
 * Runs level scripts inside a round, where thieves, triggers, animation, sound and navigation
 * answer them. One long script uses each command and operator and leaves its findings in
 * variables; the other tests cover a door, two kinds of trigger and a shortcut. They start from
 * PlayStill, so that a thief moves when a test places him. Objects are wired up first and enter
 * the stage afterwards where a script needs its links and components as it starts.
 */
namespace Heist.Tests;

/// <summary>Scripts in a round, among thieves.</summary>
public sealed class ScriptedLevelTests : IDisposable
{
    // Every statement that depends on the others notes what it saw in a variable.
    private const string Everything = """
        OnSignal: { signalled: value }
        OnEnable: { StartCoroutine {
            WaitForGamePlay
            sum: Print (true + yes + false + no + LinkCount + (Not 0) + (Min 1 2) + (Max 1 2) + (RandomRange 3 4) + Do { 7 * 4 / 2 - 1 % 8 })
            chance: (chance: RandomValue) <= 1 = (chance >= 0)
            If yes { tagged: FindWithTag "helper" }
            Signal 300
            Invoke Link 0 "Plain"
            Invoke1 GetLink 0 "Valued" 1.5
            SendMessage Link 1 "OnCoverChange" "medium"
            SetActive renderer no  SetActive particleSystem no  SetActive collider no
            above: parent  top: root  me: self
            CollideLayer "Floor"  LayerMask ["Pawn", "Nonsense"]  TriggerLimit 1
            near: 0  OverlapSphere 12 { near: near + 1  Mute other }
            Despawn Link 2  Recycle Link 3

            SetInteger "count" 3  SetFloat "pace" 0.5  SetBool "open" yes  SetTrigger "go"
            WaitForState 0 "swing"
            WaitForStateEnd 0 "swing"
            SetLayerWeight 1 0.2
            FadeLayerWeight 1 0.8 0.5

            StopMoving self  SetDestination Link 1
            WaitForDestination

            WaitForSound once: PlaySound 0 1
            hum: LoopSound 0 1
            FadeSound hum 0.25 0.5
            StopSound hum  StopSound none
            Cue "bell"  CueIn "loop"  CueOut "loop"

            doomed: StartCoroutine { WaitForSeconds 1  outlived: yes }
            Yield
            StopCoroutine doomed
            WaitForSeconds 1.5
            done: yes
        } }
        """;

    private readonly TestRound round = new();

    public void Dispose() => round.Dispose();

    [Fact]
    public void ADoorOpensForAThiefClosesAndDoesItAgain()
    {
        Thief thief = round.PlayStill().Thieves[0];
        // The door lies on the trigger layer with a trigger sphere of radius 3, and its script
        // listens to pawns only.
        var door = new SceneObject("door") { Layer = Layers.Triggers, LocalPosition = new Vector3(-30, 0, 14) };
        StateMachine machine = new StateMachine("door").Bool("open");
        MachineState shut = machine.Base.Add("shut");
        MachineState open = machine.Base.Add("open");
        shut.To(open).When("open");
        open.To(shut).Unless("open");
        Animator animator = door.Add(new Animator { Machine = machine });
        door.Add(new SphereCollider { IsTrigger = true, Radius = 3 });
        SoundSource creak = door.Add<SoundSource>();
        Scriptable script = door.Add(
            new Scriptable
            {
                audioClips = [new SoundClip(new short[Mixer.Rate])],
                script = """
                LayerMask "Pawn"  visits: 0  departures: 0
                OnTriggerEnter: { visits: visits + 1  StartCoroutine {
                    SetBool "open" yes  creak: PlaySound 0 1  WaitForSeconds 2  SetBool "open" no  StopSound creak
                } }
                OnTriggerExit: { departures: departures + 1 }
                """,
            }
        );
        door.Enter();

        for (long visit = 1; visit <= 2; visit++)
        {
            // Setting the thief on the door raises the enter event, and moving him to his spot
            // raises the exit. The door closes 2 seconds after the entry, and the two runs add up
            // to 2.5.
            thief.Object.Position = door.Position;
            round.Stage.Run(0.5f);
            Assert.Equal(("open", true), (animator.CurrentState().Name, creak.IsPlaying));
            thief.Object.Position = TestRound.Spot(0);
            round.Stage.Run(2);
            Assert.Equal("shut", animator.CurrentState().Name);
            // Script integers are longs, hence the casts. Entries and exits must each match the
            // number of visits, so no event is lost or doubled in the second round of it.
            Assert.Equal((visit, visit), ((long)script.GetVariable("visits").value!, (long)script.GetVariable("departures").value!));
        }
    }

    [Fact]
    public void EveryCommandAndOperatorRuns()
    {
        string[] words = Everything.Split([' ', '\n', '(', ')']);
        // A command or operator that is missing from the script text fails here, so whoever adds
        // one has to add a use of it as well.
        Assert.Empty(Scriptable.CommandNames.Concat(["+", "-", "*", "/", "%", "=", "<=", ">="]).Except(words));

        round.PlayStill();
        SceneObject helper = round.Stage.Add();
        SceneObject goal = round.Stage.Add();
        SceneObject despawned = round.Stage.Add();
        SceneObject recycled = round.Stage.Add();
        (helper.Tag, goal.Position) = ("helper", new Vector3(-6, 0, 14));
        // Plain sets heard to 1 and Valued adds 1.5, so 2.5 shows that both arrived, in that
        // order.
        Scriptable listener = helper.Add(new Scriptable { script = "Plain: { heard: 1 }  Valued: { heard: heard + value }" });
        CoverPoint cover = goal.Add(new CoverPoint { coverID = 200 });
        // The actor is not on the stage yet, so its script can be given links, clips and effects
        // before OnEnable starts the task.
        SceneObject actor = BuildActor();
        Scriptable script = actor.Add(
            new Scriptable
            {
                script = Everything,
                links = [helper, goal, despawned, recycled],
                useNavMeshAgent = true,
                audioClips = [new SoundClip(new short[Mixer.Rate / 2])],
                spotEffect = actor.Add(new SpotEffectOnCue { cueName = "bell" }),
                auxSpotEffects = [actor.Add(new SpotEffectWithFade { cues = [new() { name = "loop" }] })],
            }
        );
        // The holder is already on the stage, and adding the actor to it sets the script going.
        // Being the top object, it is both parent and root of the actor.
        SceneObject holder = round.Stage.Add();
        holder.AddChild(actor);
        // The script sets done as its last act, so reaching it means that none of the waits hung
        // and no fault ended the task.
        round.Stage.RunUntil(() => script.GetVariable("done").value != null, 15);

        // sum is 2 for the four truth words, 4 links, 1 for Not, 1 and 2 for Min and Max, 3 from
        // RandomRange, whose upper bound is left out, and 5 from Do: 7 * 4 / 2 - 1 % 8 goes from
        // left to right as 28, 14, 13, 5. Together that is 18. Signal 300 arrives as 44, its low 8
        // bits. outlived stays null because its task was stopped before its second was up.
        Assert.Equal<object?>(
            [18L, 1L, helper, 44L, holder, holder, actor, 2L, null],
            ((string[])["sum", "chance", "tagged", "signalled", "above", "top", "me", "near", "outlived"]).Select(name =>
                script.GetVariable(name).value
            )
        );
        Assert.Equal((2.5, CoverHeight.Medium), ((double)listener.GetVariable("heard").value!, cover.height));
        Assert.False(actor.Get<Renderer>()!.Enabled || actor.Get<Particles>()!.EmissionEnabled || actor.Get<Collider>()!.Enabled);
        Assert.False(despawned.IsAlive || recycled.IsAlive);
        Animator animator = script.animator!;
        // The weight of layer 1 was set to 0.2 and then faded to 0.8, so this also shows that the
        // fade finished.
        Assert.Equal(
            (3, 0.5f, true, 0.8f),
            (animator.GetInt("count"), animator.GetFloat("pace"), animator.GetBool("open"), animator.GetLayerWeight(1))
        );
        Assert.True(Vector3.Distance(actor.Position, goal.Position) < 0.2f);
        // The loop reused the first source, free again once the short sound had ended, and kept
        // the volume of its fade. The second was never needed and still has volume 1.
        Assert.Equal([(0.25f, false), (1, false)], script.audioSources.Select(source => (source.Volume, source.IsPlaying)));
    }

    [Fact]
    public void AThiefTriggerRepeatsWhileAnObjectTriggerWaitsForItsObjectToLeave()
    {
        Thief thief = round.PlayStill().Thieves[0];
        SceneObject spot = round.Stage.Add();
        spot.Position = thief.Object.Position;
        Scriptable script = spot.Add(new Scriptable { script = "x: 0  OnAction: { x: x + 1 }  Once: { x: x + 100 }" });
        // No event is named here, so the action raises OnAction; the object trigger below names
        // Once. Their steps of 1 and 100 let one variable count both.
        spot.Add(new ThiefTrigger { triggerPause = 1, triggerActions = [spot.Add(new InvokeScript { scriptObject = script })] });
        spot.Add(
            new ObjectTrigger
            {
                triggerPause = 1,
                triggerObjects = [thief.Object],
                triggerActions = [spot.Add(new InvokeScript { scriptObject = script, scriptEvent = "Once" })],
            }
        );

        round.Stage.Run(2.5f);
        // In 2.5 seconds with a pause of 1 the thief trigger fires three times, at about 0, 1 and
        // 2. The object trigger fires once, as its object has not left: 3 + 100 = 103.
        Assert.Equal(103L, script.GetVariable("x").value);
        thief.Object.Position += Vector3.UnitX * 3;
        round.Stage.Run(1);
        thief.Object.Position = spot.Position;
        round.Stage.Run(0.5f);
        // After leaving and coming back each fires once more, which adds 101.
        Assert.Equal(204L, script.GetVariable("x").value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShortcutCarriesTheFirstThiefWhoArrivesToItsCover(bool isMatesThief)
    {
        round.PlayStill();
        SceneObject lift = round.Stage.Add();
        // The second cover from the end of the list serves as the far end, where the thief has to
        // come out.
        CoverPoint far = CoverPoint.all[^2];
        lift.Add<RoomView>();
        NavigationShortcut shortcut = lift.Add(
            new NavigationShortcut
            {
                animator = lift.Add(new Animator { Machine = new StateMachine("lift").Trigger("go") }),
                animationCue = "go",
                thiefHolder = lift,
                thiefEndCover = far.Object,
            }
        );
        Scriptable script = lift.Add(
            new Scriptable
            {
                script = """OnAreaTriggerEnter: { SendMessage self "ThiefArrived" other }  Done: { SendMessage self "EndShortcut" none }""",
            }
        );

        // His word of it can overtake that of a thief who is there already.
        if (isMatesThief)
            shortcut.StartShortcut(new RoomMessageInfo(new RoomPlayer(2), shortcut.roomView));
        script.OnAreaTriggerEnter(round.Thieves[0].Object);
        script.OnAreaTriggerEnter(round.Thieves[1].Object);
        // The shortcut carries one thief at a time. The first to arrive is taken unless a mate's
        // thief was announced before, and the second is left standing in both cases.
        Assert.Equal([!isMatesThief, false], round.Thieves.Take(2).Select(thief => thief.inTeleport));
        if (isMatesThief)
            return;

        // Done ends the ride: the thief is released and holds the far cover as his own.
        script.ScriptEvent("Done");
        Assert.Equal((false, far), (round.Thieves[0].inTeleport, round.Thieves[0].coverPoint));
    }

    /// <summary>
    /// Builds the actor with the parts the long script works on, but leaves it off the stage for
    /// the caller to finish.
    /// </summary>
    private static SceneObject BuildActor()
    {
        StateMachine machine = new StateMachine("actor").Int("count").Float("pace").Bool("open").Trigger("go");
        // swing lasts half a second, which gives WaitForState a state to see and WaitForStateEnd
        // an end to wait for. The trigger go leads into it.
        machine.Base.Add("rest").To(machine.Base.Add("swing", new AnimClip("swing", 0.5f))).When("go");
        // This second layer has index 1, the one whose weight the script sets and fades.
        machine.AddLayer("upper").Add("rest");
        var actor = new SceneObject("actor") { LocalPosition = new Vector3(-10, 0, 14) };
        actor.Add(new Animator { Machine = machine });
        List<Component> parts =
        [
            new MeshRenderer(),
            new Particles(),
            new SphereCollider(),
            new NavAgent(),
            new SoundSource(),
            new SoundSource(),
        ];
        parts.ForEach(part => actor.Add(part));
        return actor;
    }
}

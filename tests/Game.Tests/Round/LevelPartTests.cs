/*
 * Most tests here furnish a scene object on a shared stage with one component, let the stage run
 * or step so that the component does its work, and then read the result from the object. The hash
 * cache and the shake need no stage time and are called directly. xUnit builds a new instance of
 * the class for each test case, so no scene objects carry over in the stage field.
 */
namespace Heist.Tests;

/// <summary>The small components that a level may be furnished with, outside any round.</summary>
public sealed class LevelPartTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AThrowPeaksHalfWayFollowsItsTargetAndReportsOnce()
    {
        SceneObject target = stage.Add();
        target.Position = new Vector3(20, 0, 0);
        Throwable ball = stage.Add().Add<Throwable>();
        int arrivals = 0;
        ball.ThrowTo(target, Vector3.Zero, _ => arrivals++);

        // Moved after the throw, so the halfway point must have z = 2, half of the new 4; a ball
        // still aimed at the old place would be at z = 0.
        target.Position = new Vector3(20, 0, 4);
        stage.Run(1);
        Assert.True(Vector3.Distance(new Vector3(10, 2.5f, 2), ball.Object.Position) < 0.01f);
        // Runs on past the landing, so a callback repeated on later frames would push the count
        // above 1.
        stage.Run(2);
        Assert.Equal(1, arrivals);
    }

    [Theory]
    [InlineData("")]
    [InlineData("Sniper")]
    [InlineData("Thief")]
    public void SwitchesOnOneObjectAnswerToTheirOwnNames(string side)
    {
        SceneObject board = stage.Add();
        var switches = new Dictionary<string, ObjectSwitch>
        {
            [""] = new OffOn(),
            ["Sniper"] = new SniperOnOff(),
            ["Thief"] = new ThiefOnOff(),
        };
        // The lamp starts inactive and the other object active, so a switch that reacts must flip
        // both, and one that ignores the messages leaves (false, true).
        foreach (ObjectSwitch each in switches.Values)
        {
            (each.ToTurnOn, each.ToTurnOff) = ([new SceneObject("lamp") { Active = false }.Enter()], [stage.Add()]);
            board.Add(each);
        }

        // Both messages go to the board itself, which carries all three switches, so only the name
        // prefix can tell them apart.
        board.Add(
            new Scriptable { script = $$"""OnEnable: { SendMessage self "{{side}}SetOn" none  SendMessage self "{{side}}SetOff" none }""" }
        );
        stage.Step();

        Assert.All(switches, each =>
            Assert.Equal((each.Key == side, each.Key != side), (each.Value.ToTurnOn[0].Active, each.Value.ToTurnOff[0].Active))
        );
    }

    [Fact]
    public void AWalkerFollowsItsSplineAsFastAsItsAnimationMovesIt()
    {
        SceneObject from = stage.Add();
        SceneObject to = stage.Add();
        to.Position = new Vector3(100, 0, 0);
        SceneObject walker = Content.Characters.Figures.Thief().Object.Clone();
        walker.Get<Animator>()!.SetFloat("Speed", 2);
        LocoSpline spline = walker.Add(
            new LocoSpline
            {
                points = [from, to],
                looping = false,
                speed = 0,
            }
        );
        // A first second lets the walk get going before the measurement starts.
        stage.Run(1);

        float before = spline.time;
        stage.Run(3);
        // The spline's own speed is 0, so the animation alone must account for the advance: 3
        // seconds at 2 is 6, give or take 0.5.
        Assert.InRange(spline.time - before, 5.5f, 6.5f);
    }

    [Fact]
    public void AZipLineDrawsATubeAlongItsPoints()
    {
        SceneObject link = stage.Add();
        link.Add(new OffMeshLinkTweaks { _ziplinePoints = [Vector3.Zero, new(0, -1, 5), new(0, -1.5f, 10)] });
        stage.Step();

        Mesh cable = link.Get<MeshRenderer>()!.Mesh!;
        // 48 indices make 16 triangles, and a highest index of 15 stays within the 16 vertices.
        Assert.Equal((16, 48, 15), (cable.Vertices.Length, cable.Indices.Length, cable.Indices.Max()));
    }

    [Fact]
    public void AHashCacheRefusesWhatItHasAndEverythingOnceItIsFull()
    {
        var cache = new HashCache(stackalloc int[2]);
        // The calls run left to right: the second 1 is a duplicate, and 3 is new but finds both
        // slots taken.
        Assert.Equal((true, false, true, false), (cache.Add(1), cache.Add(1), cache.Add(2), cache.Add(3)));
    }

    [Fact]
    public void AShakeDiesAwayAsTheAverageCatchesUp()
    {
        var rattle = new Rattle { shakeAcceleration = new Vector3(3, 0, 0) };
        rattle.UpdateShake(0.25f, out bool first);
        // The acceleration is unchanged, so only the average, moved by the first call, can make
        // the answer differ.
        rattle.UpdateShake(0.25f, out bool second);
        Assert.Equal((true, false), (first, second));
    }

    private sealed class Rattle : Shakeable
    {
        public Vector3 shakeAcceleration { get; set; }
    }
}

/*
 * Checks scene objects from outside: what a clone copies, whom messages reach, how poses and
 * angles convert, and how input is spread over frames. Holder is the test component for cloning
 * and messages; its fields differ in kind so that each shows another rule of copying, and it notes
 * its creation and its hits in the journal of Probe. The stage belongs to one test and is disposed
 * with it.
 */
namespace Stage.Tests.Core;

public sealed class ObjectTests : IDisposable
{
    private readonly TestStage stage = new();

    [Fact]
    public void ACloneGetsWhatARecipeCanSetAndPointsIntoItself()
    {
        SceneObject outside = stage.Add("outside");
        var template = new SceneObject("template");
        SceneObject arm = template.AddChild("arm");
        var row = new Row();
        Holder original = template.Add(
            new Holder
            {
                inner = arm,
                list = [arm, outside],
                pairs = [(arm, 2)],
                shared = row,
                Speed = 3,
                hits = 9,
            }
        );
        original.own.number = 5;
        original.callback = () => { };

        // The template never enters the world, so the one "created" entry is the copy's. It shows
        // that position and values are in place before OnCreate runs.
        Holder copy = original.Clone(new Vector3(1, 2, 3), Quaternion.Identity);

        SceneObject newArm = copy.Object.Children[0];
        // References into the template's own tree now point to the copy's arm, even inside a list
        // or a tuple, while the object outside stays the same.
        Assert.Equal([newArm, newArm, outside, newArm], [copy.inner!, .. copy.list, copy.pairs[0].Item1]);
        Assert.Same(row, copy.shared);
        Assert.NotSame(original.own, copy.own);
        Assert.Equal((5, 3f, 0, null), (copy.own.number, copy.Speed, copy.hits, copy.callback));
        Assert.Equal("created at <1, 2, 3> with 3", Probe.Read());
    }

    [Fact]
    public void ACloneKeepsTheCurveAndTheGradientThatReplacedItsDefaults()
    {
        var settings = new Holder { curve = Curve.Constant(7), gradient = new Gradient(Colour.Black, Colour.Black) };

        Holder copy = new SceneObject("template").Add(settings).Object.CloneAsleep().Get<Holder>()!;

        Assert.Equal((7f, Colour.Black), (copy.curve.Evaluate(0), copy.gradient.Evaluate(0)));
    }

    [Fact]
    public void MessagesReachEveryReceiverNowOrLater()
    {
        SceneObject target = stage.Add();
        target.Add<Holder>();
        // A disabled component still receives messages, hence each hit comes twice.
        target.Add<Holder>().Enabled = false;
        Probe.Read();

        target.Send("Hit", 2);
        target.SendAfter(0.1f, "Hit", 3f);
        target.SendAfter(0.1f, "Never");
        target.CancelSends("Never");
        stage.Run(0.2f);
        // Deactivation drops the pending send for good: after the object is active again, no hit4
        // arrives.
        target.SendAfter(0.1f, "Hit", 4f);
        target.Active = false;
        Assert.False(target.Send("Hit", 5f));
        target.Active = true;
        stage.Run(0.2f);

        Assert.Equal("hit2 hit2 hit3 hit3", Probe.Read());
    }

    [Fact]
    public void PosesComposeAndBearAScaleOfZero()
    {
        SceneObject parent = stage.Add();
        parent.SetPose(new Vector3(10, 0, 0), Rotations.Yaw(90));
        parent.LocalScale = new Vector3(2);
        // Yaw 90 turns forward to +X and the scale doubles it: 10 + 2 = 12. Once detached, the
        // child keeps the scale of 2, so its own forward point lies at 14.
        SceneObject child = parent.AddChild("child", Vector3.Forward);
        AssertNear(new Vector3(12, 0, 0), child.Position);

        child.SetParent(null, keepWorldPose: true);
        AssertNear(new Vector3(14, 0, 0), child.ToWorldPoint(Vector3.Forward));

        // The offset of 5 along the flattened axis cannot be divided by 0 and comes back as 0
        // instead of infinity.
        parent.LocalScale = new Vector3(1, 0, 1);
        AssertNear(Vector3.Forward, parent.ToLocalPoint(new Vector3(11, 5, 0)));
    }

    /// <summary>
    /// Angles read back from 0 up to 360, so -90 becomes 270. At a pitch of 90, where yaw and roll
    /// turn about the same axis, the whole turn is reported as yaw.
    /// </summary>
    [Theory]
    [InlineData(-90, 0, 0, 270, 0, 0)]
    [InlineData(90, 30, 0, 90, 30, 0)]
    [InlineData(20, -45, 10, 20, 315, 10)]
    public void EulerAnglesReadBackAndLookAgrees(float pitch, float yaw, float roll, float x, float y, float z)
    {
        Quaternion rotation = Rotations.Euler(pitch, yaw, roll);
        AssertNear(new Vector3(x, y, z), rotation.EulerAngles);
        // Look knows a direction but no roll, so just the forward vectors are compared.
        AssertNear(rotation * Vector3.Forward, Rotations.Look(rotation * Vector3.Forward) * Vector3.Forward);
    }

    [Fact]
    public void AClickBetweenTwoFramesIsNotLostAndLosingFocusEndsAHold()
    {
        Input.Feed(InputEvent.Button(MouseButton.Left, true));
        Input.Feed(InputEvent.Button(MouseButton.Left, false));
        Input.Feed(InputEvent.Button(MouseButton.Left, true));
        Input.Feed(InputEvent.Focus(false));
        List<TouchPhase> phases = [];
        // All four events precede the first frame, yet no phase is lost. The second hold has no
        // release; the lost focus ends it.
        for (int i = 0; i < 5; i++)
        {
            stage.Step();
            phases.AddRange(Input.Touches.Select(touch => touch.Phase));
        }
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended], phases);
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Also used for angles in degrees, without wrapping: 359.99 would not count as near 0.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.02f, $"{actual}");

    private sealed class Row
    {
        public int number;
    }

    private sealed class Holder : Component
    {
        public readonly Row own = new();
        public SceneObject? inner;
        public List<SceneObject> list = [];
        public (SceneObject, int)[] pairs = [];
        public Row? shared;
        public Curve curve = Curve.EaseInOut;
        public Gradient gradient = new();
        public Action? callback;

        /// <summary>
        /// Left out of the copy: the original's 9 becomes 0.
        /// </summary>
        [Fresh]
        public int hits;

        public float Speed { get; set; }

        protected override void OnCreate() => Probe.Note($"created at {Object.Position} with {Speed}");

        private void Hit(float strength) => Probe.Note($"hit{strength}");
    }
}

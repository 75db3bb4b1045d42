/*
 * Checks when an ad on a board counts as seen, how long looks become stored intervals, and when
 * programmatic ads are asked for again. A test shows ads through AdRig, places the camera or
 * changes the tracker's static settings, and runs the stage; it then reads the tracker's state or
 * the pending events. Intervals reach the rig's pending events only after they end, be it by a
 * cut, a pause or the loss of the ad.
 */
using CorvaneVantorSDK;
using Tracker = CorvaneVantorSDK.VantorInGameAdImpressionTracker;

namespace Heist.Tests;

public sealed class ImpressionTrackerTests : IDisposable
{
    private readonly AdRig rig = new();

    /// <summary>
    /// Each entry has a name, an arrangement applied after the ad is shown, and whether it then
    /// counts as seen. Several come in pairs that close in on a limit, such as distances of 10.5
    /// and 10.7 or angles of 54 and 56 degrees, so a small shift of a limit fails one of them.
    /// </summary>
    public static TheoryData<string, Action<object>, bool> Views =>
        new()
        {
            { "head on", Case(_ => { }), true },
            { "from behind", Case(rig => rig.Stand(new(0, 0, 5))), false },
            { "in its plane", Case(rig => rig.Stand(new(4, 0, 0))), false },
            { "just large enough", Case(rig => rig.Stand(new(0, 0, -10.5f))), true },
            { "just too small", Case(rig => rig.Stand(new(0, 0, -10.7f))), false },
            { "standing 54 degrees aside", Case(rig => rig.Stand(Rotations.Yaw(54) * new Vector3(0, 0, -5))), true },
            { "standing 56 degrees aside", Case(rig => rig.Stand(Rotations.Yaw(56) * new Vector3(0, 0, -5), new(-1, 0, 0))), false },
            { "looking 56 degrees aside", Case(rig => rig.Stand(new(0, 0, -2), new(2.97f, 0, 0))), false },
            {
                "aside, angle not tested",
                Case(rig => (rig.Ad.Object.Rotation, Tracker.ScreenTimeImpressionMaxAngleEnabled) = (Rotations.Yaw(60), false)),
                true
            },
            { "at the greatest distance", Case(_ => LimitDistance(5)), true },
            { "beyond the greatest distance", Case(_ => LimitDistance(4.99f)), false },
            { "mostly off the screen", Case(rig => rig.Stand(new(6.5f, 0, -5), new(6.5f, 0, 0))), false },
            { "filling a small camera", Case(rig => rig.Camera.Viewport = new Rect(0, 0, 0.17f, 0.17f)), false },
            { "by another camera", Case(rig => VantorInGameAds.SetImpressionCamera(rig.Stage.Add().Add<Camera>())), false },
            { "without impression cameras", Case(_ => VantorInGameAds.SetImpressionCamera(null)), false },
        };

    public void Dispose() => rig.Dispose();

    [Theory, MemberData(nameof(Views))]
    public void AnAdIsSeenAlikeWithAndWithoutTheDebugView(string view, Action<object> arrange, bool seen)
    {
        rig.Show(AdRig.Set(["a"]));
        arrange(rig);
        // The debug view takes its own way through the measuring, so the same scene is judged both
        // ways and must give the same answer.
        foreach (bool debug in (bool[])[false, true])
        {
            Tracker.GlobalDebugVisualizeImpressions = debug;
            rig.Stage.Step(2);
            Assert.True(seen == rig.Tracker.IsScreenTimeImpressionActive, $"{view}, debug {debug}");
        }
    }

    [Fact]
    public void TheFirstObliqueSideOfABoxEndsTheTestUnlessAllAreMeasured()
    {
        rig.Ad.Renderer!.Mesh = MeshUtils.CreateCubeSidesMesh(CubeSideFlags.Everything, 1, Vector2.Zero, Vector2.One);
        rig.Show(AdRig.Set(["a"]));
        // From here the right side is only about 17 degrees off its normal, but the front about
        // 73. The normal test stops at the oblique front and reports nothing; the debug view
        // measures all sides and finds the right one.
        rig.Stand(new(5, 0, -1.5f));
        rig.Stage.Step(2);
        Assert.False(rig.Tracker.IsScreenTimeImpressionActive);

        Tracker.GlobalDebugVisualizeImpressions = true;
        rig.Stage.Step(2);
        Assert.Equal((int)CubeSideFlags.Right, Assert.Single(rig.Tracker.GetDebugImpressionData()).ImpressionSideFlags);
    }

    [Fact]
    public void ALongLookIsCutEveryHalfMinuteAndNothingCountsFromBehindOrAfar()
    {
        rig.Show(AdRig.Set(["a"]));
        // 75 seconds make two full intervals of 30 and one of 15, which ends when the camera goes
        // behind the board. The 5 seconds there and the 5 at a distance of 40 must add nothing.
        rig.Stage.Run(75);
        foreach (float z in (float[])[5, -40])
        {
            rig.Stand(new(0, 0, z));
            rig.Stage.Run(5);
        }

        List<ScreenTime> times = Assert.Single(rig.Pending()).ScreenTimes;
        // Rounded to seconds, because a cut falls on a frame and not exactly on the half minute.
        Assert.Equal([30, 30, 15], times.Select(time => Math.Round((time.EndTimeMilliseconds - time.StartTimeMilliseconds) / 1000.0)));
    }

    [Fact]
    public void WatchingAnAdAllocatesNothing()
    {
        // The first 20 steps are not counted, so that one-time allocations do not blur the 200
        // that are. The counter covers only the current thread.
        long BytesOfFrames()
        {
            rig.Stage.Step(20);
            long before = GC.GetAllocatedBytesForCurrentThread();
            rig.Stage.Step(200);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // The stage may allocate by itself, so the frames without a tracker set the bound that
        // watching must not exceed.
        rig.Tracker.Enabled = false;
        long without = BytesOfFrames();
        rig.Tracker.Enabled = true;
        rig.Show(AdRig.Set(["a"], further: ",'impression_url':'https://ads.example/seen'"));
        // Lets the work of showing the ad pass before measuring.
        rig.Stage.Run(2);

        Assert.InRange(BytesOfFrames(), 0, without);
        // Without this the test would also pass if the ad were not watched at all.
        Assert.True(rig.Tracker.IsScreenTimeImpressionActive);
    }

    [Fact]
    public void EachAdThatGotAnAtlasIsLoadedOnceUntilTheSurfaceGetsOthers()
    {
        // Three ads share two atlases, so c gets none and is not counted. Showing the same ads
        // again adds nothing, but the last set is a new one, so b counts once more: a has 1 and b
        // has 2.
        rig.Show(AdRig.Set(["a", "b", "c"], atlases: 2), inTurn: true);
        rig.Show(AdRig.Set(["a", "b", "c"], atlases: 2), inTurn: true);
        rig.Show(AdRig.Set(["b", "c"]));

        Assert.Equal([("a", 1), ("b", 2)], rig.Pending().Select(pending => (pending.AssetImageUrl, pending.LoadCount)));
        Assert.All(rig.Pending(), pending =>
            Assert.Equal(
                ("session", "t", "s", "Street/Board"),
                (pending.SessionId, pending.TextureId, pending.SurfaceId, pending.GameObjectName)
            )
        );
    }

    [Theory]
    [InlineData(",'use_test_texture':'true'", AdRig.User)]
    [InlineData("", "")]
    public void TestAdsAndUnknownUsersAreToldOfButNotReported(string further, string user)
    {
        int ends = 0;
        rig.Tracker.OnEndScreenTimeImpression.Add(_ => ends++);
        VantorInGameAds.SetImpressionUserId(user);
        rig.Show(AdRig.Set(["a"], further: further));
        rig.Stage.Run(1);
        // Taking the ad away ends the open interval, so the listener must be told once even though
        // nothing is stored.
        rig.Tracker.UpdateActiveAdAsset(null);
        rig.Stage.Run(1);

        Assert.Equal(1, ends);
        rig.Pending();
        Assert.Empty(File.ReadAllText(VantorInGameAdImpressionEventHandler.CacheFilePath));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void APauseSavesTheOpenIntervalAndALostFocusOnlyEndsIt(bool pause, int saved)
    {
        // The two events have opposite senses: a pause is true when the player leaves, a focus is
        // false.
        InputEvent Away(bool away) => pause ? InputEvent.Pause(away) : InputEvent.Focus(!away);
        // With a second tracker, the count must fall from two to none and come back to two.
        rig.Stage.Add().Add<Tracker>();
        rig.Show(AdRig.Set(["a"]));
        rig.Stage.Run(1);

        rig.Stage.Feed(Away(true));
        Assert.Equal(
            (0, false, saved),
            (Tracker.ActiveTrackerCount, rig.Tracker.IsScreenTimeImpressionActive, AdRig.EventsInFile().Sum(each => each.ScreenTimes.Count))
        );

        rig.Stage.Feed(Away(false));
        Assert.Equal((2, true), (Tracker.ActiveTrackerCount, rig.Tracker.IsScreenTimeImpressionActive));
    }

    [Fact]
    public void ABoardThatGoesWithItsSceneReportsItsLastInterval()
    {
        rig.Show(AdRig.Set(["a"]));
        rig.Stage.Run(1);
        // The interval is ended while the objects are being destroyed, and it must still carry the
        // full path of the board.
        rig.Ad.Object.Root.Destroy();
        rig.Stage.Step();

        Assert.Equal("Street/Board", Assert.Single(rig.Pending(), pending => pending.ScreenTimes.Count == 1).GameObjectName);
        Assert.Equal(0, Tracker.ActiveTrackerCount);
    }

    /// <summary>
    /// The first request comes after one second. Refused at once, it is repeated 30 seconds later,
    /// at 31; granted at second 3, the next comes at 8. That second request gets no answer, so no
    /// third follows in the time left.
    /// </summary>
    [Theory]
    [InlineData(true, 31)]
    [InlineData(false, 8)]
    public void AProgrammaticAdIsAskedForAgainAfterASecondAndThenAfterItsCoolDown(bool answersAtOnce, float second)
    {
        List<float> asked = [];
        VantorInGameAdLoader.OnLoadInGameAdsCompleted? answer = null;
        Tracker.OnReRequestProgramaticAds += (user, _, onCompleted) =>
        {
            asked.Add(MathF.Round(Clock.Time));
            if (answersAtOnce)
                onCompleted(user, false);
            else
                answer = onCompleted;
        };
        rig.Show(AdRig.Set(["a"], further: ",'impression_url':'https://ads.example/seen'"));
        rig.Stage.Run(3);
        // Does nothing in the first case, where answer is never set.
        answer?.Invoke(AdRig.User, true);
        rig.Stage.Run(30);

        Assert.Equal([1, second], asked);
    }

    /// <summary>
    /// The table passes its arrangements as Action of object, so the public test signature does not
    /// name AdRig; the cast back is made here.
    /// </summary>
    private static Action<object> Case(Action<AdRig> arrange) => rig => arrange((AdRig)rig);

    /// <summary>
    /// Sets the switch along with the distance, since the limit is tested only while it is on.
    /// </summary>
    private static void LimitDistance(float most) =>
        (Tracker.ScreenTimeImpressionMaxDistanceEnabled, Tracker.ScreenTimeImpressionMaxDistance) = (true, most);
}

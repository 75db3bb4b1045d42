/*
 * Covers small independent helpers: logging, array functions, text filters, rate limiting,
 * weighted draws, cloning, neighbour search, splines, layout and pointer holds. The tests share
 * only the stage, which collects log lines and moves time on by Step or Run. Where a result
 * depends on chance, it is sorted or checked against a range.
 */
namespace Framework.Tests;

public sealed class HelperTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheLogFrontPrefixesAndStaysSilentWhereItShould()
    {
        Debug.Infof("n={0}", 5);
        Debug.LogWarning(LogMode.Red, "careful");
        Debug.LogErrorf("n={0}", 6);
        Debug.Log("unheard");
        Debug.Assert(false);
        // The plain Log call leaves no line, and the warning with a mode has no prefix. The failed
        // assertion counts as the second error.
        Assert.Equal(["[INFO]n=5", "careful", "[ERROR]n=6", "ASSERT"], stage.Lines);
        Assert.Equal(2, stage.TakeErrors().Length);
    }

    [Fact]
    public void AmongEqualExtremesTheLastWins()
    {
        int[] quantities = [3, 7, 7, 2, 2];
        int[] places = [0, 1, 2, 3, 4];
        // The 7 stands at places 1 and 2 and the 2 at places 3 and 4, and the later place wins. In
        // the last call, four places from -2 end at place 1, so the second 7 is out of reach.
        Assert.Equal(
            (2, 4, 1),
            (places.WithMax(i => quantities[i]), places.WithMin(i => quantities[i]), places.WithMax(-2, 4, i => quantities[i]))
        );
        Assert.Equal(int.MinValue, ArrayEx.Max(Array.Empty<int>(), i => i));
    }

    [Fact]
    public void ArraysAreReplacedWhenTheyChange()
    {
        string?[] letters = ["a", null, "c"];
        // With nothing to remove the same array comes back, so a caller can tell by reference
        // whether anything changed.
        Assert.Same(letters, ArrayEx.Remove(letters, "x"));
        Assert.Equal("a, b, <null>, c", ArrayEx.Insert(letters, 1, "b").JoinStrings(", "));
        // The insertion made a new array, so "c" is still at 2 here. A search for null gives -1
        // although the array holds one.
        Assert.Equal((2, -1), (ArrayEx.IndexOf(letters, "c"), ArrayEx.IndexOf(letters, (string?)null)));
        // The last element fills the gap instead of the rest moving up, so order isn't kept.
        Assert.Equal("c <null>", ArrayEx.RemoveAtLastSwap(letters, 0).JoinStrings(" "));

        List<int> copy = [9];
        // The old content of the target is dropped, and asking for 10 of 4 elements gives 4.
        Assert.Equal(4, new List<int> { 1, 2, 3, 4 }.ShuffleAndCopy(copy, 10));
        Assert.Equal([1, 2, 3, 4], copy.Order());
    }

    /// <summary>
    /// Terms are separated by spaces and must all hold; a slash separates alternatives, of which
    /// one is enough. Case is ignored. A minus term looks at all the texts, so "red", "blue" fails
    /// on -blue. An empty filter accepts any text but still needs one.
    /// </summary>
    [Theory]
    [InlineData("red -blue", true, "Red car")]
    [InlineData("red -blue", false, "red", "blue")]
    [InlineData("red/green", true, "Green")]
    [InlineData("-blue/-red", true, "red")]
    [InlineData("", true, "x")]
    [InlineData("", false)]
    public void AFilterIsTermsOfAlternatives(string filter, bool matches, params string[] texts) =>
        Assert.Equal(matches, StringFilterMethods.MatchesFilter(filter, texts));

    [Fact]
    public void ADrainedBucketRefillsMoreSlowly()
    {
        var bucket = new AdaptiveTokenBucket(10, 0.05f, 2);
        // No frame passes during these twenty calls, so this is what a full bucket gives at once.
        Assert.Equal(9, Enumerable.Range(0, 20).Count(_ => bucket.MaySend()));
        int sent = 0;
        for (int frame = 0; frame < 600; frame++, stage.Step())
            sent += bucket.MaySend() ? 1 : 0;
        // About one call in sixty gets through after the bucket has been drained.
        Assert.InRange(sent, 8, 12);
    }

    [Fact]
    public void ADrawnIndexBecomesRarerAndAWeightlessOneNeverComes()
    {
        var random = new WeightedDecayRandom
        {
            weights = [1, 0, 1],
            redrawPenalty = 1,
            restoreSpeed = 0.01f,
        };
        // With a penalty of 1 the index just drawn can't come next, so two draws give 0 and 2 in
        // either order.
        Assert.Equal([0, 2], new[] { random.Draw(), random.Draw() }.Order());
        Assert.DoesNotContain(1, Enumerable.Range(0, 200).Select(_ => random.Draw()));
    }

    [Fact]
    public void ADeepCopySharesNothingAndKeepsCycles()
    {
        List<object> original = [new Dictionary<string, int[]> { ["a"] = [1] }];
        // The list now contains itself; the clone must point to the clone there, not to the
        // original.
        original.Add(original);
        List<object> copy = SerializationHelper.DeepClone(original);
        ((Dictionary<string, int[]>)original[0])["a"][0] = 2;
        Assert.Equal(1, ((Dictionary<string, int[]>)copy[0])["a"][0]);
        Assert.Same(copy, copy[1]);
    }

    [Fact]
    public void NeighboursAreListedByIndex()
    {
        Spline[] members = [.. new[] { 0, 1, 2 }.Select(x => new SceneObject { Position = new Vector3(x, 0, 0) }.Add<Spline>())];
        int[] found = new int[3];
        // Both others are in reach, and two finds against a limit of 2 give -1.
        Assert.Equal(-1, members[0].FindNeighbours(found, 2, members, 9));
        Assert.Equal([1], found[..members[0].FindNeighbours(found, 3, members, 1)]);
        // A pair is packed as the first index times 65536 plus the second: 0 and 1 give 1, 0 and 2
        // give 2, 1 and 2 give 65538.
        Assert.Equal([1, 2, 65538], found[..ComponentAux.FindNeighbouringPairs(found, 3, members, 4)]);
    }

    [Fact]
    public void ASplinePassesThroughItsPoints()
    {
        Vector3[] corners = [new(0, 0, 0), new(10, 0, 0), new(10, 0, 10), new(0, 0, 10)];
        Spline spline = stage
            .Add()
            .Add(
                new Spline
                {
                    points = [.. corners.Select(at => new SceneObject { Position = at })],
                    startTime = 0.25f,
                    speed = 10,
                }
            );
        // The path is a closed square with sides of 10. A start at a quarter of it is the second
        // corner, and 3 seconds at speed 10 pass the three remaining sides back to the first.
        stage.Run(3);
        Assert.InRange(Vector3.Distance(corners[0], spline.Object.Position), 0, 0.05f);
        // At a corner the heading runs parallel to the line from the corner before to the one
        // after: (10,0,0) minus (0,0,10) points along (1,0,-1).
        Assert.InRange(Vector3.Dot(spline.Object.Forward, Vector3.Normalize(new Vector3(1, 0, -1))), 0.99f, 1.01f);
    }

    [Fact]
    public void AnElementGrowsAboutItsPivot()
    {
        Element element = stage.Add().Add<Element>();
        element.SetWidth(120);
        // The added 20 is shared by both sides of the central pivot, so the left edge moves from
        // -50 to -60.
        Assert.Equal(new Rect(-60, -50, 120, 100), element.GetWorldRect());
        // Half of 255 is 127.5, which is cut to 127, or 7F.
        Assert.Equal("#FF7F00FF", new Colour(1, 0.5f, 0, 1).ToRGBAString());
    }

    /// <summary>
    /// A release after 0.1 seconds is a tap, after 0.25 the hold has begun; an instantaneous proxy
    /// begins at once, however short the press.
    /// </summary>
    [Theory]
    [InlineData(true, 0.1f, "begin end")]
    [InlineData(false, 0.1f, "tap")]
    [InlineData(false, 0.25f, "begin end")]
    public void AHoldReachesTheTargetOfTheTopmostProxy(bool instantaneous, float held, string heard)
    {
        var target = new HoldTarget();
        // Only this topmost proxy has a target. The leaf that is pressed reaches it through two
        // parent links.
        target.Expected = stage.Add().Add(new PointerAftertouch { instantaneous = instantaneous, target = target });
        PointerAftertouch leaf = stage
            .Add()
            .Add(new PointerAftertouch { parent = stage.Add().Add(new PointerAftertouch { parent = target.Expected }) });
        leaf.OnPointerDown(new PointerEvent());
        stage.Run(held);
        leaf.OnPointerUp(new PointerEvent());
        // Gives a late begin or end the time to show up, which would spoil the expected text.
        stage.Run(1);
        Assert.Equal(heard, string.Join(' ', target.Heard));
    }

    /// <summary>
    /// Records the calls and checks that the proxy passed in is the topmost one, not the leaf that
    /// was pressed.
    /// </summary>
    private sealed class HoldTarget : PointerAftertouchTarget
    {
        public PointerAftertouch? Expected { get; set; }

        public List<string> Heard { get; } = [];

        public void OnPointerAftertouchBegin(PointerAftertouch a) => Heard.Add(a == Expected ? "begin" : "stranger");

        public void OnPointerAftertouchEnd(PointerAftertouch a, PointerEvent data, bool thru) =>
            Heard.Add(
                a != Expected ? "stranger"
                : thru ? "tap"
                : "end"
            );
    }
}

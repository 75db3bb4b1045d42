/*
 * Checks which cover points GetNextCoverPoints collects when it may look past gates and inactive
 * covers. The tests build each graph from its far end, since Cover takes the destinations as
 * arguments, and then switch covers off or close a loop before they ask.
 */
namespace Heist.Tests;

public sealed class CoverTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void WalksLeadThroughGatesAndOneInactiveCover()
    {
        CoverPoint goal = Cover(1);
        CoverPoint beyond = Cover(2);
        CoverPoint third = Cover(3);
        CoverPoint gate = Cover(4, CoverType.Gate, goal);
        CoverPoint gone = Cover(5, CoverType.Normal, third, Cover(6, CoverType.Normal, beyond));
        CoverPoint here = Cover(7, CoverType.Normal, Cover(8, CoverType.Start, gate), goal, gone);
        // Two inactive covers now follow each other, 5 and 6. Cover 3 lies behind one of them and
        // is found; cover 2 lies behind both and is not. Goal is reached directly and through the
        // gate, yet listed once.
        gone.Object.Active = CoverPoint.Find(6)!.Object.Active = false;

        List<CoverPoint> next = [];
        here.GetNextCoverPoints(next, propagate: true);
        Assert.Equal([goal, third], next);
        Assert.True(here.ReachesCoverPoint(goal) && !here.ReachesCoverPoint(third));
        // The gate stands at x = 4, so cover 3 is one unit away. Cover 5 is as near, but inactive.
        Assert.Same(third, CoverPoint.FindClosest(gate.Object.Position));

        // With nothing else left, it goes on to what stands beyond the second.
        third.Object.Active = false;
        next.Clear();
        Cover(9, CoverType.Normal, gone).GetNextCoverPoints(next, propagate: true);
        Assert.Equal([beyond], next);
    }

    [Fact]
    public void ALoopOfGatesIsSkippedAndReportedOnce()
    {
        CoverPoint gate = Cover(1, CoverType.Gate);
        // A loop cannot be passed in as arguments, so the first gate gets its way back to the
        // second afterwards.
        gate.destinations = [Cover(2, CoverType.Gate, gate)];
        CoverPoint here = Cover(3, CoverType.Normal, gate, Cover(4));

        List<CoverPoint> next = [];
        here.GetNextCoverPoints(next, propagate: true);
        here.GetNextCoverPoints(next, propagate: true);
        Assert.Equal(4, Assert.Single(next).coverID);
        Assert.Contains("Cover 1", Assert.Single(stage.TakeErrors()));
    }

    /// <summary>
    /// The id is also the x coordinate, which makes distances plain differences of ids.
    /// </summary>
    private CoverPoint Cover(int id, CoverType type = CoverType.Normal, params CoverPoint[] next)
    {
        SceneObject place = stage.Add();
        place.Position = Vector3.UnitX * id;
        return place.Add(
            new CoverPoint
            {
                coverID = id,
                type = type,
                destinations = next,
            }
        );
    }
}

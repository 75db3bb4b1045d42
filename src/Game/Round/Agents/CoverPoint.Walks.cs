namespace Heist;

// Walks lead through starts and gates, where nobody stops, to the first cover behind them.
public sealed partial class CoverPoint
{
    // A chain cannot be longer than there are cover ids.
    private const int LONGEST_CHAIN = 256;

    private const float LEADS_AWAY = 0.1f;

    /// <summary>How many in a row a way may lead past.</summary>
    public const int MOST_FALLEN_COVERS = 6;

    private bool reportedBroken;

    /// <summary>A walk leads past one fallen cover, and past more only where it would end among them and nobody could go on.</summary>
    public void GetNextCoverPoints(List<CoverPoint> list, bool propagate)
    {
        int known = list.Count;
        AddNextCoverPoints(list, propagate ? 1 : 0);
        for (int fallen = 2; propagate && list.Count == known && fallen <= MOST_FALLEN_COVERS; fallen++)
            AddNextCoverPoints(list, fallen);
    }

    public void GetPreviousCoverPoints(List<CoverPoint> list, bool propagate)
    {
        foreach (CoverPoint before in previous ?? [])
        {
            if (before == null || before.type == CoverType.Start)
                continue;
            if (IsActive(before))
                AddOnce(list, before.FollowBackward(from: this));
            else if (propagate && before.propagateIfInactive)
                before.GetPreviousCoverPoints(list, propagate: false);
        }
    }

    public bool ReachesCoverPoint(CoverPoint? p)
    {
        if (p == null)
            return false;
        foreach (CoverPoint next in destinations)
        {
            if (IsActive(next) && next.FollowForward() == p)
                return true;
        }
        foreach (CoverPoint before in previous ?? [])
        {
            if (IsActive(before) && before.FollowBackward(from: null) == p)
                return true;
        }
        return p == this;
    }

    /// <summary>The neighbours within the camera's width. Those behind are always among them, whatever <paramref name="includePrevious"/> says.</summary>
    public void GetVisibleCoverPoints(Camera camera, List<CoverPoint> points, bool includePrevious)
    {
        GetNextCoverPoints(points, propagate: true);
        GetPreviousCoverPoints(points, propagate: true);
        for (int i = points.Count - 1; i >= 0; i--)
        {
            if (camera.WorldToViewport(points[i].Object.Position) is { X: < 0 or > 1 } or { Z: < 0 })
                points.RemoveAt(i);
        }
    }

    /// <summary>
    /// Onwards from cover to cover. Where no way leads to an exit, it ends here and is endless. Of two about as long, the one that leads away
    /// from the starts counts as shorter: the other is behind the thieves.
    /// </summary>
    public (CoverPoint Exit, float Metres) ShortestWayOut()
    {
        (CoverPoint Exit, float Metres) best = (
            this,
            type == CoverType.FinalDestination ? -LEADS_AWAY * MetresFromStarts() : float.PositiveInfinity
        );
        foreach (CoverPoint next in destinations)
        {
            if (WayOutBy(next) is var way && way.Metres < best.Metres)
                best = way;
        }
        return best;
    }

    /// <summary>The shortest that has the other cover next.</summary>
    public (CoverPoint Exit, float Metres) WayOutBy(CoverPoint next)
    {
        (CoverPoint exit, float metres) = next.ShortestWayOut();
        return (exit, metres + Vector3.Distance(GroundPosition, next.GroundPosition));
    }

    private float MetresFromStarts()
    {
        (float metres, int starts) = (0, 0);
        foreach (CoverPoint cover in all)
        {
            if (cover.type == CoverType.Start)
                (metres, starts) = (metres + Vector3.Distance(GroundPosition, cover.GroundPosition), starts + 1);
        }
        return starts == 0 ? 0 : metres / starts;
    }

    private void AddNextCoverPoints(List<CoverPoint> list, int mostFallen)
    {
        foreach (CoverPoint next in destinations)
        {
            if (IsActive(next))
                AddOnce(list, next.FollowForward());
            else if (mostFallen > 0 && next != null && next.propagateIfInactive)
                next.AddNextCoverPoints(list, mostFallen - 1);
        }
    }

    private static bool IsActive(CoverPoint? cover) => cover != null && cover.Object.ActiveInWorld;

    private static void AddOnce(List<CoverPoint> list, CoverPoint? cover)
    {
        if (cover != null && !list.Contains(cover))
            list.Add(cover);
    }

    private CoverPoint? FollowForward()
    {
        CoverPoint? cover = this;
        for (int steps = 0; cover != null && steps < LONGEST_CHAIN; steps++)
        {
            if (cover.type is not (CoverType.Start or CoverType.Gate))
                return cover;
            cover = cover.destinations.FirstOrDefault();
        }
        return LeadsNowhere();
    }

    /// <summary>Stops before it would return to <paramref name="from"/>, or without one at a cover that precedes itself.</summary>
    private CoverPoint? FollowBackward(CoverPoint? from)
    {
        CoverPoint? cover = this;
        for (int steps = 0; cover != null && steps < LONGEST_CHAIN; steps++)
        {
            CoverPoint? before = cover.previous?.FirstOrDefault();
            if (cover.type is not (CoverType.Gate or CoverType.FinalDestination) || before == (from.Live() ?? cover))
                return cover;
            cover = before;
        }
        return LeadsNowhere();
    }

    private CoverPoint? LeadsNowhere()
    {
        if (!reportedBroken)
            Debug.LogError($"Cover {coverID} leads to no cover");
        reportedBroken = true;
        return null;
    }
}

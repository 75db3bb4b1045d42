/*
 * Turns the thief's current cover into a list of covers to go to next, and that list into a fixed
 * pool of markers. RebuildChoices fills _pathChoices with the ways forward first, and
 * UpdateCoverMarkers reads that order through _numForwardPaths. The touch code asks
 * FindClosestMarker which shown marker a ray means, and IsOnOffer whether a pressed cover is still
 * to be had. _showChoices lasts from frame to frame and decides whether there is an offer at all.
 */
namespace Heist;

// The covers on offer, and the markers that stand for them.
public partial class ThiefPlayer
{
    public const int MAX_COVER_MARKERS = 15;

    private const float TanTapConeOpeningAngle = 0.08749f;
    private const float NominalCoverMarkerRadius = 1;
    private const float TAP_TOLERANCE = 0.2f;
    private const float IN_LINE = 1e-4f;
    /// <summary>
    /// Squared, so the marker goes once the thief is nearer than 3.
    /// </summary>
    private const float DESTINATION_MARKER_DIST_SQR = 9;
    private const float HIDDEN = -1;

    public CoverMarker[] coverMarkers = [];

    private readonly List<CoverPoint> _pathChoices = [];
    private int _numForwardPaths;
    private bool _showChoices;
    private CoverPoint? _markedCoverPoint;

    public bool CanChoose => _showChoices && thief != null && thief.inGame && thief.preparation.prepTimer <= 0;
    public bool showingChoices => _showChoices;

    public void ClearCoverMarkers()
    {
        foreach (CoverMarker marker in coverMarkers)
            marker.Show(false);
    }

    /// <summary>
    /// Of the shown markers that the ray passes, the one whose middle it comes closest to on the screen; none where it comes closer still to
    /// a sign's. Far ones count as wider, since they look smaller.
    /// </summary>
    public CoverMarker? FindClosestMarker(Ray ray)
    {
        if (!CanChoose)
            return null;

        CoverMarker? closest = null;
        // A marker has to beat the sign's offset, so null can also mean that the sign is nearer;
        // Tap then tries the sign.
        float least = CastAtSigns(ray, out RayHit sign) ? Aside(ray, sign.Object.Position) : float.PositiveInfinity;
        foreach (CoverMarker marker in coverMarkers)
        {
            if (!marker.shown || marker.coverPoint == null || marker.icon == null)
                continue;

            Vector3 middle = marker.icon.Position;
            float along = Vector3.Dot(middle - ray.Origin, ray.Direction);
            // The allowed radius grows with distance: 40 along the ray it is 1 + 3.5 = 4.5, and
            // TAP_TOLERANCE adds 0.2. This counts on a ray direction of unit length.
            float miss = Vector3.Distance(middle, ray.At(along)) - (NominalCoverMarkerRadius + TanTapConeOpeningAngle * along);
            // A negative along lies behind the ray's origin, where the widening cone would make no
            // sense.
            if (along >= 0 && miss <= TAP_TOLERANCE && Aside(ray, middle) is var aside && aside < least)
                (closest, least) = (marker, aside);
        }

        return closest;
    }

    /// <summary>Of some markers, the one on the way to the exit that the display marks.</summary>
    public CoverMarker? FindNextMarker(Func<CoverMarker, bool> isOnOffer) =>
        thief.coverPoint.Live() is { } cover
            ? coverMarkers.Where(isOnOffer).MinBy(marker => cover.WayOutBy(marker.coverPoint!).Metres)
            : null;

    /// <summary>How far from the ray a point is seen, in radians; of two in one line the nearer is less far.</summary>
    private static float Aside(Ray ray, Vector3 point)
    {
        Vector3 way = point - ray.Origin;
        // The gap between two unit vectors is nearly the angle while that is small. Two points
        // dead in line at 10 and 30 score 0.001 and 0.003, so the nearer wins.
        return Vector3.Distance(way.Normalized, ray.Direction) + IN_LINE * way.Length();
    }

    private bool IsOnOffer(CoverPoint? cover) =>
        cover != null && CanChoose && Array.Exists(coverMarkers, marker => marker.shown && marker.coverPoint == cover);

    private void CreateCoverMarkers()
    {
        coverMarkers = new CoverMarker[MAX_COVER_MARKERS];
        for (int i = 0; i < coverMarkers.Length; i++)
        {
            coverMarkers[i] = GameController.assets.coverMarkerTemplate.Clone();
            coverMarkers[i].Object.Name = $"CoverMarker {i:X2}";
        }
    }

    private void RebuildChoices()
    {
        _pathChoices.Clear();
        _numForwardPaths = 0;
        CoverPoint? cover = thief.coverPoint;
        // Empties the list but leaves _showChoices as it was, so the offer can return as soon as
        // he may set out again.
        if (cover == null || !canSetOut || thief.isFrozen || hasHandsFull)
            return;

        // Only sets the flag near the cover, or at any distance if the cover is inactive;
        // elsewhere the old value stands. So markers vanish when Choose clears it and return as he
        // nears the next cover.
        if (!cover.Object.ActiveInWorld || CloseToCover())
            _showChoices = !TutorialRules.IsFlagSet(TutorialRules.HideCovers);
        if (thief.preparation.isRunning || thief.linkType is OffMeshLinkCurvesType.Zipline or OffMeshLinkCurvesType.Drop2m)
            _showChoices = false;
        if (!_showChoices)
            return;

        cover.GetNextCoverPoints(_pathChoices, true);
        // Has to be taken between the two calls: with three ways forward and one back it is 3, and
        // index 3 is drawn as a way back.
        _numForwardPaths = _pathChoices.Count;
        // A thief on the run without panic is offered only the ways forward.
        if (thief.inCover || thief.isInPanic)
            cover.GetPreviousCoverPoints(_pathChoices, true);
    }

    private void UpdateCoverMarkers()
    {
        // Exits take the first markers whether shown or not, so hiding one does not shift the
        // markers after it. Final destinations among the choices are passed over below, or they
        // would take a second marker.
        int next = 0;
        foreach (CoverPoint exit in CoverPoint.exits)
            Place(next++, exit, shown: !thief.escaped && _pathChoices.Contains(exit), forward: true);

        for (int i = 0; i < _pathChoices.Count; i++)
        {
            CoverPoint choice = _pathChoices[i];
            if (choice.type != CoverType.FinalDestination)
                Place(next++, choice, shown: _showChoices && thief.inGame, forward: i < _numForwardPaths);
        }

        // Counts on past the end, because Place ignores such an index: 17 wanted of 15 reports 2.
        if (next > coverMarkers.Length)
            Debug.LogError("*** Too few cover markers: " + (next - coverMarkers.Length));
        while (next < coverMarkers.Length)
            coverMarkers[next++].Show(false);
    }

    private void Place(int index, CoverPoint cover, bool shown, bool forward)
    {
        if (index >= coverMarkers.Length)
            return;

        coverMarkers[index].SetUp(cover, shown ? Vector3.Distance(Object.Position, cover.Object.Position) : HIDDEN, forward);
        coverMarkers[index].Show(shown && roundInPlay);
    }

    private void UpdateTrapMarkers()
    {
        foreach (SniperTrap trap in SignalGrid.List<SniperTrap>())
            trap.ShowDefuse(CanDefuse(trap) && IsWithin(trap, parameters.trapDefuseRange));

        // Every frame, so that it also finds what is laid while it runs.
        if (Array.Exists(thief.gadgetWheel.slots, static slot => slot is { isActive: true, tag: GadgetTags.TrapDetect }))
            SniperTrap.ShowTraps(true);
    }

    private void UpdateDestinationMarker()
    {
        if (_markedCoverPoint == null)
            return;

        // Also ends the marker when the thief has been sent to another cover and will not come
        // near this one.
        if (
            thief.coverPoint != _markedCoverPoint
            || Vector3.DistanceSquared(Object.Position, _markedCoverPoint.Object.Position) < DESTINATION_MARKER_DIST_SQR
        )
        {
            gameController.HideDestinationMarker();
            _markedCoverPoint = null;
        }
    }
}

/*
 * Keeps a registry of the places where thieves stand, and answers lookups in it by ID, by distance
 * or at random. OnEnable enters a cover in the static lists and OnDisable takes it out, so the
 * lookups see only enabled covers. When a cover goes away during play, OnDisable evicts its leaser
 * and sends the thieves standing there to the closest stop that remains. The other methods work
 * out marker and taunt positions from the cover's own pose.
 */
namespace Heist;

public enum CoverType
{
    Normal,
    Start,
    Gate,
    FinalDestination,
}

public enum CoverHeight
{
    None,
    Medium,
    High,
}

public enum CoverExitSide
{
    Left,
    Right,
}

/// <summary>A place where one thief can stand. The covers of a level form a directed graph from the starts to the exits.</summary>
public sealed partial class CoverPoint : Component
{
    private const float FLOOR_RAY_LIFT = 1;
    private const float FLOOR_RAY_LENGTH = 2;

    /// <summary>The enabled covers, in the order in which they were enabled.</summary>
    public static readonly List<CoverPoint> all = [];
    /// <summary>
    /// The covers of all whose type was FinalDestination when they were enabled; a later change of
    /// type does not move a cover in or out.
    /// </summary>
    public static readonly List<CoverPoint> exits = [];

    public CoverType type;
    public int escapesRemaining = 999;
    public CoverHeight height = CoverHeight.High;
    public CoverExitSide exitSide;
    public float tauntDistance = 2;
    public CoverPoint[] destinations = [];
    public CoverPoint[]? previous;

    /// <summary>While inactive, the cover passes a walk on to its own neighbours.</summary>
    public bool propagateIfInactive = true;
    /// <summary>
    /// NaN until set. NaN equals nothing, itself included, so test for it with IsNaN and not with
    /// ==.
    /// </summary>
    public Vector3 localCameraPosition = Vector3.NaN;
    public Vector3 cameraPosition;
    public Quaternion localCameraRotation = new(Vector3.NaN, float.NaN);
    public Quaternion cameraRotation = Quaternion.Identity;
    public float cameraFOV;
    public bool useCamera;
    public Scriptable? scriptedObject;
    public int coverID;
    public string coverTag = "";
    public bool destructible;

    /// <summary>Parachutes may land here.</summary>
    public bool dropPoint = true;

    /// <summary>No bot ever picks this cover.</summary>
    public bool noTutorialBots;
    public Vector3 localCoverMarkerPosition;
    public bool backtrackingMarkerEnabled;
    public Vector3 localBacktrackingMarkerPosition;
    public CoverMarker? coverMarker;
    public ThiefController? leaser;
    public Vector3 GroundPosition;

    public static List<CoverPoint> Exits => exits;

    /// <summary>
    /// Scans in enabling order, so of two covers with the same ID the one enabled first wins. The
    /// ID of a disabled cover gives null.
    /// </summary>
    [ReturnsLive]
    public static CoverPoint? Find(int coverID)
    {
        foreach (CoverPoint cover in all)
        {
            if (cover.coverID == coverID)
                return cover.Live();
        }
        return null;
    }

    /// <summary>The nearest cover that a thief can stop at: no start and no gate.</summary>
    [ReturnsLive]
    public static CoverPoint? FindClosest(Vector3 p) => FindClosest(p, out _);

    public static float FindClosestDistance(Vector3 p) => MathF.Sqrt(FindClosestDistanceSquared(p));

    /// <summary>
    /// With no eligible cover the result is float.MaxValue.
    /// </summary>
    public static float FindClosestDistanceSquared(Vector3 p)
    {
        FindClosest(p, out float squared);
        return squared;
    }

    /// <summary>
    /// Draws from all enabled covers, starts and gates included. The index refers to enabling
    /// order, so equal seeds give equal covers only where that order is equal too.
    /// </summary>
    [ReturnsLive]
    public static CoverPoint? GetRandom(ref int seed) => all.Count > 0 ? all[PRandom.IntRange(0, all.Count, ref seed)] : null;

    /// <summary>Closes an exit whose escapes are used up.</summary>
    public static void CheckDisable(int coverID)
    {
        if (Find(coverID) is { escapesRemaining: < 1 } exit)
            exit.Object.Active = false;
    }

    public Vector3 GetCoverMarkerLocation(bool forwardPath) =>
        Object.ToWorldPoint(backtrackingMarkerEnabled && !forwardPath ? localBacktrackingMarkerPosition : localCoverMarkerPosition);

    /// <summary>On the floor between the cover (0) and where its thief steps out to taunt (1).</summary>
    public Vector3 GetTauntPosition(LayerMask floorLayers, float t)
    {
        Vector3 inside = OnFloor(Object.Position, floorLayers);
        // The step starts from the floor point and is dropped to the floor again, so the far end
        // may lie higher or lower. With exitSide Right, tauntDistance 2 and t 0.5 on flat ground,
        // the result is 1 unit to the right.
        Vector3 step = Object.Right * (exitSide == CoverExitSide.Left ? -tauntDistance : tauntDistance);
        return Vectors.Lerp(inside, OnFloor(inside + step, floorLayers), t);
    }

    /// <summary>
    /// An unknown word, or one in another letter case, leaves the height as it was.
    /// </summary>
    public void OnCoverChange(string desc) =>
        height = desc switch
        {
            "none" => CoverHeight.None,
            "medium" => CoverHeight.Medium,
            "high" => CoverHeight.High,
            _ => height,
        };

    protected override void OnEnable()
    {
        all.Add(this);
        if (type == CoverType.FinalDestination)
            exits.Add(this);
    }

    protected override void OnDisable()
    {
        // Removal comes before the search below, which could otherwise pick this very cover as the
        // refuge.
        all.Remove(this);
        exits.Remove(this);
        if (GameController.instance == null || !GameController.instance.inPlay)
            return;

        leaser.Live()?.Evicted(coverID);
        foreach (Thief thief in Thief.thieves)
        {
            if (ReferenceEquals(thief.coverPoint, this) && thief.inGame && FindClosest(thief.Object.Position) is { } refuge)
                thief.thiefController.Live()?.TravelTo(refuge);
        }
    }

    private static CoverPoint? FindClosest(Vector3 p, out float squared)
    {
        CoverPoint? closest = null;
        squared = float.MaxValue;
        foreach (CoverPoint cover in all)
        {
            // The strict comparison keeps the first enabled of two equally near covers.
            if (
                cover.type is CoverType.Normal or CoverType.FinalDestination
                && Vector3.DistanceSquared(cover.Object.Position, p) is var d
                && d < squared
            )
            {
                (closest, squared) = (cover, d);
            }
        }
        return closest;
    }

    /// <summary>
    /// The ray runs from 1 above the place to 1 below it: for a height of 5, from 6 down to 4.
    /// Without a hit the place itself comes back.
    /// </summary>
    private static Vector3 OnFloor(Vector3 place, LayerMask floorLayers) =>
        Physics.Raycast(place + Vector3.UnitY * FLOOR_RAY_LIFT, -Vector3.UnitY, out RayHit hit, FLOOR_RAY_LENGTH, floorLayers)
            ? hit.Point
            : place;
}

/*
 * Marks a cover point in the scene with a look that tells its kind. SetUp links marker and cover
 * to each other, picks the look and moves the object, but does not touch visibility. Markers start
 * hidden, so Show(true) is needed before one is seen.
 */
namespace Heist;

/// <summary>What the human thief taps to run to a cover.</summary>
public sealed class CoverMarker : GameAgent
{
    public SceneObject? icon;
    public CoverPoint? coverPoint;
    public bool isExit;
    public bool isForward;
    public ThreeDeeMarker threeDeeMarker = null!;

    public enum CoverIcon
    {
        Unknown,
        Exit,
        Action,
        CoverFull,
        CoverHalf,
        CoverDestructibleFull,
        CoverDestructibleHalf,
    }

    public bool shown => threeDeeMarker.Enabled;

    /// <summary>
    /// The arms are tried from the top: an exit wins over a scripted object, and both win over
    /// height. A destructible high cover with a scripted object is thus an Action.
    /// </summary>
    public static CoverIcon GetIconType(CoverPoint cp) =>
        cp.height switch
        {
            _ when cp.type == CoverType.FinalDestination => CoverIcon.Exit,
            _ when cp.scriptedObject != null => CoverIcon.Action,
            CoverHeight.High => cp.destructible ? CoverIcon.CoverDestructibleFull : CoverIcon.CoverFull,
            CoverHeight.Medium => cp.destructible ? CoverIcon.CoverDestructibleHalf : CoverIcon.CoverHalf,
            _ => CoverIcon.Unknown,
        };

    public void SetUp(CoverPoint cp, float distance, bool forwardPath)
    {
        isExit = cp.type == CoverType.FinalDestination;
        isForward = forwardPath;
        // At a distance of 0 or less, or for an Unknown icon, the marker keeps the look it had
        // before.
        if (distance > 0 && MarkerTypeOf(GetIconType(cp)) is { } type)
            threeDeeMarker.ChangeType(type);
        Object.Position = cp.GetCoverMarkerLocation(forwardPath);
        coverPoint = cp;
        cp.coverMarker = this;
    }

    public void Show(bool show) => threeDeeMarker.Enabled = show;

    protected override void OnCreate() => Show(false);

    private static ThreeDeeMarkerType? MarkerTypeOf(CoverIcon kind) =>
        kind switch
        {
            CoverIcon.Exit => ThreeDeeMarkerType.Exit,
            CoverIcon.Action => ThreeDeeMarkerType.Action,
            CoverIcon.CoverFull => ThreeDeeMarkerType.Full,
            CoverIcon.CoverHalf => ThreeDeeMarkerType.Half,
            CoverIcon.CoverDestructibleFull => ThreeDeeMarkerType.DestructibleFull,
            CoverIcon.CoverDestructibleHalf => ThreeDeeMarkerType.DestructibleHalf,
            _ => null,
        };
}

/*
 * Projects followed points through a camera and moves canvas elements there. Each late step goes
 * through markerInstances, where Place sets the position and its result helps decide whether the
 * element is shown. Without a camera the elements stay as they were.
 */
using System.Runtime.InteropServices;

namespace Heist;

/// <summary>Keeps elements of a canvas over the objects they follow. They are anchored at the canvas's lower left.</summary>
[Order(StepOrder.CameraReaders)]
public sealed class HUDMarker : Component
{
    public Camera? camera;
    public Canvas canvas = null!;
    public List<HUDMarkerInstance> markerInstances = new(4);

    private Element canvasRect = null!;

    public static bool PermitMarkers() => GameController.instance == null || GameController.instance.state == GameState.Play;

    /// <summary>
    /// The entries are structs, so the span is needed to write to the stored one and not to a copy.
    /// The index must lie within the list.
    /// </summary>
    public void SetThreeDeeObject(int index, SceneObject? t) => CollectionsMarshal.AsSpan(markerInstances)[index].threeDeeObject = t;

    protected override void OnCreate() => canvasRect = canvas.Element;

    protected override void OnLateStep()
    {
        if (camera == null)
            return;
        bool permit = PermitMarkers();
        foreach (HUDMarkerInstance marker in markerInstances)
        {
            SceneObject? followed = marker.threeDeeObject;
            // Place comes before the last two tests, so the position is also kept current for an
            // element that they hide.
            marker.twoDeeObject.Object.Active = followed != null && Place(marker, followed.Position, camera) && followed.Active && permit;
        }
    }

    /// <summary>False when the point is behind the camera and the marker may not be clamped.</summary>
    private bool Place(in HUDMarkerInstance marker, Vector3 point, Camera viewer)
    {
        Vector3 delta = point - viewer.Object.Position;
        // Goes by squared distance: midway between minDistSqr and maxDistSqr the height is the
        // mean of minOffset and maxOffset.
        float lift = marker.scaleOffset
            ? Maths.Lerp(marker.minOffset, marker.maxOffset, Maths.InverseLerp(marker.minDistSqr, marker.maxDistSqr, delta.LengthSquared()))
            : marker.offset.Y;
        Vector3 seen = viewer.WorldToViewport(point + marker.offset.WithY(lift));
        Vector2 size = canvasRect.Rect.Size;
        if (marker.clampToView)
        {
            float ahead = Vector3.Dot(delta.Normalized, viewer.Object.Forward);
            float margin = marker.clampMargin / size.Y;
            // A point behind the camera is projected mirrored, so X 0.3 becomes 0.7, and Y falls
            // to 0, which the clamp lifts to the lower margin.
            var place = new Vector2(ahead < 0 ? 1 - seen.X : seen.X, seen.Y * Maths.Clamp01(ahead));
            // The depth of 0 makes a clamped marker pass the test at the end.
            seen = Vector2.Clamp(place, new Vector2(margin), new Vector2(1 - margin)).WithZ(0);
        }
        marker.twoDeeObject.AnchoredPosition = size * seen.XY;
        return seen.Z >= 0;
    }
}

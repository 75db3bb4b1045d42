using FE;
using Tutorial;

namespace Content.Screens;

/// <summary>Gives the guide something to point at: a spot over the free marker nearest to the middle of the picture.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class NextMarkerFinder : Component
{
    private static readonly Rect WellInPicture = Rect.Unit.Grown(-.08f);

    public Element Spot { get; set; } = null!;

    protected override void OnLateStep()
    {
        if (!TutorialScreen.IsRunningScreen() || ThiefView.Camera.Live() is not { } view)
            return;

        Vector2? nearest = FindNearest(view);
        Spot.Object.Active = nearest != null;
        Spot.AnchoredPosition = nearest.GetValueOrDefault() * Spot.Parent!.Rect.Size;
    }

    private static Vector2? FindNearest(Camera view)
    {
        Vector2? nearest = null;
        foreach (CoverMarker marker in ThiefView.Player!.coverMarkers)
        {
            if (!marker.shown || !marker.isForward || marker.coverPoint!.leaser != null)
                continue;
            Vector3 seen = view.WorldToViewport(marker.icon!.Position);
            if (seen.Z > 0 && WellInPicture.Contains(seen.XY) && (nearest == null || OffMiddle(seen.XY) <= OffMiddle(nearest.Value)))
                nearest = seen.XY;
        }
        return nearest;
    }

    private static float OffMiddle(Vector2 seen) => MathF.Abs(seen.X - .5f);
}

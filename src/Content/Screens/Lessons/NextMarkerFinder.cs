using FE;
using Tutorial;

namespace Content.Screens;

/// <summary>Gives the guide something to point at: a spot over the free marker in the picture that is next on the way out.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class NextMarkerFinder : Component
{
    private static readonly Rect WellInPicture = Rect.Unit.Grown(-0.08f);

    // Kept while it can be seen: the ways out are many, and the hand should not jump.
    private CoverMarker? next;

    public Element Spot { get; set; } = null!;

    protected override void OnLateStep()
    {
        if (!TutorialScreen.IsRunningScreen() || ThiefView.Camera.Live() is not { } view)
            return;

        if (FindInPicture(next, view) == null)
            next = ThiefView.Player!.FindNextMarker(marker => FindInPicture(marker, view) != null);
        Vector2? seen = FindInPicture(next, view);
        Spot.Object.Active = seen != null;
        Spot.AnchoredPosition = seen.GetValueOrDefault() * Spot.Parent!.Rect.Size;
    }

    private static Vector2? FindInPicture(CoverMarker? marker, Camera view)
    {
        if (marker.Live() is not { shown: true, isForward: true } free || free.coverPoint!.leaser != null)
            return null;
        Vector3 seen = view.WorldToViewport(free.icon!.Position);
        return seen.Z > 0 && WellInPicture.Contains(seen.XY) ? seen.XY : null;
    }
}

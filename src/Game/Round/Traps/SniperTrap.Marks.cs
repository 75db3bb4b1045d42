/*
 * Marks a trap for whoever looks at it. ShowIcon is the one way an icon changes: it makes the
 * marker on first need, clears the old icon and records the new one in the marker's icon field,
 * which the Showing properties then compare against. Highlight joins the alert icon to the
 * outline, and DropMarker gives the marker up when the trap fires or is disabled. The floor disc
 * is independent of the marker and is laid again as the trap falls.
 */
namespace Heist;

// The outline, the icons above the trap and the disc beneath it.
public partial class SniperTrap
{
    public const string ShaderOutlineWidth = "_OutlineWidth";
    public const string ShaderOutlineColour = "_OutlineColour";
    private const float DISC_RAY_LIFT = 0.3f;
    private const float DISC_RAY_LENGTH = 1000;
    /// <summary>
    /// Least upward part of the floor's normal for which the disc is tilted: 0.5 is a slope of 60
    /// degrees, and on anything steeper the disc stays level.
    /// </summary>
    private const float STEEPEST_DISC = 0.5f;

    private static readonly PropertyId _widthPropertyId = ShaderOutlineWidth;
    private static readonly PropertyId _colourPropertyId = ShaderOutlineColour;

    public DefuseTrapMarker? defuseMarker { get; private set; }

    public bool ShowingAlert => IsShowing(defuseMarker.Live()?.alertIcon);

    public bool ShowingDefuse => IsShowing(defuseMarker.Live()?.defuseIcon);

    public bool ShowingAvoid => IsShowing(defuseMarker.Live()?.avoidIcon);

    public static void ShowTraps(bool show)
    {
        // Traps that have fired, been defused or are still carried are passed false, so they lose
        // their highlight even when show is true.
        foreach (SniperTrap trap in SignalGrid.List<SniperTrap>())
            trap.Highlight(show && trap.isActive && !trap.isCarried);
    }

    public void Highlight(bool on)
    {
        // A defuse or avoid icon takes precedence over the alert. Switching off removes the alert
        // alone, since ShowIcon ignores a request to hide an icon that is not showing.
        if (!on || !(ShowingDefuse || ShowingAvoid))
            ShowAlert(on);
        SetOutline(on);
    }

    public void ShowAlert(bool show) => ShowIcon(static marker => marker.alertIcon, show);

    public void ShowDefuse(bool show) => ShowIcon(static marker => marker.defuseIcon, show);

    public void ShowAvoid(bool show) => ShowIcon(static marker => marker.avoidIcon, show);

    public void HideIcons()
    {
        if (defuseMarker == null)
            return;
        defuseMarker.alertIcon.Active = defuseMarker.defuseIcon.Active = defuseMarker.avoidIcon.Active = false;
        defuseMarker.icon = null;
    }

    public void ActivateRadiusVisualisation()
    {
        if (radiusFX == null)
            return;

        // The live effect's definition comes first, then the one found by the spawn block's hash,
        // and last the radius of the trap's own sphere.
        Constants.AreaEffectDef? effect = areaEffect.Live()?.def
            ?? (areaEffectHash is { } hash ? Constants.areaEffects.GetValueOrDefault(hash) : null);
        LayDisc(radiusFX, Object.Position, effect?.triggerRadius ?? triggerRadius);
    }

    /// <summary>Lays a disc of radius 1 where a trap's sphere cuts the floor, and hides it where there is none.</summary>
    internal static void LayDisc(SceneObject disc, Vector3 trap, float radius)
    {
        // The ray starts a little above the trap, so a trap lying level with the floor still finds
        // it.
        disc.Active = Physics.Raycast(
            trap + Vector3.Up * DISC_RAY_LIFT,
            Vector3.Down,
            out RayHit floor,
            DISC_RAY_LENGTH,
            gameController.floorLayers,
            triggers: false
        );
        if (!disc.Active)
            return;

        // By Pythagoras: a sphere of radius 5 whose centre is 3 from the floor point gives a disc
        // of radius 4. Beyond the radius the difference is negative, and the clamp makes the size
        // 0 instead of NaN.
        float section = MathF.Sqrt(MathF.Max(radius * radius - Vector3.DistanceSquared(trap, floor.Point), 0));
        disc.LocalScale = new Vector3(section, 1, section);
        disc.SetPose(floor.Point, floor.Normal.Y >= STEEPEST_DISC ? Rotations.FromTo(Vector3.Up, floor.Normal) : Quaternion.Identity);
    }

    private bool IsShowing(SceneObject? icon) => icon != null && defuseMarker!.icon == icon;

    private void SetOutline(bool on)
    {
        foreach (MeshRenderer renderer in renderables)
        {
            renderer.Properties.Set(_colourPropertyId, on ? _outlineColour : Colour.Black);
            renderer.Properties.Set(_widthPropertyId, on ? _outlineThickness : 0);
        }
    }

    private void ShowIcon(Func<DefuseTrapMarker, SceneObject> choose, bool show)
    {
        if (show && defuseMarker == null)
        {
            defuseMarker = gameController
                .InstantiatePooled(GameController.assets.trapMarkerTemplate, Object.Position, Quaternion.Identity)
                .Get<DefuseTrapMarker>();
            // A pooled marker may still have icons on from its last use.
            HideIcons();
        }
        if (defuseMarker == null || IsShowing(choose(defuseMarker)) == show)
            return;

        HideIcons();
        if (!show)
            return;
        defuseMarker.Object.Position = Object.Position;
        defuseMarker.icon = choose(defuseMarker);
        defuseMarker.icon.Active = true;
        defuseMarker.trap = this;
    }

    private void DropMarker()
    {
        DestroyAttachment(defuseMarker.Live()?.Object);
        defuseMarker = null;
    }
}

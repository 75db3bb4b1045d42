namespace Heist;

// The outline, the icons above the trap and the disc beneath it.
public partial class SniperTrap
{
    public const string ShaderOutlineWidth = "_OutlineWidth";
    public const string ShaderOutlineColour = "_OutlineColour";
    private const float DISC_RAY_LIFT = 0.3f;
    private const float DISC_RAY_LENGTH = 1000;
    private const float STEEPEST_DISC = 0.5f;

    private static readonly PropertyId _widthPropertyId = ShaderOutlineWidth;
    private static readonly PropertyId _colourPropertyId = ShaderOutlineColour;

    public DefuseTrapMarker? defuseMarker { get; private set; }

    public bool ShowingAlert => IsShowing(defuseMarker.Live()?.alertIcon);

    public bool ShowingDefuse => IsShowing(defuseMarker.Live()?.defuseIcon);

    public bool ShowingAvoid => IsShowing(defuseMarker.Live()?.avoidIcon);

    public static void ShowTraps(bool show)
    {
        foreach (SniperTrap trap in SignalGrid.List<SniperTrap>())
            trap.Highlight(show && trap.isActive && !trap.isCarried);
    }

    public void Highlight(bool on)
    {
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

    /// <summary>Lays the disc where the trigger's sphere cuts the floor.</summary>
    public void ActivateRadiusVisualisation()
    {
        if (radiusFX == null)
            return;

        Vector3 from = Object.Position + Vector3.UnitY * DISC_RAY_LIFT;
        radiusFX.Active = Physics.Raycast(
            from,
            -Vector3.UnitY,
            out RayHit floor,
            DISC_RAY_LENGTH,
            gameController.floorLayers,
            triggers: false
        );
        if (!radiusFX.Active)
            return;

        Constants.AreaEffectDef? effect = areaEffect.Live()?.def
            ?? (areaEffectHash is { } hash ? Constants.areaEffects.GetValueOrDefault(hash) : null);
        float radius = effect?.triggerRadius ?? triggerRadius;
        float section = MathF.Sqrt(Math.Max(0, radius * radius - Vector3.DistanceSquared(Object.Position, floor.Point)));
        radiusFX.SetPose(
            floor.Point,
            floor.Normal.Y >= STEEPEST_DISC ? Rotations.FromTo(Vector3.UnitY, floor.Normal) : Quaternion.Identity
        );
        radiusFX.LocalScale = new Vector3(section, 1, section);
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

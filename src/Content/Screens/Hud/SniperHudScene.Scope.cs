/*
 * Builds the sniper's scope and fills the SniperUI fields that refer to it. AddScope makes the
 * picture, the glass with its signs, the laser and the callouts; AddZoom makes the scale on the
 * rim. Both need nodes that must already be set on the hud: scopedView for the first, zoomControl
 * for the second. Materials and callout templates are tied to their builders by shared name
 * constants, and everything is laid out around the centre of the glass.
 */
using static Content.Screens.HudParts;

namespace Content.Screens;

// The scope: its picture, its glass, and what is pinned to it.
internal static partial class SniperHudScene
{
    private const float ScopeSide = 640;
    /// <summary>
    /// 320 + 17 = 337, a little outside the glass. The laser sign, the zoom scale and the bearings
    /// all use this radius, so they move together when it changes.
    /// </summary>
    private const float RimRadius = ScopeSide / 2 + 17;
    /// <summary>
    /// The hud receives this name rather than a material; the Resource attribute on the builder
    /// below carries the same constant.
    /// </summary>
    private const string LargeMaterial = "SniperScope";
    private const string SmallMaterial = "SniperScopeSmall";
    private const string Sonar = "SonarCallout";
    private const string Decoy = "DecoyCallout";
    private const string Target = "TargetDisplay";

    /// <summary>Turns a sheet that lies in the x-z plane to face the camera.</summary>
    private static readonly Quaternion Upright = Rotations.Euler(-90, 0, 0);

    /// <summary>
    /// Requires hud.scopedView. The picture comes first because the damage popups at the end are
    /// handed hud.renderMesh.
    /// </summary>
    private static void AddScope(SniperUI hud, Canvas canvas)
    {
        SceneObject scope = hud.scopedView;
        hud.renderMesh = scope.AddChild("Picture");
        hud.renderMesh.LocalRotation = Upright;
        hud.sniperScopeRender = hud.renderMesh.Add(new MeshRenderer { Mesh = Mesh.Tile(), CastsShadow = false });
        (hud.sniperRenderMaterial, hud.sniperRenderMaterialSmall) = (LargeMaterial, SmallMaterial);
        scope.Add(
            new ScopeFitter
            {
                Hud = hud,
                Canvas = canvas,
                GlassRadius = ScopeSide / 2,
            }
        );
        // These three differ only in the two values given to one shader, and each gets a material
        // and a render texture of its own.
        hud.sixteenBit = Pixelated(levels: 6, blocks: 96);
        hud.eightBit = Pixelated(levels: 3, blocks: 48);
        hud.blackout = Pixelated(levels: 0, blocks: 1);

        var glass = Place.Square(ScopeSide);
        scope.AddShape("Cross hairs", glass, HudShapes.CrossHairs);
        ShotSigns signs = AddShotSigns(scope, glass);
        scope.AddShape("Rim", glass, HudShapes.ScopeRim);
        hud.laser = scope.AddSign("laser", Place.Square(0, 0, -RimRadius), Theme.Red);
        // Follows the active state of the laser sign, so whatever switches that sign on or off
        // takes the dot in the centre along.
        scope.AddWhile("Laser dot", Place.Square(30), () => hud.laser.Active).AddShape("Glow", Place.All, HudShapes.LaserDot);
        scope
            .AddWhile("Trap hint", Place.Square(0, 0, -104), () => You != null && You.trapPlacementObject != null)
            .AddTag(Text("lay_trap"), Place.Square(0), Theme.Gold);
        (hud.reloadingIndicator, signs.ReloadProgress) = AddReloadSign(scope);
        AddCallouts(hud, scope);
        scope.AddDamagePopups(canvas, hud.renderMesh);
    }

    /// <summary>
    /// Leaves ReloadProgress unset; AddScope fills it in once AddReloadSign has made the ring.
    /// </summary>
    private static ShotSigns AddShotSigns(SceneObject scope, Place glass) =>
        scope.Add(
            new ShotSigns
            {
                Sight = scope.AddShape("Sight", Place.Square(80), HudShapes.Sight),
                Flash = scope.AddShape("Flash", glass, HudShapes.Flash),
                Mark = scope.AddShape("Hit mark", Place.Square(104), HudShapes.HitMark),
            }
        );

    /// <summary>
    /// Returns the hidden sign and its ring separately: the hud gets the sign, and ShotSigns gets
    /// the ring whose clockwise fill shows the progress.
    /// </summary>
    private static (SceneObject Sign, Image Progress) AddReloadSign(SceneObject scope)
    {
        SceneObject sign = scope.AddNode("Reloading", Place.Square(104)).Hidden();
        Image ring = sign.AddShape("Progress", Place.All, Shapes.Dial(5), Theme.Gold);
        ring.Fill = Fill.Clockwise;
        sign.AddTag(Text("reloading"), Place.Square(0, 0, -78), Theme.Gold);
        return (sign, ring);
    }

    /// <summary>
    /// Reads minZoomAngle while building, so the scale, the icons and the mount keep that angle
    /// even if the field changes later.
    /// </summary>
    private static void AddZoom(SniperUI hud)
    {
        SceneObject zoom = hud.zoomControl;
        zoom.Add(new Image { Shape = HudShapes.ZoomScale(hud.minZoomAngle), CatchesPointer = false });
        foreach ((string icon, int side) in ((string, int)[])[("plus", 1), ("minus", -1)])
        {
            // Each icon sits 4.5 degrees beyond an end of the scale. With a minZoomAngle of 60
            // they stand at 270 + 34.5 = 304.5 and 270 - 34.5 = 235.5.
            Vector2 at = Painter.Direction(270 + side * (hud.minZoomAngle / 2 + 4.5f)) * RimRadius;
            zoom.AddIcon(icon, Place.Square(28, at.X, at.Y));
        }

        // The needle turns from the closest view at the top of the scale to the widest at its foot.
        SceneObject mount = zoom.AddNode("Mount", Place.All);
        // The knob lies on the left of the rim, and turning the mount back by half the scale
        // brings it to the upper end. The needle's own rotation can therefore start from zero
        // there.
        mount.LocalRotation = Rotations.Euler(0, 0, -hud.minZoomAngle / 2);
        hud.zoomAnchor = mount.AddNode("Needle", Place.All);
        hud.zoomAnchor.AddShape("Knob", Place.Square(22, -RimRadius), Shapes.Chip(Face.Pale));
    }

    /// <summary>
    /// Makes one hidden callout and one emote bubble for each thief seat, in seat order. The other
    /// three kinds are kept as templates, loaded by the names that the Template attributes below
    /// carry.
    /// </summary>
    private static void AddCallouts(SniperUI hud, SceneObject scope)
    {
        hud.callouts = scope.AddNode("Callouts", Place.All);
        hud.clampedCallouts = scope.AddNode("Rim callouts", Place.All);
        hud.targetCallouts = scope.AddNode("Target displays", Place.All);
        IEnumerable<int> seats = Enumerable.Range(0, GameController.kNominalThiefCount);
        hud.thiefCallouts = [.. seats.Select(_ => hud.callouts.AddChild(Pin("Callout", "eye", Face.Stop, lift: 26).Hidden()))];

        // Lifted, or in the wide view a bubble would hide the whole thief.
        SceneObject bubbles = scope.AddNode("Emotes", Place.Square(0, 0, 22));
        hud.thiefEmotes = [.. seats.Select(_ => bubbles.AddEmote(Place.Square(42)))];
        hud.sonarMarkerPrefab = Resources.Load<SceneObject>(Sonar)!;
        hud.decoyMarkerPrefab = Resources.Load<SceneObject>(Decoy)!;
        hud.targetUIPrefab = Resources.Load<SceneObject>(Target)!;
    }

    /// <summary>
    /// The root has no size and marks the exact point; only the bubble is lifted. Callers move or
    /// hide the root, so the bubble keeps its distance.
    /// </summary>
    private static SceneObject Pin(string name, string icon, Face face, float lift = 0)
    {
        SceneObject pin = ScreenKit.NewNode(name, Place.Square(0));
        pin.AddShape("Pin", Place.Square(34, 0, lift), Shapes.Bubble(face)).Object.AddIcon(icon, Place.Square(26));
        return pin;
    }

    [Template(Sonar)]
    private static SceneObject BuildSonarCallout() => Pin(Sonar, "target", Face.Go);

    [Template(Decoy)]
    private static SceneObject BuildDecoyCallout() => Pin(Decoy, "target", Face.Buy);

    /// <summary>
    /// The animator is built on the reticle's object alone, and the callout is handed over beside
    /// it. The chain ends on the display itself, since the component is added to that node.
    /// </summary>
    [Template(Target)]
    private static SceneObject BuildTargetDisplay()
    {
        SceneObject display = ScreenKit.NewNode(Target, Place.Square(0));
        Image reticle = display.AddShape("Reticle", Place.Square(48), HudShapes.Sight, Theme.Gold);
        Image callout = display.AddShape("Callout", Place.Square(34), HudShapes.TargetPin);
        return display
            .Add(
                new TargetableUI
                {
                    reticle = reticle,
                    callout = callout,
                    animator = HudMotion.Reticle(reticle.Object),
                }
            )
            .Object;
    }

    [Resource(SmallMaterial)]
    private static Material BuildSmallMaterial() => Showing(Shader.Scope);

    [Resource(LargeMaterial)]
    private static Material BuildLargeMaterial() => Showing(Shader.Scope);

    private static Material Pixelated(float levels, float blocks) =>
        Showing(Shader.Pixelated).Set("_Levels", levels).Set("_Blocks", blocks);

    /// <summary>
    /// Every call makes a new 1 by 1 render texture, so no two materials share a picture.
    /// </summary>
    private static Material Showing(Shader shader) => new(shader) { MainTexture = new RenderTexture(1, 1) { Name = "scope" } };
}

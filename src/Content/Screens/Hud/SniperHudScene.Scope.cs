using static Content.Screens.HudParts;

namespace Content.Screens;

// The scope: its picture, its glass, and what is pinned to it.
internal static partial class SniperHudScene
{
    private const float ScopeSide = 640, ZoomRadius = ScopeSide / 2 + 17;
    private const int LargestPicture = 1440, PixelatedSide = 256;
    private const string LargeMaterial = "SniperScope", SmallMaterial = "SniperScopeSmall";
    private const string Sonar = "SonarCallout", Decoy = "DecoyCallout", Target = "TargetDisplay";

    /// <summary>Turns a sheet that lies in the x-z plane to face the camera.</summary>
    private static readonly Quaternion Upright = Rotations.Euler(-90, 0, 0);

    private static void AddScope(SniperUI hud, Canvas canvas)
    {
        var scope = hud.scopedView;
        hud.sniperScopeRender = AddSheet(scope, "Picture", depth: 0);
        hud.renderMesh = hud.sniperScopeRender.Object;
        (hud.sniperRenderMaterial, hud.sniperRenderMaterialSmall) = (LargeMaterial, SmallMaterial);
        scope.Every(() => FitPicture(hud.sniperScopeRender.Material, canvas));
        hud.sixteenBit = Pixelated(levels: 6, blocks: 96);
        hud.eightBit = Pixelated(levels: 3, blocks: 48);
        hud.blackout = Pixelated(levels: 0, blocks: 1);
        hud.sniperUICam.Object.Add(new ScopeSurround { Picture = hud.sniperScopeRender, Sheet = AddSheet(scope, "Surround", depth: 1), Canvas = canvas });

        var glass = Place.Square(ScopeSide);
        scope.AddShape("Cross hairs", glass, HudShapes.CrossHairs);
        var sight = scope.AddShape("Sight", Place.Square(80), HudShapes.Sight);
        scope.Every(() => sight.Color = You != null && You.canFire ? Theme.Red : Theme.Dim.WithAlpha(0.6f));
        AddShotSigns(scope, glass);
        scope.AddShape("Rim", glass, HudShapes.ScopeRim);
        hud.laser = scope.AddSign("laser", Place.Square(0, 0, -ZoomRadius), Theme.Red);
        hud.reloadingIndicator = AddReloadSign(scope);
        AddCallouts(hud, scope);
        scope.AddNode("Glass", glass).Add<Clip>().Object.AddDamagePopups(canvas, hud.renderMesh);
    }

    private static MeshRenderer AddSheet(SceneObject scope, string name, float depth)
    {
        var sheet = scope.AddChild(name, Vector3.Forward * depth);
        (sheet.LocalRotation, sheet.LocalScale) = (Upright, new Vector3(ScopeSide, 1, ScopeSide));
        return sheet.Add(new MeshRenderer { Mesh = Mesh.Tile(), CastsShadow = false });
    }

    /// <summary>The muzzle's flash on the glass, and a cross that tells a hit: red for the head, gold for the bag.</summary>
    private static void AddShotSigns(SceneObject scope, Place glass)
    {
        const float FlashTime = 0.11f, MarkTime = 0.45f;
        var flash = scope.AddShape("Flash", glass, HudShapes.Flash);
        var mark = scope.AddShape("Hit mark", Place.Square(104), HudShapes.HitMark);
        scope.Every(() =>
        {
            float glare = You != null ? 1 - You.secondsSinceShot / FlashTime : 0, marked = You != null ? 1 - You.secondsSinceHit / MarkTime : 0;
            (flash.Enabled, mark.Enabled) = (glare > 0, marked > 0);
            if (glare > 0)
                flash.Color = Theme.Gold.WithAlpha(0.3f * glare);
            if (marked <= 0)
                return;

            Color tint = You!.lastHitType switch { DamageType.HeadShot => Theme.Red, DamageType.BagShot => Theme.Gold, _ => Color.White };
            mark.Color = tint.WithAlpha(MathF.Min(2 * marked, 1));
            mark.Object.LocalScale = new Vector3(1 + 0.4f * MathF.Pow(marked, 4));
        });
    }

    private static SceneObject AddReloadSign(SceneObject scope)
    {
        var sign = scope.AddNode("Reloading", Place.Square(104)).Hidden();
        var ring = sign.AddShape("Progress", Place.All, Shapes.Dial(5), Theme.Gold);
        ring.Fill = Fill.Clockwise;
        sign.AddTag(Text("reloading"), Place.Square(0, 0, -78), Theme.Gold);
        return sign.Every(() => ring.FillAmount = You != null ? You.reloadProgress : 0);
    }

    private static void AddZoom(SniperUI hud)
    {
        var zoom = hud.zoomControl;
        zoom.Add(new Image { Shape = HudShapes.ZoomScale(hud.minZoomAngle), CatchesPointer = false });
        foreach (var (icon, side) in ((string, int)[])[("plus", 1), ("minus", -1)])
        {
            var at = Painter.Direction(270 + side * (hud.minZoomAngle / 2 + 4.5f)) * ZoomRadius;
            zoom.AddIcon(icon, Place.Square(28, at.X, at.Y));
        }

        // The needle turns from the closest view at the top of the scale to the widest at its foot.
        var mount = zoom.AddNode("Mount", Place.All);
        mount.LocalRotation = Rotations.Euler(0, 0, -hud.minZoomAngle / 2);
        hud.zoomAnchor = mount.AddNode("Needle", Place.All);
        hud.zoomAnchor.AddShape("Knob", Place.Square(22, -ZoomRadius), Shapes.Chip(Face.Pale));
    }

    private static void AddCallouts(SniperUI hud, SceneObject scope)
    {
        hud.callouts = scope.AddNode("Callouts", Place.All);
        hud.clampedCallouts = scope.AddNode("Rim callouts", Place.All);
        hud.targetCallouts = scope.AddNode("Target displays", Place.All);
        var seats = Enumerable.Range(0, GameController.kNominalThiefCount);
        hud.thiefCallouts = [.. seats.Select(_ => hud.callouts.AddChild(Pin("Callout", "eye", Face.Stop, lift: 26).Hidden()))];
        hud.thiefEmotes = [.. seats.Select(_ => scope.AddEmote(Place.Square(42)))];
        hud.sonarMarkerPrefab = Resources.Load<SceneObject>(Sonar)!;
        hud.decoyMarkerPrefab = Resources.Load<SceneObject>(Decoy)!;
        hud.targetUIPrefab = Resources.Load<SceneObject>(Target)!;
    }

    private static SceneObject Pin(string name, string icon, Face face, float lift = 0)
    {
        var pin = ScreenKit.NewNode(name, Place.Square(0));
        pin.AddShape("Pin", Place.Square(34, 0, lift), Shapes.Bubble(face)).Object.AddIcon(icon, Place.Square(26));
        return pin;
    }

    [Template(Sonar)]
    private static SceneObject BuildSonarCallout() => Pin(Sonar, "target", Face.Go);

    [Template(Decoy)]
    private static SceneObject BuildDecoyCallout() => Pin(Decoy, "target", Face.Buy);

    [Template(Target)]
    private static SceneObject BuildTargetDisplay()
    {
        var display = ScreenKit.NewNode(Target, Place.Square(0));
        var reticle = display.AddShape("Reticle", Place.Square(48), HudShapes.Sight, Theme.Gold);
        var callout = display.AddShape("Callout", Place.Square(18), Shapes.Bubble(Face.Buy));
        return display.Add(new TargetableUI { reticle = reticle, callout = callout, animator = HudMotion.Reticle(reticle.Object) }).Object;
    }

    [Resource(SmallMaterial)]
    private static Material BuildSmallMaterial() => Showing(Shader.Scope, (int)ScopeSide);

    [Resource(LargeMaterial)]
    private static Material BuildLargeMaterial() => Showing(Shader.Scope, LargestPicture);

    /// <summary>A pixel for each of the window's, whose size may change at any time.</summary>
    private static void FitPicture(Material? shown, Canvas canvas)
    {
        int side = Math.Clamp((int)(ScopeSide * canvas.ScaleFactor), (int)ScopeSide, LargestPicture);
        if (shown == null || shown.Shader != Shader.Scope || shown.MainTexture.Live() is not RenderTexture picture || picture.Width == side)
            return;

        picture.Resize(side, side);
        if (Controller.Live()?.gameCamera is var camera && camera != null && camera.screenFader.TargetTexture == picture)
            camera.ChangeRenderTarget(picture);
    }

    private static Material Pixelated(float levels, float blocks) =>
        Showing(Shader.Pixelated, PixelatedSide).Set("_Levels", levels).Set("_Blocks", blocks);

    private static Material Showing(Shader shader, int side) => new(shader) { MainTexture = new RenderTexture(side, side) { Name = "scope" } };
}

/*
 * Builds the sniper of a player and that of a bot as trees of scene objects. Each template makes
 * its own root and aim node and a Shooter with the fields that only it needs, then passes them to
 * Equip, which adds the figure, laser, body, sounds and room view that both share. The figure
 * hangs from the root and not from the aim node, so it learns where to point through figure.Aim.
 */
using Content.Characters;
using static Content.Foley;

namespace Content.Pawns;

/// <summary>The two snipers. Their origin is the eye; the figure stands below it.</summary>
internal static class SniperTemplates
{
    private const string Voice = "sniper";

    /// <summary>Degrees beyond the field, for what falls from the sky and what flies at the nest.</summary>
    private const float AimMargin = 4;

    [Template("SniperPlayer")]
    private static SceneObject Player()
    {
        var root = new SceneObject("SniperPlayer");
        SceneObject yaw = root.AddChild("Yaw");
        // The camera mount is a sibling of the aim node: it turns with the yaw, but a rotation of
        // the aim node itself does not reach it. Both sit at the root's origin, which is the eye.
        return Equip(
            root,
            yaw.AddChild("Aim"),
            new SniperPlayer
            {
                minFieldOfView = 22,
                introFadeHoldTime = 0,
                aimLimitHoriz = LevelPlan.AimAside + AimMargin,
                aimLimitUp = LevelPlan.AimUpDown + AimMargin,
                aimLimitDown = LevelPlan.AimUpDown + AimMargin,
                yawTransform = yaw,
                cameraMount = yaw.AddChild("Camera mount"),
                trapPlacementRing = TrapRing(),
                reloadLoopFoley = Named("reload"),
                reloadFinishFoley = Named("bolt-home"),
                zoomFoley = Named("zoom-motor"),
                hitVoiceFoley = Spoken("laugh", Voice),
                missVoiceFoley = Spoken("grunt", Voice),
                failVoiceFoley = Spoken("caught-cry", Voice),
            }
        );
    }

    [Template("SniperBot")]
    private static SceneObject Bot()
    {
        var root = new SceneObject("SniperBot");
        SceneObject aim = root.AddChild("Aim");
        // The muzzle is a child of the aim node, one unit ahead along its z, so it swings with the
        // aim.
        return Equip(root, aim, new SniperBot { shootNode = aim.AddChild("Muzzle", new Vector3(0, 0, 1)) });
    }

    /// <summary>
    /// Expects aim to lie below root already, and a shooter that is not yet on any object. Returns
    /// the same root, finished.
    /// </summary>
    private static SceneObject Equip(SceneObject root, SceneObject aim, Shooter shooter)
    {
        Figure figure = Figures.Sniper();
        figure.Object.Add<CarriedGear.SeatsRifle>();
        root.AddChild(figure.Object).LocalPosition = new Vector3(0, -Figures.SniperEyeHeight, 0);
        figure.Aim = aim;

        shooter.observedTransform = aim;
        shooter.fire1pFoley = Named("shot");
        shooter.fire3pFoley = Named("shot-far");
        shooter.nearMissFoley = Named("near-miss");
        // Both points start at zero, so the beam has no length until they are set.
        shooter.laser = root.AddChild("Laser")
            .Add(
                new LineRenderer
                {
                    Points = [Vector3.Zero, Vector3.Zero],
                    Width = 0.03f,
                    Colour = Colour.Hex("#FF3B4E").WithAlpha(0.8f),
                }
            );
        shooter.body = figure.Object.Add(
            new SniperBody { muzzle = figure.Muzzle!, flashTemplate = Resources.TryLoad<SceneObject>("MuzzleFlash") }
        );
        root.Add<RoomView>();
        // The shooter goes on last, when the fields set above are filled and the room view is on
        // the root.
        root.Add(shooter);
        return root;
    }

    /// <summary>A disc of radius 1, a hand above the floor.</summary>
    private static SceneObject TrapRing()
    {
        const int Sides = 48;
        const float Lift = 0.08f;
        var colour = Colour.Hex("#FF4A4A");
        var ring = new SceneObject("Trap ring") { Layer = Layers.Effects };
        // The outline needs 49 points for 48 sides: they are 7.5 degrees apart, and the last, at
        // 360, falls on the first and closes the loop. They are local, so the ring moves with its
        // object.
        ring.Add(
            new LineRenderer
            {
                Points = [.. Enumerable.Range(0, Sides + 1).Select(side => Rotations.Yaw(360f * side / Sides) * new Vector3(0, Lift, 1))],
                InWorldSpace = false,
                Width = 0.14f,
                Colour = colour,
            }
        );
        // The profile runs from radius 1 to the centre at one height, which gives a flat disc
        // under the outline. The mesh is white, so the tint and the transparency come from the
        // material.
        ring.AddChild(new SceneObject("Reach") { Layer = Layers.Effects })
            .Add(
                new MeshRenderer
                {
                    Mesh = MeshBuilder.Mesh("trap reach", disc => disc.Paint("#FFFFFF").Lathe(Vector3.Up * Lift, Sides, (1, 0), (0, 0))),
                    Material = new Material(Shader.Blended).Set("_Color", colour.WithAlpha(0.3f)),
                    CastsShadow = false,
                }
            );
        return ring;
    }
}

/*
 * Builds the street of the ad sample and hangs the ads in it. Furnish makes the stands, the
 * plinth, the lamps and the props with the level kit, while AddAds makes the groups through Group
 * and their surfaces through Surface. Both work from the positions and sizes at the top, but the
 * angles 22 and -62 are written out in each, so a stand that is turned needs its ad turned as
 * well.
 */
using Content.Levels;
using CorvaneVantorSDK;
using static Content.Levels.CommonPieces;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Samples;

internal static partial class AdSampleScene
{
    private static readonly Vector3 Hoarding = new(-1.6f, 4.1f, 5);
    private static readonly Vector3 Monitor = new(5.9f, 2.7f, 3);
    private static readonly Vector3 Cube = new(1.5f, 1.5f, 0.4f);
    private static readonly Vector3 SideBoard = new(-8.4f, 2.7f, 0);

    /// <summary>
    /// Both sizes are twice as wide as high, like the landscape preview of 512 by 256, so the
    /// picture is not stretched on them.
    /// </summary>
    private static readonly Vector2 HoardingSize = new(6.4f, 3.2f);
    private static readonly Vector2 SmallSize = new(4.8f, 2.4f);

    private static void Furnish(LevelKit kit)
    {
        kit.Wing(-13, 13, 9, 6.2f, 3);
        Stand(kit, Hoarding, HoardingSize, 0);
        Stand(kit, Monitor, SmallSize, 22);
        Stand(kit, SideBoard, SmallSize, -62);
        using (kit.At(Cube.X, Cube.Z))
        {
            kit.Mesh.Coat(PaleStone, 0.3f).Lathe(default, 24, (1.1f, 0), (1.1f, 0.16f), (0.85f, 0.2f), (0.8f, 0.36f), (0, 0.36f));
            kit.Mesh.Shine(TealGlow, 0.3f).Lathe(Up(0.36f), 24, (0.66f, 0), (0.6f, 0.03f), (0.54f, 0));
            kit.Mesh.Lamp(Up(0.9f), VaultLight, 4);
        }
        kit.Put(Trough, Hoarding.X, Hoarding.Z - 1.2f);
        kit.Put(Crates, 8.8f, -2.5f, yaw: 30);
        kit.Put(Bench, -4.6f, 0.5f, yaw: -25);
        kit.Lamp(-6.2f, 3.4f);
        kit.Lamp(9.6f, 0, 180);
        kit.Lamp(-4.5f, -5);
        kit.Festoon(new(-13, 6.6f, 2), new(13, 6.8f, 7.5f), 0.3f, 24);
    }

    /// <summary>A framed panel on two legs, with a row of lamps over it.</summary>
    private static void Stand(LevelKit kit, Vector3 middle, Vector2 size, float yaw)
    {
        using MeshBuilder.Frame place = kit.At(middle.X, middle.Z, yaw);
        MeshBuilder m = kit.Mesh;
        float top = middle.Y + size.Y / 2;
        // The ad hangs at z = 0 of this frame. The backing is 0.22 thick around -0.13, so its
        // front ends at -0.02, just behind the ad; moved further forward it would cover the
        // picture.
        m.Coat(Iron, 0.4f).Solid(new(0, middle.Y, -0.13f), new(size.X + 0.3f, size.Y + 0.3f, 0.22f), 0.05f);
        // The side serves as a sign in two ways: left and right for the legs, below and above for
        // the brass strips.
        foreach (int side in Sides)
        {
            // A leg reaches from the ground to the panel's middle, so half that height is its
            // centre and the whole its size.
            m.Coat(Iron, 0.4f).Solid(new(side * size.X * 0.32f, middle.Y / 2, -0.33f), new(0.2f, middle.Y, 0.2f));
            m.Coat(Brass, 0.7f).Box(new(0, middle.Y + side * (size.Y / 2 + 0.09f), 0), new(size.X + 0.4f, 0.1f, 0.12f));
        }
        foreach (float x in Row(3, -size.X * 0.33f, size.X * 0.33f))
        {
            m.Coat(Iron, 0.4f).Tube([new(x, top, -0.2f), new(x, top + 0.45f, 0), new(x, top + 0.42f, 0.5f)], 0.03f);
            m.Shine(PalePane, 0.3f).Ball(new(x, top + 0.36f, 0.5f), 0.09f, 8);
            m.Glow(new(x, top + 0.36f, 0.5f), 0.5f, AmberGlow, 0.35f);
        }
        m.Lamp(new(0, middle.Y, 1.4f), WindowLight * 2, 6);
    }

    /// <summary>Three groups with four surfaces between them. The side board keeps its own material, and so its first ad.</summary>
    private static List<VantorInGameAd> AddAds(SceneObject ads)
    {
        VantorInGameAdGroup landscape = Group(ads, "TestLandscape", VantorInGameAdFormat.Landscape);
        VantorInGameAdGroup square = Group(ads, "TestSquare", VantorInGameAdFormat.Square);
        VantorInGameAdGroup programmatic = Group(ads, "TestProgrammatic", VantorInGameAdFormat.Landscape);

        Surface(landscape, "Hoarding", Quad(HoardingSize), Hoarding, 0, VantorTextureTransitionType.Blinds);
        Surface(landscape, "Side board", Quad(SmallSize), SideBoard, -62, default).OverrideAdGroupMaterial = true;
        Surface(programmatic, "Screen", Quad(SmallSize), Monitor, 22, VantorTextureTransitionType.Fade);
        Mesh cube = MeshUtils.CreateCubeSidesMesh(CubeSideFlags.Everything, 0.62f, Vector2.Zero, Vector2.One);
        Surface(square, "Cube", cube, Cube, 0, VantorTextureTransitionType.Dots).Object.Add<InGameAdSampleSpinningCube>();
        // The search goes below the groups, where the surfaces hang, so the caller gets them in
        // one list.
        return ads.GetAllInChildren<VantorInGameAd>();
    }

    /// <summary>
    /// The mesh is made from half the size: the hoarding's 6.4 by 3.2 goes in as 3.2 by 1.6.
    /// </summary>
    private static Mesh Quad(Vector2 size) => MeshUtils.CreateQuadMesh(size / 2, Vector2.Zero, Vector2.One);

    private static VantorInGameAdGroup Group(SceneObject ads, string textureId, VantorInGameAdFormat format) =>
        ads.AddChild(textureId).Add(new VantorInGameAdGroup { TextureId = textureId, Material = AdPreviews.NewGroupMaterial(format) });

    private static VantorInGameAd Surface(
        VantorInGameAdGroup group,
        string name,
        Mesh mesh,
        Vector3 at,
        float yaw,
        VantorTextureTransitionType transition
    )
    {
        SceneObject surface = group.Object.AddChild(name, at);
        surface.LocalRotation = Rotations.Yaw(yaw);
        // Starts with the group's picture on a material of its own. The group must have its
        // material by now, which Group sees to.
        surface.Add(
            new MeshRenderer
            {
                Mesh = mesh,
                Material = new Material(Shader.Unlit) { MainTexture = group.Material!.MainTexture },
            }
        );
        surface.Add(new MeshCollider { Mesh = mesh });
        VantorInGameAd ad = surface.Add(new VantorInGameAd { TransitionType = transition });
        // Hanging under the group does not enter the ad in this list, so it is added by hand.
        group.Ads.Add(ad);
        return ad;
    }
}

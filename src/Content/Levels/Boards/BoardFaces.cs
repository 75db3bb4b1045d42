/*
 * Hangs a level's boards in the scene as quads that show their own posters, and enters them in one
 * ad group. Add gives each quad its own band of the group's texture and undoes that banding in the
 * poster's material, so that either picture fits the same mesh. Lit builds the poster materials
 * and the shared sponsor material alike, both darkened by Dusk, which LampShare shapes.
 */
using Content.Screens;
using CorvaneVantorSDK;
using FE;

namespace Content.Levels;

/// <summary>Makes the faces of a level's boards ad surfaces of one group.</summary>
internal static class BoardFaces
{
    /// <summary>The backend describes so many surfaces of equal size, one above the other, the first lowest.</summary>
    private const int Surfaces = 3;

    private static readonly Shader Transitions = new(VantorTextureTransitionUtils.TextureTransitionShaderName);
    private static readonly Colour Lamplight = Colour.Hex("#FFF6E8");
    private static readonly Colour Night = Colour.Hex("#12163A");

    /// <summary>One serves all levels, since only one is there at a time.</summary>
    private static Material Sponsored => field = field.Live() ?? Lit(Texture.Black);

    /// <summary>The night, wherever the three lamps do not reach.</summary>
    private static Texture Dusk =>
        field = field.Live() ?? Texture.Painted(96, 48, place => Night.WithAlpha(0.42f * (1 - LampShare(place))));

    public static string TextureIdOf(string level) => $"{level}_boards";

    public static void Add(LevelPlan plan, IReadOnlyList<(Board Board, Poster Poster, Matrix4x4 Pose)> boards)
    {
        SceneObject home = plan.Root.AddChild("Boards");
        VantorInGameAdGroup group = home.Add(
            new VantorInGameAdGroup
            {
                TextureId = TextureIdOf(plan.Name),
                Material = Sponsored,
                ConfigureOnStart = false,
            }
        );
        home.Add<LevelAds>();
        // The place in the list picks both the surface and the band, so the order of the boards
        // matters and the index has to stay below Surfaces.
        foreach ((int index, (Board board, Poster poster, Matrix4x4 pose)) in boards.Index())
        {
            SceneObject face = home.AddChild($"Board {index + 1}");
            // The offset to the face applies in the board's own space, so it must come before the
            // pose.
            SetPieces.Place(face, Matrix4x4.CreateTranslation(board.Face) * pose);
            // The second board has index 1 and takes v from 1/3 to 2/3; its poster's placement
            // turns that into 3v - 1, which runs from 0 to 1 and shows the whole poster.
            face.Add(
                new MeshRenderer
                {
                    Mesh = MeshUtils.CreateQuadMesh(
                        new Vector2(board.Width, board.Height) / 2,
                        new(0, (float)index / Surfaces),
                        new(1, (index + 1f) / Surfaces)
                    ),
                    Material = Lit(poster.Texture).Set(PropertyId.MainTexturePlacement, new Vector4(1, Surfaces, 0, -index)),
                    CastsShadow = false,
                }
            );
            group.Ads.Add(
                face.Add(
                    new VantorInGameAd
                    {
                        SurfaceIndex = index,
                        TransitionType = board.Transition,
                        OverlayTexture = Dusk,
                    }
                )
            );
        }
    }

    [CorePiece]
    private static void Announce(CoreScene hub) => hub.Core.vantorMaterials = [new Core.VantorMaterialSetup(Sponsored, Texture.Black)];

    private static Material Lit(Texture picture) =>
        new Material(Transitions) { MainTexture = picture }
            .Set("_Color", Lamplight)
            .Set(VantorInGameAd.OverlayTexId, Dusk)
            .Set(VantorInGameAd.OverlayTexEnabledId, 1);

    /// <summary>
    /// Light widens and fades with the drop: right under a lamp one pool gives about 0.98 at Y = 1,
    /// where the drop is 0.12, and about 0.33 at Y = 0. Pools overlap and add up, hence the clamp.
    /// </summary>
    private static float LampShare(Vector2 place)
    {
        float drop = 1.12f - place.Y;
        float Pool(float lamp) => MathF.Exp(-MathF.Pow((place.X - lamp) / (0.07f + 0.24f * drop), 2)) / (1 + 1.6f * drop * drop);
        return Maths.Clamp01(Joinery.Row(Board.Lamps, 1f / 6, 5f / 6).Sum(Pool));
    }
}

/*
 * Builds a group of two boards that share one material and checks how their ads are packed into
 * atlases, take turns and are counted. Tests first create the textures under the id "t", then call
 * Group, then let the stage run, since the group finds its textures by that id. Surface 0 has
 * three ads and surface 1 has one, so one board changes while the other stands still. The
 * remaining tests cover the mesh helpers that shape such boards.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class AdGroupTests : IDisposable
{
    private static readonly Shader Transitions = new(VantorTextureTransitionUtils.TextureTransitionShaderName);

    private readonly TestStage stage = new();
    private readonly VantorInGameAdTextureInfoData info = FakeAd.Texture("t", 3, 1);
    /// <summary>
    /// The material that both boards wear before the group takes them over; Release has to give it
    /// back.
    /// </summary>
    private readonly Material own = new(Shader.Unlit);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The cases fit turns of 7 seconds: five still and two blended. At 6 seconds the first blend
    /// is half done, so 0.5 is shown and no ad counts, which -1 stands for. At 20.1 the third ad
    /// blends back into the first, and at 21.3 the round starts again. With two atlases a round has
    /// just two turns, so 14.3 is already back at the first ad.
    /// </summary>
    [Theory]
    [InlineData(4.9f, 4, 0, 0)]
    [InlineData(6, 4, 0.5f, -1)]
    [InlineData(7.2f, 4, 1, 1)]
    [InlineData(20.1f, 4, 2.5f, -1)]
    [InlineData(21.3f, 4, 0, 0)]
    [InlineData(14.3f, 2, 0, 0)]
    public void AdsTakeTurnsAndNoneCountsWhileTwoAreBlended(float seconds, int atlases, float shown, int counted)
    {
        VantorInGameAds.CreateInGameAdTexturesAsync(info, null, atlases);
        VantorInGameAdGroup group = Group(new Material(Transitions));

        stage.Run(seconds);

        Vector4[] infos = group.Material!.Properties.GetArray("_TransitionInfos")!;
        Assert.Equal(shown, infos[0].X, 0.05f);
        // Y holds the number of turns: three ads, or fewer if there are fewer atlases. Surface 1
        // has a single ad and so stays at 0 of 1.
        Assert.Equal((Math.Min(3, atlases), new Vector4(0, 1, 0, 0)), (infos[0].Y, infos[1]));
        Assert.Same(counted < 0 ? null : FakeAd.Of(info, 0, counted), group.Ads[0]!.ImpressionTracker.ActiveAdAsset);
        Assert.Same(FakeAd.Of(info, 1, 0), group.Ads[1]!.ImpressionTracker.ActiveAdAsset);
    }

    [Fact]
    public void AnAdWithoutItsPictureIsNeitherCountedNorClicked()
    {
        // The second ad of surface 0 loses its picture before the atlases are made; 8 seconds then
        // falls into that ad's still phase, where it would otherwise be active.
        FakeAd.Of(info, 0, 1).Picture = null;
        VantorInGameAds.CreateInGameAdTexturesAsync(info, null);
        VantorInGameAd ad = Group(new Material(Transitions)).Ads[0]!;

        stage.Run(8);

        Assert.Equal((null, null), (ad.ImpressionTracker.ActiveAdAsset, ad.ClickHandler.ActiveAdAsset));
    }

    [Fact]
    public void AMeshIsMappedIntoARoundedAtlasAndAllIsUndoneByRelease()
    {
        VantorInGameAds.CreateInGameAdTexturesAsync(info, null, flags: VantorInGameAdTextureFlags.UsePowerOfTwoTexture);
        VantorInGameAdGroup group = Group(new Material(Transitions) { MainTexture = Texture.White });
        MeshRenderer renderer = group.Ads[1]!.Renderer!;
        Mesh? authored = renderer.Mesh;

        group.Configure();
        stage.Step();

        // Two surfaces of 10 by 10 pixels need 20 by 10, which is rounded up to 32 by 16. Board 1
        // has the second region, so it starts at pixel 10 of 32 and is 10 of 32 wide and 10 of 16
        // high.
        Assert.Equal(new Vector4(10f / 32, 0, 10f / 32, 10f / 16), renderer.Mesh!.GetUv(3)![0]);
        // The corner is drawn in by 0.05 pixel from the region's edge, hence 10.05 and 0.05 and
        // not 10 and 0.
        Assert.Equal(0, Vector2.Distance(new(10.05f / 32, 0.05f / 16), renderer.Mesh.Uv![0]), 1e-6f);
        Assert.Equal(new Colour(1, 0, 0, 0), renderer.Mesh.Colours![3]);
        Assert.Equal((float)VantorTextureTransitionType.Doors, renderer.Properties.GetFloat("_Transition"));

        group.Release();

        // Release has to restore the very mesh and material the renderer had before, leave no
        // property override behind and put the shared material's own texture back.
        Assert.Equal((authored, own, true), (renderer.Mesh, renderer.Material, renderer.Properties.IsEmpty));
        Assert.Equal([Texture.White], group.Material!.Properties.Textures);
    }

    [Fact]
    public void AnotherShaderShowsOnlyTheFirstAtlas()
    {
        VantorInGameAds.CreateInGameAdTexturesAsync(info, null);
        VantorInGameAdGroup group = Group(new Material(Shader.Unlit));

        // With the transition shader, 8 seconds would show the second ad. Here the first must
        // still be the active one, because a shader that can't change pictures keeps showing the
        // first atlas.
        stage.Run(8);

        Assert.Equal("t_0_Atlas(2)_20x10", Assert.Single(group.Material!.Properties.Textures).Name);
        Assert.Null(group.Ads[0]!.Renderer!.Mesh!.Colours);
        Assert.Same(FakeAd.Of(info, 0, 0), group.Ads[0]!.ImpressionTracker.ActiveAdAsset);
    }

    [Fact]
    public void AMaterialServesOneGroupUntilThatIsDestroyed()
    {
        VantorInGameAds.CreateInGameAdTexturesAsync(info, null);
        // Both groups get the same material. The first to be configured holds it, and the second
        // can have transitions only after the first is destroyed and the second is configured
        // again.
        var material = new Material(Transitions);
        (VantorInGameAdGroup first, VantorInGameAdGroup second) = (Group(material), Group(material));

        stage.Step();
        Assert.Equal((true, false), (first.Ads[0]!.TransitionsEnabled, second.Ads[0]!.TransitionsEnabled));
        first.Object.Destroy();
        stage.Step();
        second.Configure();

        Assert.True(second.Ads[0]!.TransitionsEnabled);
    }

    /// <summary>
    /// A radius or an angle of zero leaves a flat quad of 4 vertices. With smoothness 0 the bend
    /// adds the fewest pieces, three quads or 12 vertices.
    /// </summary>
    [Theory]
    [InlineData(0, 90, 8, 4)]
    [InlineData(0.3f, 0, 8, 4)]
    [InlineData(0.3f, 60, 0, 12)]
    [InlineData(0.9f, 120, 8, 64)]
    public void ABentBannerUnrollsToItsWidth(float radius, float angle, int smoothness, int vertices)
    {
        Mesh banner = MeshUtils.CreateBentMesh(new(3, 1), new Rect(0.25f, 0, 0.5f, 1), radius, angle, smoothness, -1);

        Assert.Equal(vertices, banner.Vertices.Length);
        // The size counts from the centre, so 3 means a width of 6. Adding up the quads' widths
        // unrolls the banner; the tolerance is there because straight pieces are a little shorter
        // than the arc they follow.
        Assert.Equal(6, banner.Vertices.Chunk(4).Sum(quad => Vector3.Distance(quad[0].Position, quad[3].Position)), 0.12f);
        Assert.Equal(0.5f, banner.Uv!.Chunk(4).Sum(quad => quad[3].X - quad[0].X), 1e-5f);
        Assert.True(banner.Bounds.Max.Z <= 1e-6f);
    }

    [Fact]
    public void AMeshShowsTheSidesThatItsTrianglesFace()
    {
        // A flat quad gives the bit 128 besides its side, whereas the full cube below gives
        // exactly the six lowest bits, 63.
        Assert.Equal(1 | 128, MeshUtils.ApproximateCubeSideFlags(MeshUtils.CreateQuadMesh(Vector2.One, default, default), 50));
        Assert.Equal(
            63,
            MeshUtils.ApproximateCubeSideFlags(MeshUtils.CreateCubeSidesMesh(CubeSideFlags.Everything, 2, default, default), 50)
        );
    }

    /// <summary>
    /// Each board is finished, mesh and own material included, before the group that lists it is
    /// added. Board 0 is authored with the left half of the texture and board 1 with the right
    /// half, so mapping into an atlas has distinct coordinates to convert.
    /// </summary>
    private VantorInGameAdGroup Group(Material material)
    {
        SceneObject home = stage.Add("group");
        VantorInGameAd Board(int index)
        {
            SceneObject board = home.AddChild("board");
            board.Add(
                new MeshRenderer
                {
                    Mesh = MeshUtils.CreateQuadMesh(Vector2.One, new(index / 2f, 0), new(index / 2f + 0.5f, 1)),
                    Material = own,
                }
            );
            return board.Add(new VantorInGameAd { SurfaceIndex = index, TransitionType = VantorTextureTransitionType.Doors });
        }

        return home.Add(
            new VantorInGameAdGroup
            {
                TextureId = "t",
                Material = material,
                Ads = [Board(0), Board(1)],
            }
        );
    }
}

/*
 * Ads parsed from JSON, or faked with FakeAd, are combined into atlas textures, and the tests
 * check the parsing, the layout, the release of pictures and the reuse of memory. Build is the
 * usual way in: it starts CreateInGameAdTexturesAsync and returns the set handed to the callback.
 * Finished sets can be found again by texture name, and destroying one hands its atlases to a pool
 * from which later sets draw. That pool is also tested on its own, with small limits.
 */
using System.Text.Json.Nodes;
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorInGameAdTextureFlags;

namespace Heist.Tests;

public sealed class AdAtlasTests : IDisposable
{
    private const long MiB = 1 << 20;

    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A single ad of its own wins over the list, and otherwise the first entry that is not null
    /// stands in. The list in turn is filled from the single ad only when it is missing, and a
    /// value that is no array counts as empty.
    /// </summary>
    [Theory]
    [InlineData("'surface_asset':{'campaign_id':'x'}", "x", "x")]
    [InlineData("'surface_assets':[null,{'campaign_id':'a'},{'campaign_id':'b'}]", "a", "a b")]
    [InlineData("'surface_assets':[{'campaign_id':'a'}],'surface_asset':{'campaign_id':'x'}", "x", "a")]
    [InlineData("'surface_assets':7", null, "")]
    public void ASurfaceReconcilesItsSingleAdWithItsList(string members, string? single, string listed)
    {
        // The tripled braces give one literal brace round the inserted members, which makes them a
        // whole JSON object.
        var surface = new VantorInGameAdSurfaceDataInternal("s", FacadeRig.Json($"{{{members}}}"), VantorInGameAdType.Server);

        Assert.Equal((single, listed), (surface.asset?.campaignId, string.Join(' ', surface.assets!.Select(asset => asset.campaignId))));
    }

    /// <summary>
    /// Empty strings, nulls and the word null in either case are dropped. In the first case A
    /// survives, so B is not used.
    /// </summary>
    [Theory]
    [InlineData("'impression_urls':['','NULL',null,'A'],'impression_url':'B'", "A")]
    [InlineData("'impression_url':'B'", "B")]
    [InlineData("'impression_url':'null'", "")]
    public void TheSingleImpressionAddressOnlyStandsInForAnEmptyList(string members, string expected) =>
        Assert.Equal(
            expected,
            string.Concat(new VantorInGameAdAssetDataInternal("s", FacadeRig.Json($"{{{members}}}")).GetImpressionURLs())
        );

    /// <summary>
    /// Both sets come from the same info, which names no pictures. Destroying the first must not
    /// take away textures that the second still shows.
    /// </summary>
    [Fact]
    public void TestAdsNeedNoPicturesAndOutliveTheSetsThatShowThem()
    {
        JsonNode json = FacadeRig.Json(
            "{'texture_width':8,'texture_height':4,'texture_surfaces':[{'surface_width':8,'surface_height':4}]}"
        );
        var info = new VantorInGameAdTextureInfoDataInternal("s", json, VantorInGameAdType.LocalTest);
        (VantorInGameAdTextures first, VantorInGameAdTextures second) = (Build(info), Build(info));

        VantorInGameAds.DestroyInGameAdTextures(first);

        Assert.InRange(second.TexturesWithAssets!.Count, 2, 4);
        Assert.All(second.TexturesWithAssets, atlas => Assert.Equal(new IntSize(8, 4), atlas.Texture.Live()?.Size));
    }

    /// <summary>
    /// Atlas number n takes the n-th ad of every surface that has one. With 1, 3 and 2 ads, that
    /// makes 3, then 2, then 1; a limit of two drops the last. Every picture must be released, even
    /// one that found no atlas.
    /// </summary>
    [Theory]
    [InlineData(4, "3 2 1")]
    [InlineData(2, "3 2")]
    public void EachSlotGetsAnAtlasAndEveryPictureIsGivenBack(int most, string adsInAtlases)
    {
        VantorInGameAdTextureInfoData info = FakeAd.Texture("t", 1, 3, 2);

        VantorInGameAdTextures set = Build(info, most);

        Assert.Equal(adsInAtlases, string.Join(' ', set.TexturesWithAssets!.Select(atlas => atlas.AssetsInTexture!.Count)));
        Assert.Equal("t_1_Atlas(3)_30x10", set.TexturesWithAssets![1].Texture!.Name);
        Assert.All(info.surfaces!.SelectMany(surface => surface.assets!), ad => Assert.Equal(0, ((FakeAd)ad).References));
    }

    /// <summary>
    /// Three of the four surfaces cannot be drawn: one has no picture, one lies outside the texture
    /// and one has no width. The first is merely slow, and no set may be found until its picture is
    /// there.
    /// </summary>
    [Fact]
    public void ASetWaitsForItsLastPictureAndLeavesOutWhatCannotBeDrawn()
    {
        VantorInGameAdTextureInfoData info = FakeAd.Texture("t", 1, 1, 1, 1);
        var late = FakeAd.Of(info, 0, 0);
        late.IsSlow = true;
        FakeAd.Of(info, 1, 0).Picture = null;
        // Left edge plus width exceeds the range of int here and would wrap to a negative number,
        // so a plain comparison of the sum would let it through.
        info.surfaces![2].textureRegion = new IntRect(int.MaxValue, 0, 20, 10);
        info.surfaces[3].textureRegion = new IntRect(30, 0, 0, 10);

        VantorInGameAds.CreateInGameAdTexturesAsync(info, null);
        stage.Step(3);
        Assert.Null(VantorInGameAds.GetExistingInGameAdTextures("t"));
        late.Arrive();
        stage.Step();

        Assert.Equal([late], VantorInGameAds.GetExistingInGameAdTextures("t")!.TexturesWithAssets![0].AssetsInTexture!);
        Assert.Contains(stage.Lines, line => line.EndsWith("out of bounds (40x10)."));
    }

    /// <summary>
    /// A 10 by 10 picture on a texture of that size is used as it stands, and its reference is kept
    /// for as long. Another size, mipmaps or rounding up to a power of two (10 becomes 16) each
    /// call for a texture of their own.
    /// </summary>
    [Theory]
    [InlineData(10, None, true)]
    [InlineData(12, None, false)]
    [InlineData(10, GenerateMipmaps, false)]
    [InlineData(10, UsePowerOfTwoTexture, false)]
    public void APictureThatFillsTheTextureIsItsOwnAtlas(int side, VantorInGameAdTextureFlags flags, bool isItsOwn)
    {
        VantorInGameAdTextureInfoData info = FakeAd.Texture("t", 1);
        var ad = FakeAd.Of(info, 0, 0);
        ad.Picture = new Texture(side, side);

        Texture atlas = Build(info, flags: flags).TexturesWithAssets![0].Texture!;

        Assert.Equal((isItsOwn, isItsOwn ? 1 : 0), (atlas == ad.Picture, ad.References));
        Assert.Equal((flags == UsePowerOfTwoTexture ? 16 : 10, flags == GenerateMipmaps), (atlas.Width, atlas.Mips));
    }

    /// <summary>
    /// The set is still delivered, only without atlases. Rounding to a power of two is switched on
    /// because the largest int has no such power above it within its range.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4097)]
    [InlineData(int.MaxValue)]
    public void AnImpossibleSizeStillGivesASet(int width)
    {
        VantorInGameAdTextureInfoData info = FakeAd.Texture("t", 1);
        info.textureSize = new IntSize(width, 10);

        Assert.Null(Build(info, flags: UsePowerOfTwoTexture).TexturesWithAssets);
        Assert.Contains($"Invalid texture size ({width}, 10).", stage.Lines);
    }

    /// <summary>
    /// One below and one above the range from 1 to 4. The error goes to the log, and the callback
    /// must not run.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void AWrongCountIsLoggedAndNotThrown(int most)
    {
        VantorInGameAds.CreateInGameAdTexturesAsync(FakeAd.Texture("t", 1), _ => Assert.Fail("It was built."), most);
        stage.Step();

        Assert.Contains($"maxTextureCount {most} is out of range [1,4].", Assert.Single(stage.TakeErrors()));
    }

    [Fact]
    public void TheNewestSetIsFoundAndADestroyedOneLendsItsAtlasesOnce()
    {
        (VantorInGameAdTextures old, VantorInGameAdTextures newer) = (Build(FakeAd.Texture("t", 2, 2)), Build(FakeAd.Texture("t", 2, 2)));
        // Two sets of two atlases each are alive at this point, so this is the memory of four.
        long memory = VantorInGameAds.AllocatedTextureMemory;
        Assert.Same(newer, VantorInGameAds.GetExistingInGameAdTextures("t"));

        VantorInGameAds.DestroyInGameAdTextures(newer);
        // Destroyed a second time on purpose: were its atlases pooled twice, the next set would
        // get the same texture for two slots.
        VantorInGameAds.DestroyInGameAdTextures(newer);
        Assert.Same(old, VantorInGameAds.GetExistingInGameAdTextures("t"));
        VantorInGameAdTextures next = Build(FakeAd.Texture("u", 3, 3));

        Assert.Equal(3, next.TexturesWithAssets!.Select(atlas => atlas.Texture).Distinct().Count());
        // The new set needs three atlases of the same size. Two come from the pool and one is new,
        // which makes five where there were four.
        Assert.Equal(memory * 5 / 4, VantorInGameAds.AllocatedTextureMemory);
    }

    /// <summary>
    /// The set has two atlases, yet the notice may appear only once. As they are not pooled, no
    /// memory remains counted after the set is destroyed.
    /// </summary>
    [Fact]
    public void TheSlowCopyIsAnnouncedOnceAndItsAtlasesAreNotKept()
    {
        Graphics.CanCopyTextures = false;

        VantorInGameAds.DestroyInGameAdTextures(Build(FakeAd.Texture("t", 2, 2)));

        Assert.Single(stage.Lines, line => line.StartsWith("Using slower GPU>CPU>GPU"));
        Assert.Equal(0, VantorInGameAds.AllocatedTextureMemory);
    }

    [Fact]
    public void ThePoolFreesTheLongestUnaskedKindAndRefusesBeyondItsHardLimit()
    {
        var pool = new VantorInGameAds.Texture2DPool();
        pool.SetAllocatedMemoryLimit(12 * MiB);
        pool.SetPooledMemoryLimit(8 * MiB);
        // At four bytes a pixel, 1024 by 1024, 2048 by 512 and 512 by 2048 all take 4 MiB, and
        // 2048 by 2048 takes 16.
        Texture? Get(int width, int height) => pool.Get(width, height, TextureFormat.RGBA32, mipChain: false, isReadable: false);
        (Texture square, Texture wide) = (Get(1024, 1024)!, Get(2048, 512)!);
        // Released in the opposite order to that in which they were requested. The square one is
        // freed although it came back last, so it is the time of the request that counts.
        pool.Release(wide);
        pool.Release(square);

        Assert.NotNull(Get(512, 2048));
        Assert.Equal((false, true), (square.IsAlive, wide.IsAlive));
        Assert.Equal("8/12 MB (67%) used, 4/8 MB pooled", pool.GetCurrentMemoryString());

        // 16 MiB exceeds the whole limit of 12, so freeing pooled textures could not help.
        Assert.Null(Get(2048, 2048));
        Assert.StartsWith("Failed to allocate 2048x2048 texture. Texture size 16 MB", Assert.Single(stage.TakeErrors()));
        Assert.Throws<ArgumentException>(() => pool.SetPooledMemoryLimit(13 * MiB));
    }

    /// <summary>
    /// No frame is run here, so the callback has to come before the call returns. With a picture
    /// that is still loading, the result would be null despite its type.
    /// </summary>
    private static VantorInGameAdTextures Build(VantorInGameAdTextureInfoData info, int most = 4, VantorInGameAdTextureFlags flags = None)
    {
        VantorInGameAdTextures? set = null;
        VantorInGameAds.CreateInGameAdTexturesAsync(info, built => set = built, most, flags);
        return set!;
    }
}

/*
 * Builds the atlases of one description, one texture for each slot. BuildAtlasesAsync settles the
 * size and starts SetupSurfacesAsync for each slot; that one either takes a single picture as it
 * is, or fetches the pictures, draws them into a borrowed render target and copies the outcome
 * into a texture from TexturePool. A picture got through FetchAsync is given back after its turn,
 * except one that serves as the atlas itself, which stays held until the atlas is destroyed.
 */
namespace CorvaneVantorSDK;

public static partial class VantorInGameAds
{
    private static readonly Material DrawnOver = new(new Shader("copy-over"));
    private static bool SlowTextureCopyWarned;

    /// <summary>Null when there is nothing to build.</summary>
    private static async Task<List<VantorInGameAdTextureWithAssets>?> BuildAtlasesAsync(
        VantorInGameAdTextureInfoData info,
        int slots,
        VantorInGameAdTextureFlags flags
    )
    {
        // Zero slots are tested first, so a description without ads causes no size warning. Past
        // this line info.surfaces is not null, because both callers count the slots from its
        // entries.
        if (slots == 0 || AtlasSize(info.textureSize, flags) is not { } size)
            return null;

        bool mipmaps = flags.HasFlag(VantorInGameAdTextureFlags.GenerateMipmaps);
        List<VantorInGameAdTextureWithAssets> atlases = [];

        // One by one, though all are under way: waiting for all at once would leave the main thread and come back a frame later.
        var builds = Enumerable.Range(0, slots).Select(slot => SetupSurfacesAsync(info, slot, size, mipmaps)).ToList();
        // ToList has already started each build. Awaiting them in slot order puts the atlas of
        // slot k at index k, whichever finishes first.
        foreach (Task<VantorInGameAdTextureWithAssets> build in builds)
            atlases.Add(await build);
        return atlases;
    }

    /// <summary>
    /// Null for an empty size or a side above 4096. Rounding only goes up, so 300x200 becomes
    /// 512x256, and since 4096 is itself a power of two the result stays within LargestSide.
    /// </summary>
    private static IntSize? AtlasSize(IntSize described, VantorInGameAdTextureFlags flags)
    {
        if (described.IsEmpty || Math.Max(described.Width, described.Height) > LargestSide)
        {
            Log.Warning($"Invalid texture size {described}.");
            return null;
        }
        if (!flags.HasFlag(VantorInGameAdTextureFlags.UsePowerOfTwoTexture))
            return described;

        var rounded = new IntSize(NumberUtils.CeilToPowerOfTwo(described.Width), NumberUtils.CeilToPowerOfTwo(described.Height));
        if (rounded != described)
            Log.Info($"Non-power of two texture size {described}, adjusting to {rounded}.");
        return rounded;
    }

    private static async Task<VantorInGameAdTextureWithAssets> SetupSurfacesAsync(
        VantorInGameAdTextureInfoData info,
        int slot,
        IntSize size,
        bool mipmaps
    )
    {
        List<VantorInGameAdSurfaceData> surfaces = info.surfaces!;
        // True only if one region fills the whole atlas. A 300x200 region in an atlas rounded up
        // to 512x256 fails this and is drawn instead.
        bool isOnePicture = !mipmaps && surfaces.Count == 1 && surfaces[0].textureRegion == new IntRect(0, 0, size.Width, size.Height);
        if (isOnePicture && await UsePictureAsAtlasAsync(info, slot) is { } shortcut)
            return shortcut;

        if (surfaces.TrueForAll(surface => surface.AssetAt(slot) == null))
        {
            Log.Warning($"No assets found for any of the {surfaces.Count} surfaces of {info.textureId} ({slot})");
            return new(null, []);
        }

        // ConvertAll starts all requests before the first is awaited. Pictures stay in surface
        // order, nulls included, because DrawSurfaces pairs them with the surfaces by index.
        List<Texture?> pictures = [];
        foreach (Task<Texture?> request in surfaces.ConvertAll(surface => FetchAsync(surface.AssetAt(slot))))
            pictures.Add(await request);

        // Borrowed after the last await and given back when the method returns, so its content has
        // to be copied out before then.
        using var borrowed = new TemporaryRenderTextureScope(size.Width, size.Height, 0);
        RenderTexture target = borrowed.RenderTexture;
        target.Name = $"{info.textureId}_{slot}_Atlas({surfaces.Count})_{size.Width}x{size.Height}";
        List<VantorInGameAdAssetData> drawn = DrawSurfaces(surfaces, slot, pictures, target);
        Texture? atlas = CopyOut(target, mipmaps);
        if (atlas != null)
        {
            atlas.Name = target.Name;
            LogIf(
                VantorInGameAdsLogFlags.CreateTexture,
                "#CCFFFF",
                $"Created {Describe(atlas, info, slot)}. {TexturePool.GetCurrentMemoryString()}"
            );
        }
        // If the pool refused a texture, atlas is null here though drawn may hold ads;
        // IsAssetInTexture therefore tests the texture too.
        return new(atlas, drawn);
    }

    /// <summary>Null when the picture is not of the atlas's size, and must be drawn after all.</summary>
    private static async Task<VantorInGameAdTextureWithAssets?> UsePictureAsAtlasAsync(VantorInGameAdTextureInfoData info, int slot)
    {
        VantorInGameAdSurfaceData surface = info.surfaces![0];
        string place = $"surface '{surface.surfaceId}' {surface.textureRegion} of {info.textureId} ({slot})";
        if (surface.AssetAt(slot) is not { } asset)
        {
            Log.Warning($"No asset found for {place}");
            return new(null, []);
        }

        Texture? picture = await FetchAsync(asset);
        if (picture == null)
        {
            Log.Warning($"Could not get texture for asset in {place}");
            asset.ReleaseTexture();
            return new(null, []);
        }
        if (picture.Size != surface.textureRegion.Size)
        {
            // Given back first, since the drawing path that null leads to fetches the picture
            // again.
            asset.ReleaseTexture();
            return null;
        }

        LogIf(VantorInGameAdsLogFlags.CreateTexture, "#CCFFCC", $"Using asset as {Describe(picture, info, slot)}.");
        // No release here: the picture is the atlas now, and DestroyInGameAdTexture gives it back
        // if the cache owns it.
        return new(picture, [asset]);
    }

    /// <summary>
    /// Turns the callback of GetTexture into a task. A missing ad gives a finished task with null,
    /// so the caller can await one task per surface and keep the indices aligned.
    /// </summary>
    private static Task<Texture?> FetchAsync(VantorInGameAdAssetData? asset)
    {
        var arrival = new TaskCompletionSource<Texture?>();
        try
        {
            if (asset == null)
                arrival.SetResult(null);
            else
                asset.GetTexture(asset.campaignId, (_, texture) => arrival.TrySetResult(texture));
        }
        catch (ArgumentException error)
        {
            // A test picture of an impossible size: the other surfaces are still worth building.
            Log.Exception(error);
            arrival.TrySetResult(null);
        }
        return arrival.Task;
    }

    /// <summary>Gives every picture back, and returns the ads that were drawn.</summary>
    private static List<VantorInGameAdAssetData> DrawSurfaces(
        List<VantorInGameAdSurfaceData> surfaces,
        int slot,
        List<Texture?> pictures,
        RenderTexture target
    )
    {
        LogIfDebugging($"Drawing {surfaces.Count} surface assets into '{target.Name}'");
        Graphics.Clear(target, Colour.Black);
        List<VantorInGameAdAssetData> drawn = [];
        foreach ((int i, VantorInGameAdSurfaceData surface) in surfaces.Index())
        {
            // The region stays black from the clear above, and nothing was fetched that would need
            // a release.
            if (surface.AssetAt(slot) is not { } asset)
                continue;

            string place = $"surface '{surface.surfaceId}' {surface.textureRegion}";
            if (pictures[i].Live() is { } picture)
            {
                LogIfDebugging(
                    $"Drawing asset {i} '{picture.Name}' ({picture.Width}x{picture.Height}) into {place}, filterMode: {picture.Filter}"
                );
                if (DrawTextureIntoSurface(surface, picture, target))
                    drawn.Add(asset);
            }
            else
            {
                Log.Warning($"Could not get texture for asset {i} in {place} of '{target.Name}'");
            }
            // Comes after the copy, whether or not anything was drawn, and pairs with the
            // GetTexture call in FetchAsync.
            asset.ReleaseTexture();
        }
        return drawn;
    }

    private static bool DrawTextureIntoSurface(VantorInGameAdSurfaceData surface, Texture texture, RenderTexture target)
    {
        IntRect region = surface.textureRegion;
        if (!region.FitsInto(target.Size))
        {
            Log.Warning($"Region {region} out of bounds ({target.Width}x{target.Height}).");
            return false;
        }
        if (region.Size.IsEmpty)
            return false;

        Graphics.Copy(texture, target, DrawnOver, area: region);
        return true;
    }

    /// <summary>Null when the pool is exhausted.</summary>
    private static Texture? CopyOut(RenderTexture target, bool mipmaps)
    {
        if (!Graphics.CanCopyTextures && !SlowTextureCopyWarned)
        {
            SlowTextureCopyWarned = true;
            Log.Warning("Using slower GPU>CPU>GPU texture copy as system does not support GPU texture copying. Support: None");
        }

        // Mipmaps force the path through the CPU even where the GPU could copy. The flag is part
        // of the pool's kind, so the two paths draw from separate stacks.
        bool readsBack = mipmaps || !Graphics.CanCopyTextures;
        Texture? atlas = TexturePool.Get(target.Width, target.Height, TextureFormat.RGBA32, mipmaps, isReadable: readsBack);
        if (atlas == null)
            return null;

        if (readsBack)
        {
            atlas.Resize(target.Width, target.Height, target.ReadBack().Pixels);
            atlas.Upload();
        }
        else
        {
            Graphics.CopyTexture(target, atlas);
        }
        return atlas;
    }
}

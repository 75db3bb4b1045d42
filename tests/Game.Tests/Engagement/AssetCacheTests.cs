/*
 * Runs the asset cache against a built-in web server and a scratch folder, and checks what is
 * fetched, kept in memory, kept on disk and thrown away. Start builds a new stage, cache and
 * server over the same folder, so Restart stands for another run of the game that finds the
 * earlier files. The server notes each path it is asked for, and the tests count those notes to
 * tell a download from a cache hit. Get asks for a picture and runs the stage until the answer is
 * there.
 */
using System.Collections.Concurrent;
using CorvaneVantorSDK;
using Server.Engagement;

namespace Heist.Tests;

public sealed class AssetCacheTests : IDisposable
{
    private const string Root = BuiltInEngagement.Alias;

    private static readonly byte[] Picture = Png.Encode(new Bitmap(16, 16, new byte[16 * 16 * 4]));
    /// <summary>
    /// What one test picture takes in memory, mipmaps included; the memory limits below are counted
    /// in it.
    /// </summary>
    private static readonly long Size = TextureUtils.GetTextureMemorySize(16, 16, TextureFormat.RGBA32, mipChain: true);

    private readonly ScratchFolder folder = new("test");
    /// <summary>
    /// A concurrent queue, since the server may note a request on another thread than the one that
    /// reads the list.
    /// </summary>
    private readonly ConcurrentQueue<string> asked = [];
    private TestStage stage = null!;
    private VantorAssetCache cache = null!;

    public AssetCacheTests() => Start();

    public void Dispose()
    {
        stage.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void APictureIsFetchedOnceForAllAskersAndAllRunsUnlessItsFileIsDamaged()
    {
        Texture? first = null;
        // This request is still open when Get asks for the same address, so both must share one
        // download and one texture.
        cache.GetTexture($"{Root}/a.png", null, (_, texture) => first = texture);
        Assert.Same(Get($"{Root}/a.png"), first);
        Assert.Equal(("a.png", false), (first!.Name, first.IsReadable));

        Restart();
        Assert.NotNull(Get($"{Root}/a.png"));
        Assert.Single(asked);

        // Only the first 40 bytes of the file are left. The next run has to notice that it is no
        // full picture and download it again, which makes the second request.
        File.WriteAllBytes(VantorAssetCache.GetTextureCacheFilePath($"{Root}/a.png")!, Picture[..40]);
        Restart();
        Assert.NotNull(Get($"{Root}/a.png"));
        Assert.Equal(2, asked.Count);
    }

    /// <summary>
    /// The cases are an error status, bytes that are no picture, a server that never answers, a
    /// real picture given by a file address, and no address. Each must give the fallback, one
    /// logged error and no cached file.
    /// </summary>
    [Theory]
    [InlineData(Root + "/missing")]
    [InlineData(Root + "/rubbish")]
    [InlineData(Root + "/silent")]
    [InlineData("file://FOLDER/a.png")]
    [InlineData("")]
    public void WhatIsNoPictureOnTheWebGivesTheDefaultAndIsNotKept(string url)
    {
        File.WriteAllBytes(Path.Combine(folder.Path, "a.png"), Picture);
        Internet.Lag = address => address.EndsWith("silent") ? float.PositiveInfinity : 0;
        Assert.Same(Texture.White, Get(url.Replace("FOLDER", folder.Path), Texture.White));
        Assert.Single(stage.TakeErrors());
        Assert.Empty(VantorAssetCache.CachedFiles);
    }

    [Fact]
    public void OnlyUnusedPicturesMakeRoomTheLongestUnaskedForFirst()
    {
        Texture?[] pictures = [.. "abc".Select(name => Get($"{Root}/{name}.png"))];
        // The second request for "b" adds a second use and makes it more recently asked for than
        // "c".
        Get($"{Root}/b.png");
        // "b" was asked for twice and so needs two releases; "a" is not released and stays in use.
        foreach (int index in (int[])[1, 1, 2])
            cache.ReleaseTexture(pictures[index]);

        // Room for two means that one must go: "c", as it was last asked for before "b" was. Then
        // "d" pushes out "b". Now "a" and "d" are both in use, so "e" finds no room and gets
        // nothing.
        cache.TextureMemoryLimit = 2 * Size;
        Assert.Equal([true, true, false], pictures.Select(picture => picture != null));
        Assert.NotNull(Get($"{Root}/d.png"));
        Assert.Equal([true, false, false], pictures.Select(picture => picture != null));

        Assert.Null(Get($"{Root}/e.png"));
        Assert.Contains("exceeds maximum memory limit", Assert.Single(stage.TakeErrors()));
        // Force drops a picture that is still in use, which leaves just "d" in memory.
        cache.ReleaseTexture(pictures[0], force: true);
        Assert.Equal(Size, cache.UsedTextureMemory);
    }

    [Fact]
    public void AFilmIsDownloadedOnceAndItsStarterAnsweredLast()
    {
        List<string> answers = [];
        // The answer keeps the asker's name and the file's extension; the address has none, yet
        // the stored file must end in .mov.
        void Ask(string who) => cache.GetVideoURL($"{Root}/film", (_, path) => answers.Add(who + Path.GetExtension(path)));

        Ask("first");
        Ask("second");
        stage.RunUntil(() => answers.Count == 2);
        Ask("third");
        // The one who started the download is answered after those who joined it. The third comes
        // when the file is already there and is answered at once.
        Assert.Equal(["second.mov", "first.mov", "third.mov"], answers);
        Assert.Single(asked);
    }

    [Fact]
    public void TheFolderIsBoundedAndItsOwnersAlone()
    {
        // Three files of 10 bytes make 30, over the limit of 25, so the oldest is deleted when the
        // third is written.
        VantorAssetCache.DiskLimit = 25;
        string[] paths = [.. ((string[])["abc", "../b", "c"]).Select(key => VantorAssetCache.GetTextureCacheFilePath(key)!)];
        foreach ((int index, string path) in paths.Index())
        {
            VantorAssetCache.WriteBytesToCache(path, new byte[10]);
            // Set times make the order of age certain, however fast the files are written.
            File.SetLastWriteTimeUtc(path, DateTime.UnixEpoch.AddDays(index));
        }

        Assert.Equal("YWJj", Path.GetFileName(paths[0]));
        // The key "../b" also ends up directly in the cache folder, because file names are made
        // from an encoded key.
        Assert.Equal(paths[1..].Order(), Directory.GetFiles(VantorAssetCache.CacheDirectory).Order());
        Assert.False(VantorAssetCache.FileExistsInCache(paths[0]));
        if (!OperatingSystem.IsWindows())
            Assert.False(File.GetUnixFileMode(VantorAssetCache.CacheDirectory).HasFlag(UnixFileMode.OtherRead));
    }

    [Fact]
    public void AQrCodeThatIsCutOffIsForgotten()
    {
        var reward = new VantorCampaignRewardInternal(FacadeRig.Campaign(), FacadeRig.Json("{'campaign_id':'c1'}"));
        string text = PNGUtils.Base64PNGPrefix + Convert.ToBase64String(Picture);
        Assert.True(cache.SaveQRCode("ann", reward, text));
        Assert.Equal(text, cache.GetQRCode("ann", reward));

        // The cut text replaces the good code. Reading it must then give null and also remove the
        // file, so that the damage isn't found again.
        cache.SaveQRCode("ann", reward, text[..51]);
        Assert.Null(cache.GetQRCode("ann", reward));
        Assert.Empty(VantorAssetCache.CachedFiles);
    }

    /// <summary>Each start has a port of its own.</summary>
    private void Start()
    {
        stage = new TestStage(folder: folder.Path);
        cache = new VantorAssetCache(stage.Add().Add<Host>());
        BuiltInEngagement.Install();
        BuiltInEngagement.Current!.Trouble = call =>
        {
            asked.Enqueue(call.Path);
            return new WebAnswer(call.Path == "/missing" ? 404 : 200, "image/png", call.Path == "/rubbish" ? [1, 2] : Picture);
        };
    }

    private void Restart()
    {
        stage.Dispose();
        Start();
    }

    private Texture? Get(string url, Texture? fallback = null)
    {
        List<Texture?> answers = [];
        cache.GetTexture(url, fallback, (_, texture) => answers.Add(texture));
        // The wait of 31 has to outlast the cache's own timeout, or the silent server would never
        // give an answer. Assert.Single then also proves that the callback came once and not
        // twice.
        stage.RunUntil(() => answers.Count > 0, 31);
        return Assert.Single(answers);
    }

    private sealed class Host : Component;
}

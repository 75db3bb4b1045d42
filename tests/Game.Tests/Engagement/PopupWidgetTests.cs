/*
 * Checks the parts that popups are built from: image view and texture cache, currency icon, film
 * player, object pool, request button and animated parts. Each test puts the component on the
 * stage of a FacadeRig with its fields filled in by hand, runs frames and reads the resulting
 * scene state. Tests that load something start their own loopback web server, whose answer decides
 * between success and failure.
 */
using CorvaneVantorSDK;
using Server.Engagement;

namespace Heist.Tests;

public sealed class PopupWidgetTests : IDisposable
{
    private readonly FacadeRig rig = new();

    private TestStage Stage => rig.Stage;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void AnImageViewShowsItsLastRecordAndEndsWithoutAReference()
    {
        using var web = new LoopbackWebServer(_ => new WebAnswer(200, "image/png", new Texture(8, 4).ToPng()));
        RawImage picture = Stage.Add().Add<RawImage>();
        VantorImageView view = Stage.Add().Add(new VantorImageView { _image = Stage.Add().Add(new VantorImage { _image = picture }) });
        VantorAssetCache cache = rig.Facade.assetCache;
        Dictionary<string, Texture?> delivered = [];
        // Two different ids in three calls: the last call makes "shown" current again, so the
        // answer for "late" belongs to a record that was replaced. That is why the wait below ends
        // at two entries.
        foreach (string id in (string[])["shown", "late", "shown"])
        {
            // The assignment inside the call both notes the texture for the checks and hands it on
            // with the cookie of its own request.
            view.Configure(id, (cookie, onGet) =>
                cache.GetTexture($"{web.Root}/{id}", null, (_, texture) => onGet(cookie, delivered[id] = texture))
            );
        }

        Stage.RunUntil(() => delivered.Count == 2);

        // A limit of zero makes the cache drop whatever nobody holds, so a texture that is still
        // alive afterwards has a holder.
        cache.TextureCacheMemoryLimit = 0;
        Assert.Same(delivered["shown"], picture.Texture);
        Assert.Equal((true, false), (delivered["shown"]!.IsAlive, delivered["late"]!.IsAlive));

        // The view gives up its picture when destroyed. Zero memory after the next trim shows that
        // asking twice for the same id left no reference behind.
        view.Object.Destroy();
        Stage.Step();
        cache.TextureCacheMemoryLimit = 0;
        Assert.Equal(0, cache.UsedTextureMemory);
    }

    [Fact]
    public void APictureThatFailedOnceIsNotHeldForGood()
    {
        int requests = 0;
        // The counter is compared before it is raised: request 0 gets 404, all later ones 200.
        using var web = new LoopbackWebServer(_ => new WebAnswer(requests++ == 0 ? 404 : 200, "image/png", new Texture(8, 4).ToPng()));
        var currency = new VantorInGameCurrencyDataInternal(FacadeRig.Json($"{{'currency_image':'{web.Root}/coin'}}"));
        List<Texture?> delivered = [];
        foreach (int attempt in (int[])[1, 2])
        {
            currency.GetIconTexture(null, (_, texture) => delivered.Add(texture));
            // The second attempt waits for the first answer, so it cannot simply join the request
            // that fails.
            Stage.RunUntil(() => delivered.Count == attempt);
        }
        Assert.Single(Stage.TakeErrors());
        Assert.Equal([false, true], delivered.Select(texture => texture != null));

        // The receiver of an icon holds a reference and must release it; only then can the trim
        // bring the cache to zero.
        rig.Facade.assetCache.ReleaseTexture(delivered[1]);
        rig.Facade.assetCache.TextureCacheMemoryLimit = 0;
        Assert.Equal(0, rig.Facade.assetCache.UsedTextureMemory);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void ABrokenLocalFilmIsTriedOnceFromTheWeb(bool webHasIt, int warnings)
    {
        // Three bytes are no film, so without a usable web copy both sources fail and two warnings
        // are logged instead of one.
        using var web = new LoopbackWebServer(_ => new WebAnswer(200, "video/any", webHasIt ? PopupRig.Jpeg() : [1, 2, 3]));
        SceneObject root = Stage.Add();
        VantorVideo video = root.Add(
            new VantorVideo
            {
                _videoPlayer = root.Add<VideoPlayer>(),
                _videoImage = root.AddChild("film").Add<RawImage>(),
                _spinner = root.AddChild("spinner"),
                _allocRenderTexture = true,
            }
        );
        video.StartLoading();
        video.StartPlayingFromUrl(Path.Combine(Stage.Folder, "lost.mov"), $"{web.Root}/film", isLooping: true);
        Stage.Run(0.5f);

        // Picture and spinner exclude each other: when both sources fail, the spinner stays and
        // the picture remains hidden.
        Assert.Equal((webHasIt, !webHasIt), (video._videoImage!.Object.Active, video._spinner!.Active));
        Assert.Equal(warnings, Stage.Lines.Count(line => line.Contains("VantorVideo: ")));

        // The texture is fetched before Release, which must destroy it and stop the player.
        Texture target = video._videoImage.Texture!;
        video.Release();
        Assert.False(target.IsAlive || video._videoPlayer!.IsPlaying);
    }

    [Fact]
    public void APoolHandsOutWhatCameBackFirstAndRefusesAWrongTemplate()
    {
        VantorGameObjectPool pool = Stage.Add().Add(new VantorGameObjectPool { _template = new SceneObject("item"), _initialCapacity = 1 });
        // Two objects from a pool with an initial capacity of 1 force it to grow.
        SceneObject[] taken = [pool.GetObject(), pool.GetObject()];
        pool.ReleaseObject(taken[1]);
        pool.ReleaseObject(taken[0]);
        // Item 1 was returned before item 0 and must come out first; a last-in, first-out pool
        // would give the reverse.
        Assert.Equal([taken[1], taken[0]], [pool.GetObject(), pool.GetObject()]);

        Assert.Null(pool.GetObjectComponent<VantorButton>());
        Assert.Contains("CorvaneVantorSDK.VantorButton.", Assert.Single(Stage.TakeErrors()));
        // Still two active items: the refused request has not taken a third one out.
        Assert.Equal(2, pool.Object.Children.Count(item => item.Active));
    }

    [Theory]
    [InlineData("++-", true)]
    [InlineData("++--", false)]
    [InlineData("-+", false)]
    public void ARequestButtonIsBusyUntilItsLastRequestEnds(string calls, bool isBusy)
    {
        VantorRequestButton button = Stage
            .Add()
            .Add(new VantorRequestButton { _button = Stage.Add().Add<Button>(), _spinner = Stage.Add() });
        // Starts and ends are balanced: "++-" leaves one request open, "++--" none. In "-+" the
        // early end is offset by the start, so the button is not busy.
        foreach (char call in calls)
            ((Action)(call == '+' ? button.StartRequest : button.EndRequest))();

        Assert.Equal((!isBusy, isBusy), (button.Button.Interactable, button._spinner!.Active));
    }

    [Fact]
    public void TheAnimatedPartsKeepTheirTimes()
    {
        SceneObject part = Stage.Add();
        Image image = part.Add<Image>();
        VantorScaler scaler = part.Add(new VantorScaler { _scaleRate = 0.5f });
        part.Add(new VantorRotator { _rotationRate = 90 });
        part.Add(new VantorColorOverTime { _colorGradient = new Gradient(new Colour(0, 0, 0), Colour.White) });
        scaler.SetTargetScaleX(3);
        scaler.StartScale();

        Stage.Run(1);
        // The rate is a share of the whole way per second: from 1 towards 3, half of the distance
        // gives 2 after one second.
        Assert.Equal(2, part.LocalScale.X, 0.05f);
        // 90 degrees in one second, turned the negative way, read as 270.
        Assert.Equal(270, part.LocalRotation.EulerAngles.Z, 2f);
        Assert.Equal(1, image.Colour.R, 0.05f);

        Stage.Run(1);
        // Rounded to hundredths because the vectors are compared exactly. By now the gradient has
        // also gone from black to white and back.
        Assert.Equal(new Vector3(3, 1, 1), Vector3.Round(part.LocalScale * 100) / 100);
        Assert.Equal(0, image.Colour.R, 0.05f);
    }
}

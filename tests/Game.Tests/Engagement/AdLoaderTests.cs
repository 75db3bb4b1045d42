/*
 * Drives the loader component through full loads, reloads and the simple load, and checks what it
 * reports and which texture sets it keeps. A test starts a load, then Answer plays the backend's
 * reply; nothing completes before that. Note collects the reports in order, and Kept reads the
 * loader's static list of sets.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class AdLoaderTests : IDisposable
{
    private readonly FacadeRig rig = new();
    private readonly List<(string?, bool)> outcomes = [];
    private readonly VantorInGameAdLoader loader;

    public AdLoaderTests()
    {
        // The simple load takes its texture ids from the groups in the scene, so one with the id
        // "a" must exist.
        rig.Stage.Add("group").Add(new VantorInGameAdGroup { TextureId = "a" });
        loader = rig.Stage.Add("loader").Add<VantorInGameAdLoader>();
    }

    private static IEnumerable<string?> Kept => VantorInGameAdLoader.InGameAdTextures.Select(set => set.TextureInfo.textureId);

    public void Dispose() => rig.Dispose();

    [Fact]
    public void ALoadEndsOnceAfterItsLastSetAndRefusesAnotherMeanwhile()
    {
        loader.LoadInGameAds("first", ["a", "b"], Note);
        loader.LoadInGameAds("second", ["a"], Note);
        Answer("a", "b");

        // The second load is refused at once, before the first has its answer, and so is noted
        // first. The first reports the user id from the reply, "known", and not the one it was
        // called with.
        Assert.Equal([("second", false), ("known", true)], outcomes);
        Assert.Equal(["a", "b"], Kept);
    }

    [Fact]
    public void AReloadReplacesOnlyItsOwnTexturesAndALoadAll()
    {
        loader.LoadInGameAds("u", ["a", "b"], null);
        Answer("a", "b");
        loader.ReLoadProgramaticInGameAds("u", ["a"], null);
        Answer("a");
        // The reloaded set moves to the end: "a" is taken out and added again behind "b".
        Assert.Equal(["b", "a"], Kept);

        loader.LoadInGameAds("u", [], Note);
        Answer();
        Assert.Equal([("known", true)], outcomes);
        Assert.Null(VantorInGameAds.GetExistingInGameAdTextures("b"));
    }

    [Fact]
    public void TheSimpleLoadAsksForTheScenesGroupsAndCompletesEvenWhenItFails()
    {
        loader.LoadInGameAdsSimple();
        Assert.Contains("[\"a\"]", rig.Sent[^1].Data);
        rig.Answer("{'response_code':'E_GENERIC_ERROR','message':'No.'}");

        Assert.Contains(rig.Stage.TakeErrors(), error => error.StartsWith("No."));
        Assert.True(loader.AdLoadCompleted);
    }

    [Fact]
    public void ASecondLoaderGivesWayAndADestroyedOneKeepsNothing()
    {
        Assert.True(rig.Stage.Add().Add<VantorInGameAdLoader>() == null);
        loader.LoadInGameAds("u", ["a"], Note);
        // The loader goes while its request is still under way, so the late answer must neither be
        // reported nor leave a set behind.
        loader.Object.Destroy();
        Answer("a");

        Assert.Empty(outcomes);
        Assert.Null(VantorInGameAds.GetExistingInGameAdTextures("a"));
    }

    private void Note(string? userId, bool success) => outcomes.Add((userId, success));

    private void Answer(params string[] textureIds)
    {
        string textures = string.Join(',', textureIds.Select(id => $"{{'texture_id':'{id}'}}"));
        rig.Answer($"{{'response_code':'I_OK','message':'OK','user_id':'known','data':[{textures}]}}");
    }
}

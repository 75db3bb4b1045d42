/*
 * Checks loading, sketching and unloading of scenes, objects that outlive their scene, and the
 * answers for missing resources. Each test opens its own world, while the recipe "pair" is
 * registered once for all of them.
 */
namespace Stage.Tests.Core;

public sealed class SceneTests
{
    static SceneTests() => Scenes.Register("pair", scene =>
        {
            scene.Add(Probe.Tree("x"));
            scene.Add(Probe.Tree("y"));
        });

    /// <summary>
    /// Loading happens after the late steps, so x and y are not started in this frame. A single
    /// load sets the level time back to 0; an additive one leaves the frame just run on it.
    /// </summary>
    [Theory]
    [InlineData(SceneMode.Single, "old.disable old.destroy x.create y.create x.enable y.enable loaded resumed", 0)]
    [InlineData(SceneMode.Additive, "x.create y.create x.enable y.enable loaded resumed", 1)]
    public void TheOldGoBeforeTheNewComeAndTheWaiterGoesOnBeforeAnyStart(SceneMode mode, string expected, int levelFrames)
    {
        using var stage = new TestStage();
        Probe.Tree("old").Enter();
        Idle loader = stage.Add().Add<Idle>();
        // Without this, a single load would destroy the loader along with "old", and its routine
        // could not note "resumed".
        loader.Object.KeepAcrossScenes();
        Scenes.Loaded += (_, _) => Probe.Note("loaded");
        loader.StartRoutine(Load());
        Probe.Read();

        stage.Step();

        Assert.Equal($"old.start old.step old.late {expected}", Probe.Read());
        Assert.Equal(levelFrames * HeadlessHost.FixedFrame, Clock.LevelTime, 4);

        IEnumerator Load()
        {
            yield return Scenes.Load("pair", mode);
            Probe.Note("resumed");
        }
    }

    [Fact]
    public void ASketchIsWhatTheRecipeBuildsAsleep()
    {
        using var stage = new TestStage();

        SceneObject[] roots = Scenes.Sketch("pair");

        Assert.Equal(["x", "y"], roots.Select(root => root.Name));
        Assert.Null(Scenes.Find("x"));
        Assert.Equal("", Probe.Read());
    }

    [Fact]
    public void AKeptObjectSurvivesItsHostAndEndsWithTheWorld()
    {
        // The block closes the world before the last assertion, since LastWords is filled at
        // shutdown.
        using (var stage = new TestStage())
        {
            SceneObject kept = Probe.Tree("kept").Enter();
            kept.KeepAcrossScenes();
            // The camera is not kept itself, so the load takes away the parent while the child
            // must stay active.
            kept.Parent = stage.Add("camera");
            stage.Load("pair");
            Scenes.Unload("pair");
            stage.Step();
            Assert.True(kept.ActiveInWorld);
            Assert.Null(Scenes.Find("x"));
            Probe.Read();
        }
        Assert.Equal("kept.quit kept.disable kept.destroy", Probe.LastWords);
    }

    [Fact]
    public void WhatIsMissingIsNamedInTheLogAndStopsNothing()
    {
        using var stage = new TestStage();
        stage.Load("nowhere");
        Assert.Contains("nowhere", Assert.Single(stage.TakeErrors()));
        Assert.Null(Resources.Load<SoundClip>("nothing"));
        Assert.Contains(stage.Lines, line => line.Contains("nothing"));
        Assert.Null(DataFiles.ReadText("../Stage.dll"));
    }
}

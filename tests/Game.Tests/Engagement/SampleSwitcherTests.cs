/*
 * Checks what the sample scene switchers do when they have no scene to go to: a scene that is not
 * shipped removes the switcher, a missing entry for the orientation leaves all as it was.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class SampleSwitcherTests : IDisposable
{
    private readonly PopupRig rig = new();

    public void Dispose() => rig.Dispose();

    [Fact]
    public void SwitchersToScenesThatAreNotShippedRemoveThemselves()
    {
        // The first switcher lists the current orientation, so the unknown scene name is its only
        // obstacle.
        Component[] switchers =
        [
            rig.Stage.Add().Add(new SampleVantorSceneSwitcher { _targetScenesByOrientations = [new("Nowhere", [Screen.Orientation])] }),
            rig.Stage.Add().Add(new SampleVantorOrientationSwitcher { _portraitSceneName = "Nowhere" }),
        ];
        rig.Stage.Step();

        Assert.DoesNotContain(switchers, switcher => switcher.IsAlive);
    }

    [Fact]
    public void WithoutASceneForTheOrientationEverythingStays()
    {
        // Only portrait is listed, so the test relies on the stage's screen having another
        // orientation.
        var switcher = new SampleVantorSceneSwitcher
        {
            _targetScenesByOrientations = [new("DefaultSamplePortrait", [ScreenOrientation.Portrait])],
        };
        rig.Stage.Add().Add(switcher).SwitchScene();
        rig.Stage.Step();

        Assert.True(switcher.IsRunning && rig.Backend.Facade.IsAlive);
        Assert.Contains(rig.Stage.Lines, line => line.Contains("Target scene not found."));
    }
}

/*
 * Sets a best region that is not enabled and lets a listener note the second of each failed
 * connection, to check that the picker keeps trying.
 */
using Qwx;

namespace Heist.Tests;

public sealed class RegionPickerTests
{
    [Fact]
    public void ARegionThatIsNotEnabledIsSoughtAnewWithGrowingPauses()
    {
        using var stage = new TestStage();
        var failures = new Failures();
        RealtimeNetwork.AddListener(failures);
        RealtimeNetwork.Settings.BestRegion = RoomRegion.Korea;
        NetworkResolveBestRegion picker = stage.Add().Add<NetworkResolveBestRegion>();

        stage.Run(12);
        Assert.False(picker.RegionResolved);
        // The pauses between the attempts are 1, 2, 3 and 5 seconds.
        Assert.Equal([0, 1, 3, 6, 11], failures.Seconds);
    }

    private sealed class Failures : IRoomListener
    {
        public List<int> Seconds { get; } = [];

        public void OnConnectingFailed(DisconnectCause cause) => Seconds.Add((int)MathF.Round(Clock.Time));
    }
}

/*
 * Checks that a round begins in time with or without sponsored boards, and that a texture request
 * is answered even if the front end disappears. A TestFrontEnd runs the game; Order asks for a
 * round and returns once the next level is known, and AwaitPlay waits until play has begun.
 * Trouble comes from two places: the built-in backend's answers and the delay on the Internet
 * class.
 */
using CorvaneVantorSDK;
using FE;
using Server.Engagement;

namespace Heist.Tests;

public sealed class RoundAdTests : IDisposable
{
    private readonly TestFrontEnd front = new();

    private static NetworkController Network => NetworkController.instance!;

    public void Dispose() => front.Dispose();

    [Theory]
    [InlineData("nothing", true, 0.5f)]
    [InlineData("down", false, 0.5f)]
    [InlineData("rubbish", false, 0.5f)]
    [InlineData("slow", true, 7)]
    [InlineData("silent", false, 10.5f)]
    [InlineData("silent pictures", false, 10.5f)]
    [InlineData("rubbish pictures", false, 0.5f)]
    public void ARoundStartsInTimeWhateverTheBackendDoes(string trouble, bool isSponsored, float mostSeconds)
    {
        BuiltInEngagement backend = BuiltInEngagement.Current!;
        static bool IsPicture(string address) => address.Contains("board", StringComparison.Ordinal);
        var rubbish = WebAnswer.Text(200, "text/html", "<h1>{");
        // For "down" the value is a function that answers null to every call; in the last arm it
        // is null itself, so no function is set. "rubbish pictures" spoils the boards only and
        // passes other calls to the real service.
        backend.Trouble = trouble switch
        {
            "down" => _ => null,
            "rubbish" => _ => rubbish,
            "rubbish pictures" => call =>
                IsPicture(call.Path) ? rubbish : backend.Service.Answer(call with { Root = BuiltInEngagement.Alias }),
            _ => null,
        };
        // && binds before ||: "silent" holds up every address, "silent pictures" just the boards.
        // 999 seconds outlast every wait here.
        Internet.Lag = address =>
            trouble == "slow" ? 3
            : trouble == "silent" || trouble == "silent pictures" && IsPicture(address) ? 999
            : 0;

        Order();
        // Core.instance becomes null when the front end has gone. The limit covers this wait
        // alone: at 3 seconds an exchange, 7 leave room for two in a row.
        front.Stage.RunUntil(() => Core.instance == null, mostSeconds);
        AwaitPlay();

        Assert.Equal([isSponsored, isSponsored, isSponsored], Scenes.FindAll<VantorInGameAd>().Select(ad => ad.TransitionsEnabled));
        if (!isSponsored)
            front.Stage.TakeErrors();
    }

    [Fact]
    public void OfTwoLoadsWithinASecondOneComesAbout()
    {
        Internet.Lag = _ => 1;
        Order();
        front.Stage.Run(0.5f);

        // With a lag of one second, the first load is still waiting when this second one is asked
        // for.
        Core.instance.matchmaking.LoadLevel();
        AwaitPlay();

        // Inactive objects count too, so a second, hidden round would be noticed.
        Assert.Single(Scenes.FindAll<GameController>(includeInactive: true));
        Assert.True(RealtimeNetwork.IsDispatching);
        Assert.All(Scenes.FindAll<VantorInGameAd>(), ad => Assert.True(ad.TransitionsEnabled));
    }

    [Fact]
    public void EveryCallerIsAnsweredOnceEvenWhenTheFrontEndGoes()
    {
        List<Core.VantorProcessingResult> answers = [];
        Core.instance.VantorHandleTextureProcessing("court", answers.Add);
        Core.instance.VantorHandleTextureProcessing("court", answers.Add);
        front.Stage.Run(1);
        Core.instance.VantorHandleTextureProcessing("yard", answers.Add);
        // "yard" has had no frame to finish in, so its caller gets TimeOut, while both callers for
        // "court" were answered before.
        Core.instance.Object.Destroy();
        front.Stage.Run(1);

        Assert.Equal("Done Done TimeOut", string.Join(' ', answers));
        Assert.Null(VantorInGameAds.GetExistingInGameAdTextures("court_boards"));
        Assert.Null(VantorInGameAds.GetExistingInGameAdTextures("yard_boards"));
    }

    private void Order()
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (GameRole.Thief, true);
        front.Raise(Noteable.ThiefReady);
        front.Stage.RunUntil(() => Network.nextLevel != null, seconds: 60);
    }

    /// <summary>
    /// Live with ?. lets the wait go on while there is no controller yet.
    /// </summary>
    private void AwaitPlay() => front.Stage.RunUntil(() => GameController.instance.Live()?.state == GameState.Play, seconds: 60);
}

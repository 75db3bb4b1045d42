/*
 * Checks the sample handler that keeps reward claims in a file until the backend has confirmed
 * them. The constructor stores one claim, adds the handler and runs a frame, so every test starts
 * with the request for "old" already waiting for an answer.
 */
using Content.Screens;
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class SampleRewardTests : IDisposable
{
    private const string Reward = "{'campaign_id':'new','currency':{'currency_name':'Coins'},'currency_amount':5}";

    private readonly PopupRig rig = new();
    private readonly SampleInGameRewardHandler handler;

    public SampleRewardTests()
    {
        // Must be written before the handler is added, which reads it at its start.
        File.WriteAllText(FilePath, "uid\tu\ncid\told\n");
        handler = rig.Root.Add(new SampleInGameRewardHandler { _rewardPopup = EngagementPopups.AddInGameReward(rig.Root) });
        rig.Stage.Step();
    }

    private static string FilePath => Path.Combine(Folders.Persistent, "VantorPendingClaims.idb");

    public void Dispose() => rig.Dispose();

    [Fact]
    public void AClaimAddedWhileTheStoredOnesAreSentStaysPending()
    {
        // The new claim arrives while "old" is unanswered; the answer may remove only what was
        // sent.
        handler.NotifyReward("u", new VantorInGameRewardDataInternal(FacadeRig.Json(Reward)));
        rig.Stage.Step();
        rig.Backend.AnswerOk("{}");

        Assert.Equal("uid\tu\ncid\tnew\n", File.ReadAllText(FilePath));
    }

    [Theory]
    [InlineData("", 0, 2)]
    [InlineData("{'response_code':'E_RATE_LIMITED','message':'Slow down'}", 200, 1)]
    public void OnlyANetworkErrorIsTriedAgainAfterTwoMinutes(string body, int status, int requests)
    {
        rig.Backend.Answer(body, status);
        Assert.NotEmpty(rig.Stage.TakeErrors());
        // 119 seconds are just short of the two minutes, and 2 more pass them. Status 0 is a
        // network error and is repeated; a refusal from the backend is not.
        rig.Stage.Run(119);
        Assert.Single(rig.Backend.Sent);
        rig.Stage.Run(2);

        Assert.Equal(requests, rig.Backend.Sent.Count);
        Assert.Contains("old", File.ReadAllText(FilePath));
    }

    [Fact]
    public void ANotificationWithoutItsRewardDoesNotCostTheNextOne()
    {
        // Answers the stored claim first, so that the later answer reaches the request for
        // notifications.
        rig.Backend.AnswerOk("{}");
        new DefaultSampleDirector { _inGameRewardHandler = handler }.OnUserIDUpdated("u");
        rig.Backend.AnswerOk(
            $"[{{'notification_id':'1','notification_type':'IN_GAME_REWARD'}},{{'notification_id':'2','notification_type':'IN_GAME_REWARD','notification_data':{Reward}}}]"
        );
        rig.Settle();

        Assert.Equal(["Reward"], PopupRig.Open);
    }
}

/*
 * Raises analytics events and reads them back from the file that the client writes, so the checks
 * cover the stored JSON and not just the calls. Most of the field rules sit in Payloads, whose
 * rows pair an action with the expected end of the last event's payload. The other tests cover
 * order under a slow service, opting out, the size of the file and the arithmetic of HitDistances.
 */
using System.Text.Json.Nodes;
using Vq8;

namespace Heist.Tests;

public sealed class AnalyticsTests : IDisposable
{
    private readonly ServicesRig rig = new();

    /// <summary>
    /// Each row pins a conversion. Blank list entries are dropped, promo codes are masked, and an
    /// id that is no number, such as "seven", becomes 0. A duration of 0.1875 seconds is written as
    /// 188 milliseconds, while 2999.5 milliseconds of cool-down become 2 whole seconds. NaN is
    /// written as 0 and an enum as its number. The spaces inside the raw strings keep their quotes
    /// apart from the delimiters and are trimmed before comparing.
    /// </summary>
    public static TheoryData<Action, string> Payloads =>
        new()
        {
            {
                () => MetaAnalytics.OnCompletePromoAction(["iap_store", "", "gold_purse"]),
                """ "UIAction":"[\u0022iap_store\u0022,\u0022gold_purse\u0022]","productID":"gold_purse"} """
            },
            { () => MetaAnalytics.OnClanAcceptJoinRequest("", "7", "seven"), """ "clanID":"","leaderID":"7","memberID":0} """ },
            { () => MetaAnalytics.OnClanJoin("", null), """ "clanID":"unknown","error":"NULL"} """ },
            { () => MetaAnalytics.OnRedeemPromoCode("SECRET-1", null), """ {"promoCode":"********","error":"none"} """ },
            {
                () => MetaAnalytics.OnClaimReward("promoCode", "SECRET-1", new()),
                """ "rewardName":"********","rewardProducts":{"virtualCurrencies":[],"realCurrencies":[],"items":[]}}}} """
            },
            {
                () => MetaAnalytics.OnTutorialGateCleared(Tutorial.TutorialGate.TutorialCompleted, 0.1875f),
                """ "tutorialOrder":2147483647,"duration":188} """
            },
            { () => MetaAnalytics.OnNetworkRoomError("m", [32758]), """ "excuse1":"32758","excuse2":"unknown"} """ },
            {
                () => MetaAnalytics.OnClaimVideoAdReward("", "Silver", "", 100),
                """ "rewardName":"mainAdBonus","rewardProducts":{"virtualCurrencies":[{"Key":"cash","Value":100}],"realCurrencies":[],"items":[]}}}} """
            },
            {
                () => MetaAnalytics.HandleServerAssert(Object("""{"saType":"t","saReason":"r","saMetric1":0.1}""")),
                """ "saMetric1":0.1,"saExpected1":0} """
            },
            {
                () => MetaAnalytics.OnAdReducedSafeTimer(Object("""{"remainingTime":2999.5,"other":1,"willOpen":1000}""")),
                """ {"UIAction":"adView","coolDownRemaining":2,"gachaAdjOpenTime":"1970-01-01T00:00:01.000Z"} """
            },
            {
                () => MetaAnalytics.SendEvent("odd", new() { ["mean"] = float.NaN, ["role"] = GameRole.Thief }),
                """ {"mean":0,"role":2} """
            },
        };

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// The rows hold delegates, which xUnit cannot serialise while listing cases, so they are
    /// enumerated only when the test runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Payloads), DisableDiscoveryEnumeration = true)]
    public void AnEventReachesTheFileWithItsFields(Action raise, string ending)
    {
        rig.Start();
        raise();
        Assert.EndsWith(ending.Trim(), rig.Events()[^1]["payload"]!.ToJsonString());
    }

    [Fact]
    public void EventsWaitForASlowServiceAndKeepTheirOrder()
    {
        AnalyticsClient.Fault = AnalyticsClient.Faults.Slow;
        DeviceHelper.activity.OpenFromNotification("local", "Click", "A safe is ready", "");
        // Queued before Start because Start itself runs the eleven seconds. The level-up is raised
        // at about five, yet must be written after analyticsInitialised and ahead of appStart.
        rig.Stage.Add().Add<MeasureFPS>().StartRoutine(Routines.After(5, () => MetaAnalytics.OnLevelUp(4, 6)));
        rig.Start(seconds: 11);

        string[] expected = ["analyticsInitialised", "levelUp", "appStart", "notificationOpen"];
        Assert.InRange(Clock.RealTime, 10, 11);
        Assert.Equal(expected, rig.Events().Select(line => line["event"].AsText()).Where(expected.Contains));
        Assert.DoesNotContain(Meta.Instance!.Messenger.sessionId, File.ReadAllText(AnalyticsClient.FilePath));
    }

    [Fact]
    public void OfWhoeverOptsOutNeitherAdvertisingIdNorAddressIsTold()
    {
        rig.Start();
        string before = DeviceHelper.GetDeviceAdId();
        GDPRHelper.OptOut(true);
        MetaAnalytics.ReportAppStart();
        JsonNode payload = rig.Events()[^1]["payload"]!;
        Assert.Equal(("unknown", "unknown"), (payload["adid"].AsText(), payload["ipAddress"].AsText()));

        // Waits until the stored profile shows the opt-out before reversing it. The payload above
        // was checked without this wait, so the fields must be withheld at once. Opting back in
        // has to yield a new advertising id, neither empty nor the earlier one.
        rig.Stage.RunUntil(() => ServicesRig.User.GetSection("profile")!.Int("optOut") == 1);
        GDPRHelper.OptOut(false);
        Assert.DoesNotContain(DeviceHelper.GetDeviceAdId(), new[] { "", before });
    }

    [Fact]
    public void TheEventFileStaysSmall()
    {
        for (int i = 0; i < 50; i++)
            AnalyticsClient.SendEvent("long", new() { ["text"] = new string('x', 100_000) });
        AnalyticsClient.Flush();
        // About 5,000,000 characters were sent. The sum spans all files in the folder, so text
        // moved to a second file counts too, and the lower bound catches a client that simply
        // throws everything away.
        long kept = new FileInfo(AnalyticsClient.FilePath).Directory!.GetFiles().Sum(file => file.Length);
        Assert.InRange(kept, AnalyticsClient.LARGEST_FILE, 2 * AnalyticsClient.LARGEST_FILE);
    }

    /// <summary>
    /// The deviation is the sample one, dividing by count - 1: for 2, 6 and 20 it is sqrt((20 - 2 *
    /// 9) / 1) = 1.414. The other rows would give NaN without guards: zero hits and one hit divide
    /// by zero, and 17.9999 leaves a slightly negative value under the root.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(1, 7, 49, 7, 0)]
    [InlineData(2, 6, 20, 3, 1.414f)]
    [InlineData(2, 6, 17.9999f, 3, 0)]
    public void HitDistancesAreAlwaysNumbers(int count, float sum, float squares, float mean, float deviation)
    {
        (float foundMean, float foundDeviation) = MetaAnalytics.HitDistances(count, sum, squares);
        Assert.Equal(mean, foundMean, 0.001f);
        Assert.Equal(deviation, foundDeviation, 0.001f);
    }

    private static List<ParseNode>? Object(string json) => Parse.Tree(json)[0].List;
}

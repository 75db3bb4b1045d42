/*
 * Runs the campaign popups through taps, swipes and the back action, then checks what is on show
 * and which callbacks ran. Each test opens one popup with an Open or Show call on the rig, lets it
 * settle, acts, and settles again before it asserts, because the scene only changes as the stage
 * runs. xUnit makes a new instance for each case, so each one gets its own PopupRig and disposes
 * of it.
 */
using Content.Screens;
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;
using static Heist.Tests.PopupRig;

namespace Heist.Tests;

public sealed class CampaignPopupTests : IDisposable
{
    private readonly PopupRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData("Previous", "c")]
    [InlineData("Next Next Next", "a")]
    [InlineData("left", "b")]
    [InlineData("right", "c")]
    [InlineData("up", "a")]
    [InlineData("slowly", "a")]
    public void TheCampaignOnShowIsTheOneAccepted(string moves, string expected)
    {
        // The popup starts at index 0, which is "a". Stepping wraps at both ends: "Previous" goes
        // from a to c, and three times "Next" goes a, b, c, a.
        List<string?> accepted = [];
        rig.Promotion.ShowAccept(Campaigns("a", "b", "c"), 0, campaign => accepted.Add(campaign.id), rig.Terms, null, OwnOrder);
        rig.Settle();
        foreach (string move in moves.Split(' '))
        {
            // A word with a capital names a button to tap; a word in lower case is a kind of
            // swipe.
            if (char.IsUpper(move[0]))
                rig.Tap(move);
            else
                Swipe(move);
        }

        IEnumerable<bool> dots = Scenes.Find<VantorPositionIndicatorList>()!.Items.Select(dot => dot._currentPositionObjects[0]!.Active);
        Assert.Equal([expected == "a", expected == "b", expected == "c"], dots);
        Assert.False(Shows("CLAIM_BUTTON"));

        // A double click.
        rig.Stage.Tap("ACCEPT_BUTTON");
        // The second press comes in before the rig settles, and the callback must still have run
        // only once.
        rig.Stage.Button(true);
        rig.Stage.Button(false);
        rig.Settle();
        Assert.Equal([expected], accepted);
        Assert.Empty(Open);
    }

    [Fact]
    public void AFailedClaimKeepsBothPopupsAndAGoodOneClosesThem()
    {
        List<VantorConnectResponseCode> answers = [];
        EngagementPopups
            .AddSelection(rig.Root)
            .ShowClaim("u", Campaigns("a", "b"), rig.Promotion, (_, code, _) => answers.Add(code), rig.Terms, null, OwnOrder);
        rig.Tap("b");
        rig.Tap("CLAIM_BUTTON");
        Assert.Equal("b", (string?)rig.Backend.LastBody["campaign_id"]);
        // While the claim waits for its answer the button is unusable, so the same prize cannot be
        // claimed twice. After the refusal below it must work again, since the second claim goes
        // through the same button.
        Assert.False(ScreenProbe.Find("CLAIM_BUTTON")!.IsUsable);

        rig.Backend.Answer("{'response_code':'E_NO_PRIZES'}");
        rig.Settle();
        Assert.Equal(["Selection", "Promotion"], Open);

        rig.Tap("CLAIM_BUTTON");
        rig.Backend.AnswerOk("{'campaign_id':'b'}");
        rig.Settle();
        Assert.Empty(Open);
        Assert.Equal([VantorConnectResponseCode.ENoPrizes, VantorConnectResponseCode.IOk], answers);
    }

    [Fact]
    public void RowsAreReusedInTheOrderGivenAndActForTheirNewEntries()
    {
        List<string?> redeemed = [];
        // Each character is one entry, so the list goes from five rows to two, to none, to three.
        // A row that kept its old entry would show up as a wrong name or a wrong redeemed id.
        foreach (string ids in (string[])["abcde", "xy", "", "pqr"])
        {
            rig.History.ShowCustom("u", [.. ids.Select(id => Prize($"{id}"))], (_, entry) => redeemed.Add(entry.id), null, null, OwnOrder);
            rig.Settle();
            var rows = Scenes.FindAll<VantorCampaignHistoryItemCommon>().OrderByDescending(row => row.Object.Position.Y).ToList();
            Assert.Equal(ids, string.Concat(rows.Select(row => row._campaignNameText!.Text)));
            Assert.Equal(ids == "", Shows("HISTORY_EMPTY"));
            // The empty list has no first row and redeems nothing, which is why four rounds give
            // three ids.
            rows.FirstOrDefault().Live()?._redeemButton!.OnButtonPressed();
            rig.Back();
        }

        Assert.Equal(["a", "x", "p"], redeemed);
        // Inactive rows count too: five for the longest list and one besides. Without reuse, "xy"
        // and "pqr" would have added five more.
        Assert.Equal(1 + 5, Scenes.FindAll<VantorCampaignHistoryItemCommon>(includeInactive: true).Count);
    }

    [Fact]
    public void AShowcaseMarksWhatItShowsAndDrawsItsNamesLiterally()
    {
        VantorCampaignShowcaseData Entry(string json) => new VantorCampaignShowcaseDataInternal(FacadeRig.Json(json));
        EngagementPopups.AddShowcase(rig.Root).Show([Entry("{'campaign_id':'a','campaign_name':'<b>A</b>'}"), Entry("{}")], null, OwnOrder);
        rig.Settle();

        Assert.True(Shows("<b>A</b>"));
        Assert.True(VantorSeenItems.HasBeenSeen(VantorSeenItemTypes.CampaignShowcaseData, "a"));
        rig.Tap("SHOWCASE_BUTTON");
        Assert.Empty(Open);
    }

    /// <summary>
    /// With five entries, three and a half rows, each taking its height plus 10, fill 450: 450 /
    /// 3.5 - 10 is about 118.6. Three entries keep the height of 123.
    /// </summary>
    [Theory]
    [InlineData(3, 123)]
    [InlineData(5, 450 / 3.5f - 10)]
    public void ManyRowsGetLowerSoThatHalfOfOneMoreIsSeen(int count, float height)
    {
        EngagementPopups.AddSelection(rig.Root).ShowCustom("", Campaigns([.. Enumerable.Repeat("a", count)]), null, null, OwnOrder);
        rig.Settle();

        Assert.Equal(height, Scenes.Find<VantorCampaignSelectionItem>()!.Object.Get<Element>()!.Rect.Height, 0.1f);
    }

    private void Swipe(string how)
    {
        // "up" also moves 100 to the left, but further upwards, and must not change the campaign.
        // "slowly" falls to the default and takes the same way as "left"; it differs only in the
        // 60 passed below instead of 10.
        Vector2 way = how switch
        {
            "right" => new(150, 0),
            "up" => new(-100, 140),
            _ => new(-150, 0),
        };
        rig.Stage.Drag(Scenes.Find<VantorGestureDetector>()!.Object.Get<Element>()!.ScreenRect.Centre, way, how == "slowly" ? 60 : 10);
    }
}

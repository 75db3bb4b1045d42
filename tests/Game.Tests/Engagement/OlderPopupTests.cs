using Content.Screens;
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;

namespace Heist.Tests;

public sealed class OlderPopupTests : IDisposable
{
    private readonly PopupRig rig = new();

    public void Dispose() => rig.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void ShownTwiceItClosesOnceAndReportsWhileStillOnTheStack(int framesBeforeHiding)
    {
        VantorTermsPopup terms = OlderPopups.AddTerms(rig.Root);
        List<bool> reports = [];
        terms.Show("first", null);
        terms.Show("second", () => reports.Add(VantorPopups.IsAPopupActive()));
        rig.Stage.Step(framesBeforeHiding);
        terms.Hide();
        rig.Settle();

        Assert.Equal([true], reports);
        Assert.Empty(VantorPopups.Popups);
    }

    [Fact]
    public void DestroyedWhileOpenItLeavesTheStack()
    {
        OlderPopups.AddTerms(rig.Root).Show("terms", null);
        rig.Root.Destroy();
        rig.Stage.Step();

        Assert.Empty(VantorPopups.Popups);
    }

    [Fact]
    public void APictureThatComesAfterTheNextRecordIsNotShown()
    {
        VantorPromoPopup popup = OlderPopups.AddPromo(rig.Root);
        Media first = new("first"),
            second = new("second");
        var picture = new Texture(2, 2);
        popup.Show(first, null);
        popup.Show(second, null);
        second.OnTexture!("second", picture);
        first.OnTexture!("first", new Texture(2, 2));

        Assert.Same(picture, popup.landscapeMedia.image.Sprite!.Texture);
        Assert.False(popup.landscapeMedia.spinner.Enabled);
    }

    [Theory]
    [InlineData("/missing/local", "file:///missing/remote", 2, false)]
    [InlineData("", "file:///missing/remote", 1, false)]
    [InlineData("", "", 0, true)]
    public void AFilmIsTriedFromItsFileAndThenOnceFromTheWeb(string file, string web, int failures, bool keepsSpinning)
    {
        VantorPromoPopup popup = OlderPopups.AddPromo(rig.Root);
        popup.Show(new Media("film") { Film = (web, file) }, null);
        rig.Settle();

        Assert.Equal(failures, rig.Stage.TakeErrors().Length);
        Assert.Equal((keepsSpinning, false), (popup.landscapeMedia.spinner.Enabled, popup.landscapeMedia.renderImage.Enabled));
    }

    [Theory]
    [InlineData("I_OK", false, 0)]
    [InlineData("I_OK", true, 1)]
    [InlineData("E_INVALID_CAMPAIGN_ID", false, 2)]
    public void AClaimClosesOnlyWhatItHasFinishedAndAlwaysReachesTheCaller(string reply, bool browsesOn, int stayOpen)
    {
        int completions = 0;
        VantorClaimSelectionPopup selection = OlderPopups.AddClaimSelection(rig.Root);
        ClaimUtils.SelectAndClaimCampaignPrize(
            "u",
            PopupRig.Campaigns("a", "b", "c"),
            selection,
            OlderPopups.AddPromo(rig.Root),
            (_, _, _) => completions++,
            null
        );
        rig.Tap("a");
        rig.Tap("Previous");
        rig.Tap("CLAIM_BUTTON");
        Assert.Equal("c", (string?)rig.Backend.LastBody["campaign_id"]);
        if (browsesOn)
            rig.Tap("Next");
        rig.Backend.Answer($"{{'response_code':'{reply}','data':{{'campaign_id':'c'}}}}");
        rig.Settle();

        Assert.Equal((1, stayOpen), (completions, VantorPopups.Popups.Count));
    }

    [Theory]
    [InlineData(-200, 3, "b")]
    [InlineData(200, 3, "c")]
    [InlineData(-200, 1, "a")]
    public void ASwipeTurnsThePage(float pixels, int count, string shown)
    {
        VantorPromoPopup popup = OlderPopups.AddPromo(rig.Root);
        popup.ShowAccept(PopupRig.Campaigns("a", "b", "c")[..count], 0, null);
        VantorGestureDetector swipes = popup.landscapeBrowser._gestureDetector;
        rig.Settle();
        swipes.OnPointerDown(new PointerEvent());
        swipes.OnPointerUp(new PointerEvent { Position = new Vector2(pixels, 0) });

        Assert.Equal(shown, popup.landscapeCampaignName.Text);
    }

    [Theory]
    [InlineData("c1", true)]
    [InlineData("c2", false)]
    public void AnEmailReplyCountsOnlyForThePrizeOnShow(string reopened, bool counts)
    {
        VantorClaimPopup popup = OlderPopups.AddClaim(rig.Root);
        VantorRequestRedemptionEmailSection email = popup.requestRedemptionEmailSection;
        popup.Show("u", PopupRig.Prize("c1"), null);
        email._landscapeEmail.Text = "robin@vault.example";
        email.OnRequestRedemptionEmail();
        email.OnRequestRedemptionEmail();
        popup.Show("u", PopupRig.Prize(reopened, "'redemption_method':'CODE_DYNAMIC',"), null);
        rig.Backend.AnswerOk("{}");

        Assert.Single(rig.Backend.Sent);
        Assert.Equal($"KEY-{reopened}", Shell.Clipboard);
        Assert.Equal(counts, email._landscapeRequestRedemptionEmailSuccess.Active);
        Assert.Equal(counts, Preferences.Has(VantorRedemptionEmailSection.EmailAddressKey));
    }

    [Fact]
    public void TheHistoryIsFetchedOnceIntoTheRowsThatItHas()
    {
        VantorHistoryPopup popup = OlderPopups.AddHistory(rig.Root);
        popup.Show("u", [PopupRig.Prize("a"), PopupRig.Prize("b"), PopupRig.Prize("c")], null, null);
        popup.Show("u", null, null);
        popup.Show("u", null, null);
        rig.Backend.AnswerOk("[{'campaign_id':'d','campaign_name':'d'}]");

        Assert.Single(rig.Backend.Sent);
        Assert.Equal(
            [("d", true), ("b", false), ("c", false)],
            popup.landscapeHistoryContent.Object.Children.Select(row => (row.Get<VantorHistoryItem>()!.title.Text, row.Active))
        );
    }

    [Fact]
    public void AFetchedHistoryIsScrolledToItsEnd()
    {
        VantorHistoryPopup popup = OlderPopups.AddHistory(rig.Root);
        popup.Show("u", null, null);
        rig.Backend.AnswerOk(
            $"[{string.Join(',', Enumerable.Range(0, 9).Select(i => $"{{'campaign_id':'{i}','campaign_name':'no {i}'}}"))}]"
        );
        rig.Settle();

        Assert.Equal((false, true), (PopupRig.Shows("no 0"), PopupRig.Shows("no 8")));
    }

    private sealed record Media(string? id) : VantorMediaContainer
    {
        public (string Web, string File)? Film { get; init; }
        public OnTextureGet? OnTexture { get; private set; }
        public bool hasImageMedia => true;
        public bool hasVideoMedia => Film != null;

        public void GetTexture(string? cookie, OnTextureGet? onGet) => OnTexture = onGet;

        public void GetVideoURL(string? cookie, OnVideoGet? onGet) => onGet!(cookie, Film!.Value.Web, Film.Value.File, false);

        public void ClearCache() { }
    }
}

/*
 * Opens the older popups in a scene and checks what they show, what they report and when they
 * leave the popup stack. A typical test adds a popup under the rig's root, shows it, lets the rig
 * settle and then reads its fields or VantorPopups.Popups. Backend requests stay open until the
 * test answers them, and Media keeps the picture callback for the test to call, so replies can be
 * made to arrive late or in the wrong order.
 */
using System.Text.Json.Nodes;
using Content.Screens;
using CorvaneVantorSDK;
using Server.Engagement;
using static CorvaneVantorSDK.VantorConnect;

namespace Heist.Tests;

public sealed class OlderPopupTests : IDisposable
{
    private readonly PopupRig rig = new();

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// With 0 the popup is hidden before a single frame has passed since it was shown, with 30
    /// after its opening has had time to run.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void ShownTwiceItClosesOnceAndReportsWhileStillOnTheStack(int framesBeforeHiding)
    {
        VantorTermsPopup terms = OlderPopups.AddTerms(rig.Root);
        List<bool> reports = [];
        terms.Show("first", null);
        // Records whether the stack still holds a popup at the moment of the callback, so the
        // expected [true] checks both the count and the timing.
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
        // The popup goes without Hide being called, so leaving the stack has to follow from its
        // destruction.
        rig.Root.Destroy();
        rig.Stage.Step();

        Assert.Empty(VantorPopups.Popups);
    }

    [Fact]
    public void APictureThatComesAfterTheNextRecordIsNotShown()
    {
        VantorPromoPopup popup = OlderPopups.AddPromo(rig.Root);
        Media first = new("first");
        Media second = new("second");
        var picture = new Texture(2, 2);
        popup.Show(first, null);
        popup.Show(second, null);
        // The answers arrive in reverse: the current record's picture first, then the one for the
        // record already replaced, which must not overwrite it.
        second.OnTexture!("second", picture);
        first.OnTexture!("first", new Texture(2, 2));

        Assert.Same(picture, popup.landscapeMedia.image.Sprite!.Texture);
        Assert.False(popup.landscapeMedia.spinner.Enabled);
    }

    /// <summary>
    /// Both sources missing give two errors, one for each try. An empty file path is passed over
    /// and leaves one. With neither there is nothing to try, so no error comes and the spinner goes
    /// on.
    /// </summary>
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

    [Fact]
    public void AFilmWhoseFileFailsMidwayGoesOnFromTheWeb()
    {
        byte[] picture = PopupRig.Jpeg();
        // The web's film is a single picture, so once it plays its frame is 0.
        using var web = new LoopbackWebServer(_ => new WebAnswer(200, "video/any", picture));
        string file = Path.Combine(rig.Stage.Folder, "film.mov");
        // Three pictures at 12 a second last 0.25 seconds. The fourth has another size, 16 instead
        // of 8, and makes the file fail after playback has begun.
        File.WriteAllBytes(file, MotionJpeg.Join([picture, picture, picture, PopupRig.Jpeg(side: 16)], 12));
        VantorPromoPopup popup = OlderPopups.AddPromo(rig.Root);
        popup.Show(new Media("film") { Film = ($"{web.Root}/film", file) }, null);
        rig.Stage.Run(1);

        Assert.Single(rig.Stage.TakeErrors());
        Assert.Equal(0, popup.landscapeMedia.videoPlayer.Frame);
    }

    [Fact]
    public void ABackendCannotNameALocalFileAsItsFilm()
    {
        string file = Path.Combine(rig.Stage.Folder, "private.jpg");
        // The file exists and would play as a film of one picture, so the failure comes from how
        // it is named and not from its content.
        File.WriteAllBytes(file, PopupRig.Jpeg());
        JsonNode json = FacadeRig.Json("{'campaign_id':'a'}");
        // Set on the node directly, so the path needs no escaping inside the quoted JSON text.
        json["campaign_promo_video"] = file;
        VantorPromoPopup popup = OlderPopups.AddPromo(rig.Root);
        popup.ShowAccept(new VantorCampaignInternal(json), null);
        rig.Settle();

        Assert.Contains(file, Assert.Single(rig.Stage.TakeErrors()));
        // The video area is open but its picture stays off, so nothing of the file is shown.
        Assert.Equal((true, false), (popup.landscapeMedia.videoRoot.Active, popup.landscapeMedia.renderImage.Enabled));
    }

    [Fact]
    public void ItsPicturesGoBackToTheCache()
    {
        using var web = new LoopbackWebServer(_ => new WebAnswer(200, "image/png", new Texture(8, 4).ToPng()));
        VantorAssetCache cache = rig.Backend.Facade.assetCache;
        VantorPromoPopup popup = OlderPopups.AddPromo(rig.Root);
        // Two IDs give two addresses and so two cached pictures: one that is replaced while the
        // popup is open and one still on show when it is destroyed.
        foreach (string id in (string[])["a", "b"])
        {
            popup.Show(
                new VantorCampaignInternal(FacadeRig.Json($"{{'campaign_id':'{id}','campaign_promo_image':'{web.Root}/{id}'}}")),
                null
            );
            rig.Stage.RunUntil(() => popup.landscapeMedia.image.Enabled);
        }

        rig.Root.Destroy();
        rig.Stage.Step();
        // A limit of 0 drops what nobody uses, so a picture that the popup had failed to give back
        // would still be counted.
        cache.TextureCacheMemoryLimit = 0;
        Assert.Equal(0, cache.UsedTextureMemory);
    }

    [Fact]
    public void EachReportsItsOpeningAndClosingAndALeavingOneTakesNoClick()
    {
        OlderPopups.AddTerms(rig.Root);
        VantorClaimPopup claim = OlderPopups.AddClaim(rig.Root);
        claim.Show("u", PopupRig.Prize(), null);
        rig.Tap("TERMS_BUTTON");
        rig.Back();
        claim.Hide();
        // Pressed after Hide but before settling, while the popup is on its way out. A second
        // PressButton event in the list would show that it still took the click.
        GameObjectUtils.SimulateButtonPress(claim.landscapeView.Object.GetInChildren<VantorButton>()!.Object);
        rig.Settle();

        // An opening is reported with what lay beneath it, so the first has an empty context. A
        // closing is reported with the whole stack, the closing popup included.
        Assert.Equal(
            [
                "OpenPopupContent <Empty>",
                "PressButton VantorClaimPopup",
                "OpenPopupContent VantorClaimPopup",
                "ClosePopupContent VantorClaimPopup > VantorTermsPopup",
                "ClosePopupContent VantorClaimPopup",
            ],
            rig.Events.Select(sent => $"{sent.Type} {sent.Parameters.GetValueOrDefault(VantorEventParameterType.Context)}")
        );
    }

    [Fact]
    public void ASceneWithoutATermsPopupIsToldSo()
    {
        OlderPopups.AddClaim(rig.Root).Show("u", PopupRig.Prize(), null);
        rig.Tap("TERMS_BUTTON");

        Assert.Contains("VantorTerms pop-up not found.", Assert.Single(rig.Stage.TakeErrors()));
    }

    /// <summary>
    /// After a success both popups close, unless the user has browsed on to another campaign, in
    /// which case the promo popup stays. After an error both stay open for another try. The
    /// completion callback runs once in each case.
    /// </summary>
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
        // Going back from the first of three campaigns wraps round to the last, so "c" is the one
        // claimed.
        rig.Tap("Previous");
        rig.Tap("CLAIM_BUTTON");
        Assert.Equal("c", (string?)rig.Backend.LastBody["campaign_id"]);
        // Leaves "c" while its claim is still unanswered, so the reply no longer concerns the
        // campaign on show.
        if (browsesOn)
            rig.Tap("Next");
        rig.Backend.Answer($"{{'response_code':'{reply}','data':{{'campaign_id':'c'}}}}");
        rig.Settle();

        Assert.Equal((1, stayOpen), (completions, VantorPopups.Popups.Count));
    }

    /// <summary>
    /// A swipe to the left goes on to the next campaign, one to the right goes back and wraps from
    /// "a" to "c". A single campaign has nowhere to go.
    /// </summary>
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
        // The press is at the default position, zero, so the release position alone gives the
        // length and direction of the swipe.
        swipes.OnPointerDown(new PointerEvent());
        swipes.OnPointerUp(new PointerEvent { Position = new Vector2(pixels, 0) });

        Assert.Equal(shown, popup.landscapeCampaignName.Text);
    }

    /// <summary>
    /// The reply belongs to c1. If c2 is on show by then, no success may appear and the address may
    /// not be stored.
    /// </summary>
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
        // Repeats the request while the first is unanswered, and must not send a second one.
        email.OnRequestRedemptionEmail();
        // Shows a prize again before the reply comes. The clipboard must end up with the code of
        // this prize.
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
        // A given list fills three rows without a request. The null lists below ask the backend,
        // and the second of them joins the request already running.
        popup.Show("u", [PopupRig.Prize("a"), PopupRig.Prize("b"), PopupRig.Prize("c")], null, null);
        popup.Show("u", null, null);
        popup.Show("u", null, null);
        rig.Backend.AnswerOk("[{'campaign_id':'d','campaign_name':'d'}]");

        Assert.Single(rig.Backend.Sent);
        // One fetched entry reuses the first of the three rows. The other two are switched off and
        // keep their old text, so activity and not text tells what is listed.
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
        // Nine entries are more than fit in view, so showing the last one pushes the first out of
        // sight.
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

        /// <summary>
        /// Does not answer but keeps the callback, so the test chooses when and in which order
        /// pictures arrive.
        /// </summary>
        public void GetTexture(string? cookie, OnTextureGet? onGet) => OnTexture = onGet;

        /// <summary>
        /// Answers at once with the web address first and the file second. Film must be set, which
        /// hasVideoMedia tells the caller.
        /// </summary>
        public void GetVideoURL(string? cookie, OnVideoGet? onGet) => onGet!(cookie, Film!.Value.Web, Film.Value.File, false);

        public void ClearCache() { }
    }
}

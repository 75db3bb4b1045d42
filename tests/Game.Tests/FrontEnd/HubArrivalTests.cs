/*
 * Puts news for the player on the server while he is away from the hub or busy, then checks what
 * the hub shows on his return and what it leaves in his profile. Change edits the server's records
 * and lets time pass so that the profile can follow, and ComeHome enters the hub and gives its
 * popups time to appear. Several tests depend on the order of these steps, since one notice has to
 * wait until another is closed.
 */
using FE;
using Server;
using Vq8;
using Record = Server.Record;

namespace Heist.Tests;

/// <summary>What has happened while the player was away, as the hub puts it to him.</summary>
public sealed class HubArrivalTests : IDisposable
{
    private const string NoSponsors = """{"game_globals":{"index":"index","rows":{"93":{"value":"0"}}}}""";

    private readonly TestFrontEnd front = new(inClan: true, tuning: NoSponsors);

    private static PlayerProfile Profile => PlayerProfile.instance;

    public void Dispose() => front.Dispose();

    /// <summary>
    /// A later season beats an earlier one, and within one season its end beats its start, whatever
    /// the order of sending. Ids such as gone and lost give way even to a start notice of season_2.
    /// </summary>
    [Theory]
    [InlineData("sb:season_2 se:season_2", "se:season_2")]
    [InlineData("se:season_2 sb:season_2", "se:season_2")]
    [InlineData("sb:season_3 se:season_2", "sb:season_3")]
    [InlineData("se:gone sb:season_2 se:lost", "sb:season_2")]
    public void OfSeveralSeasonNoticesTheLatestIsChosenAndAllAreDeleted(string sent, string chosen)
    {
        front.Stage.Run(2);
        // Away from the hub the notices pile up in the queue, so that Latest has them all to
        // choose from.
        front.Act("mask_store");
        // The first two characters are the kind of mail and the rest after the colon is its
        // content: sb:season_2 is sent as sb with season_2.
        Change((_, player) => Array.ForEach(sent.Split(' '), notice => Mail.Send(player, TimeHelper.now, notice[..2], notice[3..])));
        SeasonMessage latest = EnterVault.Latest(Profile.SeasonMessagesQueue);
        Assert.Equal(chosen, $"{(latest.startSeason ? "sb" : "se")}:{latest.seasonID}");

        ComeHome();
        Assert.Equal(latest, Assert.Single(Profile.SeasonMessages.Values));
        // Either popup may be the one on show, depending on the row, so both are told that they
        // were hidden. That removes the last message.
        Array.ForEach([Core.instance.newSeason, Core.instance.endSeason], (BaseSeasonScreen popup) => popup.OnPopupHiden());
        Assert.Empty(Profile.SeasonMessages);
    }

    [Fact]
    public void HeIsToldOfBeingPutOutOfAClanAndJoinsWhenItAcceptsHimAgainButAfterANewLevel()
    {
        (string id, string name) = (Profile.clanID!, Profile.clanName!);
        // Id and name were read beforehand because the dismissal takes him out of the clan, yet
        // the notice must still name it.
        front.Stage.Run(2);
        Change((records, _) => Clan.Find(records, id)!.Dismiss(Profile.publicID));
        Assert.NotNull(ScreenProbe.Find(TextHelper.FormatStoreText("CLAN_KICKED_POPUP_MESSAGE", name)));
        // The flag is already down while the notice is still open, so it cannot bring up a second
        // one.
        Assert.False(Profile.inClan || Profile.kickedFromClan);
        front.Acknowledge();

        Change(
            (records, player) =>
            {
                // GainXp takes an amount to add, so the threshold of the next level less what he
                // has puts him exactly on that level.
                player.GainXp(Constants.GetExperienceForPlayerLevel(Profile.Level + 1) - player.Xp);
                Clan.Find(records, id)!.Admit(player);
                Mail.Send(player, records.Now, "cla", id);
            }
        );
        // Two seconds on, the acceptance is still waiting. It is acted on after the level-up has
        // been closed.
        Assert.Single(Profile.ClanAcceptRequestMessages);

        front.Stage.RunUntil(() => Core.instance.navBars.isShowingLevelUp);
        Core.instance.navBars.CloseLevelUp();
        front.Stage.Run(2);
        Assert.Equal((true, false, 0), (Profile.inClan, Profile.joiningClan, Profile.ClanAcceptRequestMessages.Count));
    }

    /// <summary>He has asked one clan, and on the same screen joins another, as its answer comes and is taken back.</summary>
    [Fact]
    public void AClanThatTakesHimInAndPutsHimOutAtOnceDoesNotCostHimTheNextOne()
    {
        string id = Profile.clanID!;
        front.Stage.Run(2);
        Change((records, _) => Clan.Find(records, id)!.Dismiss(Profile.publicID));
        front.Acknowledge();
        front.Raise(Noteable.RequestClans);
        // Acceptance and dismissal fall into one transaction, so there is no moment between them
        // in which the server shows him as a member.
        Change(
            (records, player) =>
            {
                Clan other = Clan.Find(records, $"{Ids.FirstClan}")!;
                Applications.Accept(records, other, player);
                other.Dismiss(Profile.publicID);
            }
        );
        Profile.StartJoiningClan();
        // Assert.Null serves as the handler of the answer, so an answer that carries anything
        // fails the test there.
        Profile.GetClan(id, _ => Profile.JoinClan(Assert.Null));
        front.Stage.Run(2);

        ComeHome();
        // He ends in the clan he joined himself, not outside all clans because of the other one's
        // dismissal.
        Assert.Equal((true, id), (Profile.inClan, Profile.clanID));
    }

    [Fact]
    public void AClanNoticeThatComesDuringAChangeOfScreenIsShownOnArrival()
    {
        front.Stage.Run(2);
        // GoTo only starts the change. The popup asked for next must be held back and then shown
        // on arrival, not lost.
        front.Director.GoTo("mask_store");
        Core.instance.ShowClanPopup(new Core.ClanPopupInfo(Core.ClanPopupInfo.Mode.GIFT, "Mothwing"));
        Assert.False(Core.instance.clanInfoPopup.isShowing);

        front.Settle();
        front.Stage.Run(1);
        Assert.Equal(("mask_store", true), (front.State, Core.instance.clanInfoPopup.isShowing));
    }

    [Fact]
    public void ABadLinkWaitsForTheRequestForAReviewAndIsThenForgotten()
    {
        front.Act("mask_store");
        // Link status and review request are both pending when he comes home. The request is shown
        // first and the link popup stays inactive until the next visit.
        Profile.SetDeepLinkStatus("CODE-EXPIRED");
        Change((records, player) => Mail.Send(player, records.Now, "re", ""));
        ComeHome();
        Assert.NotNull(ScreenProbe.Find(TextHelper.GetGeneralText("REVIEW_REQ_TITLE")));
        Assert.False(Core.instance._deepLink.Object.Active);

        ScreenProbe.Find("Refuse")!.Object.Get<Button>()!.Click();
        front.Act("mask_store");
        front.Stage.Run(1);
        ComeHome();
        Assert.False(Profile.RequestReview);
        Assert.True(Core.instance._deepLink.Object.Active);

        // Seeing the popup does not clear the status; closing it does.
        Core.instance._deepLink.OnCloseAction();
        front.Stage.Run(1);
        Assert.Equal("", Profile.GetDeepLinkStatus());
    }

    [Fact]
    public void AfterAYesToTheRequestForAReviewTheBackKeyIsHeardAtOnce()
    {
        front.Acknowledge();
        front.Act("mask_store");
        Change((records, player) => Mail.Send(player, records.Now, "re", ""));
        ComeHome();
        ScreenProbe.Find("Accept")!.Object.Get<Button>()!.Click();
        front.Stage.Run(1);

        // The quit question can come up only if nothing left over from the accepted request takes
        // the key first.
        front.Stage.Press(Key.Escape);
        front.Stage.Run(1);
        Assert.NotNull(ScreenProbe.Find(TextHelper.GetGeneralText("QUIT_TITLE")));
    }

    [Fact]
    public void AnOfferThatHasBeenTakenLeavesTheBanner()
    {
        front.Stage.RunUntil(() => ScreenProbe.Find("Offer") != null);
        // The banner shows the offer with the lowest order, so sorting tells the test which text
        // to expect. At least two offers are needed, as the second must take over when the first
        // is converted.
        HouseAdDefinition[] offers = [.. Profile.HouseAds.Values.OrderBy(ad => ad.order)];
        Assert.NotNull(ScreenProbe.Find(offers[0].localisedText));

        offers[0].OnConverted();
        front.Stage.Run(1);
        Assert.Null(ScreenProbe.Find(offers[0].localisedText));
        Assert.NotNull(ScreenProbe.Find(offers[1].localisedText));

        Array.ForEach(offers[1..], ad => ad.OnConverted());
        front.Stage.Run(1);
        Assert.Null(ScreenProbe.Find("Offer"));
    }

    private void ComeHome()
    {
        front.Act("enter_vault");
        front.Stage.Run(2);
    }

    /// <summary>
    /// The record passed on is looked up by the player's public id inside the transaction. The two
    /// seconds afterwards let the change reach the client, so callers can assert at once.
    /// </summary>
    private void Change(Action<Transaction, Record> change)
    {
        front.Line.Server.Change(records => change(records, records.Find(RecordKey.User(Profile.publicID))!));
        front.Stage.Run(2);
    }
}

/*
 * Plays the clan mate from the server's side while the player answers through the invitation
 * popup. The constructor clears the first notice and calls Invite, which sets the fields leader
 * and party that the tests use afterwards. Change runs an edit on the player's clan and then two
 * seconds of play. Where something has to happen in the middle of a transition, the tests call the
 * server directly, so that no time passes.
 */
using FE;
using Server;
using static Heist.Texts;

namespace Heist.Tests;

/// <summary>A clan mate has opened a party, and asks the player in the hub into it.</summary>
public sealed class InvitationTests : IDisposable
{
    private readonly TestFrontEnd front = new(inClan: true);
    private string leader = "";
    private string party = "";

    public InvitationTests()
    {
        front.Acknowledge();
        Invite();
    }

    private static ClanInfoPopup Notice => Core.instance.clanInfoPopup;

    public void Dispose() => front.Dispose();

    [Fact]
    public void ItComesBackOnEachScreenUntilThereIsNoSeat()
    {
        Assert.True(Notice.Asks(party));
        // The unanswered invitation has to be put again after each change of screen, for the same
        // party.
        foreach (string screen in (string[])["mask_store", "enter_vault"])
        {
            front.Act(screen);
            front.Stage.Run(2);
            Assert.True(Notice.Asks(party));
        }

        // The leader's new activity withdraws the invitation at once, and the next screen must not
        // bring it back.
        Change((_, clan) => clan.SetActivity(leader, Party.ACTIVITY_THIEVING));
        Assert.False(Notice.isShowing);
        front.Act("mask_store");
        front.Stage.Run(2);
        Assert.False(Notice.isShowing);
    }

    [Fact]
    public void WhoHasSaidNoIsNotAskedAtEveryWordOfTheLeader()
    {
        Notice.OnNegativeClick();
        Change((_, clan) => clan.SetActivity(leader, Party.ACTIVITY_LEADING_PARTY));
        Assert.False(Notice.isShowing);
        // This opens a new party with the same leader, so the refusal holds for more than the one
        // party he said no to.
        Invite();
        Assert.False(Notice.isShowing);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGuestWhoseLeaderGoesIsToldSoOnWhicheverScreen(bool onTheWayToTheVan)
    {
        Notice.OnPositiveClick();
        front.Stage.RunUntil(() => front.State == "role_profile");
        front.Settle();
        // The press is not followed by Settle, so the leader disappears while the change to the
        // van is still running.
        if (onTheWayToTheVan)
            ((ProfileScreen)front.Director.currentScreen!).OnPressedGo();
        Change((records, _) => ClanParty.Find(records, party)!.Remove(leader));

        front.Stage.RunUntil(() => ScreenProbe.Find(Get("general_text", "PARTY_DISBANDED_TITLE")) != null);
        front.Settle();
        Assert.False(PlayerProfile.instance.inParty);
        Assert.NotEqual("mm_van", front.State);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASniperWhoAcceptsOnTheRoleScreenIsShownAsAThiefUnlessTheVanHasGone(bool isThere)
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (GameRole.Sniper, true);
        front.Raise(Noteable.SelectedSniperRoleSOLO);
        front.Stage.Run(2);
        Notice.OnPositiveClick();
        // No frame has run since the click, so the party is gone before the join can be completed.
        // He must then remain a solo sniper, whereas a successful join turns him into a thief in a
        // party.
        if (!isThere)
            front.Line.Server.Change(records => ClanParty.Find(records, party)!.Close());
        front.Stage.Run(3);

        var screen = (ProfileScreen)front.Director.currentScreen!;
        Assert.Equal(
            (isThere, isThere, Get("general_text", isThere ? "PROFILE_MODE_PVP" : "PROFILE_MODE_SOLO")),
            (PlayerProfile.instance.inParty, screen.threeDThief.Active, screen.title.Text)
        );
    }

    [Theory]
    [InlineData("role_profile")]
    [InlineData("gadgets_store")]
    public void WhoIsBetweenTwoScreensWhenItsLeaderStartsRidesAlong(string next)
    {
        Notice.OnPositiveClick();
        // He must be known as a member first, or the start would not concern him.
        front.Stage.RunUntil(() => PlayerProfile.instance.Party.Members.Count > 0);
        // The two rows catch him in different transitions: on the way to role_profile, or from
        // there to the store.
        if (next != "role_profile")
        {
            front.Stage.RunUntil(() => front.State == "role_profile");
            front.Settle();
            ((ProfileScreen)front.Director.currentScreen!).OnPressedGadgets();
        }
        front.Stage.RunUntil(() => front.Director.isChangingScreen);
        // The start is written straight to the party's profile, without the two seconds of Change,
        // which could let the transition end.
        front.Line.Server.Change(records => ClanParty.Find(records, party)!.Profile["start"] = long.Parse(leader));

        // This wait is the check itself: he has to reach the van within its limit.
        front.Stage.RunUntil(() => front.State == "mm_van", 20);
    }

    [Fact]
    public void WhoIsPutOutOfTheClanOnTheWayToAStoreStillFindsHome()
    {
        Notice.OnPositiveClick();
        front.Stage.RunUntil(() => front.State == "role_profile");
        front.Settle();
        ((ProfileScreen)front.Director.currentScreen!).OnPressedGadgets();
        // Sent while the change to the store is running. Two presses of back must then lead to the
        // hub.
        Change((_, clan) => clan.Dismiss(PlayerProfile.instance.publicID!));
        front.Settle();

        front.Director.OnClickBack(applicationBackButton: true);
        front.Settle();
        front.Director.OnClickBack(applicationBackButton: true);
        front.Settle();
        Assert.Equal("enter_vault", front.State);
    }

    /// <summary>
    /// May be called again: a party that the leader still has is closed first, and party then holds
    /// the id of the new one. First throws if the clan has no generated member. The activity is
    /// announced last, when the party is open and its leader seated.
    /// </summary>
    private void Invite()
    {
        Change(
            (records, clan) =>
            {
                leader = clan.Members.First(Ids.IsGenerated);
                ClanParty.LedBy(records, clan, leader)?.Close();
                var van = ClanParty.Open(records, clan, leader);
                van.Seat(records.Find(RecordKey.User(leader))!, new() { ["mask"] = Constants.ThiefMaskList[0].productID });
                party = van.Id;
            }
        );
        Change((_, clan) => clan.SetActivity(leader, Party.ACTIVITY_LEADING_PARTY));
    }

    /// <summary>
    /// The clan is found through the player's own record, so he must still be a member when this is
    /// called.
    /// </summary>
    private void Change(Action<Transaction, Clan> change)
    {
        front.Line.Server.Change(records =>
            change(records, Clan.Of(records, records.Find(RecordKey.User(PlayerProfile.instance.publicID))!)!)
        );
        front.Stage.Run(2);
    }
}

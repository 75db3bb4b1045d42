/*
 * Takes a party led by the player from its creation to the van and into the round, and checks how
 * it is left. The constructor creates the party, joins it and waits until it is full, so every
 * test starts on the profile screen with a complete crew. EnterVan goes on from there to the van.
 * Party state and several static fields of Matchmaking and MMVan are shared with the code under
 * test, and some tests set them by hand to reach a rare situation.
 */
using FE;
using Vq8;

namespace Heist.Tests;

/// <summary>The leader of a party whose mates are generated players.</summary>
public sealed class PartyVanTests : IDisposable
{
    private readonly TestFrontEnd front = new(inClan: true);

    public PartyVanTests()
    {
        front.Acknowledge();
        // The command is sent through the clan's data, which is not there at once.
        front.Stage.RunUntil(() => PlayerProfile.instance.clanData != null);
        PlayerProfile.instance.clanData!.Execute("create party", null, (_, reply, _) =>
            Core.instance.OnJoinParty(reply["partyID"].Text, reset: true, _ => front.Director.OnEvent(Noteable.CreateOrJoinParty))
        );
        // The generated mates join by themselves over time, hence the longer limit.
        front.Stage.RunUntil(() => Party.UserCount == PlayerProfile.MAX_PLAYERS_PER_PARTY, 40);
        front.Settle();
    }

    private static Party Party => PlayerProfile.instance.Party;

    public void Dispose() => front.Dispose();

    [Fact]
    public void TheMatesKeepTheirSeatsFromThePartyIntoTheRound()
    {
        MMVan van = EnterVan();
        string[] crew = [.. van.thiefCards.Select(card => card.matchPersona.publicID)];
        Assert.Equal(Party.Members.Keys.Order(), crew.Order());
        Assert.Equal(MatchmakingStatus.Inactive, Core.instance.matchmaking.status);

        van.OnStartClick();
        front.Stage.RunUntil(() => van.sniperCard.matchPersona.role == GameRole.Sniper, 15);
        // Compared without sorting, unlike the other checks: when the sniper is found, the thieves
        // must stay on the same cards.
        Assert.Equal(crew, van.thiefCards.Select(card => card.matchPersona.publicID));
        front.Stage.RunUntil(() => GameController.instance != null, 15);
        Assert.Equal(crew.Order(), GamePlayer.players.Where(seat => seat.isThief).Select(seat => seat.persona.publicID).Order());
    }

    [Fact]
    public void WhoWasPulledIntoOneMatchIsNotToldSoBeforeTheNext()
    {
        // Set by hand, as if the party had been started while he was still choosing his equipment.
        // The notice must appear once, and the flag must be down when the game begins.
        MMVan.isStarted = MMVan.wasPartyStartedInEquip = true;
        front.Director.OnEvent(Noteable.ThiefReady);
        front.Stage.RunUntil(() => ScreenProbe.Find(Texts.Get("general_text", "PARTY_FORCED")) != null);

        front.Stage.RunUntil(() => GameController.instance != null, 30);

        Assert.False(MMVan.wasPartyStartedInEquip);
    }

    [Fact]
    public void BackKeepsThePartyOnceAndThenLeavesIt()
    {
        // Back from the van returns to the profile with the party intact. The second press, from
        // there, is what leaves it.
        EnterVan().OnBackClick();
        front.Settle();
        Assert.Equal(("role_profile", true), (front.State, Party.inParty));

        front.Director.OnClickBack(applicationBackButton: true);
        front.Stage.RunUntil(() => ScreenProbe.Find(Texts.Get("general_text", "PARTY_YOU_LEFT_TITLE")) != null);
        Assert.False(Party.inParty);
    }

    [Fact]
    public void AJobThatIsOffForTwoReasonsIsToldOnce()
    {
        MMVan van = EnterVan();
        Party.StartGame(_ => { });
        PlayerProfile.instance.kickedFromClan = true;
        // Two updates in a row find the same reason to call the job off. One click on Accept must
        // be enough; a second notice would still be found afterwards.
        van.OnPlayerProfileUpdated(PlayerProfile.instance);
        van.OnPlayerProfileUpdated(PlayerProfile.instance);

        string notice = Texts.Get("general_text", "PARTY_DISBANDED_TITLE");
        front.Stage.RunUntil(() => ScreenProbe.Find(notice) != null);
        front.Stage.Run(1);
        Scenes.Find("Accept")!.Get<Button>()!.Clicked.Raise();
        front.Stage.Run(2);
        Assert.Null(ScreenProbe.Find(notice));
    }

    [Fact]
    public void TheLeadersRegionIsLeftWithThePartyAlsoWhenNoRequestLedToARoom()
    {
        DataSection profile = Party.partyData!.GetSection(Party.ProfileSection)!;
        profile.Set("region", (long)RoomRegion.Japan);
        Party.OnPartySectionChange(SectionChange.Modified, profile);
        Matchmaking finder = Core.instance.matchmaking;
        Matchmaking.partyID = Party.partyID!;
        // Two requests, because the second begins when the region is already Japan. If it noted
        // that as the region to return to, cancelling would not lead back to Europe.
        for (int request = 0; request < 2; request++)
        {
            finder.Initiate();
            front.Stage.RunUntil(() => finder.status == MatchmakingStatus.WaitingForMatch);
            Assert.Equal(RoomRegion.Japan, NetworkController.GetRegionCode());
        }

        finder.Cancel();
        front.Stage.RunUntil(() => finder.status == MatchmakingStatus.Inactive);
        Assert.Equal(RoomRegion.Europe, NetworkController.GetRegionCode());
    }

    [Fact]
    public void TheStartOfTheLastPartyCallsNobodyIntoTheNextOnesVan()
    {
        (string id, DataSection profile) = (Party.partyID!, Party.partyData!.GetSection(Party.ProfileSection)!);
        Party.LeaveParty(_ => { });
        front.Stage.RunUntil(() => Party.pendingAction == Party.PendingAction.None);
        // The old party's section is changed after he has left it, so this late start must be
        // ignored and not be remembered for the next party.
        profile.Set("start", 2_000_001);
        Party.OnPartySectionChange(SectionChange.Modified, profile);

        Core.instance.OnJoinParty(id, reset: true, _ => { });
        front.Stage.RunUntil(() => Party.inParty);

        Assert.False(Party.isCalling);
        front.Stage.RunUntil(() => Party.pendingAction == Party.PendingAction.None);
        // Takes the logged errors without checking them, as they are not the subject here.
        front.Stage.TakeErrors();
    }

    [Fact]
    public void AnInvitationThatLeadsNowhereLeavesHimWhatHeWasAboutToPlay()
    {
        // Null means no answer yet, which the wait below needs to tell apart from a refusal.
        bool? hasJoined = null;
        Party.LeaveParty(_ => { });
        front.Stage.RunUntil(() => Party.pendingAction == Party.PendingAction.None);
        (Matchmaking.matchRole, Matchmaking.soloMode) = (GameRole.Sniper, true);

        Core.instance.OnJoinParty("7999999", reset: false, joined => hasJoined = joined);
        front.Stage.RunUntil(() => hasJoined != null);

        Assert.Equal((false, GameRole.Sniper, true), (hasJoined, Matchmaking.matchRole, Matchmaking.soloMode));
        Assert.NotEmpty(front.Stage.TakeErrors());
    }

    [Fact]
    public void WhoGivesUpARoundThatDoesNotLoadHasLeftTheParty()
    {
        // The main scene nix is one that does not load, so the round hangs until he gives up with
        // Escape.
        NetworkController.instance!.LoadAdditiveScenes([new(SceneDesc.SPLASH, SceneType.Splash), new("nix", SceneType.Main)]);
        front.Stage.Run(20);
        front.Stage.Press(Key.Escape);
        front.Stage.RunUntil(() => NetworkController.loadedLevelName == GameController.FRONT_END_SCENE, 10);
        Assert.False(Party.inParty);
        Assert.Single(front.Stage.TakeErrors());
    }

    /// <summary>
    /// Must be called on the profile screen while it shows the party as full; on another screen the
    /// cast throws. The two seconds after the change give the van time to fill its cards.
    /// </summary>
    private MMVan EnterVan()
    {
        Assert.True(((ProfileScreen)front.Director.currentScreen!).fullText.Active);
        ((ProfileScreen)front.Director.currentScreen!).OnPressedGo();
        front.Settle();
        front.Stage.Run(2);
        return (MMVan)front.Director.currentScreen!;
    }
}

/*
 * Follows matchmaking on the real screens from the ready button through the van into a round, and
 * the van's scene after one. Go starts a search and returns when it was entered. Tests that play
 * the server themselves catch the queued request with AwaitRequest and feed an answer to
 * ServerMessenger, directly or through AnswerWithSeats. The results are read from Finder's status,
 * from the figures in the van and from the text on screen.
 */
using FE;
using Vq8;

namespace Heist.Tests;

/// <summary>From Go to the round and back, on the real screens.</summary>
public sealed class VanTests : IDisposable
{
    private readonly TestFrontEnd front = new();

    private static Matchmaking Finder => Core.instance.matchmaking;

    private static MMVan3D Van => Scenes.Find<MMVan3D>()!;

    private TestStage Stage => front.Stage;

    public void Dispose() => front.Dispose();

    [Theory]
    [InlineData(GameRole.Thief, 12, SceneDesc.THIEF_HUD)]
    [InlineData(GameRole.Sniper, 10, SceneDesc.SNIPER_HUD)]
    public void ThePlayersComeOneByOneAndAreThoseOfTheRound(GameRole role, float secondsToRequest, string hud)
    {
        PlayerProfile.customMap = Constants.GetMapInfo("yard");
        float entered = Go(role);
        float requested = 0;
        // Notes the time of RequestPlayRound and keeps it through later events; the loop below
        // runs until it is set.
        front.Director.onNoteable += what => requested = what == Noteable.RequestPlayRound ? Clock.Time : requested;
        List<MMVanCard> cards = Scenes.FindAll<MMVanCard>();
        List<MatchPersona> shown = [];
        while (requested == 0)
        {
            Stage.Step();
            // Each step adds the cards that have gained a name since the last one, so shown keeps
            // the order of arrival.
            shown.AddRange(
                cards
                    .Select(card => card.matchPersona)
                    .Where(seat => seat.name != "")
                    .ExceptBy(shown.Select(seat => seat.name), seat => seat.name)
            );
            // Nobody may show before five seconds have passed. After that the limit grows by one a
            // second: two at 5 seconds, three at 6, five at 8.
            Assert.InRange(shown.Count, 0, Clock.Time - entered < 5 ? 0 : (int)(Clock.Time - entered) - 3);
        }

        Assert.True(shown[0].isLocalHuman);
        Assert.Equal(secondsToRequest, requested - entered, tolerance: 0.3);
        // Only thieves have a figure in the van, so the sniper is left out of the comparison.
        Assert.Equal(shown.Where(seat => seat.role == GameRole.Thief).Select(seat => seat.maskID).Order(), MasksOf(Van._thieves).Order());
        Stage.RunUntil(() => GameController.instance != null);
        Assert.Equal([SceneDesc.SPLASH, hud, "yard"], Scenes.Open.Select(scene => scene.Name));
        Assert.Equal("Snowed-in Yard", Scenes.Find<LoadSplash>()!.text.Text);
        Assert.Equal(0, AudioController.FindOrLoad().sfxFadeTarget);
        // The round must be played by the very people the van showed, including the bots' names
        // and masks.
        Assert.Equal(
            shown.Select(seat => (seat.name, seat.maskID)).Order(),
            GamePlayer.players.Select(seat => (seat.persona.name, seat.persona.maskID)).Order()
        );
    }

    [Fact]
    public void ABadAnswerIsFollowedByAPauseAndANewCookieAndALostLinkLeadsToTheHub()
    {
        Go(GameRole.Thief);
        List<float> asked = [];
        // The first answer is an error code and the second a success with no seats. Both must send
        // the search back to PrepareMatch.
        foreach (string payload in (string[])["""{"errCode":"EAGAIN"}""", """{"errCode":"OK","res":[]}"""])
        {
            ServerMessenger.Message request = AwaitRequest();
            // The cookie counts the requests: 0 in the first and 1 in the second.
            Assert.Contains($"\"kuki\":{asked.Count},", request.sentMsg);
            asked.Add(Clock.Time);
            ServerMessenger.instance!.OnReply($$"""{"id":"bmm","index":{{request.index}},"payload":{{payload}}}""");
            Stage.RunUntil(() => Finder.status == MatchmakingStatus.PrepareMatch);
        }
        // The repeat comes after a pause of about a second, not at once.
        Assert.InRange(asked[1] - asked[0], 1, 1.2f);
        Assert.Contains("without a line-up", Assert.Single(Stage.TakeErrors()));

        // The profile has forgotten it by now.
        Finder.persona.bet = 7;
        Assert.Contains("\"bet\":7", AwaitRequest().sentMsg);
        Director before = front.Director;
        ServerMessenger.instance!.Disconnect();
        // The variable before is never reassigned. Its comparison with null turns true when that
        // Director is destroyed, which shows that the hub was loaded anew and did not merely
        // change its state.
        Stage.RunUntil(() => before == null && Director.instance != null && Director.instance.feState.Live()?.Name == "enter_vault", 20);
        Stage.RunUntil(() => ServerMessenger.instance.connected, 20);
        front.Acknowledge();
        front.Settle();

        Go(GameRole.Thief);
        Stage.RunUntil(() => GameController.instance != null, 20);
        ServerMessenger.instance.Disconnect();
        Stage.Run(1);
        // Once the round has begun, a lost link no longer throws the player out.
        Assert.True(GameController.instance != null);
    }

    [Fact]
    public void WhoNeverReachesTheRoomIsToldAndLetGo()
    {
        Go(GameRole.Thief);
        // Nothing connects to a room here, so the search has to give up by itself and tell the
        // player.
        AnswerWithSeats("""{"uid":"7","ts":"1"}""");
        Stage.RunUntil(() => front.Director.feState.Live()?.Name == "enter_vault", 40);
        Assert.Equal(MatchmakingStatus.Inactive, Finder.status);
        Assert.NotNull(ScreenProbe.Find("Something went wrong at our end. Nothing was changed."));
    }

    [Fact]
    public void WhoNeverComesIsAwaitedForAWhileAndThenPlayedByABot()
    {
        Go(GameRole.Thief);
        // Each of the four strangers starts with a comma, so that the text can follow the player's
        // own seat and make five.
        string strangers = string.Concat(Enumerable.Range(6, 4).Select(uid => $$""",{"uid":"{{uid}}"}"""));
        AnswerWithSeats($$"""{"uid":"{{PlayerProfile.instance.publicID}}","ts":"1"}{{strangers}}""");
        // Connecting offline gets the player into the room, where the four strangers will never
        // turn up.
        NetworkController.FindOrCreate().Connect(offline: true);
        Stage.Run(10);
        // After ten seconds the search is still waiting. Only later are the four empty places
        // given to bots.
        Assert.Equal(MatchmakingStatus.WaitingForPlayers, Finder.status);

        Stage.RunUntil(() => Finder.status == MatchmakingStatus.Ready);
        Assert.Equal(4, GamePlayer.players.Count(seat => seat.isAI));

        // The master goes before anybody has heard which level he has chosen.
        Stage.Run(0.5f);
        // Clears the level as if none had been announced. The player who becomes master must then
        // choose one himself.
        Finder.response.levelName = "";
        ((NetworkHandler)Finder).OnMasterClientSwitched(RealtimeNetwork.LocalPlayer);
        Stage.Run(0.5f);
        Assert.NotEqual("", Finder.response.levelName);
    }

    [Fact]
    public void WhoLosesHisRoomInTheVanSeesThatAnotherMatchIsSought()
    {
        Go(GameRole.Thief);
        // Go turns solo mode on, so it has to be switched off again after the call.
        Matchmaking.soloMode = false;
        Stage.RunUntil(() => MasksOf(Van._thieves).Count() == 4, 20);
        // The names are copied now, because the line-up they come from does not outlast the lost
        // room.
        string[] strangers = [.. Finder.response.personas.Where(seat => !seat.isLocalHuman).Select(seat => seat.name)];
        ((NetworkHandler)Finder).OnJoinRoomFailed();
        Stage.Run(0.5f);
        Assert.Single(MasksOf(Van._thieves));
        Assert.DoesNotContain(strangers, name => ScreenProbe.Find(name) != null);
        Assert.NotNull(ScreenProbe.Find("Rounding up the usual suspects…"));
    }

    [Fact]
    public void AMatchThatWasCancelledNeverFillsTheVan()
    {
        Go(GameRole.Thief);
        AwaitRequest();
        Finder.Cancel();
        // 15 seconds is longer than a whole line-up takes to arrive, so a search that went on
        // would have filled the van. The one mask left is the player's.
        Stage.Run(15);
        Assert.Equal((MatchmakingStatus.Inactive, false, 1), (Finder.status, RealtimeNetwork.InRoom, MasksOf(Van._thieves).Count()));
    }

    /// <summary>
    /// In each row two thieves escaped and two did not, so two seats are filled every time. The
    /// rows differ in which seats are taken and in the van: the police van comes unless the player
    /// escaped, and also when he was the sniper.
    /// </summary>
    [Theory]
    [InlineData(1, "EAKE", false, "1 2")]
    [InlineData(1, "KAEE", true, "0 1")]
    [InlineData(-1, "EAKE", true, "0 3")]
    public void TheVanAfterARoundCarriesThoseWhoSharedThePlayersFate(int own, string fates, bool isPolice, string taken)
    {
        GamePlayer.players.Clear();
        // The sniper comes first as number 1 and the thieves follow from 2. The value own counts
        // thieves from 1, and a negative one makes the sniper the player.
        GamePlayer.players.Add(
            new GamePlayer(new MatchPersona { role = GameRole.Sniper }, 1, own < 0 ? GamePlayerWho.You : GamePlayerWho.AI)
        );
        foreach ((int i, char fate) in fates.Index())
        {
            var persona = new MatchPersona
            {
                role = GameRole.Thief,
                maskID = $"mask_{i + 1}",
                suitColour = 999,
            };
            GamePlayerEndState end =
                fate == 'E' ? GamePlayerEndState.Escaped
                : fate == 'A' ? GamePlayerEndState.Arrested
                : GamePlayerEndState.Killed;
            GamePlayer.players.Add(new GamePlayer(persona, i + 2, i + 1 == own ? GamePlayerWho.You : GamePlayerWho.AI) { endState = end });
        }

        Van.OnNoteableEvent(Noteable.PlayedThiefRound);
        Stage.Run(0.5f);
        // The police van and the police driver must appear together or not at all.
        Assert.Equal((isPolice, isPolice), (Van._policeVanInterior!.Active, MasksOf([Van._driver]).Single() == MMVan3D.PoliceDriverMaskID));
        Assert.Equal(taken, string.Join(' ', Enumerable.Range(0, 4).Where(seat => Van._endOfRoundThieves[seat].Active)));
    }

    [Fact]
    public void TheStreetGathersSpeedAsTheVanDrivesOff()
    {
        Go(GameRole.Thief);
        Stage.Run(2.7f);

        // The moment is chosen in mid-acceleration: the street is moving, but not yet at full
        // speed.
        Assert.InRange(Van._leftRoller.Speed, 0.2f, 0.95f);
    }

    /// <summary>
    /// Reads the masks from the parts under each active figure's head. Hidden figures do not count,
    /// and an active one must have a part called Head.
    /// </summary>
    private static IEnumerable<string> MasksOf(SceneObject[] figures) =>
        figures
            .Where(figure => figure.Active)
            .SelectMany(figure => figure.Find("Head")!.Children)
            .Select(part => part.Name)
            .Where(name => name.StartsWith("mask_"));

    /// <summary>Answers the time at which the van was entered.</summary>
    private float Go(GameRole role)
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, true);
        front.Director.OnEvent(role == GameRole.Thief ? Noteable.ThiefReady : Noteable.SniperReady);
        // The event only sets the change of screen going, so the time is taken once the search has
        // really begun.
        Stage.RunUntil(() => Finder.status != MatchmakingStatus.Inactive);
        return Clock.Time;
    }

    private void AnswerWithSeats(string seats)
    {
        // The index ties the answer to the request that is waiting. The last two braces are kept
        // apart because two in a row would be read as the end of an inserted value.
        string answer = $$"""{"id":"bmm","index":{{AwaitRequest().index}},"payload":{"errCode":"OK","res":[{{seats}}] } }""";
        ServerMessenger.instance!.OnReply(answer);
        Stage.RunUntil(() => Finder.status == MatchmakingStatus.Joining);
    }

    /// <summary>A request for a match that is queued and not yet sent.</summary>
    private ServerMessenger.Message AwaitRequest()
    {
        Stage.RunUntil(() => Finder.status == MatchmakingStatus.WaitingForMatch);
        // Earlier requests may still be found by their index, so the last one with this ID is
        // taken. Only the indices from 1 to 200 are searched, and finding none throws.
        return Enumerable.Range(1, 200).Select(ServerMessenger.instance!.GetMessageByIndex).Last(message => message?.id == "bmm")!;
    }
}

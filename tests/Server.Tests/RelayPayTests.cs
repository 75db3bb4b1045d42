using System.Text.Json.Nodes;
using static Server.Tests.Line;
using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>Everybody is paid by what all have heard.</summary>
public sealed class RelayPayTests : RelayedMatch
{
    [Fact]
    public void ABotsThiefThatAnHeirHandsOverCostsNobodyHisEscape()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Make(master, 1003, player: -22);
        Give(master, 1002, 3);
        master.Say(new Leave(false));
        guest.Say(new Handover(1003, 3), ToAll);
        last.Say(new RoomMessage.Call(1, nameof(GameController.rpcThiefDied), [-21, 1003, false]), ToAll);
        last.Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(Bag, Settle(people[2], _ => "\"endState\":\"Escaped\",\"cashStolen\":999999")["personalCash"].AsLong());
    }

    /// <summary>He has given him a second one, whom no client lets in, and lets that one out when he has gone.</summary>
    [Fact]
    public void NoHeirTakesAnEscapeAway()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Give(master, 1002, 3);
        master.Say(new Leave(false));
        Give(guest, 2001, 3);
        last.Say(Escape(1002, Bag), ToAll);
        last.Say(new Leave(false));
        guest.Say(Escape(2001, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(Bag, Settle(people[2], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>The master has first taken the thief for himself, and boasts of the bots' bags. The third person never enters the room.</summary>
    /// <param name="dead">So many bots have left their money.</param>
    [Theory]
    [InlineData(1, Bag, 0, Bag)]
    [InlineData(1, 999_999, 0, Bag)]
    [InlineData(1, 2 * Bag, 1, 2 * Bag)]
    [InlineData(1, null, 0, Bag / 10)]
    [InlineData(2, null, 0, 0)]
    public void AThiefIsPaidForTheEscapeThatAllHaveHeardOfWhateverAnybodyReports(int person, int? heard, int dead, int paid)
    {
        Play(master, guest);
        master.Say(new Handover(1002, 1), ToAll);
        Give(master, 1002, 2);
        master.Say(new State(1003, [int.MaxValue, true]), ToAll);
        for (int bot = 0; bot < dead; bot++)
        {
            Make(master, 1004 + bot, player: -21);
            master.Say(new RoomMessage.Call(1, nameof(GameController.rpcThiefDied), [-21, 1004 + bot, false]), ToAll);
        }
        if (heard is { } money)
            guest.Say(Escape(1002, money), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(paid, Settle(people[person], _ => "\"endState\":\"Escaped\",\"cashStolen\":999999")["personalCash"].AsLong());
    }

    /// <summary>He is the only one who gets out, and the sniper has stopped three: 20 points of experience, and 40 for each.</summary>
    [Theory]
    [InlineData("stays", Bag)]
    [InlineData("leaves", 0)]
    [InlineData("has never had him and leaves", 0)]
    [InlineData("never comes", 0)]
    public void AThiefWhomABotBringsOutIsNoCatchAndNoPrizeForWhoHasLeftHim(string player, int ownPay)
    {
        Play(master, guest);
        RawClient runner = people[player == "never comes" ? 2 : 1];
        Make(master, 1002, player: player == "never comes" ? 3 : 2);
        if (player is "stays" or "leaves")
            master.Say(new Handover(1002, 2), ToAll);
        if (player.EndsWith("leaves", StringComparison.Ordinal))
            guest.Say(new Leave(false));
        Line speaker = player == "stays" ? guest : master;
        speaker.Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        string Fate(string uid) => $"\"endState\":\"{(uid == runner.Uid ? "Escaped" : "Killed")}\"";
        Assert.Equal(140, Settle(people[0], Fate)["xpChange"].AsLong());
        Assert.Equal(ownPay, Settle(runner, uid => Fate(uid) + ",\"didQuit\":1")["personalCash"].AsLong());
    }

    [Theory]
    [InlineData(DamageType.Bullet, 0, 2 * Bag)]
    [InlineData(DamageType.Bullet, 0x1000, 2 * Bag)]
    [InlineData(DamageType.BagShot, 0, Bag)]
    public void WhoTakesTheMoneyOfOneWhomAllHaveSeenFallIsPaidForIt(DamageType hit, short health, int pay)
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Give(master, 1002, 2);
        Give(master, 1003, 3);
        last.Say(Death(1003, hit, health), ToAll);
        guest.Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(pay, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>The master says nothing of the death, but the money lies there.</summary>
    [Theory]
    [InlineData(true, 2 * Bag)]
    [InlineData(false, Bag)]
    public void WhoTakesTheMoneyOfAFallenBotIsPaidForItButABalloonHasNone(bool isThief, int pay)
    {
        Play(master, guest);
        string template = isThief ? Constants.ThiefAvatarList[0].prefab : "ThiefDecoy";
        master.Say(new Spawn(1003, Owner: 0, template, default, default, null), ToAll);
        Give(master, 1002, 2);
        master.Say(Death(1003), ToAll);
        guest.Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(pay, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>No client takes another's thief, nor one who is still to be made, so he is a bot's.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoTakesTheMoneyOfAFallenBotIsPaidForItThoughTheMasterHasGivenTheBotAway(bool isMade)
    {
        Play(master, guest, Enter(people[2].Secret));
        if (!isMade)
            master.Say(new Handover(1003, 3), ToAll);
        Make(master, 1003, player: -22);
        Give(master, 1002, 2);
        if (isMade)
            master.Say(new Handover(1003, 3), ToAll);
        master.Say(Death(1003), ToAll);
        guest.Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>
    /// The master is a thief, and falls, or lets a bot fall, or goes and his heir's bot falls. It was said before that he is out, or the thief
    /// was made by a longer name.
    /// </summary>
    [Theory]
    [InlineData(true, true, "")]
    [InlineData(true, true, "", true)]
    [InlineData(false, true, "")]
    [InlineData(false, false, "x/")]
    public void WhoTakesTheMoneyOfOneWhoWasSaidToBeOutIsPaidForIt(bool isPersons, bool isSaidToBeOut, string path, bool isHeirs = false)
    {
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        Line[] lines = [Enter(people[2].Secret), Enter(people[1].Secret), Enter(people[0].Secret)];
        Play(lines);
        object[] seat = [isPersons ? lines[0].Guest.Actor : -22];
        lines[0].Say(new Spawn(1003, Owner: 0, path + Constants.ThiefAvatarList[0].prefab, default, default, seat), ToAll);
        if (!isPersons)
            Give(lines[0], 1001, lines[0].Guest.Actor);
        Give(lines[0], 1002, lines[1].Guest.Actor);
        if (isSaidToBeOut)
            lines[0].Say(Escape(1003, Bag), ToAll);
        if (isHeirs)
            lines[0].Say(new Leave(false));
        lines[isHeirs ? 1 : 0].Say(Death(1003), ToAll);
        lines[1].Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    [Theory]
    [InlineData("dead")]
    [InlineData("out")]
    [InlineData("shot")]
    public void WhatTheMasterTellsOfAThiefBeforeHisPlayerHasHimIsNoFate(string told)
    {
        Play(master, guest);
        Make(master, 1002, player: 2);
        RoomMessage lie = told switch
        {
            "dead" => new RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefDied), [2, 1002, false]),
            "out" => Escape(1002, 0),
            _ => Death(1002),
        };
        master.Say(lie, ToAll);
        master.Say(new Handover(1002, 2), ToAll);
        guest.Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>No client has taken that one. The heir then makes the bot who was missing.</summary>
    [Fact]
    public void WhoTakesTheMoneyOfAnHeirsBotIsPaidForItThoughTheMasterHasGivenAwayAThiefUnderItsId()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Make(master, 1003, player: 3);
        Give(master, 2001, 3);
        master.Say(new Leave(false));
        guest.Say(new Handover(1003, 3), ToAll);
        Make(guest, 2001, player: -22);
        guest.Say(Death(2001), ToAll);
        last.Say(Escape(1003, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(people[2], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>The master is a thief, and has given himself another whom no client knows. All five are people.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoTakesTheMoneyOfTheFallenMasterIsPaidForItWhateverElseHeHasTaken(bool takesAnother)
    {
        (RawClient[] crew, Line[] lines) = PlayAsFive();
        for (int actor = 1; actor <= 4; actor++)
        {
            Make(lines[0], 1000 + actor, actor);
            if (actor > 1 || !takesAnother)
                lines[0].Say(new Handover(1000 + actor, actor), ToAll);
        }
        if (takesAnother)
            Give(lines[0], 1005, 1);
        lines[0].Say(Death(1001), ToAll);
        lines[1].Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(crew[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>
    /// The master has given himself a thief whom no client lets in, and tells at once that he is out. Or somebody tells it when the time is up
    /// and the others have left the room.
    /// </summary>
    [Theory]
    [InlineData(1999, false, "Killed")]
    [InlineData(1001, true, "Arrested")]
    public void NobodyWhomAllHaveSeenCaughtTakesThePrizesOfWhoGetsOut(int caught, bool isLate, string end)
    {
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        Line[] lines = [Enter(people[1].Secret), Enter(people[2].Secret), Enter(people[0].Secret)];
        Play(lines);
        Give(lines[0], caught, lines[0].Guest.Actor);
        Give(lines[0], 1002, lines[1].Guest.Actor);
        if (!isLate)
            lines[0].Say(Escape(caught, Bag), ToAll);
        lines[1].Say(Escape(1002, Bag - 1), ToAll);
        lines[1].Say(new Leave(false));
        if (isLate)
            lines[0].Say(Escape(caught, Bag), ToAll);

        lobby.Host.Tick(60);
        string honest = people[2].Uid;
        JsonNode reply = Settle(people[2], uid => $"\"playTime\":30,\"endState\":\"{(uid == honest ? "Escaped" : end)}\"");
        JsonNode own = reply["thiefRewards"]!.AsArray().Single(thief => thief!["playerId"].AsText() == honest)!;
        Assert.All(["fastestThiefReward", "mostCashReward"], prize => Assert.Single(own[prize]!.AsObject()));
    }

    /// <summary>He was shot before everybody's eyes, or arrested when the time was up. Who is out may be a thief whom no client knows.</summary>
    [Theory]
    [InlineData(GameController.VIEW_ID, false)]
    [InlineData(GameController.VIEW_ID + 1, false)]
    [InlineData(GameController.VIEW_ID, true)]
    public void NoThiefGetsOutBehindTheSnipersBack(int view, bool sniperHasGone)
    {
        Play(master, guest);
        Give(master, 1002, 2);
        if (sniperHasGone)
            master.Say(new Leave(false));
        guest.Say(new RoomMessage.Call(view, nameof(GameController.rpcThiefEscaped), [1002, Bag]), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(180, Settle(people[0], _ => "\"endState\":\"Killed\"")["xpChange"].AsLong());
        int paid = view == GameController.VIEW_ID ? Bag : Bag / 10;
        Assert.Equal(paid, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>The master has them all fall as soon as play begins, and again in the next round.</summary>
    [Fact]
    public void ASniperIsPaidHoweverSoonAMasterHasTheThievesFall()
    {
        for (int round = 0; round < 4; round++)
        {
            SeekMatch();
            Play([.. people.Reverse().Select(person => Enter(person.Secret))]);

            lobby.Host.Tick(17);
            Assert.Equal(180, Settle(people[0], _ => "\"endState\":\"Killed\"")["xpChange"].AsLong());
        }
    }

    /// <summary>The master has him blown right to an exit, and again in the next round.</summary>
    [Fact]
    public void AThiefIsPaidHoweverSoonHeIsOut()
    {
        for (int round = 0; round < 4; round++)
        {
            SeekMatch();
            Line[] lines = [.. people.Select(person => Enter(person.Secret))];
            Play(lines);
            Give(lines[0], 1002, 2);
            lines[1].Say(Escape(1002, Bag), ToAll);

            lobby.Host.Tick(17);
            Assert.Equal(Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
        }
    }

    /// <summary>By his own client's clock, each was the first.</summary>
    [Fact]
    public void OfTwoWhoGetOutAtOnceOneIsTheFastest()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        foreach ((int n, Line thief) in new[] { guest, last }.Index())
        {
            Give(master, 1002 + n, 2 + n);
            thief.Say(Escape(1002 + n, Bag), ToAll);
        }

        lobby.Host.Tick(60);
        Assert.All(people, person =>
        {
            JsonNode reply = Settle(person, uid => $"\"endState\":\"Escaped\",\"playTime\":{(uid == person.Uid ? 30 : 30.1)}");
            JsonNode? fastest = Assert.Single(reply["thiefRewards"]!.AsArray(), thief =>
                thief!["fastestThiefReward"]!.AsObject().Count > 0
            );
            Assert.Equal(people[1].Uid, fastest!["playerId"].AsText());
        });
    }

    /// <summary>The master has said that he is out, and then falls.</summary>
    [Fact]
    public void TheFirstIsTheFastestThoughAnotherWasNeverOut()
    {
        (RawClient[] crew, Line[] lines) = PlayAsFive();
        for (int actor = 1; actor <= 4; actor++)
            Give(lines[0], 1000 + actor, actor);
        lines[0].Say(Escape(1001, Bag), ToAll);
        lines[2].Say(Escape(1003, Bag), ToAll);
        lines[0].Say(Death(1001), ToAll);
        lines[1].Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        var times = new Dictionary<string, int>
        {
            [crew[0].Uid] = 20,
            [crew[1].Uid] = 40,
            [crew[2].Uid] = 30,
        };
        JsonNode reply = Settle(crew[2], uid =>
            times.TryGetValue(uid, out int time) ? $"\"endState\":\"Escaped\",\"playTime\":{time}" : "\"endState\":\"Killed\""
        );
        JsonNode? fastest = Assert.Single(reply["thiefRewards"]!.AsArray(), thief => thief!["fastestThiefReward"]!.AsObject().Count > 0);
        Assert.Equal(crew[2].Uid, fastest!["playerId"].AsText());
    }

    /// <summary>He goes without asking for his pay. Until he is back, others have been given matches.</summary>
    /// <param name="toldEarly">How the round stood when it began is all that his client has told; or not even that.</param>
    [Theory]
    [InlineData(true, true, 0, Bag, 2)]
    [InlineData(true, false, 0, Bag, 2)]
    [InlineData(true, true, 10, Bag, 2)]
    [InlineData(false, true, 0, 0, -1)]
    [InlineData(false, false, 0, 0, -1)]
    [InlineData(false, true, 0, 0, 0, true)]
    public void WhoGoesWithoutAWordGetsWhatAllHaveHeardOf(
        bool escapes,
        bool toldEarly,
        int daysAway,
        int cash,
        int stars,
        bool serverSleeps = false
    )
    {
        RawClient thief = people[1];
        lobby.Host.Server.Change(records =>
            new PlayerFixture
            {
                Level = 10,
                Customers = 150,
                InSeason = true,
            }.Apply(records, records.Find(RecordKey.User(thief.Uid))!)
        );
        (long Cash, long Stars) before = Wealth();
        Play(master, guest);
        Give(master, 1002, 2);
        lobby.Host.Tick(60);
        string seats = string.Join(',', Lobby.Seats(people[0]).Select(seat => $$"""{"publicId":"{{seat!["uid"]}}","didQuit":1}"""));
        if (toldEarly)
            thief.Command("note round", $"\"matchId\":\"{match}\",\"players\":[{seats}]");
        if (escapes)
            guest.Say(Escape(1002, Bag), ToAll);
        if (serverSleeps)
            lobby.Host.Now += TimeSpan.FromHours(1);

        lobby.Host.Tick(TimeSpan.FromDays(daysAway).TotalSeconds);
        lobby.Ask(GameRole.Thief);
        lobby.Ask(GameRole.Thief);
        lobby.Host.Tick(Lobby.QueueSeconds);
        thief.Connect(lobby.Host.Server);
        thief.Command("close round");
        thief.Command("close round");
        Assert.Equal((before.Cash + cash, before.Stars + stars), Wealth());

        (long, long) Wealth()
        {
            (long, long) read = default;
            lobby.Host.Edit(thief, player => read = (player.Cash, player.Customers));
            return read;
        }
    }

    private void SeekMatch()
    {
        foreach (RawClient person in people)
        {
            person.Inbox.Clear();
            person.Send(Lobby.Request(person, person == people[0] ? GameRole.Sniper : GameRole.Thief, $",\"mony\":{Bag}"));
        }
        lobby.Host.Tick(Lobby.QueueSeconds);
        match = Lobby.MatchOf(people[0]);
    }
}

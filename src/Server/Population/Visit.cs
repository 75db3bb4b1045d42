using Heist;

namespace Server;

/// <summary>The generated players call on one person who is in the game, and do what has fallen due. Each first looks whether it still makes sense.</summary>
internal sealed partial class Visit(Transaction records, Record player)
{
    /// <summary>Up to this size a person's clan grows by the minute, so that he can soon fill a van.</summary>
    private const int YoungClan = 5;
    private const int PlacesLeftToPeople = 8;
    private const int SmallestClan = 2;
    private const int EnoughFriends = 12;

    private readonly Random dice = Population.DiceFor($"{player.Key.Uid} {records.Now}");

    /// <summary>What binds a generated player to his clan, the weakest first.</summary>
    private enum Ties
    {
        None,
        Abandoned,
        Settled,
        Bound,
    }

    /// <summary>Gives the time of the next visit. Seasons, weeks and events turn at midnight.</summary>
    public long Pay()
    {
        Seasons.Turn(records, player);
        Competitions.CatchUp(records, player);
        BookTheUsual();
        foreach (Agenda.Entry due in Agenda.TakeDue(player, records.Now))
            Do(due);
        return Math.Min(Agenda.NextDue(player), records.Now - records.Now % TimeSpan.MillisecondsPerDay + TimeSpan.MillisecondsPerDay);
    }

    [Command("refresh queue")]
    private static void Refresh(Call call)
    {
        Shopfront.Restock(call.Player, call.Records.Now);
        new Visit(call.Records, call.Player).Pay();
    }

    private void BookTheUsual()
    {
        if (!player.IsInTutorial)
            Book(Doing.AskToBeFriends, "");
        if (Clan.Of(records, player) is not { } clan)
            return;
        Book(Doing.ShowPresence, clan.Id);
        BookParties(clan);
        // Not for this clan in particular, or a gift could be had for every change of clan.
        Book(Doing.SendGift, "");
        if (clan.Leader == player.Key.Uid)
            Book(Doing.JoinClan, clan.Id);
        if (Ids.IsGenerated(clan.Leader) && clan.LevelOf(player.Key.Uid) == PlayerProfile.ClanMemberLevel.NEW_MEMBER_LVL)
            Book(Doing.Promote, clan.Id);
    }

    private void Book(Doing doing, string subject, bool isRepeat = false) => Agenda.Book(player, doing, subject, records.Now, isRepeat);

    private void Do(Agenda.Entry entry)
    {
        (long due, Doing doing, string subject) = entry;
        Clan? own = Clan.IdOf(player) == subject ? Clan.Of(records, player) : null;
        switch (doing)
        {
            case Doing.AcceptApplication when Clan.Find(records, subject) is { } asked:
                AcceptApplication(asked);
                break;
            case Doing.AcceptFriend:
                Friendships.Answer(Person.Of(subject).Find(records), player, accepts: Friendships.HaveRoom(player));
                break;
            case Doing.AskToBeFriends:
                AskToBeFriends();
                break;
            case Doing.JoinParty when WaitingIn(subject) is { IsFull: false } party:
                JoinParty(party);
                break;
            case Doing.OpenParty when own is not null:
                OpenParty(own, due);
                break;
            case Doing.Invite when ClanParty.Find(records, subject) is { HasStarted: false } party:
                Announce(party, Party.ACTIVITY_LEADING_PARTY);
                break;
            case Doing.StartParty when WaitingIn(subject) is { } party:
                StartParty(party);
                break;
            case Doing.GiveUpParty when ClanParty.Find(records, subject) is { } party && party.Members.All(Ids.IsGenerated):
                party.Close();
                break;
            case Doing.ShowPresence when own is not null:
                ShowPresence(own);
                break;
            case Doing.JoinClan when own?.Leader == player.Key.Uid:
                JoinClan(own);
                break;
            case Doing.Promote when own?.LevelOf(player.Key.Uid) == PlayerProfile.ClanMemberLevel.NEW_MEMBER_LVL:
                own.SetLevel(player.Key.Uid, PlayerProfile.ClanMemberLevel.MEMBER_LVL);
                break;
            case Doing.SendGift when Clan.Of(records, player) is { } present:
                SendGift(present);
                break;
        }
    }

    private void AcceptApplication(Clan clan)
    {
        if (Ids.IsGenerated(clan.Leader) && Applications.HasApplied(player, clan) && Membership.Obstacle(clan, player) is null)
            Applications.Accept(records, clan, player);
    }

    private void AskToBeFriends()
    {
        string[] known = [.. Friendships.FriendsOf(player), .. Friendships.RequestsTo(player).Select(request => request.Key)];
        if (known.Length < EnoughFriends)
            Friendships.Ask(records.Find(Near(player.Level).First(other => !known.Contains(other.Key.Uid)).Key)!, player);
        Book(Doing.AskToBeFriends, "", isRepeat: true);
    }

    private void ShowPresence(Clan clan)
    {
        foreach (Person mate in MatesIn(clan))
        {
            var party = ClanParty.Of(records, mate.Peek(records));
            // Each word from a leader is another invitation.
            if (party?.Leader == mate.Uid)
                continue;
            if (party is not null)
                clan.SetActivity(mate.Uid, Party.ACTIVITY_IN_PARTY);
            else if (mate.IsOnline(records.Now))
                clan.SetActivity(mate.Uid, Party.ACTIVITY_ONLINE);
        }
        Book(Doing.ShowPresence, clan.Id, isRepeat: true);
    }

    /// <summary>Into an open clan they walk; to a private one they apply.</summary>
    private void JoinClan(Clan clan)
    {
        // Loners are few. When they are taken, a young clan gets those whose people have left them, and only then breaks up others.
        Ties patience = IsYoung(clan) ? Ties.Settled : Ties.None;
        Record? recruit = Near(Math.Max(player.Level, clan.MinLevel))
            .Where(other => other.Level >= clan.MinLevel && !Applications.HasApplied(other, clan) && TiesOf(other) <= patience)
            .MinBy(TiesOf);
        bool goesOn = recruit is not null && clan.Members.Length < Constants.GameGlobals.clanMaxMembers - PlacesLeftToPeople;
        if (goesOn)
        {
            recruit = records.Find(recruit!.Key)!;
            Clan.Of(records, recruit)?.Dismiss(recruit.Key.Uid);
            if (clan.IsPrivate)
                Applications.Submit(records, clan, recruit);
            else
                clan.Admit(recruit);
        }
        Book(Doing.JoinClan, clan.Id, isRepeat: !goesOn || !IsYoung(clan));
    }

    /// <summary>Those who have applied count as members.</summary>
    private bool IsYoung(Clan clan) =>
        clan.Size + Person.All.Count(person => Applications.HasApplied(person.Peek(records), clan)) < YoungClan;

    /// <summary>Nobody leaves a person for another, nor one of the first clans to its leader and one more.</summary>
    private Ties TiesOf(Record other) =>
        Clan.Peek(records, Clan.IdOf(other)) is not { } present ? Ties.None
        : !present.Members.All(Ids.IsGenerated) ? Ties.Bound
        : !Population.HasFounded(present) ? Ties.Abandoned
        : present.Leader != other.Key.Uid && present.Size > SmallestClan ? Ties.Settled
        : Ties.Bound;

    private void SendGift(Clan clan)
    {
        if (MatesIn(clan) is { Length: > 0 } mates)
            ClanGifts.Deliver(mates[dice.Next(mates.Length)].Peek(records), player, records.Now);
        Book(Doing.SendGift, "", isRepeat: true);
    }

    private IEnumerable<Record> Near(int level) => Population.Near(records, level, dice);

    private static Person[] MatesIn(Clan clan) => [.. clan.Members.Where(Ids.IsGenerated).Select(Person.Of)];
}

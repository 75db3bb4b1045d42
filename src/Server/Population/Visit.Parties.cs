using Heist;

namespace Server;

// Clan mates get into a person's van, and now and then ask him into theirs.
internal sealed partial class Visit
{
    /// <summary>What is later than this fell due while he was away or in a round.</summary>
    private const long Punctual = 10 * TimeSpan.MillisecondsPerSecond;

    private void BookParties(Clan clan)
    {
        Book(Doing.OpenParty, clan.Id);
        if (ClanParty.Of(records, player) is not { HasStarted: false } party || !Ids.IsGenerated(party.Leader))
            return;
        Book(Doing.JoinParty, party.Id);
        Book(Doing.StartParty, party.Id);
    }

    private ClanParty? WaitingIn(string partyId) =>
        ClanParty.Of(records, player) is { HasStarted: false } party && party.Id == partyId ? party : null;

    private void JoinParty(ClanParty party)
    {
        Clan clan = Clan.Find(records, party.ClanId)!;
        if (FreeMateIn(clan) is not { } guest)
            return;
        Board(party, guest);
        clan.SetActivity(guest.Uid, Party.ACTIVITY_IN_PARTY);
        Book(Doing.JoinParty, party.Id);
    }

    /// <summary>Not the moment he is back: on the title or a result screen the invitation would be lost.</summary>
    private void OpenParty(Clan clan, long due)
    {
        bool isFree = records.Now - due < Punctual && ClanParty.Of(records, player) is null;
        if (isFree && FreeMateIn(clan) is { } host)
        {
            var party = ClanParty.Open(records, clan, host.Uid);
            Board(party, host);
            // A client invites when it hears from the leader of a party that it knows already.
            Book(Doing.Invite, party.Id);
            Book(Doing.GiveUpParty, party.Id);
        }
        Book(Doing.OpenParty, clan.Id, isRepeat: isFree);
    }

    private void StartParty(ClanParty party)
    {
        party.Profile["start"] = long.Parse(party.Leader, CultureInfo.InvariantCulture);
        Announce(party, Party.ACTIVITY_THIEVING);
    }

    private void Announce(ClanParty party, string activity) => Clan.Find(records, party.ClanId)!.SetActivity(party.Leader, activity);

    private void Board(ClanParty party, Person mate) =>
        party.Seat(mate.Find(records), Guests.Dress(records, mate.Peek(records), player, dice));

    /// <summary>Those who are online come first, but nobody lets a clan mate wait in the van alone.</summary>
    private Person? FreeMateIn(Clan clan) =>
        MatesIn(clan)
            .Where(mate => ClanParty.Of(records, mate.Peek(records)) is null)
            .OrderByDescending(mate => mate.IsOnline(records.Now))
            .FirstOrDefault();
}

using Heist;

namespace Server;

// The people around the player, and what they have sent him.
public sealed partial record PlayerFixture
{
    /// <summary>He leads his <see cref="Clan"/>, and so many generated players have asked to join it.</summary>
    public int Applicants { get; init; }

    public int Friends { get; init; }

    public int FriendRequests { get; init; }

    /// <summary>The oldest first.</summary>
    public Letter[] Letters { get; init; } = [];

    private void AddCompany(Transaction records, Record player)
    {
        var clan = Server.Clan.Of(records, player);
        if (clan is not null && Applicants > 0)
        {
            clan.HandTo(player.Key.Uid);
            foreach (Person loner in Person.All.Where(person => Server.Clan.IdOf(person.Peek(records)) == "").Take(Applicants))
                Applications.Submit(records, clan, loner.Find(records));
        }

        foreach ((int index, Person person) in Person.All.Take(Friends + FriendRequests).Index())
        {
            Friendships.Ask(person.Find(records), player);
            if (index < Friends)
                Friendships.Answer(player, person.Find(records), accepts: true);
        }

        foreach (Letter letter in Letters.SelectMany(letter => Enumerable.Repeat(letter, letter.Copies)))
        {
            string text = letter.Text.Replace("{clan}", clan?.Id, StringComparison.Ordinal);
            Mail.Send(
                player,
                records.Now,
                letter.Category,
                text,
                Mail.Items(letter.Items ?? []),
                letter.FromFriend ? Person.All.First().Find(records) : null
            );
        }
    }

    /// <param name="Text">"{clan}" stands for the id of his clan.</param>
    public sealed record Letter(
        string Category,
        string Text,
        Dictionary<string, int>? Items = null,
        bool FromFriend = false,
        int Copies = 1
    );
}

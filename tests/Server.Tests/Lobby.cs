/*
 * Brings players to a server whose queue is set to 12 seconds, so that tests can look at the
 * matches made. Arrive signs a person up and prepares his record; Ask also sends his request,
 * whose answer comes later into the inbox, where Answers, Seats and MatchOf find it.
 */
namespace Server.Tests;

/// <summary>A server with a queue, and people to ask it for matches.</summary>
internal sealed class Lobby : IDisposable
{
    public const int QueueSeconds = 12;
    public const int Cookie = 7;

    public TestServer Host { get; } = new(queueSeconds: QueueSeconds);

    public static string Request(RawClient person, GameRole role, string more = "", int cookie = Cookie) =>
        person.Frame(
            "mm",
            $$"""{"ver":"1.0","name":"Claimed","cln":"Claimed","clntg":"Claimed","mask":"","avtr":"{{Constants.ThiefAvatarList[0].productID}}","role":{{(int)role}},"kuki":{{cookie}}{{more}}}"""
        );

    /// <summary>The payloads of the answers that have come by themselves.</summary>
    public static JsonNode[] Answers(RawClient person) =>
        [.. person.Inbox.Where(frame => frame.Contains("\"id\":\"mm\"")).Select(frame => JsonNode.Parse(frame)!["payload"]!)];

    /// <summary>
    /// Fails unless exactly one answer has come, so it must be called once the match is made.
    /// </summary>
    public static JsonArray Seats(RawClient person) => Assert.Single(Answers(person))["res"]!.AsArray();

    public static string MatchOf(RawClient person) => $"{Seats(person)[0]!["uid"].AsText()}:{Seats(person)[0]!["ts"].AsLong()}";

    public RawClient Arrive()
    {
        RawClient person = Host.SignUp();
        Host.Server.Change(records =>
            new PlayerFixture { Tutorial = 1, Clan = true }.Apply(records, records.Find(RecordKey.User(person.Uid))!)
        );
        return person;
    }

    public RawClient Ask(GameRole role, string more = "")
    {
        RawClient person = Arrive();
        // A request that joins the queue has no reply of its own at once.
        Assert.Null(person.Send(Request(person, role, more)));
        return person;
    }

    public void Dispose() => Host.Dispose();
}

using CorvaneVantorSDK;

namespace Server.Engagement;

/// <summary>The latest events, and for each sponsor the sums of all time. Viewers share a fixed number of records, for anybody can make one up.</summary>
internal static class Impressions
{
    private const string ViewerModel = "viewer";
    private const string EventsNote = "events";
    private const int DigitsOfARecord = 2;
    private const int RememberedEvents = 256;
    private const int LongestText = 128;
    private const int MostEvents = 4096;
    private const int MostLooks = 256;
    private const long LongestLook = TimeSpan.MillisecondsPerMinute;
    private const long MostLoads = 10_000;

    /// <summary>The page that a click on a poster opens.</summary>
    public static WebAnswer Visit(Transaction records, Sponsor sponsor)
    {
        TallyOf(records, sponsor.Key).CountUp("visits");
        return Pages.Home(sponsor);
    }

    public static WebAnswer Ping(Transaction records, Sponsor sponsor)
    {
        TallyOf(records, sponsor.Key).CountUp("pings");
        return WebAnswer.Empty(200);
    }

    /// <summary>Its notes are "loads", "milliseconds", "pings" and "visits".</summary>
    public static Record TallyOf(Transaction records, string sponsor) => records.FindOrCreate(new RecordKey("tally", sponsor));

    public static List<Impression> All(Transaction records) =>
        [.. records.Ids(ViewerModel).SelectMany(id => EventsOf(records.Peek(new RecordKey(ViewerModel, id))!))];

    /// <summary>An event comes again, perhaps longer, when its answer was lost: it takes the place of its earlier self.</summary>
    [Route("/notifications/analytics/in_game_ads_impressions")]
    private static JsonNode? Count(ApiCall call)
    {
        Impression[] events =
        [
            .. call.Body["events"].Elements().Take(MostEvents).Select(Read).Where(seen => Sponsors.Find(seen.Sponsor) is not null),
        ];

        // Any id will do: a client whose events are refused sends them for ever.
        var key = new RecordKey(ViewerModel, Hashes.Md5OfUtf8(call.Text("user_id"))[..DigitsOfARecord]);
        return events.Length == 0 ? null : call.Service.Transact(records => Keep(records, records.FindOrCreate(key), events));
    }

    private static JsonNode? Keep(Transaction records, Record viewers, Impression[] events)
    {
        OrderedDictionary<string, Impression> known = [];
        foreach (Impression seen in EventsOf(viewers))
            known[seen.Id] = seen;
        foreach (Impression seen in events)
        {
            if (known.TryGetValue(seen.Id, out Impression? earlier))
                Tally(records, earlier, -1);
            Tally(records, seen, 1);
            known[seen.Id] = seen;
        }
        viewers.SetNote(EventsNote, JsonSerializer.Serialize(known.Values.TakeLast(RememberedEvents)));
        return null;
    }

    private static List<Impression> EventsOf(Record viewers) =>
        viewers.GetNote(EventsNote) is { Length: > 0 } text ? JsonSerializer.Deserialize<List<Impression>>(text)! : [];

    private static void Tally(Transaction records, Impression seen, int sign)
    {
        Record tally = TallyOf(records, seen.Sponsor);
        tally.NoteNumber("loads", tally.NotedNumber("loads") + sign * seen.Loads);
        tally.NoteNumber("milliseconds", tally.NotedNumber("milliseconds") + sign * seen.Looks.Sum());
    }

    private static Impression Read(JsonNode? json)
    {
        long[] looks = [.. json.Member("screen_times").Elements().Take(MostLooks).Select(LengthOf)];
        long loads = Math.Clamp(json.Member("load_count").AsLong(), 0, MostLoads);
        return new Impression(Text("event_id"), Text("campaign_id"), Text("texture_id"), Text("game_object_name"), loads, looks);

        string Text(string name) => StringUtils.TruncateReverse(json.Member(name).AsText(), LongestText);
    }

    private static long LengthOf(JsonNode? look) =>
        Math.Clamp(look.Member("end_timestamp").AsLong() - look.Member("start_timestamp").AsLong(), 0, LongestLook);
}

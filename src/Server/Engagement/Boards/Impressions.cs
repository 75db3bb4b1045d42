using CorvaneVantorSDK;

namespace Server.Engagement;

/// <summary>Each viewer's latest events, and for each sponsor the sums of all time.</summary>
internal static class Impressions
{
    private const string ViewerModel = "viewer";
    private const string EventsNote = "events";
    private const int RememberedEvents = 256;
    private const int LongestText = 128;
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
    private static JsonNode? Count(ApiCall call) =>
        call.Service.Transact<JsonNode?>(records =>
        {
            // Any id will do: a client whose events are refused sends them for ever.
            Record viewer = records.FindOrCreate(new RecordKey(ViewerModel, Hashes.Md5OfUtf8(call.Text("user_id"))));
            List<Impression> known = EventsOf(viewer);
            foreach (Impression seen in call.Body["events"].Elements().Select(Read).Where(seen => Sponsors.Find(seen.Sponsor) is not null))
            {
                if (known.Find(other => other.Id == seen.Id) is { } earlier && known.Remove(earlier))
                    Tally(records, earlier, -1);
                Tally(records, seen, 1);
                known.Add(seen);
            }
            if (known.Count > 0)
                viewer.SetNote(EventsNote, JsonSerializer.Serialize(known.TakeLast(RememberedEvents)));
            return null;
        });

    private static List<Impression> EventsOf(Record viewer) =>
        viewer.GetNote(EventsNote) is { Length: > 0 } text ? JsonSerializer.Deserialize<List<Impression>>(text)! : [];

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

/*
 * Answers clients that ask for posters, and adds up in one "tally" record per sponsor how the
 * posters were seen. Describe builds its reply from the outside in, through TextureOf, SurfaceOf
 * and PosterOf, choosing posters by the texture's id and the day. Count takes the reports in a
 * single transaction: CountOnce compares each event with what the viewer's record remembers of it,
 * and only the increase reaches the tally. Visit and Ping add to the same tally inside a
 * transaction that their caller owns.
 */
namespace Server.Engagement;

/// <summary>The posters for the levels' boards, and the tally of how they were seen.</summary>
internal static class Billboards
{
    private const string TextureEnding = "_boards";
    /// <summary>
    /// Times PostersEach, this is the run of neighbouring sponsors that a texture takes, nine here.
    /// They differ only while Sponsors.All holds at least that many.
    /// </summary>
    private const int Surfaces = 3;
    private const int PostersEach = 3;
    private const int MostTextures = 16;
    /// <summary>
    /// In seconds. SurfaceOf adds two for each surface and one for odd turns, so the three surfaces
    /// show their posters for 7 or 8, 9 or 10, and 11 or 12.
    /// </summary>
    private const int ShortestShowing = 7;
    private const int LongestId = 256;
    /// <summary>
    /// For each viewer, and so how far back a repeated event is still recognised.
    /// </summary>
    private const int RememberedEvents = 1024;
    private const long LongestLook = TimeSpan.MillisecondsPerMinute;
    private const long MostLoads = 10_000;

    /// <summary>The page that a click on a poster opens.</summary>
    public static WebAnswer Visit(Transaction records, Sponsor sponsor)
    {
        TallyOf(records, sponsor).CountUp("visits");
        return Pages.Home(sponsor);
    }

    public static WebAnswer Ping(Transaction records, Sponsor sponsor)
    {
        TallyOf(records, sponsor).CountUp("pings");
        return WebAnswer.Empty(200);
    }

    /// <summary>Its notes are "loads", "milliseconds", "pings" and "visits".</summary>
    public static Record TallyOf(Transaction records, Sponsor sponsor) => records.FindOrCreate(new RecordKey("tally", sponsor.Key));

    /// <summary>A round's loading waits for this, so it does not touch the store.</summary>
    [Route("/ad_distribution/in_game_ads")]
    private static JsonArray Describe(ApiCall call)
    {
        call.Welcome();
        call.Reply["session_id"] = Secrets.NewId();
        call.Reply["ad_settings"] = new JsonObject { ["min_screen_area"] = 0.03, ["max_angle"] = 55 };
        // The ordinal comparison is exact about case. Ids with another ending are left out of the
        // reply, and take up none of the MostTextures places.
        IEnumerable<string> known = call.Texts("texture_ids").Where(id => id.EndsWith(TextureEnding, StringComparison.Ordinal));
        return [.. known.Distinct().Take(MostTextures).Select(id => TextureOf(id, call))];
    }

    /// <summary>An event comes again, perhaps longer, when its answer was lost: only what is new in it counts.</summary>
    [Route("/notifications/analytics/in_game_ads_impressions")]
    private static JsonNode? Count(ApiCall call) =>
        call.Service.Transact<JsonNode?>(records =>
        {
            // Whoever has only seen posters has no id yet, and his events are as good as anybody's.
            Record viewer = records.FindOrCreate(new RecordKey("viewer", Hashes.Md5OfUtf8(call.Text("user_id"))));
            JsonObject counted = viewer.NotedObject("events");
            foreach (JsonNode? impression in call.Body["events"].Elements())
                CountOnce(records, impression, counted);
            // Trimmed only after the whole batch, so that a repeat within one request still finds
            // its entry. The first entries go first, and a repeat keeps the place it had.
            while (counted.Count > RememberedEvents)
                counted.RemoveAt(0);
            if (counted.Count > 0)
                viewer.NoteObject("events", counted);
            return null;
        });

    /// <summary>
    /// An event without an id, with too long a one or of an unknown sponsor is passed over, and the
    /// rest of the batch still counts.
    /// </summary>
    private static void CountOnce(Transaction records, JsonNode? impression, JsonObject counted)
    {
        string id = impression.Member("event_id").AsText();
        if (id.Length is 0 or > LongestId || Sponsors.Find(impression.Member("campaign_id").AsText()) is not { } sponsor)
            return;

        Record tally = TallyOf(records, sponsor);
        // A new entry is put into the viewer's events here, so what Raise writes to it is kept
        // with them.
        JsonNode before = counted[id] ??= new JsonObject();
        Raise("loads", Math.Min(MostLoads, impression.Member("load_count").AsLong()));
        Raise("milliseconds", impression.Member("screen_times").Elements().Sum(LengthOf));

        // Takes the event's whole total, not an increase. With 3000 remembered, a report of 5000
        // adds 2000 to the tally, and a later 4000 changes nothing.
        void Raise(string figure, long total)
        {
            if (total <= before[figure].AsLong())
                return;
            // Must come before the next line, which overwrites the earlier figure that is
            // subtracted here.
            tally.NoteNumber(figure, tally.NotedNumber(figure) + total - before[figure].AsLong());
            before[figure] = total;
        }
    }

    /// <summary>
    /// In milliseconds. An end before its start gives 0, and 90,000 gives 60,000; the limit is for
    /// one look, not for their sum.
    /// </summary>
    private static long LengthOf(JsonNode? look) =>
        Math.Clamp(look.Member("end_timestamp").AsLong() - look.Member("start_timestamp").AsLong(), 0, LongestLook);

    /// <summary>No poster hangs twice in a level, and each day they move on by one.</summary>
    private static JsonObject TextureOf(string id, ApiCall call)
    {
        // The unsigned cast keeps a negative hash from giving a negative index. With 20 sponsors,
        // a remainder of 4 on day 32 makes 36, so the first poster is number 16, and 17 the day
        // after.
        int first = (int)((uint)Hashes.Stable(id) % Sponsors.All.Length) + call.Now.DayOfYear;
        return new JsonObject
        {
            ["texture_id"] = id,
            ["texture_width"] = Gallery.BoardWidth,
            ["texture_height"] = Gallery.BoardHeight * Surfaces,
            ["texture_surfaces"] = new JsonArray([.. Enumerable.Range(0, Surfaces).Select(index => SurfaceOf(index, first, call.Links))]),
        };
    }

    private static JsonObject SurfaceOf(int index, int first, Links links) =>
        new()
        {
            ["surface_id"] = $"board_{index}",
            ["surface_position_x"] = 0,
            ["surface_position_y"] = index * Gallery.BoardHeight,
            ["surface_width"] = Gallery.BoardWidth,
            ["surface_height"] = Gallery.BoardHeight,
            ["surface_assets"] = new JsonArray([
                .. Enumerable
                    .Range(first + index * PostersEach, PostersEach)
                    .Select(turn => PosterOf(Sponsors.All[turn % Sponsors.All.Length], ShortestShowing + 2 * index + turn % 2, links)),
            ]),
        };

    private static JsonObject PosterOf(Sponsor sponsor, int seconds, Links links) =>
        new()
        {
            ["campaign_id"] = sponsor.Key,
            ["display_duration"] = seconds,
            ["asset_image"] = links.Picture(sponsor, "board"),
            ["click_url"] = links.Home(sponsor),
            ["impression_urls"] = sponsor.CountsForItself ? new JsonArray(links.Ping(sponsor)) : [],
        };
}

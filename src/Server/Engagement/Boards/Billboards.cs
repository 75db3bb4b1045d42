/*
 * Answers a client's request for posters with a tree of textures, surfaces and posters.
 * Hoarding.Of gives the layout for each id, and TextureOf picks a starting turn: from the id and
 * the day, or for an auctioned texture from a stored counter. SurfaceOf takes its sponsors onwards
 * from that start, and PosterOf describes each one.
 */
namespace Server.Engagement;

/// <summary>Which posters hang where. A round's loading waits for the answer, so a level's does not touch the store.</summary>
internal static class Billboards
{
    private const int MostTextures = 16;
    /// <summary>
    /// In seconds, for the top surface; the second and third of a level get 10 and 12.
    /// </summary>
    private const int ShortestShowing = 8;

    [Route("/ad_distribution/in_game_ads")]
    private static JsonArray Describe(ApiCall call)
    {
        call.Welcome();
        call.Reply["session_id"] = Secrets.NewId();
        call.Reply["ad_settings"] = new JsonObject { ["min_screen_area"] = 0.03, ["max_angle"] = 55 };
        // The limit comes before unknown ids are dropped, so they use up places too. It also
        // bounds the transactions that one request can cause, and Distinct spares a repeated id a
        // second one.
        return [.. call.Texts("texture_ids").Distinct().Take(MostTextures).Select(id => TextureOf(id, call)).OfType<JsonObject>()];
    }

    /// <summary>No poster hangs twice in a level, and each day they move on by one.</summary>
    private static JsonObject? TextureOf(string id, ApiCall call)
    {
        if (Hoarding.Of(id) is not { } hoarding)
            return null;
        // The sum of an unsigned hash and a day is a long, so it can neither overflow nor be
        // negative, as an index into the sponsors requires.
        long first = hoarding.IsAuctioned
            ? call.Service.Transact(records => records.NextNumber("auctions"))
            : (uint)Hashes.Stable(id) + call.Now.DayOfYear;
        return new JsonObject
        {
            ["texture_id"] = id,
            ["texture_width"] = hoarding.Width,
            ["texture_height"] = hoarding.Height * hoarding.Surfaces,
            ["texture_surfaces"] = new JsonArray([
                .. Enumerable.Range(0, hoarding.Surfaces).Select(index => SurfaceOf(hoarding, index, first, call.Links)),
            ]),
        };
    }

    private static JsonObject SurfaceOf(Hoarding hoarding, int index, long first, Links links)
    {
        // Surface 1 with three posters has turns 3 to 5: from a start of 40 among 12 sponsors,
        // these are numbers 7, 8 and 9.
        IEnumerable<Sponsor> sponsors = Enumerable
            .Range(index * hoarding.PostersEach, hoarding.PostersEach)
            .Select(turn => Sponsors.All[(first + turn) % Sponsors.All.Length]);
        return new JsonObject
        {
            ["surface_id"] = $"board_{index}",
            ["surface_position_x"] = 0,
            ["surface_position_y"] = index * hoarding.Height,
            ["surface_width"] = hoarding.Width,
            ["surface_height"] = hoarding.Height,

            // Each surface at a pace of its own, so that neighbours do not change together.
            ["surface_assets"] = new JsonArray([
                .. sponsors.Select(sponsor => PosterOf(hoarding, sponsor, ShortestShowing + 2 * index, links)),
            ]),
        };
    }

    /// <summary>
    /// The hoarding names the kind of picture, so that it fits the surface's size.
    /// </summary>
    private static JsonObject PosterOf(Hoarding hoarding, Sponsor sponsor, int seconds, Links links) =>
        new()
        {
            ["campaign_id"] = sponsor.Key,
            ["display_duration"] = seconds,
            ["asset_image"] = links.Picture(sponsor, hoarding.Picture),
            ["click_url"] = links.Home(sponsor),
            ["impression_urls"] = hoarding.IsAuctioned ? new JsonArray(links.Ping(sponsor)) : [],
        };
}

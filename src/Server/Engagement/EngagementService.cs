using static CorvaneVantorSDK.VantorConnect;

namespace Server.Engagement;

/// <summary>
/// The backend of the engagement SDK without any transport: prize campaigns, posters for the billboards, and the pages that links open.
/// Unlike the game's server it may be called from any thread, and so it has a store of its own.
/// </summary>
public sealed class EngagementService(ServerSettings settings) : IDisposable
{
    public const string FolderName = "engagement";

    private const int RequestsBetweenUnloadings = 100;
    private const int RequestsPerSecond = 5;
    private const int RequestsAtOnce = 300;
    private const int BytesThatCountAsARequest = 16 << 10;

    /// <summary>A home line can spare this much. At once, six friends behind one address get all pictures and films.</summary>
    private const int BytesSentPerSecond = 500_000;
    private const int BytesSentAtOnce = 64_000_000;

    private static readonly Dictionary<string, Func<ApiCall, JsonNode?>> Routes = RouteAttribute.FindAll();

    private readonly ServerLog log = new(settings with { Folder = Path.Combine(settings.Folder, FolderName) });
    private readonly Throttle traffic = new(RequestsPerSecond, RequestsAtOnce);
    private readonly Throttle answers = new(BytesSentPerSecond, BytesSentAtOnce);
    private readonly Lock turn = new();
    private RecordStore? store;
    private bool isDisposed;
    private int requests;

    /// <summary>A user id costs nothing, and every prize takes room on the disk.</summary>
    internal Throttle Awards { get; } = new((double)settings.SignUpsPerHour / TimeSpan.SecondsPerHour, settings.SignUpsPerHour);

    /// <summary>What a stranger gets who asks too often or too much, or null. A public listener asks this before it reads his body.</summary>
    public WebAnswer? TurnAway(string caller, int bodyLength) =>
        traffic.Take(caller, 1 + bodyLength / BytesThatCountAsARequest) ? null : Refusal();

    /// <summary>Whether an answer of this length may go to the caller: a short question can have a very long one, and the host's line is everybody's.</summary>
    public bool MaySend(string caller, int length) => answers.Take(caller, length);

    /// <summary>The answer, if the caller may still be sent so much.</summary>
    public WebAnswer Ration(string caller, WebAnswer answer) => MaySend(caller, answer.Body.Length) ? answer : Refusal();

    public WebAnswer Answer(WebCall call)
    {
        try
        {
            return call.Path.Split('/') switch
            {
                // Of whatever edition: after an update, players who are in the middle of something still have the old addresses.
                ["", "pictures", _, var name] => Gallery.Find(name) ?? Pages.NotFound,
                ["", "samples", "parcel.png"] => Gallery.Find($"{Sponsors.All[0].Key}-prize.png")!,
                ["", "samples", "film.mov"] => Gallery.Find($"{Sponsors.All[0].Key}-film.mov")!,
                ["", "samples", "page"] or ["", ""] => Pages.Directory,
                ["", "game"] => Pages.Game,
                ["", "terms"] => Pages.Terms,
                ["", "privacy"] => Pages.Privacy,
                ["", "sponsors", var key] when Sponsors.Find(key) is { } sponsor => Transact(records =>
                    Impressions.Visit(records, sponsor)
                ),
                ["", "seen", var key] when Sponsors.Find(key) is { } sponsor => Transact(records => Impressions.Ping(records, sponsor)),
                ["", "redeem"] => Transact(records => Redemptions.Visit(records, call.Query, confirms: call.IsPost)),
                ["", "prize_distribution", var game, var route] => Serve(call, game, route),
                _ when Routes.ContainsKey(call.Path) => Serve(call, settings.GameName, call.Path),
                _ => Pages.NotFound,
            };
        }
        catch (Exception e)
        {
            if (!isDisposed)
                log.Fault($"An engagement request failed and was undone: {e}");
            return Envelope([], new Declined(VantorConnectResponseCode.EServiceUnavailable, "Please try again later."), status: 503);
        }
    }

    /// <summary>The latest events, for whoever looks into the service.</summary>
    public List<Impression> ListImpressions() => Transact(Impressions.All);

    public void Dispose()
    {
        lock (turn)
        {
            isDisposed = true;
            store?.Dispose();
        }
    }

    /// <summary>The work's changes are on disk when this returns, or undone when it throws.</summary>
    internal T Transact<T>(Func<Transaction, T> work)
    {
        lock (turn)
        {
            ObjectDisposedException.ThrowIf(isDisposed, this);
            store ??= new RecordStore(Path.Combine(settings.Folder, FolderName), log);
            if (++requests % RequestsBetweenUnloadings == 0)
                store.Unload(static _ => false);
            using var records = new Transaction(store, Vq8.TimeHelper.ToMillisecondsSinceEpoch(settings.Clock()));
            T result = work(records);
            records.Commit();
            return result;
        }
    }

    private static WebAnswer Refusal() =>
        Envelope([], new Declined(VantorConnectResponseCode.ERateLimited, "Too many requests."), status: 429);

    private static WebAnswer Envelope(JsonObject reply, Declined? declined, int status = 200)
    {
        reply["response_code"] = L10n.TextBible.GetResponseCodeTranslationKey(declined?.Code ?? VantorConnectResponseCode.IOk);
        reply["message"] = declined?.Message ?? "OK";
        return WebAnswer.Text(status, "application/json", reply.ToJsonString());
    }

    // A web page cannot send this media type to another site without asking first, which nobody here allows.
    private static JsonObject BodyOf(WebCall call)
    {
        try
        {
            if (
                call is { IsPost: true, ContentType: { } type }
                && type.StartsWith("application/json", StringComparison.OrdinalIgnoreCase)
                && JsonTree.ParseWhole(call.Body) is JsonObject body
            )
            {
                return body;
            }
        }
        catch (JsonException) { }
        throw new Declined(VantorConnectResponseCode.EInvalidRequestFormat, "Post one JSON object.");
    }

    private WebAnswer Serve(WebCall call, string game, string route)
    {
        if (!Routes.TryGetValue(route, out Func<ApiCall, JsonNode?>? serve))
            return Pages.NotFound;

        JsonObject reply = [];
        try
        {
            JsonObject body = BodyOf(call);
            string key = body["key"].AsText();
            if (key != settings.EngagementKey && key != settings.EngagementTestKey)
                throw new Declined(VantorConnectResponseCode.EInvalidApiKey, "Unknown key.");
            if (game != settings.GameName)
                throw new Declined(VantorConnectResponseCode.EInvalidGame, "Unknown game.");
            var request = new ApiCall(this, call, body, reply, settings.Clock(), IsTest: key != settings.EngagementKey);
            if (serve(request) is { } data)
                reply["data"] = data;
            return Envelope(reply, null);
        }
        catch (Declined declined)
        {
            return Envelope(reply, declined);
        }
    }
}

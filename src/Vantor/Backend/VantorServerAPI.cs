/*
 * Sends requests to the backend and turns what comes back into replies. The public methods hand a
 * body to SendPostRequest, directly or through SendFlagRequest; it adds the common members and
 * passes on to SendRequest, which admits or refuses the request, and DoSendRequest does the
 * exchange. Single requests share a counter that RequestScope raises and lowers, while concurrent
 * ones pass it by. BaseUrl and ApiKey may change between requests, and the next request uses the
 * new values.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace CorvaneVantorSDK;

/// <summary>The client of one deployment of the backend: every request is a POST of JSON. Nothing is queued and nothing tried again.</summary>
public sealed partial class VantorServerAPI : IVantorAPI
{
    /// <summary>
    /// Keeps the address given at construction, unresolved, as the measure by which KeyToSend
    /// judges a BaseUrl that was set later.
    /// </summary>
    private readonly string _ownBaseUrl;
    private int _ongoingSingleRequestCount;

    /// <param name="baseUrl">Empty for the backend that goes with the game's server.</param>
    public VantorServerAPI(VantorConnectConfig config, string apiKey, string baseUrl)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(apiKey);
        ArgumentNullException.ThrowIfNull(baseUrl);
        Config = config;
        ApiKey = apiKey;
        BaseUrl = _ownBaseUrl = baseUrl;
    }

    public VantorConnectConfig Config { get; }
    public string ApiKey { get; set; }

    /// <summary>Scheme and host. It may be set to any, but the key goes only to the client's own and to those on this machine.</summary>
    public string BaseUrl
    {
        // Resolved on each read: with an empty value the address follows LocalBackendAddress
        // whenever that changes, and is empty if there is none.
        get => Resolve(field);
        set;
    }

    public bool SingleRequestOngoing => _ongoingSingleRequestCount > 0;

    public string GetURL(string path) => BaseUrl + path;

    /// <summary>
    /// The path is a format string here, so a literal brace in it would have to be doubled.
    /// </summary>
    public string GetGameURL(string path) => GetURL(string.Format(CultureInfo.InvariantCulture, path, Config.GameName));

    private static string Resolve(string baseUrl) =>
        baseUrl.Length > 0 ? baseUrl : VantorConnectInternal.LocalBackendAddress?.Invoke() ?? "";

    /// <summary>
    /// For operations whose reply matters just as success or failure: the data is true for an OK
    /// reply and false for the rest, a refusal for being busy included.
    /// </summary>
    private async Task<VantorAPIResponse<bool>> SendFlagRequest(
        string name,
        string url,
        JsonObject body,
        VantorAPIRequestType kind = VantorAPIRequestType.Single
    )
    {
        VantorServerAPIResponse reply = await SendPostRequest(name, url, body, kind);
        return reply.With(reply.IsOk);
    }

    private Task<VantorServerAPIResponse> SendPostRequest(
        string name,
        string url,
        JsonObject body,
        VantorAPIRequestType kind = VantorAPIRequestType.Single
    )
    {
        // Must come before ToJsonString, which takes the body as it is at that moment. Members of
        // the same name that the caller had set are overwritten.
        AddCommonParameters(body);
        return SendRequest(name, VantorWebRequest.Post(url, body.ToJsonString()), kind);
    }

    private async Task<VantorServerAPIResponse> SendRequest(string name, VantorWebRequest request, VantorAPIRequestType kind)
    {
        if (kind == VantorAPIRequestType.Concurrent)
            return await DoSendRequest(name, request);
        // A refused request is answered at once and is not sent later; trying again is up to the
        // caller. No await separates this check from the raising of the count, so callers on one
        // thread cannot both pass.
        if (SingleRequestOngoing)
        {
            string message = $"Cannot perform {name}. Another request in progress. Try again later.";
            Log.Warning($"VantorServerAPI: {message}");
            return new VantorServerAPIResponse(VantorConnectResponseCode.EBusyTryAgain, message);
        }

        // Lasts until the method ends, so the count stays up during the whole exchange and falls
        // even if that throws.
        using var scope = new RequestScope(this);
        return await DoSendRequest(name, request);
    }

    private async Task<VantorServerAPIResponse> DoSendRequest(string name, VantorWebRequest request)
    {
        // Made in advance because two exits return it: no backend address, which is not logged,
        // and a network error, which is.
        var unreached = new VantorServerAPIResponse(VantorConnectResponseCode.ENetworkError, $"{name} failed due to a network error.");

        // A game that was started without any backend has no fault to report.
        if (BaseUrl.Length == 0)
            return unreached;

        VantorWebResponse response = await VantorWeb.SendWebRequest(request);
        if (response.IsNetworkError)
        {
            Log.Error($"VantorServerAPI: {unreached.Message} {response.StatusDescription}");
            return unreached;
        }

        // An HTTP error still has a body, so it is read like any reply, and the code and message
        // in it reach the caller.
        var reply = new VantorServerAPIResponse(response.Data);
        if (response.IsHttpError)
            Log.Error($"VantorServerAPI: {name} failed: {reply.Message}");
        return reply;
    }

    private void AddCommonParameters(JsonObject body)
    {
        body[ParameterKeys.Language] = Config.Language;
        body[ParameterKeys.SdkVersion] = VantorConnect.Version;
        body[ParameterKeys.Key] = KeyToSend();
        body[ParameterKeys.Model] = Config.DeviceModel;
        body[ParameterKeys.Platform] = Config.DevicePlatform;
        body[ParameterKeys.GameEngine] = $"Morvu {DeviceFacts.EngineVersion}";
        body[ParameterKeys.RenderPipeline] = "BuiltinRenderPipeline";
    }

    /// <summary>
    /// The address is tested first because the Uri constructor throws on text that is no valid
    /// absolute address.
    /// </summary>
    private static bool IsOnThisMachine(string address) => Internet.IsWebAddress(address) && new Uri(address).IsLoopback;

    /// <summary>
    /// The comparison is of exact text, so a BaseUrl that differs from the client's own by a mere
    /// trailing slash counts as foreign. A loopback host gets the key on any port. Otherwise the
    /// request still goes out, with an empty key and a warning in the log.
    /// </summary>
    private string KeyToSend()
    {
        if (BaseUrl == Resolve(_ownBaseUrl) || IsOnThisMachine(GetURL("/")))
            return ApiKey;
        Log.Warning($"VantorServerAPI: The key is not sent to {BaseUrl}.");
        return "";
    }

    /// <summary>Counts one single request for as long as it is under way.</summary>
    private readonly struct RequestScope : IDisposable
    {
        /// <summary>
        /// A reference to the client, so the count changes on the shared object although the struct
        /// is read-only.
        /// </summary>
        private readonly VantorServerAPI _serverApi;

        public RequestScope(VantorServerAPI serverApi)
        {
            ArgumentNullException.ThrowIfNull(serverApi);
            _serverApi = serverApi;
            _serverApi._ongoingSingleRequestCount++;
        }

        public void Dispose() => _serverApi._ongoingSingleRequestCount--;
    }
}

using System.Net;

namespace Vq8;

public sealed partial class ServerMessenger
{
    private const float FIRST_LOOKUP_PAUSE = 5;
    private const float LONGEST_LOOKUP_PAUSE = 300;
    private const int ATTEMPTS_PER_FAILED_LOOKUP = 3;

    // The id is shown to support staff. What lets a client go on with its session is this, which is never shown.

    /// <summary>Given by the server and sent back with the next session, so that it knows the requests it has already seen.</summary>
    public string sessionId { get; set; } = "";

    /// <summary>The session's secret, which also opens the player's seat in a room. Never to be logged or stored.</summary>
    public string sessionKey { get; private set; } = "";

    public string serverVersion { get; set; } = "0.0.0";

    public string serverBuild => serverVersion.Split('.').ElementAtOrDefault(2) ?? "";

    public string serverVersionMajorMinor => BuildVersion.MajorMinorVersion(serverVersion);

    /// <summary>Nobody there could play with this client, even if it is let in.</summary>
    public bool serverOutdated => BuildVersion.CompareVersions(serverVersion, DeviceFacts.EngineVersion) < 0;

    public DateTime GetSessionStartTime() => sessionReady ? sessionStartTime : TimeHelper.nowDT;

    public void ParseSession(string json)
    {
        List<ParseNode>? frame = Parse.Tree(json).FirstOrDefault().List;
        var data = new SessionData(ParseNode.Member(ParseNode.Member(frame, "payload").List, "_custom").List);
        sessionId = data.sid ?? sessionId;
        sessionKey = data.skey ?? sessionKey;
        serverVersion = data.ver ?? serverVersion;
        publicIp = data.ip ?? publicIp;

        if (data.maintenance > 0)
        {
            Disconnect();
            OnMaintenance(true);
            return;
        }

        if (maintenance)
            OnMaintenance(false);
        if ((data.upgrade ?? (serverOutdated ? data.ver : null)) is { } required)
            RequireUpgrade(required);
    }

    /// <summary>Asks the server's host how it sees this device, and reports that to the server.</summary>
    public IEnumerator FetchPublicIp()
    {
        fetchingPublicIp = true;
        for (float pause = FIRST_LOOKUP_PAUSE; string.IsNullOrEmpty(publicIp); pause = Math.Min(pause * 2, LONGEST_LOOKUP_PAUSE))
        {
            using HttpFetch request = new HttpFetch(serverForPublicIp) { Headers = { ["vq8-request"] = "get-ip" } }.Start();
            while (!request.IsDone)
                yield return null;
            if (request.Outcome != FetchOutcome.NetworkFailure)
            {
                ReportPublicIp(request.Text);
                break;
            }

            // The count opens the network-error dialog, which is wrong while the game's own connection is fine.
            if (!sessionReady)
                connectionAttempts += ATTEMPTS_PER_FAILED_LOOKUP;
            yield return Wait.RealSeconds(pause);
        }
        fetchingPublicIp = false;
    }

    private void ReportPublicIp(string text)
    {
        if (sessionReady)
            connectionAttempts = 0;
        if (!IPAddress.TryParse(text, out _))
            return;
        publicIp = text;
        Json json = GetJsonBuilder().BeginObject().Name("ip").Value(text).EndObject();
        Send("vq8ip", json, (_, _) => { });
        AddJsonBuilder(json);
    }

    /// <summary>Once for each opened connection: the session goes first, and everything unanswered again behind it.</summary>
    private void OnConnect()
    {
        connectionAttempts = 0;
        sessionReady = announceDisconnect = pendingDisconnect = false;
        sessionAskedTime = TimeHelper.timeSinceStartup;
        Volatile.Write(ref lastPingStartTime, 0);

        Json json = GetJsonBuilder();
        WriteSession(json);
        Message session = GetMessageByIndex(SendInternal(SESSION_ID, json.ToString(), DEFAULT_WAIT, OnSessionReply))!;
        session.priority = SESSION_PRIORITY;
        RemoveAllMessagesById(SESSION_ID, session);
        messageQueue.Insert(0, session);
        ResendAllMessages();
        AddJsonBuilder(json);
    }

    private void WriteSession(Json json)
    {
        json.BeginObject()
            .Name("sid")
            .Value(sessionId)
            .Name("gid")
            .Value(BuildVersion.gameId)
            .Name("build")
            .Value(BuildVersion.version)
            .Name("morvu")
            .Value(DeviceFacts.EngineVersion)
            .Name("ver")
            .Value(BuildVersion.gameVersion)
            .Name("env")
            .Value(BuildVersion.environment)
            .Name("stream")
            .Value(BuildVersion.stream)
            .Name("os")
            .Value(DeviceFacts.SystemText)
            .Name("platform")
            .Value(DeviceFacts.Platform)
            .Name("devmodel")
            .Value(DeviceFacts.Model)
            .Name("devname")
            .Value(DeviceHelper.GetDeviceName())
            .Name("devid")
            .Value(DeviceHelper.GetDeviceId())
            .Name("devhash")
            .Value(DeviceHelper.GetDeviceHash(""))
            .Name("adid")
            .Value(DeviceHelper.GetDeviceAdId())
            .Name("lang")
            .Value(DeviceFacts.LanguageName)
            .Name("tmz")
            .Value(Clock.ZoneOffset.TotalHours)
            .Name("devtime")
            .Value(Clock.LocalNow.ToString(DeviceFacts.Culture))
            .Name("ram")
            .Value(DeviceFacts.MemoryMegabytes)
            .Name("screen")
            .BeginObject()
            .Name("w")
            .Value(Screen.Width)
            .Name("h")
            .Value(Screen.Height)
            .Name("dpi")
            .Value(Screen.Density)
            .EndObject()
            .Name("wifi")
            .Value(Internet.Reachability == Reachability.Carrier ? 0 : 1);
        if (sessionKey != "")
            json.Name("skey").Value(sessionKey);
        if (!string.IsNullOrEmpty(publicIp))
            json.Name("ip").Value(publicIp);
        json.Name("connectcnt").Value(timesConnected + 1).Name("android").Value(1).EndObject();
    }

    private void OnSessionReply(string? error, List<ParseNode> payload, string text)
    {
        if (!string.IsNullOrEmpty(error))
            return;
        ParseSession(text);
        if (maintenance || upgradeClient)
            return;

        sessionReady = true;
        sessionStartTime = TimeHelper.nowDT;
        timesConnected++;
        onConnect();
        if (string.IsNullOrEmpty(publicIp) && !fetchingPublicIp)
            StartRoutine(FetchPublicIp());
    }

    /// <summary>The server's answer to a session request. A text that is absent or empty is null.</summary>
    private readonly struct SessionData(List<ParseNode>? members)
    {
        public string? sid => TextOf("sid");

        public string? skey => TextOf("skey");

        public string? ver => TextOf("ver");

        public string? ip => TextOf("ip");

        public string? upgrade => TextOf("upgrade");

        public long maintenance => ParseNode.Member(members, "maintenance").value as long? ?? 0;

        private string? TextOf(string name) =>
            ParseNode.Member(members, name) is { token: ParseToken.Str, Text: not "" } node ? node.Text : null;
    }
}

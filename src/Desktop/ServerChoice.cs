using Server;
using Server.Engagement;
using Vq8;

namespace Desktop;

/// <summary>Tells the messenger and the room service where their server is.</summary>
internal static class ServerChoice
{
    private const float LongestSilence = 8;

    /// <summary>Why an unattended run gave up on its server.</summary>
    public static string? Complaint { get; private set; }

    /// <summary>The line to the server inside this program, which starts when it is first asked for; none when another was named.</summary>
    public static Lazy<HinderedLine>? BuiltIn { get; private set; }

    /// <param name="address">None for the server inside this program.</param>
    public static void Apply(Uri? address, PlayerFixture? newcomer)
    {
        BuiltInConnection.Install(newcomer);
        Func<ServerConnection> start = ServerMessenger.connectionFactory!;
        BuiltIn = address is null ? new Lazy<HinderedLine>(() => new HinderedLine((BuiltInConnection)start())) : null;
        ServerMessenger.connectionFactory = () => BuiltIn!.Value;
        ServerMessenger.requestedAddress = address?.ToString();
        if (address is not null)
        {
            BuiltInEngagement.GiveWayTo(address);
            RealtimeNetwork.Transport = new RoomSocket(address, static () => ServerMessenger.instance.Live()?.sessionKey ?? "");
        }
        if (Troupe.Part is not null)
            RealtimeNetwork.Transport = new OverheardRooms(RealtimeNetwork.Transport!);

        // The parts of a cast know that their server is there, and have their script's patience.
        if (address is not null && !Screen.HasDisplay && Troupe.Part is null)
            GiveUpOnSilence(address);
    }

    /// <summary>A player can close the window; without one, a server that never answers would be waited for for ever.</summary>
    private static void GiveUpOnSilence(Uri address)
    {
        float silence = 0;
        World.FrameBegan += () =>
        {
            if (ServerMessenger.instance.Live() is not { timesConnected: 0 } || (silence += Clock.UnscaledDelta) < LongestSilence)
                return;
            Complaint = $"The server at {address} has not let the game in within {LongestSilence} s.";
            World.Quit();
        };
    }
}

using Server;
using Vq8;

namespace Desktop;

/// <summary>Tells the messenger where its server is.</summary>
internal static class ServerChoice
{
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

        // Without a window, minutes of game time would pass before a real server's first answer, and every request would count as stalled.
        if (address is not null && !World.Host.IsRealTime)
            World.FrameBegan += static () => Thread.Sleep(TimeSpan.FromSeconds(HeadlessHost.FixedFrame));
    }
}

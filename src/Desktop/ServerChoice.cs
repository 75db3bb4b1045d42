using Server;
using Vq8;

namespace Desktop;

/// <summary>Tells the messenger where its server is.</summary>
internal static class ServerChoice
{
    /// <param name="address">None for the server inside this program.</param>
    public static void Apply(Uri? address)
    {
        BuiltInConnection.Install();
        ServerMessenger.requestedAddress = address?.ToString();

        // Without a window, minutes of game time would pass before a real server's first answer, and every request would count as stalled.
        if (address is not null && !World.Host.IsRealTime)
            World.FrameBegan += static () => Thread.Sleep(TimeSpan.FromSeconds(HeadlessHost.FixedFrame));
    }
}

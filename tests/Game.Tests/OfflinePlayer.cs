using System.Runtime.CompilerServices;

namespace Heist.Tests;

internal static class OfflinePlayer
{
    /// <summary>Tests without a link get their player from the server's rules all the same.</summary>
    [ModuleInitializer]
    internal static void Install() => Server.PracticePlayer.Install();
}

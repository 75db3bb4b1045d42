/*
 * Starts the server as a child process on a given data folder, reads from its output where it
 * listens, and ends it again.
 */
using System.Diagnostics;

namespace Server.Tests;

/// <summary>The real server program, on a free port.</summary>
internal static class ServerProgram
{
    public static (Process Program, Uri Address) Start(string folder, params string[] options)
    {
        string[] arguments =
        [
            Path.Combine(AppContext.BaseDirectory, "heist-server.dll"),
            "--listen",
            "127.0.0.1:0",
            "--data",
            folder,
            .. options,
        ];
        Process started = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // Port 0 lets the system choose, so the address is the last word of the first line
        // printed. Reading it also waits until the server has come up.
        return (started, new Uri(started.StandardOutput.ReadLine()!.Split(' ')[^1]));
    }

    public static void Kill(Process program)
    {
        program.Kill();
        // Killing does not wait, and the next server may use the same folder.
        program.WaitForExit();
        program.Dispose();
    }
}

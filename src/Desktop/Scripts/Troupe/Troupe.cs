/*
 * Starts one host and one child process per cast name, then polls until all parts have exited or
 * one has failed. The children learn their name, the cast and the shared board folder from
 * environment variables, which the static properties read back. A child asks for the host to be
 * killed or started by putting a file on the board; the parent's loop does the work and removes
 * the file. Whatever happens, the parts are ended before the board is deleted.
 */
using System.Diagnostics;

namespace Desktop;

/// <summary>Plays a script with a cast: a server, and a process for each part. The first part that fails ends them all.</summary>
internal static class Troupe
{
    public const string HostKill = "host.kill";
    public const string HostStart = "host.start";

    private const string PartVariable = "HEIST_PART";
    private const string BoardVariable = "HEIST_BOARD";
    private const string CastVariable = "HEIST_CAST";
    private const int PollMilliseconds = 50;

    /// <summary>Whom this process plays; none in the process that the user started.</summary>
    public static string? Part => Environment.GetEnvironmentVariable(PartVariable);

    public static string[] Cast => Environment.GetEnvironmentVariable(CastVariable)?.Split(' ') ?? [];

    /// <summary>The folder through which the processes tell each other things.</summary>
    public static string Board => Environment.GetEnvironmentVariable(BoardVariable) ?? throw new StepFailure("this needs a cast");

    public static Outcome Play(PlayScript script, Options options)
    {
        DirectoryInfo board = Directory.CreateTempSubdirectory("heist-board-");
        // Without a given data folder everything lies inside the board and vanishes with it; a
        // given one is kept.
        string data = Path.GetFullPath(options.Data ?? board.FullName);
        Dictionary<string, Process> parts = [];
        try
        {
            using var host = new HostProcess(script, Path.Combine(data, "host"), options.Date);
            foreach ((int index, string name) in script.Cast.Index())
            {
                // Seeds lie 100 apart: with seed 7 the third part gets 207. Overflow wraps round.
                ProcessStartInfo start = Lives.Again([
                    "--server",
                    host.Address,
                    "--data",
                    Path.Combine(data, name),
                    "--seed",
                    $"{unchecked(options.Seed + 100 * index)}",
                ]);
                (start.Environment[PartVariable], start.Environment[BoardVariable]) = (name, board.FullName);
                // Joined and split at spaces, so a name must not contain one.
                start.Environment[CastVariable] = string.Join(' ', script.Cast);
                start.RedirectStandardError = start.RedirectStandardOutput = true;
                parts[name] = Signed(Process.Start(start)!, name);
            }

            while (parts.Values.Any(part => !part.HasExited) && !parts.Values.Any(HasFailed))
            {
                Serve(board, HostKill, host.Kill);
                Serve(board, HostStart, host.Start);
                Thread.Sleep(PollMilliseconds);
            }
            return parts.Values.Any(HasFailed) || host.HasComplained ? Outcome.Failed : Outcome.Fine;
        }
        finally
        {
            foreach (Process part in parts.Values)
                End(part);
            board.Delete(recursive: true);
        }
    }

    public static void End(Process process)
    {
        // Killing does not wait, so the exit is awaited; that also lets the last redirected lines
        // through before the process is disposed.
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        process.Dispose();
    }

    private static bool HasFailed(Process part) => part is { HasExited: true, ExitCode: not 0 };

    private static void Serve(DirectoryInfo board, string request, Action work)
    {
        string file = Path.Combine(board.FullName, request);
        if (!File.Exists(file))
            return;
        // The file goes only after the work, because the asking part takes its disappearance as
        // the answer.
        work();
        File.Delete(file);
    }

    /// <summary>Passes on what the process prints, each line under its name.</summary>
    private static Process Signed(Process process, string name)
    {
        process.OutputDataReceived += (_, line) => Pass(Console.Out, line.Data);
        process.ErrorDataReceived += (_, line) => Pass(Console.Error, line.Data);
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        return process;

        void Pass(TextWriter to, string? line)
        {
            // A null line only marks the end of the stream.
            if (line is not null)
                to.WriteLine($"{name}: {line}");
        }
    }
}

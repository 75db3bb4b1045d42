/*
 * Runs the server as a child process under dotnet. The constructor prepares the data folder and
 * its tuning before calling Start, which blocks until the server prints its first line and takes
 * the address from it. To restart, call Kill and then Start: folder and address are kept, so the
 * server returns where its clients expect it.
 */
using System.Diagnostics;
using Server;

namespace Desktop;

/// <summary>The server program of a script with a cast. Started again, it has the same address and records.</summary>
internal sealed class HostProcess : IDisposable
{
    private const string Program = "heist-server.dll";

    private readonly PlayScript script;
    private readonly string folder;
    private readonly TimeSpan dateShift;
    private Process? process;

    public HostProcess(PlayScript script, string folder, DateTime? date)
    {
        this.script = script;
        this.folder = folder;
        // Keeping the distance rather than the date lets time run on across restarts. Without a
        // date the subtraction gives null, hence no shift.
        dateShift = date - DateTime.UtcNow ?? TimeSpan.Zero;
        Directory.CreateDirectory(folder);
        if (script.Tuning is { } tuning)
            File.Copy(tuning, new ServerSettings(folder).TuningFile, overwrite: true);
        Start();
    }

    /// <summary>
    /// Port 0 has the system choose a free port; Start then stores the real one, which later starts
    /// ask for again.
    /// </summary>
    public string Address { get; private set; } = "ws://127.0.0.1:0";

    /// <summary>
    /// Set by the first line on the error stream and not reset by a restart.
    /// </summary>
    public bool HasComplained { get; private set; }

    public void Start()
    {
        string[] arguments =
        [
            Find(),
            "--listen",
            new Uri(Address).Authority,
            "--data",
            folder,
            "--date",
            $"{DateTime.UtcNow + dateShift:s}",
        ];
        process = Process.Start(
            new ProcessStartInfo("dotnet", [.. arguments, .. script.HostOptions])
            {
                WorkingDirectory = script.Folder,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        process.ErrorDataReceived += (_, line) => Complain(line.Data);
        // Reading in the background keeps a full error pipe from stalling the server.
        process.BeginErrorReadLine();
        // The address is the last word of the line. If the server exits without output, ReadLine
        // gives null and this throws.
        Address = process.StandardOutput.ReadLine()?.Split(' ')[^1] ?? throw new UsageException("The script's server did not start.");
    }

    public void Kill()
    {
        if (process is not null)
            Troupe.End(process);
        process = null;
    }

    public void Dispose() => Kill();

    /// <summary>Beside this program, or where its own project has built it.</summary>
    private static string Find()
    {
        string here = AppContext.BaseDirectory;
        string built = here.Replace(Path.Combine("Desktop", "bin"), Path.Combine("Server.Host", "bin"), StringComparison.Ordinal);
        return Array.Find([Path.Combine(here, Program), Path.Combine(built, Program)], File.Exists)
            ?? throw new UsageException($"A script with a cast needs {Program}; build src/Server.Host.");
    }

    private void Complain(string? line)
    {
        // Null marks the end of the stream, not a complaint.
        if (line is null)
            return;
        HasComplained = true;
        Console.Error.WriteLine($"host: {line}");
    }
}

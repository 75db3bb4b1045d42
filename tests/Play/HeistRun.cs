using System.Diagnostics;

namespace Play;

/// <summary>One run of the real program, with a data folder of its own and no display.</summary>
internal sealed record HeistRun(int Code, string Output, string Errors)
{
    private const string Unshare = "/usr/bin/unshare";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    public static HeistRun Of(params string[] arguments) => Run(onSmallDisk: false, arguments);

    /// <summary>Skips the test where the system lets nobody make a disk of his own.</summary>
    public static HeistRun OnSmallDisk(params string[] arguments)
    {
        Assert.SkipUnless(File.Exists(Unshare), "There is no unshare.");
        HeistRun run = Run(onSmallDisk: true, arguments);
        Assert.SkipWhen(run.Errors.StartsWith("unshare:") || run.Errors.StartsWith("mount:"), run.Errors);
        return run;
    }

    private static HeistRun Run(bool onSmallDisk, string[] arguments)
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("heist-play-");
        string[] command =
        [
            .. onSmallDisk
                ? [Unshare, "-rm", "sh", "-c", "mkdir disk && mount -t tmpfs -o size=256m tmpfs disk && exec \"$@\"", "sh"]
                : (string[])[],
            "dotnet",
            Path.Combine(AppContext.BaseDirectory, "heist.dll"),
            "--data",
            onSmallDisk ? "disk" : data.FullName,
            "--date",
            "2027-01-15T12:00",
            .. arguments,
        ];
        var start = new ProcessStartInfo(command[0], command[1..])
        {
            WorkingDirectory = data.FullName,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");

        using Process process = Process.Start(start)!;
        try
        {
            Task<string> output = process.StandardOutput.ReadToEndAsync();
            Task<string> errors = process.StandardError.ReadToEndAsync();
            Assert.True(process.WaitForExit(Patience), $"heist {string.Join(' ', arguments)} did not end.");
            return new HeistRun(process.ExitCode, output.Result, errors.Result);
        }
        finally
        {
            process.Kill(entireProcessTree: true);
            process.WaitForExit();
            data.Delete(recursive: true);
        }
    }
}

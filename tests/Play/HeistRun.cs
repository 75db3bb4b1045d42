using System.Diagnostics;

namespace Play;

/// <summary>One run of the real program, with a data folder of its own and no display.</summary>
internal sealed record HeistRun(int Code, string Output, string Errors)
{
    private const string Unshare = "/usr/bin/unshare";
    private const string Display = "/usr/bin/xvfb-run";
    private const string FullDevice = "/dev/full";
    private const string Data = "data";

    public static HeistRun Of(params string[] arguments) => Run([], arguments);

    /// <summary>Each line that it prints is refused.</summary>
    public static HeistRun PrintingInVain(params string[] arguments)
    {
        Assert.SkipUnless(File.Exists(FullDevice), "Nothing here refuses a line.");
        return Run(["sh", "-c", $"exec \"$@\" >{FullDevice} 2>&1", "sh"], arguments);
    }

    /// <param name="setting">A variable of the surroundings, as in NAME=value.</param>
    public static HeistRun Under(string setting, params string[] arguments)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only here is there a program that sets it.");
        return Run(["env", setting], arguments);
    }

    /// <summary>In a window on a display of its own.</summary>
    public static HeistRun InWindowUnder(string setting, params string[] arguments)
    {
        Assert.SkipUnless(File.Exists(Display), "There is no display to be had.");

        // The display's starter stumbles over a space in the name of the temporary folder.
        return Run(["env", "TMPDIR=/tmp", Display, "-a", "env", setting], arguments);
    }

    public static HeistRun OnSmallDisk(params string[] arguments) => OnDisk($"mount -t tmpfs -o size=256m tmpfs {Data}", arguments);

    /// <summary>The folder has been played in before.</summary>
    public static HeistRun OnReadOnlyDisk(params string[] arguments) =>
        OnDisk($"touch {Data}/lock && mount --bind {Data} {Data} && mount -o remount,ro,bind {Data}", arguments);

    /// <summary>Skips the test where the system lets nobody make a disk of his own.</summary>
    private static HeistRun OnDisk(string mount, string[] arguments)
    {
        Assert.SkipUnless(File.Exists(Unshare), "There is no unshare.");
        HeistRun run = Run([Unshare, "-rm", "sh", "-c", $"mkdir {Data} && {mount} && exec \"$@\"", "sh"], arguments);
        Assert.SkipWhen(run.Errors.StartsWith("unshare:") || run.Errors.StartsWith("mount:"), run.Errors);
        return run;
    }

    /// <param name="shell">A command that runs the one after it.</param>
    private static HeistRun Run(string[] shell, string[] arguments)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("heist-play-");
        string[] command =
        [
            .. shell,
            "dotnet",
            Path.Combine(AppContext.BaseDirectory, "heist.dll"),
            "--data",
            Data,
            "--date",
            "2027-01-15T12:00",
            .. arguments,
        ];
        var start = new ProcessStartInfo(command[0], command[1..])
        {
            WorkingDirectory = folder.FullName,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");

        // Nobody listens there. The game's servers are on this machine, and it must reach them all the same.
        start.Environment["http_proxy"] = start.Environment["https_proxy"] = "http://127.0.0.1:1";

        using Process process = Process.Start(start)!;
        try
        {
            Task<string> output = process.StandardOutput.ReadToEndAsync();
            Task<string> errors = process.StandardError.ReadToEndAsync();

            // However slow the machine is: a game whose frames have stopped ends by itself.
            process.WaitForExit();
            return new HeistRun(process.ExitCode, output.Result, errors.Result);
        }
        finally
        {
            process.Kill(entireProcessTree: true);
            process.WaitForExit();
            folder.Delete(recursive: true);
        }
    }
}

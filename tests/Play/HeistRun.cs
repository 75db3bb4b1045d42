using System.Diagnostics;

namespace Play;

/// <summary>One run of the real program, with a data folder of its own and no display.</summary>
internal sealed record HeistRun(int Code, string Output, string Errors)
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    public static HeistRun Of(params string[] arguments)
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("heist-play-");
        var start = new ProcessStartInfo(
            "dotnet",
            [Path.Combine(AppContext.BaseDirectory, "heist.dll"), "--data", data.FullName, "--date", "2027-01-15T12:00", .. arguments]
        )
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
            Task<string> output = process.StandardOutput.ReadToEndAsync(),
                errors = process.StandardError.ReadToEndAsync();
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

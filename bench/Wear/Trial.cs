using System.Diagnostics;
using Desktop;

namespace Bench;

/// <summary>One script, played by the real program on a new data folder. It is left behind as a shell script that plays it again.</summary>
/// <param name="Player">A file of tests/Play/players; none for a new player.</param>
internal sealed record Trial(string Name, int Seed, string? Player, IEnumerable<string> Steps)
{
    public static readonly DateTime UsualDate = new(2027, 1, 15, 12, 0, 0);

    public DateTime Date { get; init; } = UsualDate;

    /// <summary>Its data folder is a small disk of its own.</summary>
    public bool OnSmallDisk { get; init; }

    /// <summary>It starts without a cache. The others share one, for baking it takes longer than most of them.</summary>
    public bool IsCold { get; init; }

    /// <summary>Only with a window are scenery and figures baked and cached.</summary>
    public bool InWindow { get; init; }

    /// <summary>It starts on a copy of this working folder, with the data folder in it.</summary>
    public string? Inheritance { get; init; }

    public string Folder => Path.Combine(Folders.Persistent, "wear", Name);

    public string Command => Path.Combine(Folder, "again.sh");

    public static string Include(string file) => $"include \"{Path.Combine(AppContext.BaseDirectory, file)}\"";

    public TrialResult Play(string sharedCache)
    {
        WriteFiles(sharedCache);
        var start = new ProcessStartInfo(OnSmallDisk ? "unshare" : "sh", OnSmallDisk ? ["-rm", "sh", Command] : [Command])
        {
            RedirectStandardOutput = true,
        };
        using Process game = Process.Start(start)!;
        using var log = new StreamWriter(Path.Combine(Folder, "log")) { AutoFlush = true };
        List<string> lines = [];
        while (game.StandardOutput.ReadLine() is { } line)
        {
            lines.Add(line);
            log.WriteLine(line);
        }
        game.WaitForExit();
        return new TrialResult(this, lines, game.ExitCode == (int)Outcome.Fine);
    }

    private void WriteFiles(string sharedCache)
    {
        Directory.CreateDirectory(Folder);
        Directory.CreateDirectory(sharedCache);
        File.WriteAllLines(Path.Combine(Folder, "script.play"), Steps);
        string build = AppContext.BaseDirectory;
        string player = Player is null ? "" : $"--player '{build}players/{Player}.json'";
        string game = InWindow
            ? $"xvfb-run -a dotnet '{build}heist.dll' --quality low --size 640x360"
            : $"dotnet '{build}heist.dll' --headless";
        string?[] commands =
        [
            $"cd '{Folder}' && rm -rf work || exit",
            Inheritance is null ? "mkdir -p work/data" : $"cp -a '{Inheritance}' work",
            "cd work",
            OnSmallDisk ? "mount -t tmpfs -o size=256m tmpfs data 2>&1 || exit" : null,
            IsCold || Inheritance is not null ? null : $"ln -s '{sharedCache}' data/cache",
            $"exec {game} --data data --seed {Seed} --date {Date:s} {player} --script ../script.play 2>&1",
        ];
        File.WriteAllLines(Command, commands.OfType<string>());
    }
}

using System.Text.RegularExpressions;

namespace Desktop;

/// <summary>A play script, read whole before the game starts, so that a slip of the pen does not show only after minutes.</summary>
internal sealed partial class PlayScript
{
    private const int DeepestInclusion = 8;

    private readonly List<List<ScriptStep>> lives =
    [
        [],
    ];

    private PlayScript(string path) => Folder = Path.GetDirectoryName(Path.GetFullPath(path))!;

    public string Folder { get; }

    /// <summary>The names of its parts, when several clients play it.</summary>
    public IReadOnlyList<string> Cast { get; private set; } = [];

    /// <summary>For the server of a cast.</summary>
    public IReadOnlyList<string> HostOptions { get; private set; } = [];

    /// <summary>The file of overrides that the server of a cast publishes.</summary>
    public string? Tuning { get; private set; }

    /// <summary>The steps for each run of the program: a new life begins after every restart and kill.</summary>
    public IReadOnlyList<IReadOnlyList<ScriptStep>> Lives => lives;

    public static PlayScript Read(string path) => Parse(path, ReadLines(path));

    public static PlayScript Parse(string path, string[] lines)
    {
        var script = new PlayScript(path);
        script.Include(path, lines, depth: 0);
        return script;
    }

    private void Include(string path, string[] lines, int depth)
    {
        foreach ((int index, string line) in lines.Index())
        {
            string place = $"{path}:{index + 1}";
            string[] words = [.. Word().Matches(line).TakeWhile(word => word.Value[0] != '#').Select(word => word.Groups["word"].Value)];
            if (words is [[.. var parts, ':'], .. var rest])
                words = IsForThisPart(parts.Split(','), place) ? rest : [];

            if (words is ["cast", .. var names])
            {
                Cast = names;
            }
            else if (words is ["serve", .. var options])
            {
                HostOptions = options;
            }
            else if (words is ["tuning", var overrides])
            {
                Tuning = Path.Combine(Path.GetDirectoryName(path)!, overrides);
            }
            else if (words is ["include", var other] && depth < DeepestInclusion)
            {
                string file = Path.Combine(Path.GetDirectoryName(path)!, other);
                Include(file, ReadLines(file), depth + 1);
            }
            else if (words.Length > 0)
            {
                ScriptStep? step = StepTable.Understand(place, line.Trim(), words);
                Add(step ?? throw new UsageException($"{place}: this is no step of a script: {line.Trim()}"));
            }
        }
    }

    /// <summary>The process that starts the others reads every line.</summary>
    private bool IsForThisPart(string[] parts, string place) =>
        parts.Except(Cast).FirstOrDefault() is { } stranger
            ? throw new UsageException($"{place}: {stranger} is not in the cast")
            : Troupe.Part is null || parts.Contains(Troupe.Part);

    private void Add(ScriptStep step)
    {
        lives[^1].Add(step);
        if (step.Kind.EndsLife)
            lives.Add([]);
    }

    private static string[] ReadLines(string path)
    {
        try
        {
            return File.ReadAllLines(path);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"The script {path} cannot be read.");
        }
    }

    [GeneratedRegex(
        """
            "(?<word>[^"]*)"|(?<word>\S+)
            """
    )]
    private static partial Regex Word();
}

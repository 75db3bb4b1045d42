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

    private PlayScript() { }

    /// <summary>The steps for each run of the program: a new life begins after every restart and kill.</summary>
    public IReadOnlyList<IReadOnlyList<ScriptStep>> Lives => lives;

    public static PlayScript Read(string path) => Parse(path, ReadLines(path));

    public static PlayScript Parse(string path, string[] lines)
    {
        var script = new PlayScript();
        script.Include(path, lines, depth: 0);
        return script;
    }

    private void Include(string path, string[] lines, int depth)
    {
        foreach ((int index, string line) in lines.Index())
        {
            string place = $"{path}:{index + 1}";
            string[] words = [.. Word().Matches(line).TakeWhile(word => word.Value[0] != '#').Select(word => word.Groups["word"].Value)];
            if (words is ["include", var other] && depth < DeepestInclusion)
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

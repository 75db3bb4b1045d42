using System.Globalization;
using System.Text.RegularExpressions;

namespace Desktop;

/// <summary>One line of a script, ready to be played.</summary>
internal sealed record ScriptStep(int Line, string Source, Action<ScriptPlayer> Play);

/// <summary>A play script, read whole before the game starts, so that a slip of the pen does not show only after minutes.</summary>
internal sealed partial class PlayScript
{
    private const float UsualPatience = 10;

    private PlayScript(string path, ScriptStep[] steps) => (Path, Steps) = (path, steps);

    public string Path { get; }

    public IReadOnlyList<ScriptStep> Steps { get; }

    public static PlayScript Read(string path)
    {
        try
        {
            return Parse(path, File.ReadAllLines(path));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"The script {path} cannot be read.");
        }
    }

    public static PlayScript Parse(string path, string[] lines)
    {
        List<ScriptStep> steps = [];
        foreach ((int index, string line) in lines.Index())
        {
            string[] words = [.. Word().Matches(line).TakeWhile(word => word.Value[0] != '#').Select(word => word.Groups["word"].Value)];
            try
            {
                if (words.Length > 0)
                    steps.Add(new ScriptStep(index + 1, line.Trim(), Understand(words)));
            }
            catch (FormatException)
            {
                throw new UsageException($"{path}:{index + 1}: this is no step of a script: {line.Trim()}");
            }
        }
        return new PlayScript(path, [.. steps]);
    }

    private static Action<ScriptPlayer> Understand(string[] words) =>
        words switch
        {
            ["until", var what] => With(UsualPatience, (player, seconds) => player.Until(what, seconds)),
            ["until", var what, var time] => With(Number(time), (player, seconds) => player.Until(what, seconds)),
            ["tap", var what] => player => player.Hold(what, 0),
            ["hold", var what, var time] => With(Number(time), (player, seconds) => player.Hold(what, seconds)),
            ["drag", var x0, var y0, var x1, var y1, var time] => With(
                (From: Point(x0, y0), To: Point(x1, y1), Seconds: Number(time)),
                (player, drag) => player.Drag(drag.From, drag.To, drag.Seconds)
            ),
            ["move", var x, var y, var time] => With((By: Point(x, y), Seconds: Number(time)), (player, move) =>
                player.Move(move.By, move.Seconds)
            ),
            ["click"] => player => player.Click(0),
            ["key", var name] => With(KeyNamed(name), (player, key) => player.Press(key, 0)),
            ["key", var name, var time] => With((Key: KeyNamed(name), Seconds: Number(time)), (player, held) =>
                player.Press(held.Key, held.Seconds)
            ),
            ["type", var text] => player => player.Type(text),
            ["wheel", var amount] => With(Number(amount), (player, notches) => player.Wheel(notches)),
            ["wait", var time] => With(Number(time), (player, seconds) => player.Wait(seconds)),
            ["expect", var what] => player => player.Expect(what),
            ["log", var text] => player => player.Logged(text, 0),
            ["log", var text, var time] => With(Number(time), (player, seconds) => player.Logged(text, seconds)),
            ["press", var name] => With(KeyNamed(name), (_, key) => Input.Feed(InputEvent.Key(key, true))),
            ["release", var name] => With(KeyNamed(name), (_, key) => Input.Feed(InputEvent.Key(key, false))),
            ["await", var fact, var time] => With((Fact: RoundHands.Fact(fact), Seconds: Number(time)), (_, wait) =>
                ScriptPlayer.Await(wait.Fact, wait.Seconds, "it did not come true")
            ),
            ["advance", var time] => With(Number(time), (player, seconds) => new RoundHands(player).Advance(seconds)),
            ["flee", var time] => With(Number(time), (player, seconds) => new RoundHands(player).Flee(seconds)),
            ["aim", var part, var time] => With((Part: RoundHands.BodyPart(part), Seconds: Number(time)), (_, aim) =>
                RoundHands.Aim(aim.Part, aim.Seconds)
            ),
            ["hunt", var time] => With(Number(time), (player, seconds) => new RoundHands(player).Hunt(seconds)),
            ["crew", "stays"] => _ => RoundHands.KeepCrewPlaying(),
            ["sniper", "asleep"] => _ => RoundHands.SetSniper(deadly: false),
            ["sniper", "deadly"] => _ => RoundHands.SetSniper(deadly: true),
            ["shot", var file] => player => player.Shot(file),
            ["film", var folder, var time] => With(Number(time), (_, seconds) => Film.Start(folder, seconds)),
            ["quit"] => _ => World.Quit(),
            _ => throw new FormatException(),
        };

    /// <summary>Binds a value that is parsed now to a step that is played later.</summary>
    private static Action<ScriptPlayer> With<T>(T value, Action<ScriptPlayer, T> step) => player => step(player, value);

    private static float Number(string text) =>
        float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) is var number && float.IsFinite(number)
            ? number
            : throw new FormatException();

    private static Vector2 Point(string x, string y) => new(Number(x), Number(y));

    private static Key KeyNamed(string name) =>
        Enum.TryParse(name is [>= '0' and <= '9'] ? "D" + name : name, ignoreCase: true, out Key key) && Enum.IsDefined(key)
            ? key
            : throw new FormatException();

    [GeneratedRegex(
        """
            "(?<word>[^"]*)"|(?<word>\S+)
            """
    )]
    private static partial Regex Word();
}

/*
 * Turns the command line into one checked object, which the rest of the program can only read.
 * Parse feeds the arguments one by one to Take, which sets the matching property and fetches a
 * value only if the option has one. Validate then looks at combinations, once everything is read.
 * A mistake at any stage becomes a UsageException whose text is meant for the person who typed it.
 * Whether a scene or level exists is not decided here but in App.
 */
using System.Globalization;
using System.Text.Json;
using Server;

namespace Desktop;

/// <summary>The command line.</summary>
internal sealed class Options
{
    /// <summary>
    /// Nothing ties this text to the code: a new option, default or range has to be written both
    /// here and in Take or the properties.
    /// </summary>
    public const string Help = """
        heist                       play
          --round LEVEL             straight into a round with bots
          --role thief|sniper|watch   your seat in that round (default thief)
          --strength easy|normal|hard   how well the bots play (default normal); or a rank from 0 to 20
          --sniper-strength easy|normal|hard   the same for the sniper bot alone
          --rounds N                with --round and --headless: N rounds, a line of JSON for each
          --scene NAME              open one scene by its name
          --check                   read all data and levels strictly; report file, line and column
          --headless                no window, no sound, no waiting
          --script FILE             play from a file; the exit code tells how it went
          --data FOLDER             where the player's files live (default: the user's application data)
          --frames N                without a window or by script: each frame counts 1/N s (default 60), as on a slow computer
          --seed N                  the same seed plays the same headless round
          --date 2027-01-15T12:00   the game and its built-in server start at this time (UTC)
          --player FILE             a new player starts with the level, money and goods of this file
          --size WxH                the window's size (default 1280x720)
          --quality low|medium|high|auto
          --server ADDRESS          play on a server such as ws://127.0.0.1:7777, not on the built-in one
          --log error|warning|info  what is printed (default warning)
          --help
        """;

    public bool WantsHelp { get; private set; }

    public bool Check { get; private set; }

    public bool Headless { get; private set; }

    public string? Round { get; private set; }

    public string Role { get; private set; } = "thief";

    /// <summary>
    /// Either one of three words or a whole number from 0 to 20, kept as the text that was typed.
    /// </summary>
    public string Strength { get; private set; } = "normal";

    /// <summary>
    /// Null means that the option was not given.
    /// </summary>
    public string? SniperStrength { get; private set; }

    /// <summary>
    /// Null lets Validate tell a missing option from --rounds 1; App then plays one round.
    /// </summary>
    public int? Rounds { get; private set; }

    public string? Scene { get; private set; }

    public string? Script { get; private set; }

    /// <summary>Nobody sits before it: a script plays, or bots do.</summary>
    public bool IsUnattended => Headless || Script is not null;

    public string? Data { get; private set; }

    public int FrameRate { get; private set; } = HeadlessHost.UsualRate;

    /// <summary>
    /// Drawn anew for each run, so only a run with --seed can be repeated.
    /// </summary>
    public int Seed { get; private set; } = Random.Shared.Next();

    public PlayerFixture? Player { get; private set; }

    public DateTime? Date { get; private set; }

    public WindowSize Size { get; private set; } = new(1280, 720);

    /// <summary>None leaves it to the player's settings.</summary>
    public string? Quality { get; private set; }

    public Uri? Server { get; private set; }

    public LogKind LogLevel { get; private set; } = LogKind.Warning;

    public static Options Parse(IEnumerable<string> arguments)
    {
        var options = new Options();
        var rest = new Queue<string>(arguments);
        while (rest.TryDequeue(out string? name))
        {
            // The value is taken from the queue only when Take calls for it, so a switch such as
            // --check leaves the next argument alone. In \"--round --headless\" the second word is
            // refused as a value, but \"--seed -5\" works, because only two dashes mark an option.
            options.Take(name, () =>
                rest.TryDequeue(out string? value) && value != "" && !value.StartsWith("--", StringComparison.Ordinal)
                    ? value
                    : throw new UsageException($"The option {name} needs a value.")
            );
        }
        // Waits for the last argument, so the order of the options makes no difference. It also
        // runs with --help, which does not excuse a wrong combination.
        options.Validate();
        return options;
    }

    /// <summary>
    /// An option given twice keeps its last value. Names must match exactly, in lower case.
    /// </summary>
    private void Take(string name, Func<string> value)
    {
        switch (name)
        {
            case "--help":
                WantsHelp = true;
                break;
            case "--check":
                Check = true;
                break;
            case "--headless":
                Headless = true;
                break;
            case "--round":
                Round = value();
                break;
            case "--role":
                Role = OneOf(name, value(), "thief", "sniper", "watch");
                break;
            case "--strength":
                Strength = ParseStrength(name, value());
                break;
            case "--sniper-strength":
                SniperStrength = ParseStrength(name, value());
                break;
            case "--rounds":
                // Whole answers null for text that is no number as well as for one out of range,
                // so both get the same message.
                Rounds = Whole(value(), 1, int.MaxValue) ?? throw Needs(name, "a whole number from 1 up");
                break;
            case "--scene":
                Scene = value();
                break;
            case "--script":
                Script = value();
                break;
            case "--data":
                Data = value();
                break;
            case "--frames":
                // The lower bound matters beyond taste: App divides by this number to get the
                // length of a frame.
                FrameRate = Whole(value(), 3, 240) ?? throw Needs(name, "a whole number from 3 to 240");
                break;
            case "--seed":
                Seed = Whole(value(), int.MinValue, int.MaxValue) ?? throw Needs(name, "a whole number");
                break;
            case "--date":
                Date = Clock.ReadDate(value()) ?? throw Needs(name, "a time in UTC such as 2027-01-15T12:00");
                break;
            case "--player":
                Player = ReadPlayer(value());
                break;
            case "--size":
                Size = WindowSize.Read(value()) ?? throw Needs(name, "a size between 320x240 and 8192x8192");
                break;
            case "--quality":
                Quality = OneOf(name, value(), "low", "medium", "high", "auto");
                break;
            case "--server":
                Server = ParseAddress(value()) ?? throw Needs(name, "an address such as ws://127.0.0.1:7777");
                break;
            case "--log":
                LogLevel = ParseLevel(OneOf(name, value(), "error", "warning", "info"));
                break;
            default:
                throw new UsageException($"There is no option {name}; --help lists the ones there are.");
        }
    }

    private void Validate()
    {
        // App would start the round and silently pass over the scene.
        if (Round is not null && Scene is not null)
            throw new UsageException("Give either --round or --scene, not both.");
        if (Player is not null && Server is not null)
            throw new UsageException("The option --player works only with the built-in server.");
        // Only the headless series of rounds reads this number. With a window or a script it would
        // have no effect, so it is refused instead of ignored.
        if (Rounds is not null && (Round is null || !Headless || Script is not null))
            throw new UsageException("The option --rounds goes with --round and --headless, and without --script.");
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write it behind ?? or in a
    /// conditional.
    /// </summary>
    private static UsageException Needs(string name, string what) => new($"The option {name} needs {what}.");

    /// <summary>
    /// The message is built from the choices: for --role it ends in \"needs thief, sniper or
    /// watch\".
    /// </summary>
    private static string OneOf(string name, string value, params string[] choices) =>
        choices.Contains(value) ? value : throw Needs(name, $"{string.Join(", ", choices[..^1])} or {choices[^1]}");

    /// <summary>
    /// \"12\" is within range and is returned as it stands. \"21\" is not, goes on to OneOf as if
    /// it were a word, and is refused there with a message that names only the three words.
    /// </summary>
    private static string ParseStrength(string name, string value) =>
        Whole(value, 0, 20) is null ? OneOf(name, value, "easy", "normal", "hard") : value;

    /// <summary>
    /// Both bounds are included. Text that is no number, or one too large for an int such as
    /// 3000000000, gives null and no exception. The invariant culture keeps the reading of signs
    /// independent of the computer's language.
    /// </summary>
    public static int? Whole(string text, int least, int most) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) && number >= least && number <= most ? number : null;

    /// <summary>
    /// A missing file, a forbidden one and broken JSON become a message about the option; other
    /// exceptions pass through.
    /// </summary>
    private static PlayerFixture ReadPlayer(string path)
    {
        try
        {
            return PlayerFixture.Parse(File.ReadAllText(path));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or JsonException)
        {
            throw new UsageException($"The player {path} cannot be read: {trouble.Message}");
        }
    }

    private static Uri? ParseAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out Uri? uri) && uri.Scheme is "ws" or "wss" ? uri : null;

    /// <summary>
    /// The last case stands for \"info\", the only other word that OneOf lets through.
    /// </summary>
    private static LogKind ParseLevel(string text) =>
        text switch
        {
            "error" => LogKind.Error,
            "warning" => LogKind.Warning,
            _ => LogKind.Log,
        };
}

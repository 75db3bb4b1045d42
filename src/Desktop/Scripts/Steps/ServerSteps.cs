/*
 * Lets a script disturb the server that runs inside this program and check what it holds of the
 * player. Most steps go through Line, which fails the step when no built-in server is in use:
 * outages, delays, refusals and lost answers are set on the line, while maintenance, access and
 * tuning belong to the server behind it. Records are reached through the server's Change, and the
 * record step polls them until they match or time runs out. The otherdevice and upgrade steps
 * bypass all this and call the client's messenger directly.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Server;
using Vq8;

namespace Desktop;

/// <summary>The steps that hinder the built-in server or look into its records.</summary>
internal static class ServerSteps
{
    public static HinderedLine Line => ServerChoice.BuiltIn?.Value ?? throw new StepFailure("this needs the built-in server");

    /// <summary>What the server has of the player, to be read only. None before he has signed in.</summary>
    public static Record? Player
    {
        get
        {
            // Change hands the records to a callback, so the result comes out through this
            // captured variable.
            Record? player = null;
            Line.Server.Change(records => player = records.Peek(RecordKey.User(Dataset.userUniqueId)));
            return player;
        }
    }

    /// <summary>
    /// The result of Find is used unchecked, so the player needs a record first.
    /// </summary>
    public static void ChangePlayer(Action<Record> change) =>
        Line.Server.Change(records => change(records.Find(RecordKey.User(Dataset.userUniqueId))!));

    [Step("server down", Prepares = true)]
    private static void Down() => Line.IsDown = true;

    [Step("server up", Prepares = true)]
    private static void Up() => Line.IsDown = false;

    [Step("server delay _", Prepares = true)]
    private static void Delay(float seconds) => Line.Delay = seconds;

    [Step("server refuse _ _", Prepares = true)]
    private static void Refuse(string command, string error = Errors.Unknown) => Line.RefuseNext(command, error);

    [Step("server lose _", Prepares = true)]
    private static void Lose(string command) => Line.LoseNextAnswer(command);

    [Step("server maintenance _", Prepares = true)]
    private static void Maintenance(bool on) => Line.Server.InMaintenance = on;

    /// <summary>
    /// Either way the whole list is replaced: "on" leaves only Everybody in it, "off" empties it.
    /// </summary>
    [Step("server disable _", Prepares = true)]
    private static void Disable(bool on) => Line.Server.Access = Line.Server.Access with { Disabled = on ? [AccessRules.Everybody] : [] };

    [Step("server devicelimit _", Prepares = true)]
    private static void LimitDevices(bool on) => Line.Server.Access = Line.Server.Access with { AccountsPerDevice = on ? 0 : int.MaxValue };

    /// <summary>Overrides one cell of a table, in the row with this value in the column "index".</summary>
    [Step("server tune _ _ _ _", Prepares = true)]
    private static void Tune(string table, string row, string column, string value)
    {
        // Fetched first, so that without a built-in server the step fails before the file is
        // touched.
        GameServer server = Line.Server;
        string file = BuiltInConnection.Settings.TuningFile;
        // Starting from the existing file keeps the overrides of earlier tune steps.
        JsonNode tables = File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file))! : new JsonObject();
        // Row "12" gives "index" and row "t_fizz" gives "id", but this counts only when the table
        // is new to the file.
        string key = row.All(char.IsAsciiDigit) ? "index" : "id";
        JsonNode rows = (tables[table] ??= new JsonObject { ["index"] = key, ["rows"] = new JsonObject() })["rows"]!;
        (rows[row] ??= new JsonObject())[column] = value;
        File.WriteAllText(file, tables.ToJsonString());
        server.LoadTuning();
    }

    [Step("server otherdevice")]
    private static void PlayElsewhere() => ServerMessenger.instance!.OnPlayingOnAnotherDevice();

    [Step("server upgrade")]
    private static void RequireUpgrade() => ServerMessenger.instance!.OnUpgradeClient();

    /// <summary>
    /// A number such as "4.5" fails the step before anything is assigned.
    /// </summary>
    [Step("server set _ _ _")]
    private static void Set(string section, string key, string number) =>
        ChangePlayer(player =>
            player[section][key] = long.TryParse(number, out long value) ? value : throw new StepFailure($"{number} is no whole number")
        );

    /// <param name="value">As it stands, or a bound such as "&gt;100".</param>
    [Step("record _ _ _ _")]
    private static void ExpectRecord(string section, string key, string value, float seconds = 0) =>
        ScriptPlayer.Await(() => Matches(Read(section, key), value), seconds, () => $"the record holds {Read(section, key) ?? "nothing"}");

    private static string? Read(string section, string key)
    {
        // A missing player, section or key ends up as null. Plain values come without JSON quotes,
        // objects and arrays as compact JSON.
        JsonNode? value = Player?.Find(section)?[key];
        return value is JsonValue ? value.ToString() : value?.ToJsonString();
    }

    /// <summary>
    /// With 250 held, "&gt;100" matches and "&lt;100" does not; "~" looks for a part of the text,
    /// and "nothing" matches a missing value.
    /// </summary>
    private static bool Matches(string? held, string expected) =>
        expected switch
        {
            ['>', .. var bound] => Number(held) > Number(bound),
            ['<', .. var bound] => Number(held) < Number(bound),
            ['~', .. var part] => held?.Contains(part, StringComparison.Ordinal) == true,
            _ => (held ?? "nothing") == expected,
        };

    /// <summary>
    /// NaN makes both comparisons false, so a missing or non-numeric value meets no bound.
    /// </summary>
    private static double Number(string? text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : double.NaN;
}

/*
 * Turns the command line into an endpoint, settings and a line quality, then runs the server until
 * it ends. Arguments are read in pairs of name and value, each replacing one value in a copy of
 * the settings, so a later pair overrides an earlier one. Nothing is started until all pairs are
 * understood. The exit code is 0 after a normal end or the help, 1 after a storage or socket
 * failure, and 2 for a pair that fits no case.
 */
using System.Net;
using Server;
using Server.Host;

const string Help = """
    heist-server                the game's server, for clients started with --server ws://ADDRESS
      --listen ADDRESS          default 127.0.0.1:7777; 0.0.0.0:7777 lets other machines in, port 0 takes any free one
      --data FOLDER             where the records live (default: public-server in the application data)
      --queue SECONDS           how long a ranked match waits for more people (default 12, at most 15)
      --patience SECONDS        who is silent in a room for so long is handed to a bot (default 5)
      --sign-ups N              new players an hour from one address, and as many prizes (default 30)

    To try the game on:
      --delay MS                every message in a room is so late
      --stall MS                once in ten seconds nothing moves in the rooms for so long
      --player FILE             every new player starts with the level, money and goods of this file
      --date 2027-01-15T12:00   the server's clock starts at this time (UTC)

    While it runs, it watches its folder: tuning.json overrides cells of the clients' tables,
    access.json, such as {"disabled": ["1000007"], "accountsPerDevice": 3}, says who is kept out,
    and while a file named maintenance exists, clients are asked to stay away.
    """;

PatientConsole.Install();
var endpoint = new IPEndPoint(IPAddress.Loopback, 7777);
var settings = new ServerSettings(Path.Combine(Folders.Persistent, "public-server"))
{
    IsPublic = true,
    SignUpsPerHour = 30,
    QueueTime = TimeSpan.FromSeconds(12),
    Alarm = Console.Error.WriteLine,
};
var line = new BadLine();
// An odd last argument forms a chunk of one, which fits only --help; an option without its value
// thus ends in the default case.
foreach (string[] option in args.Chunk(2))
{
    switch (option)
    {
        case ["--listen", string address] when IPEndPoint.TryParse(address, out IPEndPoint? parsed):
            endpoint = address == $"{parsed.Address}" ? new IPEndPoint(parsed.Address, endpoint.Port) : parsed;
            break;
        case ["--data", { Length: > 0 } folder]:
            settings = settings with { Folder = Path.GetFullPath(folder) };
            break;
        // A party's latecomers get twice the time, and a client gives its request up after 35 s.
        case ["--queue", string text] when Whole(text, most: 15) is { } seconds:
            settings = settings with { QueueTime = TimeSpan.FromSeconds(seconds) };
            break;
        // Zero is refused here, though --queue accepts it.
        case ["--patience", string text] when Whole(text, most: 600) is > 0 and var seconds:
            settings = settings with { RoomPatience = TimeSpan.FromSeconds(seconds) };
            break;
        case ["--sign-ups", string text] when Whole(text, most: int.MaxValue) is { } count:
            settings = settings with { SignUpsPerHour = count };
            break;
        case ["--delay", string text] when Whole(text, BadLine.StallInterval) is { } delay:
            line = line with { Delay = delay };
            break;
        // With a stall of 3000, a frame sent 1000 ms into a ten-second span is held for 2000 ms,
        // and one sent after 3000 ms for none.
        case ["--stall", string text] when Whole(text, BadLine.StallInterval) is { } stall:
            line = line with { Stall = stall };
            break;
        // For an unusable file ReadPlayer prints the reason and answers null, so the pair falls to
        // the default case and the program ends with 2.
        case ["--player", string file] when ReadPlayer(file) is { } newcomer:
            settings = settings with { Newcomer = newcomer };
            break;
        case ["--date", string text] when Clock.ReadDate(text) is { } date:
            // The shift is taken once, so the clock runs on from the given date at normal speed:
            // ten minutes after a start at 12:00 it shows about 12:10.
            TimeSpan shift = date - DateTime.UtcNow;
            settings = settings with { Clock = () => DateTime.UtcNow + shift };
            break;
        case ["--help", ..]:
            Console.WriteLine(Help);
            return 0;
        default:
            Console.Error.WriteLine($"\"{string.Join(' ', option)}\" is not understood; --help lists the options.");
            return 2;
    }
}

try
{
    await new SocketServer(settings, line).Run(endpoint);
    return 0;
}
catch (Exception e) when (AtomicFile.IsStorageFailure(e) || e is System.Net.Sockets.SocketException)
{
    Console.Error.WriteLine($"The server cannot start: {e.Message}");
    return 1;
}

// Null for text that is no number, is negative, exceeds the limit or overflows an int; the guard
// of the case then fails and the option is reported.
static int? Whole(string text, int most) => int.TryParse(text, out int number) && number >= 0 && number <= most ? number : null;

static PlayerFixture? ReadPlayer(string file)
{
    try
    {
        return PlayerFixture.Parse(File.ReadAllText(file));
    }
    catch (Exception e) when (AtomicFile.IsStorageFailure(e) || e is System.Text.Json.JsonException)
    {
        Console.Error.WriteLine(e.Message);
        return null;
    }
}

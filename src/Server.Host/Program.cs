using System.Globalization;
using System.Net;
using Server;
using Server.Host;

const string Help = """
    heist-server                the game's server, for clients started with --server ws://ADDRESS
      --listen ADDRESS          default 127.0.0.1:7777; 0.0.0.0:7777 lets other machines in, port 0 takes any free one
      --data FOLDER             where the records live (default: the user's application data)
      --oldest-client VERSION   older clients are told to upgrade

    While it runs, it watches its folder: tuning.json overrides cells of the clients' tables,
    access.json, such as {"disabled": ["1000007"], "accountsPerDevice": 3}, says who is kept out,
    and while a file named maintenance exists, clients are asked to stay away.
    """;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var endpoint = new IPEndPoint(IPAddress.Loopback, 7777);
var settings = new ServerSettings(Path.Combine(Folders.Persistent, "public-server"))
{
    IsPublic = true,
    SignUpsPerHour = 30,
    Alarm = Console.Error.WriteLine,
};
foreach (string[] option in args.Chunk(2))
{
    switch (option)
    {
        case ["--listen", string address] when IPEndPoint.TryParse(address, out IPEndPoint? parsed):
            endpoint = parsed;
            break;
        case ["--data", { Length: > 0 } folder]:
            settings = settings with { Folder = Path.GetFullPath(folder) };
            break;
        case ["--oldest-client", string version] when Version.TryParse(version, out _):
            settings = settings with { OldestClient = version };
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
    await new SocketServer(settings).Run(endpoint);
    return 0;
}
catch (Exception e) when (AtomicFile.IsStorageFailure(e) || e is System.Net.Sockets.SocketException)
{
    Console.Error.WriteLine($"The server cannot start: {e.Message}");
    return 1;
}

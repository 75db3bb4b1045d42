namespace Server.Tests;

/// <summary>A public server in a folder of its own, with a clock that the test moves. Any alarm that the test does not take fails it.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly int signUpsPerHour;
    private readonly int queueSeconds;

    public TestServer(int signUpsPerHour = int.MaxValue, int queueSeconds = 0)
    {
        (this.signUpsPerHour, this.queueSeconds) = (signUpsPerHour, queueSeconds);
        Server = Start();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("heist-test-").FullName;

    public List<string> Alarms { get; } = [];

    public DateTime Now { get; set; } = new(2027, 1, 15, 12, 0, 0);

    public GameServer Server { get; private set; }

    public RawClient SignUp()
    {
        var client = new RawClient(Server);
        client.Command("vq8new");
        return client;
    }

    public void Edit(RawClient client, Action<Record> change) =>
        Server.Change(records => change(records.Find(RecordKey.User(client.Uid))!));

    /// <param name="meanwhile">Is done to the files while no server has them.</param>
    public void Restart(RawClient client, Action? meanwhile = null)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        client.Connect(Server = Start());
    }

    /// <summary>All that lies in the server's folder, but for the lock, which nobody else can read.</summary>
    public string ReadFiles() => string.Concat(Directory.GetFiles(Folder).Where(path => Path.HasExtension(path)).Select(File.ReadAllText));

    /// <summary>In steps, for a server that hears nothing for long takes itself for one that slept.</summary>
    public void Tick(double seconds = 1)
    {
        const double Step = 30;
        for (; seconds > Step; seconds -= Step)
            Tick(Step);
        Now += TimeSpan.FromSeconds(seconds);
        Server.Tick();
    }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
        Assert.Empty(Alarms);
    }

    private GameServer Start() =>
        new(
            new ServerSettings(Folder)
            {
                Clock = () => Now,
                Alarm = Alarms.Add,
                IsPublic = true,
                SignUpsPerHour = signUpsPerHour,
                QueueTime = TimeSpan.FromSeconds(queueSeconds),
                MoreCommands = [typeof(TestCommands).Assembly],
            }
        );
}

namespace Server.Tests;

public sealed class BuiltInServerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("heist-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ThePlayerIsFoundAgainAndMadeAnewWhenTheStoreIsGone()
    {
        const string Name = "😀 \"Q\" \\ é";
        string uid;
        using (GameClient first = Start())
        {
            uid = first.User.uniqueId;
            first.User.GetSection("device_1")!.Set("musicVolume", 0.3f);
            first.User.Execute("name", json => json.Name("nick").Value(Name), null);
            first.Stage.Run(1);
        }

        using (GameClient second = Start())
        {
            Assert.Equal(
                (uid, Name, 2),
                (second.User.uniqueId, second.User.GetSection("profile")!.Get("nick")!.s, second.Number("stats", "timesLogin"))
            );
            Assert.Equal(0.3f, second.User.GetSection("device_1")!.Get("musicVolume")!.f);
        }

        Directory.Delete(Path.Combine(folder, BuiltInConnection.FolderName), recursive: true);
        using GameClient third = Start();
        third.Count(1);
        third.Stage.Run(1);
        Assert.NotEqual(uid, third.User.uniqueId);
        Assert.Equal((1, 1, 0), (third.Number("stats", "timesLogin"), third.Answered, third.Messenger.connectionAttempts));
    }

    [Fact]
    public void AnIdleLinkMakesNoGarbage()
    {
        using GameClient client = Start();
        client.Stage.Run(3);
        long before = GC.GetAllocatedBytesForCurrentThread();
        client.Stage.Run(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private GameClient Start()
    {
        var client = new GameClient(folder, () =>
            ServerMessenger.connectionFactory = () =>
                new BuiltInConnection(new GameServer(BuiltInConnection.Settings with { MoreCommands = [typeof(TestCommands).Assembly] }))
        );
        client.Stage.RunUntil(() => client.User.lastSync != 0, seconds: 0.1f);
        return client;
    }
}

/*
 * Runs a game client against the server built into it, both working in one scratch folder, and
 * harms what lies there between or during runs. The player's keys are a file in that folder and
 * the server's store is in a folder below it, so either can be lost without the other. Tests that
 * expect a working link begin with Start, which waits for the first sync. Those that expect
 * trouble make the client themselves, as that sync would not come.
 */
namespace Server.Tests;

public sealed class BuiltInServerTests : IDisposable
{
    private readonly ScratchFolder folder = new("test");

    public void Dispose() => folder.Dispose();

    [Fact]
    public void ThePlayerIsFoundAgainAndMadeAnewWhenTheStoreIsGone()
    {
        // An emoji, quotes, a backslash and an accent show that the name survives both JSON and
        // the store unchanged.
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

        // Only the server's store goes. The keys stay, so the third client asks for an account
        // that no longer exists, gets a new one with a login count of 1, and is told that the old
        // one is lost.
        Directory.Delete(Path.Combine(folder.Path, BuiltInConnection.FolderName), recursive: true);
        using GameClient third = Start();
        third.Count(1);
        third.Stage.Run(1);
        Assert.NotEqual(uid, third.User.uniqueId);
        Assert.Equal((1, 1, 0), (third.Number("stats", "timesLogin"), third.Answered, third.Messenger.connectionAttempts));
        Assert.True(third.Messenger.accountLost);
    }

    [Theory]
    [InlineData(StoreTrouble.Kind.NoAccess)]
    [InlineData(StoreTrouble.Kind.NewerVersion)]
    [InlineData(StoreTrouble.Kind.InUse)]
    public void FilesThatCannotBeUsedAreNamedAndUsedOnceTheyCan(StoreTrouble.Kind kind)
    {
        string server = Path.Combine(folder.Path, BuiltInConnection.FolderName);
        string store = Path.Combine(server, Vault.FileName);
        // For NoAccess a folder takes the place of the store's file, so no database can be opened
        // there.
        Directory.CreateDirectory(kind == StoreTrouble.Kind.NoAccess ? store : server);
        if (kind == StoreTrouble.Kind.NewerVersion)
        {
            using var file = new Database(store, durable: false);
            // The block closes the database before the client starts, so only the version stands
            // in the way and not an open file.
            file.RunScript("PRAGMA user_version = 2");
        }

        using IDisposable? other = kind == StoreTrouble.Kind.InUse ? Folders.Claim(server) : null;
        using var client = new GameClient(folder.Path, () => BuiltInConnection.Install());
        client.Stage.Run(1);
        Assert.Equal(new StoreTrouble(kind, server), client.Messenger.storeTrouble);
        Assert.All(client.Stage.TakeErrors(), error => Assert.Contains("cannot be used", error));

        // The claim has to end before its folder is deleted. The same client then recovers by
        // itself, without a restart.
        other?.Dispose();
        Directory.Delete(server, recursive: true);
        client.Stage.RunUntil(() => client.User.lastSync != 0);
        Assert.Null(client.Messenger.storeTrouble);
    }

    [Fact]
    public void AFolderThatIsShutWhileTheServerRunsIsNamedUntilItCanBeUsedAgain()
    {
        using var client = new GameClient(folder.Path, () => BuiltInConnection.Install());
        client.Stage.RunUntil(() => client.User.lastSync != 0);
        string server = Path.Combine(folder.Path, BuiltInConnection.FolderName);
        string aside = server + " aside";
        Directory.Move(server, aside);
        // An empty file now holds the folder's name, so the server can neither open the folder nor
        // make it again.
        File.WriteAllText(server, "");
        // Breaking the link makes the client connect anew, and that is when the trouble is
        // noticed.
        client.Messenger.Disconnect();
        client.Stage.RunUntil(() => client.Messenger.storeTrouble != null);
        Assert.Equal(new StoreTrouble(StoreTrouble.Kind.NoAccess, server), client.Messenger.storeTrouble);
        Assert.All(client.Stage.TakeErrors(), error => Assert.Contains("cannot be used", error));

        // The file must go first, as the folder needs its name back.
        File.Delete(server);
        Directory.Move(aside, server);
        client.Stage.RunUntil(() => client.Messenger.connected);
        Assert.Null(client.Messenger.storeTrouble);
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("token")]
    [InlineData("uid")]
    public void ThePlayerGetsHisOwnAccountBackWhateverBecameOfHisKeys(string harm)
    {
        (string uid, string token) before;
        using (GameClient first = Start())
            before = (first.User.uniqueId, first.User.token);
        string path = Path.Combine(folder.Path, KeyStore.FileName);
        string keys = File.ReadAllText(path);
        File.WriteAllText(
            path,
            harm switch
            {
                "cut" => keys[..40],
                "token" => keys.Replace(before.token, "x" + before.token[1..]),
                _ => keys.Replace(before.uid, "2" + before.uid[1..]),
            }
        );

        // The second start shows that the account is found in spite of the harm, the third that it
        // stays so. Login counts of 2 and 3 prove it is the same account and not a new one.
        for (int start = 2; start <= 3; start++)
        {
            using GameClient again = Start();
            Assert.Equal((before.uid, start), (again.User.uniqueId, again.Number("stats", "timesLogin")));
            Assert.False(again.Messenger.accountLost);
            again.Stage.TakeErrors();
        }
    }

    [Fact]
    public void KeysThatCannotBeReadAreNamedAndNotReplaced()
    {
        Start().Dispose();
        string path = Path.Combine(folder.Path, KeyStore.FileName);
        string keys = File.ReadAllText(path);

        // The file is opened first and so closed last: the keys stay locked for as long as the
        // client lives, its disposal included.
        using (File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None))
        using (var client = new GameClient(folder.Path, () => BuiltInConnection.Install()))
        {
            // A change made while the keys are unreadable must not reach the file, or it would
            // overwrite the token that is still in it.
            KeyStore.Set("token", "another");
            client.Stage.Run(1);
            Assert.Equal(new StoreTrouble(StoreTrouble.Kind.NoAccess, path), client.Messenger.storeTrouble);
            Assert.Contains("cannot be read", Assert.Single(client.Stage.TakeErrors()));
        }
        Assert.Equal(keys, File.ReadAllText(path));
    }

    [Fact]
    public void AnIdleLinkMakesNoGarbage()
    {
        using GameClient client = Start();
        // What is allocated once at the beginning is let pass before the count starts.
        client.Stage.Run(3);
        long before = GC.GetAllocatedBytesForCurrentThread();
        client.Stage.Run(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Waits for the first sync, so the uid, token and stats read afterwards are those the server
    /// gave. The server is made with the commands of the test assembly added to its usual settings.
    /// </summary>
    private GameClient Start()
    {
        var client = new GameClient(folder.Path, () =>
            ServerMessenger.connectionFactory = () =>
                new BuiltInConnection(new GameServer(BuiltInConnection.Settings with { MoreCommands = [typeof(TestCommands).Assembly] }))
        );
        client.Stage.RunUntil(() => client.User.lastSync != 0, seconds: 0.1f);
        return client;
    }
}

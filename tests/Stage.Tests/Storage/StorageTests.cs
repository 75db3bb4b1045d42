/*
 * Exercises what is kept on disk and what is fetched over the network. The storage tests open one
 * stage after another on the same scratch folder, each disposed before the next begins, so a later
 * stage can know the earlier values only from the files. The fetch test plays the server itself on
 * a loopback socket and answers with fixed bytes.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Stage.Tests.Storage;

public sealed class StorageTests : IDisposable
{
    private readonly ScratchFolder folder = new("test");

    public void Dispose() => folder.Dispose();

    [Fact]
    public void PreferencesAndKeysOutliveTheRun()
    {
        using (new TestStage(folder: folder.Path))
        {
            Preferences.SetFloat("a:b.c", 0.1f);
            // This name differs from the next only in case, and the two must stay apart. Kind
            // holds text, so asking for it as a number gives the fallback 9.
            Preferences.SetText("Kind", "😀");
            Preferences.SetInt("kind", 3);
            KeyStore.Set("token", "secret");
        }
        using var stage = new TestStage(folder: folder.Path);
        Assert.Equal(
            (0.1f, "😀", 3, 9),
            (Preferences.GetFloat("a:b.c"), Preferences.GetText("Kind"), Preferences.GetInt("kind"), Preferences.GetInt("Kind", 9))
        );
        Assert.Equal("secret", KeyStore.Get("token"));
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite,
                File.GetUnixFileMode(Path.Combine(folder.Path, KeyStore.FileName))
            );
        }
    }

    [Fact]
    public void AKeyThatIsGivenTheNameOfANewerOneTakesItsPlaceAndNeitherIsLost()
    {
        string path = Path.Combine(folder.Path, KeyStore.FileName);
        File.WriteAllText(path, """{"token@new":"moved","token@new":"begun anew"}""");
        // The second run reads the file as the first left it after setting a key, so the outcome
        // must hold beyond the first reading.
        for (int run = 1; run <= 2; run++)
        {
            using var stage = new TestStage(folder: folder.Path);
            Assert.Equal("moved", KeyStore.Get("token@new"));
            KeyStore.Set("run", $"{run}");
        }
        Assert.Contains("begun anew", File.ReadAllText(path));
    }

    /// <summary>
    /// Each run stores its own number, so after three runs the file before the damaged one holds 2.
    /// After a single run there is no earlier number, and 0 comes back. A null damage puts a folder
    /// where the file belongs.
    /// </summary>
    [Theory]
    [InlineData("", 1, 0)]
    [InlineData("{\"Ints\":{\"n\":", 2, 1)]
    [InlineData("{\"Ints\":null}", 3, 2)]
    [InlineData(null, 2, 1)]
    public void ADamagedFileIsSetAsideAndTheOneBeforeItIsRead(string? damage, int writes, int recovered)
    {
        for (int n = 1; n <= writes; n++)
        {
            using var run = new TestStage(folder: folder.Path);
            Preferences.SetInt("n", n);
        }
        string path = Path.Combine(folder.Path, Preferences.FileName);
        File.Delete(path);
        if (damage == null)
            Directory.CreateDirectory(path);
        else
            File.WriteAllText(path, damage);

        using var stage = new TestStage(folder: folder.Path);
        Assert.Equal(recovered, Preferences.GetInt("n"));
        stage.Step();
        Assert.Contains("set aside", Assert.Single(stage.TakeErrors()));
        // What was damaged must survive unchanged under the suffix; a folder there counts as null,
        // to match the case that made one.
        Assert.Equal(damage, Directory.Exists(path + AtomicFile.DamagedSuffix) ? null : File.ReadAllText(path + AtomicFile.DamagedSuffix));
    }

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi", FetchOutcome.Success, "hi")]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n", FetchOutcome.StatusError, "")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ncut", FetchOutcome.NetworkFailure, "")]
    public void AFetchTellsARefusalFromABrokenLine(string answer, FetchOutcome outcome, string text)
    {
        // Port 0 lets the system choose a free one, which the address below then carries.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using HttpFetch fetch = new HttpFetch($"http://{listener.LocalEndpoint}/").Start();
        // Leaving this block closes the connection. That ends the third answer after 3 of its 9
        // promised bytes, which must count as a network failure and leave no text.
        using (Socket caller = listener.AcceptSocket())
        {
            caller.Receive(new byte[4096]);
            caller.Send(Encoding.ASCII.GetBytes(answer));
        }
        SpinWait.SpinUntil(() => fetch.IsDone);
        Assert.Equal((outcome, text), (fetch.Outcome, fetch.Text));
    }
}

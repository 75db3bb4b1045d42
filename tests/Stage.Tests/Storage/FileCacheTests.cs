/*
 * Checks that a file cache makes a thing only when it has to. Fetch goes through the cache with a
 * maker that counts its runs in a shared field, so the number returned tells which run produced
 * the content, and a repeated number means that the file was read.
 */
namespace Stage.Tests.Storage;

public sealed class FileCacheTests : IDisposable
{
    private readonly TestStage stage = new();
    private int made;

    private string PathOfThing => Path.Combine(stage.Folder, "things", "thing.bin");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AThingIsMadeAgainOnlyForAnotherOriginOrADamagedFile()
    {
        Assert.Equal((1, 1), (Fetch("a"), Fetch("a")));
        Assert.Equal((2, 2), (Fetch("b"), Fetch("b")));

        byte[] sound = File.ReadAllBytes(PathOfThing);
        // Empty, cut short at two places, one byte too long, last or first byte inverted, and
        // zeros of the right length.
        byte[][] damaged =
        [
            [],
            sound[..6],
            sound[..^2],
            [.. sound, 0],
            [.. sound[..^1], (byte)~sound[^1]],
            [(byte)~sound[0], .. sound[1..]],
            new byte[sound.Length],
        ];
        foreach (byte[] bytes in damaged)
        {
            File.WriteAllBytes(PathOfThing, bytes);
            // The expected number is worked out before Fetch runs, so each damage must cost
            // exactly one making.
            Assert.Equal(made + 1, Fetch("b"));
        }
        Assert.Equal(made, Fetch("b"));
        Assert.Equal([PathOfThing], Directory.GetFiles(stage.Folder, "*", SearchOption.AllDirectories));
        Assert.Empty(stage.Lines);
    }

    [Fact]
    public void WhereNothingCanBeKeptThatIsToldOnce()
    {
        // A plain file takes the folder's name, so nothing can be written beneath it.
        File.WriteAllText(Path.GetDirectoryName(PathOfThing)!, "This is no folder.");
        Assert.Equal((1, 2), (Fetch("a"), Fetch("a")));
        Assert.Contains(PathOfThing, Assert.Single(stage.Lines));
    }

    private int Fetch(string origin) =>
        FileCache.Fetch(PathOfThing, origin, () => [0, ++made], FileCache.ReadArray<int>, FileCache.WriteArray)[1];
}

/*
 * Checks the text file behind the cache of pending claims, in which a "uid" line opens a user and
 * the "cid" lines after it belong to that user, each with a tab before its value. Tests either
 * write a file and load it with Init, or change the cache and read the file back.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class PendingClaimCacheTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly SamplePendingClaimCache cache = new();

    private string FilePath => Path.Combine(stage.Folder, "claims.idb");

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Duplicate claims survive reading, and a line is split at its first tab alone, so "A\tB"
    /// stays one user ID.
    /// </summary>
    [Theory]
    [InlineData("cid\tx\nuid\tA\ncid\ty", "A=y", "Campaign ID line encountered before user ID line.")]
    [InlineData("uid\tA\nuid B\ncid\tx", "A=x", "Incorrect user ID line format: uid B")]
    [InlineData("uid\tA\ncid x\ncid\ty\ncid\ty", "A=y,y", "Incorrect campaign ID line format: cid x")]
    [InlineData("uid\tA\tB\n\ncid\tx", "A\tB=x", "Incorrect line format: ")]
    public void ADamagedLineIsSkippedWithItsWarning(string file, string read, string warning)
    {
        File.WriteAllText(FilePath, file);
        cache.Init(FilePath);

        Assert.Equal(read, string.Join(';', cache.PendingClaimsByUserId.Select(user => $"{user.Key}={string.Join(',', user.Value)}")));
        Assert.Equal([warning], stage.Lines);
    }

    [Fact]
    public void TheFileHoldsEachPendingClaimOnceAndNoUserWithout()
    {
        cache.Init(FilePath);
        cache.AddPendingClaims("A", ["x", null, "x"]);
        cache.AddPendingClaims("B", ["y"]);
        cache.AddPendingClaims("C", ["z"]);
        cache.RemovePendingClaims("B", ["y"]);
        // Hands the cache the very collection it returned, which must not upset the removal.
        cache.RemovePendingClaims("C", cache.PendingClaimsByUserId["C"]);

        Assert.Equal("uid\tA\ncid\tx\n", File.ReadAllText(FilePath));
        // B stays in memory without claims, although the file leaves it out.
        Assert.Equal(["A", "B"], cache.PendingClaimsByUserId.Keys);
        Assert.Contains("Added pending claims: A - x, <null>, x", stage.Lines);
    }

    [Fact]
    public void AnIdCannotForgeARecord()
    {
        cache.Init(FilePath);
        cache.AddPendingClaims("A", ["x\nuid\tB"]);

        // The line break and the tab inside the ID become spaces, so it stays on one line and
        // "uid" cannot start a new one.
        Assert.Equal("uid\tA\ncid\tx uid B\n", File.ReadAllText(FilePath));
    }
}

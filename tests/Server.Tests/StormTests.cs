/*
 * Throws 5000 rounds of commands at a server with a fixed seed, then checks that no faults were
 * noted and that enough commands were accepted.
 */
namespace Server.Tests;

public sealed class StormTests
{
    [Fact]
    public void NoCommandGoodOrBadOverABreakingLinkUpsetsTheBooksOrTheMirrors()
    {
        using var stage = new TestStage();
        // Declared after the stage, so it is disposed before the stage deletes the folder.
        using var storm = new CommandStorm(stage.Folder, seed: 1);

        storm.Run(5000);

        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults.Take(10)));
        Assert.True(storm.NeverAccepted.Count() < storm.CommandCount / 2, "The storm has stopped getting past the refusals.");
    }
}

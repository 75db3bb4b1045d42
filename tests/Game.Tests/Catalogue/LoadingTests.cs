namespace Heist.Tests;

public sealed class LoadingTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheShippedCatalogueLoadsWithoutAnErrorAndEquipsANewPlayer()
    {
        GameData.StartOffline();

        Assert.Empty(stage.TakeErrors());
        Assert.Equal("Shrubbery", PlayerProfile.instance.equippedThiefGadgets[0]!.commodity.name);
        Assert.Equal(0.98f, PlayerProfile.instance.upgradedBag.runSpeedMult, 3);
    }
}

namespace Heist;

/// <summary>The rocket that breaks the scope's picture into coarse pixels.</summary>
public sealed class RPGSixteen : RPG
{
    public bool eightBit;

    protected override void OnExploded() => gameController.sniper.Live()?.HitBySixteen(duration, eightBit);
}

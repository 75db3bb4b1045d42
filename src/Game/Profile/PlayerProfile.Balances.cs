/*
 * Holds the player's gold and cash and what they were before the last load. The plain properties
 * leave out what is held for a bet: with 100 gold and 30 held, gold is 70 and
 * goldExceptBookieEscrow 100.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    private int _gold;
    private int _cash;

    public int gold => _gold - HeldForBet("gold");
    public int cash => _cash - HeldForBet("cash");
    public int goldExceptBookieEscrow => _gold;
    public int cashExceptBookieEscrow => _cash;

    /// <summary>What could be spent before the last load.</summary>
    public int prevGold { get; set; }
    public int prevCash { get; set; }

    public int lifetimeCash { get; set; }
    public int lifetimeGold { get; set; }
    public int lifetimeIaps { get; set; }

    private void LoadBalances(DataSection section)
    {
        // The old sum has to be taken before _gold and _cash are overwritten below, or it would be
        // lost.
        if (section.Get("gold", out int newGold))
            prevGold = gold;
        if (section.Get("cash", out int newCash))
            prevCash = cash;
        (_gold, _cash) = (newGold, newCash);
        lifetimeCash = section.Int("lifetimeCash", lifetimeCash);
        lifetimeGold = section.Int("lifetimeGold", lifetimeGold);
        lifetimeIaps = section.Int("iaps", lifetimeIaps);
    }
}

namespace Server;

/// <summary>What is on offer to a player. Nothing runs while he is away: it is brought up to date when he looks.</summary>
public static class Shopfront
{
    public static void Restock(Record player, long now)
    {
        Market.RefreshIfDue(player, now);
        HouseAds.Rotate(player, now);
        GoldPacks.ReplaceOwnedBonuses(player);
    }
}

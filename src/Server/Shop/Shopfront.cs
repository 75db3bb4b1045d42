namespace Server;

/// <summary>What is on offer to a player. Nothing runs while he is away: it is brought up to date when he looks.</summary>
public static class Shopfront
{
    public static void Restock(Record player, long now)
    {
        Market.RefreshIfDue(player, now);
        HouseAds.Rotate(player, now);
    }

    /// <summary>After every command of a player: what he has no more use for is not offered to him.</summary>
    public static void Review(Record player)
    {
        Market.TakeBackUnwanted(player);
        HouseAds.TakeDownUnwanted(player);
        MainVideoBonus.Review(player);
        GoldPacks.ReplaceOwnedBonuses(player);
    }
}

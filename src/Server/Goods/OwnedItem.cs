using Heist;

namespace Server;

/// <summary>One "gadget" section of a player: an owned item of any kind. A sold-out item keeps its section, and its number.</summary>
public sealed class OwnedItem(Section section)
{
    internal const string Prefix = "gadget_";

    /// <summary>What the slots of the "profile" section call it.</summary>
    public int Number => int.Parse(section.Name.AsSpan(Prefix.Length), CultureInfo.InvariantCulture);

    public string ProductId => section["productId"].AsText();

    /// <summary>
    /// Of a gadget, the level reached; null once the catalogue has dropped the product. A rifle's row carries the mods of whoever plays
    /// in this process: the server may read its base values only.
    /// </summary>
    public Constants.Commodity? Commodity
    {
        get
        {
            Constants.Commodity? product = Constants.Commodities.GetValueOrDefault(ProductId);
            return (product is GadgetData basic ? Constants.GetGadgetSeries(basic)?.GetLevelData(TokensSpent) : null) ?? product;
        }
    }

    /// <summary>Of a gadget, the tokens held towards its next level.</summary>
    public int Amount
    {
        get => (int)section["amount"].AsLong();
        private set => section["amount"] = value;
    }

    public int TokensSpent => (int)section["totalConsumed"].AsLong();

    public bool IsUnlocked => section["unlockSignal"].AsLong() == InventoryItem.UNLOCKED;

    /// <summary>A product id for each place; an empty place has an empty one.</summary>
    public string[] Mods
    {
        get => [.. section["mods"].Elements().Select(mod => mod.AsText())];
        internal set
        {
            section["maxMods"] = value.Length;
            section["mods"] = new JsonArray([.. value.Select(mod => (JsonNode)mod)]);
        }
    }

    public int MaxMods => (int)section["maxMods"].AsLong();

    /// <summary>0 for a gadget that has never cooled down.</summary>
    public long CooldownBegan
    {
        get => section["cooldownBegan"].AsLong();
        set => section["cooldownBegan"] = value;
    }

    public TimeSpan CooldownLeft(long now)
    {
        double whole = (Commodity as GadgetData)?.equipCoolDown * 1000d ?? 0;
        return TimeSpan.FromMilliseconds(Math.Max(0, Vq8.Countdown.Left(CooldownBegan + whole - now, whole)));
    }

    internal static OwnedItem Create(Section section, Constants.Commodity product)
    {
        section["productId"] = product.productID;
        foreach (string key in (string[])["amount", "totalPurchased", "totalConsumed", "totalSold", "old", "cooldownBegan"])
            section[key] = 0;
        section["unlockSignal"] = product is GadgetData ? InventoryItem.READY_TO_UNLOCK : InventoryItem.UNLOCKED;
        var item = new OwnedItem(section) { Mods = [] };
        item.Widen(upgrades: 0);
        return item;
    }

    internal void Receive(int amount)
    {
        section.Add("totalPurchased", amount);
        Restock(amount);
    }

    /// <summary>Changes the number held without counting a purchase or a sale.</summary>
    internal void Restock(int change) => Amount = (int)Math.Clamp((long)Amount + change, 0, int.MaxValue);

    internal void Sell(int quantity)
    {
        section.Add("totalSold", quantity);
        Restock(-quantity);
    }

    /// <summary>Spends a gadget's tokens on its next level, of which the first unlocks it.</summary>
    internal void Advance(int tokens)
    {
        section.Add("totalConsumed", tokens);
        section["unlockSignal"] = InventoryItem.UNLOCKED;
        Restock(-tokens);
    }

    /// <summary>Gives a bag or a rifle the places for mods that it has after so many upgrades, unless it has more.</summary>
    internal void Widen(int upgrades)
    {
        (int first, int most) = Constants.PlacesOf(Commodity);
        int places = Math.Min(first + upgrades, Math.Max(first, most));
        Mods = [.. Mods, .. Enumerable.Repeat("", Math.Max(0, places - MaxMods))];
    }

    /// <summary>The name of a count that is kept for each quality, such as "slvrGEqp".</summary>
    internal string QualityStat(string ending) =>
        Commodity?.quality switch
        {
            Constants.CommodityQuality.Bronze => "brnz" + ending,
            Constants.CommodityQuality.Silver => "slvr" + ending,
            _ => "gld" + ending,
        };

    internal void MarkSeen() => section["old"] = 1;
}

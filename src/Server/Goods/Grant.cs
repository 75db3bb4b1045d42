using FE;
using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>The one way that goods reach a player, whether bought, won or mailed. It remembers what it gave, for the reply.</summary>
public sealed partial class Grant(Record player, long now)
{
    public Record Player => player;

    /// <summary>Product id to amount, in the order given; money is "cash" and "gold".</summary>
    public JsonObject Rewards { get; } = [];

    /// <summary>Of the last safe that was opened.</summary>
    public GachaFlavour? Flavour { get; private set; }

    /// <param name="id">"cash", "gold", or the id of a product, a gacha token or a bundle.</param>
    public Grant Add(string id, int amount = 1)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (id is "cash" or "gold")
            return Add(id == "gold" ? Currency.Gold : Currency.Cash, amount);
        if (id != "" && FetchCommodity(id) is { } commodity)
            return Add(commodity, amount);
        if (FetchBundle(id) is { } bundle)
            return Add(bundle, amount);

        Section tokens = FindTokens(id) ?? throw new Refusal(Errors.NotOwned);
        tokens.Add("amount", amount);
        return this;
    }

    /// <summary>Whether <see cref="Add(string, int)"/> takes this id.</summary>
    public bool Knows(string id) =>
        id is "cash" or "gold" || (id != "" && FetchCommodity(id) is not null) || FetchBundle(id) is not null || FindTokens(id) is not null;

    public Grant Add(Currency currency, long amount)
    {
        player.Gain(currency, amount);
        return Note(currency.Key, amount);
    }

    public Grant Add(ProductBundle bundle, int times = 1)
    {
        foreach ((Commodity commodity, BundleContents part) in bundle.contents)
        {
            if (bundle.category is not (BundleType.BagUpgrade or BundleType.RifleUpgrade))
                Add(commodity, checked(part.quantity * times));
            if (commodity is UpgradableBag or UpgradableRifle)
                (player.FindItem(commodity.productID) ?? throw new Refusal(Errors.NotOwned)).Widen(part.level);
        }
        return this;
    }

    /// <param name="amount">Of a gadget, tokens.</param>
    public Grant Add(Commodity commodity, int amount = 1)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        switch (commodity)
        {
            case CurrencySKU pack:
                return Add(pack.productType == ProductType.Gold ? Currency.Gold : Currency.Cash, (long)pack.amount * amount);
            case SafeProduct safe:
                for (int i = 0; i < amount; i++)
                    Open(safe);
                Flavour = safe.Flavour;
                return this;
            case TitleDef title when Holds(title):
                return this;
            case TitleDef title:
                Award(title);
                break;
            case TagProduct tag:
                Tag(tag.buyablePlayerTag);
                break;
            default:
                (player.FindItem(commodity.productID) ?? OwnedItem.Create(player.Append(OwnedItem.Prefix), commodity)).Receive(amount);
                break;
        }
        return Note(commodity.productID, amount);
    }

    public void ReportTo(JsonObject result)
    {
        if (Flavour is { } flavour)
            result["gachaFlavour"] = flavour.ToString();
        result["rewards"] = Rewards.DeepClone();
    }

    private Section? FindTokens(string id) => player.SectionsNamed("token_").FirstOrDefault(section => section["productId"].AsText() == id);

    private Grant Note(string id, long amount)
    {
        if (amount > 0)
            Rewards[id] = Rewards[id].AsLong() + amount;
        return this;
    }

    /// <summary>Each season gives the elite the same one, which is news only once.</summary>
    private bool Holds(TitleDef title) => player.SectionsNamed("title_").Any(held => held["productId"].AsText() == title.productID);

    /// <summary>A new title is worn at once. Its number is the same for everybody: others read it by their own.</summary>
    private void Award(TitleDef title)
    {
        int number = NameHash.Of(title.productID) & int.MaxValue;
        player["profile"]["title"] = number;
        Section section = player[$"title_{number}"];
        section["productId"] = title.productID;
        section["dateAwarded"] = now;
        section["quality"] = (int)title.quality;
        section["variety"] = (int)title.variety;
    }

    private void Tag(string tag)
    {
        string[] tags = player["profile"]["tags"].AsText().Split(',', StringSplitOptions.RemoveEmptyEntries);
        player["profile"]["tags"] = string.Join(',', tags.Union([tag]));
    }
}

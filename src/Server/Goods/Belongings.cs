using Heist;

namespace Server;

/// <summary>What a player owns and carries.</summary>
public static class Belongings
{
    public const string BagSlot = "thief_bag";
    public const string RifleSlot = "sniper_rifle";
    public const string AvatarSlot = "avatar";

    public static readonly GadgetSlots ThiefSlots = new(isThief: true);
    public static readonly GadgetSlots SniperSlots = new(isThief: false);

    extension(Record player)
    {
        public IEnumerable<OwnedItem> Items => player.SectionsNamed(OwnedItem.Prefix).Select(section => new OwnedItem(section));

        /// <summary>The product id of the mask that he wears.</summary>
        public string WornMask => PlayerProfile.MaskPrefix + player["profile"]["mask"].AsLong();

        public OwnedItem? FindItem(string productId) => player.Items.FirstOrDefault(item => item.ProductId == productId);

        public OwnedItem? FindItem(long number) => player.Find(OwnedItem.Prefix + number) is { } section ? new OwnedItem(section) : null;

        /// <summary>Whether he holds at least one.</summary>
        public bool Owns(string productId) => player.FindItem(productId) is { Amount: > 0 };

        /// <param name="slot">A key of the "profile" section that holds an item's number, such as <see cref="BagSlot"/>.</param>
        public OwnedItem? Equipped(string slot) => player.FindItem(player["profile"][slot].AsLong());

        /// <summary>By slot; an empty one holds none.</summary>
        public OwnedItem?[] EquippedGadgets(GameRole role) =>
            [.. (role == GameRole.Thief ? ThiefSlots : SniperSlots).keys.Select(player.Equipped)];

        /// <summary>The equipped bag with its mods.</summary>
        public Bag CarriedBag()
        {
            var stats = new Bag();
            if (player.Equipped(BagSlot) is not { Commodity: UpgradableBag bag } item)
                return stats;
            bag.CalculateBagStats(ref stats);
            foreach (BagMod mod in item.Mods.Select(Constants.Commodities.GetValueOrDefault).OfType<BagMod>())
                mod.ApplyModToBag(ref stats);
            return stats;
        }

        /// <summary>An item of which he holds at least one, or a refusal.</summary>
        internal OwnedItem Held(string productId) =>
            player.FindItem(productId) is { Amount: > 0 } item ? item : throw new Refusal(Errors.NotOwned);

        /// <summary>Puts a mod from the inventory, or none, into a place of a bag or rifle, and takes back the one that was there.</summary>
        internal void Refit(OwnedItem gear, int place, OwnedItem? mod)
        {
            string[] mods = gear.Mods;
            player.FindItem(mods[place])?.Restock(1);
            mod?.Restock(-1);
            mods[place] = mod?.ProductId ?? "";
            gear.Mods = mods;
        }
    }
}

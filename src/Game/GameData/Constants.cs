namespace Heist;

/// <summary>The catalogue: everything the game knows about its world, read from the tables with the server's tuning laid over them.</summary>
public static partial class Constants
{
    public const int maxNumMods = 4;
    public const int maxRifleDamage = 5000;
    public const float maxRifleAccuracy = 50;
    public const byte maxRifleAmmoClip = 255;
    public const float minRifleReloadRate = 0;
    public const float minRifleDrift = 0;
    public const float minRifleRecoil = 0;
    public const float maxRifleZoom = 100;
    public const float maxFireRate = 10;
    public const float defaultMinMoneyDripEmissionRate = 1;
    public const float defaultMaxMoneyDripEmissionRate = 10;
    public const int maxBagCapacity = 1_000_000;
    public const float maxBagToughness = 1;
    public const float maxBagDripRate = 0;

    public static readonly PlayerProfile.SalesInfo NO_SALE = new();

    static Constants() => World.ShuttingDown += Forget;

    /// <summary>False from the start of a load until its last step.</summary>
    public static bool loaded { get; private set; }

    /// <summary>Reads every table. The order matters: the registry links what came before it, and what follows looks things up in it.</summary>
    public static void Load()
    {
        loaded = false;
        _gadgetAliases.Clear();

        LoadMaps();
        GameGlobals.Load();
        LoadPlayerLevels();
        LoadPlayerRanks();
        LoadRankSeasons();
        LoadKnownTitles();
        LoadAreaEffects();
        LoadBombs();
        LoadAchievements();
        LoadChallenges();
        LoadSpecialChallenges();
        LoadDailyChallenges();
        LoadVantorGoals();
        LoadEvents();
        LoadGadgetXP();
        LoadCooldownBuyouts();
        Thief.Load();
        Sniper.Load();
        Currencies.Load();
        LoadMiscProducts();
        LoadSafeProducts();
        LoadBuyablePlayerTagProducts();

        LinkCommodities();

        LoadProductBundles();
        LoadStoreData();
        LoadAffiliatedEvents();
        LoadLootSafe();
        LoadProgressionSafe();
        LoadAdConfigs();
        LoadVideoAds();
        loaded = true;
    }

    /// <summary>Reloads the seasonal events alone.</summary>
    public static void ReloadInflight() => LoadEvents();

    /// <summary>Drops what a reload would keep, so that the next world starts from the tables alone.</summary>
    internal static void Forget()
    {
        loaded = false;
        bets = null;
        ProductBundles.Clear();
        ThiefMasks.Clear();
        ThiefAvatars.Clear();
        Thief.Forget();
        Sniper.Forget();
        Currencies.Forget();
        GameGlobals.Forget();
    }
}

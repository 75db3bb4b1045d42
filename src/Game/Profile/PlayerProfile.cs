namespace Heist;

/// <summary>
/// The player as the rest of the client sees him. It holds a new player's facts and starting kit, and mirrors nothing of the
/// server's record. It stays disabled until the catalogue has loaded.
/// </summary>
public sealed partial class PlayerProfile : Component
{
    public static PlayerProfile instance = null!;

    public readonly Dictionary<int, InventoryItem> inventory = [];
    public readonly PlayerStats stats = new();
    public readonly LootSafeSlot?[] lootSafeSlotIndices = new LootSafeSlot?[4];

    public List<InventoryItem?> equippedThiefGadgets = [];
    public List<InventoryItem?> equippedSniperGadgets = [];
    public OwnedBag? equippedBag;
    public OwnedRifle? equippedRifle;
    public InventoryItem? mask;
    public InventoryItem? avatar;

    /// <summary>The equipped bag with its mods.</summary>
    public Bag upgradedBag = new();

    /// <summary>By product id: 0 while the player has not looked at the item.</summary>
    public Dictionary<string, int>? GadgetsSeen;

    public Dictionary<int, ChallengeMessage?>? ChallengeMessages;
    public int StandardChallengesIndex;
    public int xp;
    public int lifetimeCustomers;
    public int lastLevel;
    public int lastRank;
    public long gold;
    public long cash;
    public string? playerTags;
    public bool soloProgressActive;
    public int progressionSafeGoalType;
    public int progressionSafePoints;
    public long progressionSafelastOpened;

    private readonly Dictionary<string, PlayerAffiliation> affiliations = [];

    public static bool initialized { get; private set; }

    public int Level => Constants.ComputePlayerLevel(xp);
    public int RankIndex => Constants.ComputePlayerRankIndex(lifetimeCustomers);
    public long goldExceptBookieEscrow => gold;
    public long cashExceptBookieEscrow => cash;
    public bool inParty { get; private set; }

    public bool HavePlayerTag(string tag) => playerTags?.Split(',').Contains(tag) == true;

    public PlayerAffiliation? FindAffiliation(string eventId) => affiliations.GetValueOrDefault(eventId);

    public void LeaveParty(Action<bool>? callback)
    {
        inParty = false;
        callback?.Invoke(true);
    }

    protected override void OnCreate() => instance = this;

    protected override void OnEnable()
    {
        LoadSettings();

        // Rounds earn no experience, so he starts at the level that opens the last gadget slot.
        xp = (int)
            Constants.GetExperienceForPlayerLevel(
                Math.Max(Constants.GameGlobals.thiefGadgetLevelLocks.Max(), Constants.GameGlobals.sniperGadgetLevelLocks.Max())
            );
        OwnStartingKit();
        Object.Get<GameData>().Live()?.OnInitialised += OwnStartingKit;
        initialized = true;
    }

    protected override void OnDisable() => Object.Get<GameData>().Live()?.OnInitialised -= OwnStartingKit;

    protected override void OnDestroy() => (instance, initialized) = (null!, false);

    /// <summary>Queues a command on the player's record; without a link to a server there is nobody to tell.</summary>
    private static void Execute(string command, Dataset.FillParamsCallback parameters) =>
        Meta
            .Instance.Live()
            ?.FindDataSet(Meta.USER_DATA)
            .Execute(command, parameters, (error, _, _) =>
            {
                if (!string.IsNullOrEmpty(error))
                    Debug.LogError(error);
            });
}

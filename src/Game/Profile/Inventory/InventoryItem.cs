namespace Heist;

/// <summary>Something the player owns.</summary>
public interface InventoryItem
{
    /// <summary>Values of <see cref="unlockSignal"/>.</summary>
    const int READY_TO_UNLOCK = 1;
    const int UNLOCKED = 2;

    /// <summary>Of a gadget, the level reached.</summary>
    Constants.Commodity commodity { get; }

    /// <summary>Of a gadget, the tokens held towards its next level.</summary>
    int amount { get; }

    int totalPurchased { get; }

    /// <summary>Of a gadget, the tokens spent, which decide its level.</summary>
    int totalConsumed { get; }

    int totalSold { get; }
    int maxMods { get; }

    /// <summary>By slot; an empty slot holds none.</summary>
    List<Constants.Commodity?> mods { get; }

    int unlockSignal { get; }
    bool isCoolingDown { get; }
    TimeSpan coolDownRemaining { get; }
    float coolDownRemainingPCT { get; }

    /// <summary>1 once the player has looked at it.</summary>
    int old { get; set; }

    T? GetMod<T>(int index)
        where T : Constants.Commodity;

    int GetModIndex<T>(T mod)
        where T : Constants.Commodity;
}

using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>One of a player's places for loot safes.</summary>
/// <param name="player">Its owner.</param>
/// <param name="number">From 1.</param>
internal sealed class SafeSlot(Record player, int number)
{
    public int Number => number;

    /// <summary>Null when it is empty, or holds a safe that the catalogue has dropped.</summary>
    public LootSafeDef? Safe => FindLootSafe((int)Read("id"), out LootSafeDef? safe) ? safe : null;

    /// <summary>The rank index that the player had when he won the safe.</summary>
    public int Rank => (int)Read("rank");

    public long Started
    {
        get => Read("ts");
        set => Write(Read("id"), value, Rank);
    }

    public bool IsWaiting => Started == LootSafeDef.NOT_STARTED;

    private string Key => PlayerProfile.LootSafeSlots[number - 1];

    public static IEnumerable<SafeSlot> All(Record player) =>
        Enumerable
            .Range(1, Math.Clamp(GameGlobals.maxLootSafes, 0, PlayerProfile.LootSafeSlots.Length))
            .Select(number => new SafeSlot(player, number));

    public double RemainingTime(long now) => Safe?.RemainingTime(Started, now) ?? 0;

    public bool IsOpening(long now) => !IsWaiting && RemainingTime(now) > 0;

    public void Fill(int safeId) => Write(safeId, LootSafeDef.NOT_STARTED, player.RankIndex);

    public void Empty() => player["profile"][Key] = new JsonObject();

    private long Read(string name) =>
        long.TryParse(player["profile"][Key]?[name].AsText(), CultureInfo.InvariantCulture, out long value) ? value : 0;

    // The client reads these as texts.
    private void Write(long id, long started, int rank) =>
        player["profile"][Key] = new JsonObject
        {
            ["id"] = id.ToString(CultureInfo.InvariantCulture),
            ["ts"] = started.ToString(CultureInfo.InvariantCulture),
            ["rank"] = rank.ToString(CultureInfo.InvariantCulture),
        };
}

using System.Text.Json;
using Heist;
using Server;

namespace Desktop;

/// <summary>What an auditor notes of a player's record. The notes lie in the working folder, and so outlive whatever befalls the game's.</summary>
/// <param name="Totals">Lifetime counts, which can only rise.</param>
/// <param name="Unexplained">By how much each holding differs from what the counts say: what a fixture has put there.</param>
internal sealed record Books(string Player, Dictionary<string, long> Totals, Dictionary<string, long> Unexplained)
{
    private const string FileName = "books.json";
    private const string SpentMark = " spent";

    public static Books? Last => File.Exists(FileName) ? JsonSerializer.Deserialize<Books>(File.ReadAllText(FileName)) : null;

    public static Books Of(Record player)
    {
        var books = new Books(player.Key.Uid, new() { ["xp"] = player.Xp, ["iaps"] = player["profile"]["iaps"].AsLong() }, []);
        foreach (Currency currency in Enum.GetValues<Currency>())
        {
            string name = currency.Key;
            books.Enter(name, player.Balance(currency), player.Stat(name + "Lifetime"), player.Stat(name + "Spent"));
        }

        List<string> fitted = [.. player.Items.SelectMany(item => item.Mods)];
        foreach (OwnedItem item in player.Items)
        {
            Section counts = player[$"gadget_{item.Number}"];
            long held = item.Amount + fitted.Count(mod => mod == item.ProductId);
            books.Enter(item.ProductId, held, counts["totalPurchased"].AsLong(), item.TokensSpent + counts["totalSold"].AsLong());
        }
        return books;
    }

    public void Save() => AtomicFile.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(this), waitsForDisk: false);

    public IEnumerable<string> FaultsSince(Books earlier)
    {
        if (Player != earlier.Player)
            yield return $"the player was {earlier.Player} and is {Player}";
        foreach ((string name, long total) in earlier.Totals.Where(total => Totals.GetValueOrDefault(total.Key) < total.Value))
            yield return $"{name} has fallen from {total} to {Totals.GetValueOrDefault(name)}";
        foreach ((string name, long rest) in Unexplained.Where(rest => earlier.Unexplained.GetValueOrDefault(rest.Key) != rest.Value))
            yield return $"{name} has changed by {rest - earlier.Unexplained.GetValueOrDefault(name)} without being booked";
    }

    /// <summary>What has been paid, used up and sold since, in one line.</summary>
    public string SpentSince(Books earlier) =>
        string.Join(
            ", ",
            Totals
                .Where(total => total.Key.EndsWith(SpentMark))
                .Select(total => (Name: total.Key[..^SpentMark.Length], Amount: total.Value - earlier.Totals.GetValueOrDefault(total.Key)))
                .Where(part => part.Amount != 0)
                .Select(part => $"{part.Amount} {part.Name}")
        );

    private void Enter(string name, long held, long gained, long spent)
    {
        Totals[name + " gained"] = gained;
        Totals[name + SpentMark] = spent;
        Unexplained[name] = held - gained + spent;
    }
}

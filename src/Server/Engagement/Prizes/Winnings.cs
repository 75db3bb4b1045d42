/*
 * Keeps a user's prizes as one JSON note in his record, rewritten whole by Save after each change,
 * and registers each ticket under the user id followed by the campaign id. OfTicket cuts the user
 * id off the front of that text, so ids must be Secrets.Length long.
 */
namespace Server.Engagement;

/// <summary>One user's prizes, the newest first.</summary>
internal sealed class Winnings(Transaction records, string userId)
{
    private const string Model = "winnings";
    private const string Note = "prizes";
    private const int MostKept = 100;

    private readonly Record record = records.FindOrCreate(new RecordKey(Model, userId));

    /// <summary>
    /// Read once, then edited in place; callers get this very list.
    /// </summary>
    public List<Prize> All => field ??= record.GetNote(Note) is { Length: > 0 } text ? JsonRecords.Read<List<Prize>>(text) : [];

    /// <summary>Null for a ticket that opens nothing.</summary>
    public static Winnings? OfTicket(Transaction records, string ticket) =>
        TicketsIn(records).OwnerOf(ticket) is { } owner ? new Winnings(records, owner[..Secrets.Length]) : null;

    public Prize? Find(string campaignId) => All.Find(prize => prize.CampaignId == campaignId);

    public Prize Add(Prize prize)
    {
        // Leaves 99, so the new prize makes 100.
        KeepNewest(MostKept - 1);
        TicketsIn(records).Claim(prize.Ticket, userId + prize.CampaignId);
        All.Insert(0, prize);
        Save();
        return prize;
    }

    /// <summary>
    /// The campaign must already have a prize here, or the index is -1 and this throws.
    /// </summary>
    public Prize Update(Prize prize)
    {
        All[All.FindIndex(kept => kept.CampaignId == prize.CampaignId)] = prize;
        Save();
        return prize;
    }

    /// <summary>Answers how many are forgotten.</summary>
    public int KeepNewest(int count)
    {
        // A copy, because the loop removes from All.
        List<Prize> old = [.. All.Skip(count)];
        foreach (Prize prize in old)
        {
            TicketsIn(records).Release(userId + prize.CampaignId);
            All.Remove(prize);
        }
        Save();
        return old.Count;
    }

    private static Register TicketsIn(Transaction records) => records.Register("prize tickets");

    private void Save() => record.SetNote(Note, All.Count == 0 ? "" : JsonRecords.Write(All));
}

using Heist;

namespace Server;

/// <summary>A round's gadgets are taken at its start and brought back at its end, when those that were used begin to cool down.</summary>
internal static class GadgetLoans
{
    [Command("check out gadgets")]
    private static void CheckOut(Call call)
    {
        // Nothing leaves the inventory, so all there is to do is to hold the report against the match.
        string role = call.Text("role");
        JsonNode? seat = IssuedMatch.Find(call.Player, call.Text("matchId"))?.SeatOf(call.Player.Key.Uid);
        if (seat is not null && role != IssuedMatch.RoleOf(seat).ToString())
            throw new Refusal(Errors.Param);
    }

    /// <summary>The amounts stay: they count tokens, not uses.</summary>
    [Command("check in gadgets")]
    private static void CheckIn(Call call)
    {
        string[] used = call.Texts("items");
        Record player = call.Player;
        if (IssuedMatch.Find(player, call.Text("matchId")) is not { IsCheckedIn: false } match)
            return;

        (match with { IsCheckedIn = true }).Save(player);
        foreach (
            OwnedItem item in player
                .Items.Where(item => item.IsUnlocked && item.Commodity is GadgetData && used.Contains(item.ProductId))
                .ToArray()
        )
        {
            player.Count("totConsumed");
            if (!match.IsSolo)
                item.CooldownBegan = call.Records.Now;
        }
    }
}

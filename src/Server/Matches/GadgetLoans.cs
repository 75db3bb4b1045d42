using Heist;

namespace Server;

/// <summary>A round's gadgets are taken at its start and brought back at its end, when those that were used begin to cool down.</summary>
internal static class GadgetLoans
{
    [Command("check out gadgets")]
    private static void CheckOut(Call call)
    {
        // Nothing leaves the inventory, so the report is only held against the match. It marks the start of the round.
        string role = call.Text("role");
        if (IssuedMatch.Find(call.Player, call.Text("matchId")) is not { } match || match.SeatOf(call.Player.Key.Uid) is not { } seat)
            return;
        if (role != IssuedMatch.RoleOf(seat).ToString())
            throw new Refusal(Errors.Param);
        Bets.Stake(call.Player, match);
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
            Challenges.CountUse(player, item);
            if (!match.IsSolo)
                item.CooldownBegan = call.Records.Now;
        }
    }
}

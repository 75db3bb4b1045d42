/*
 * Turns the "rewards" of a server reply into sums of gold and cash and a count for each commodity.
 * ResolveRewardsResponse walks a flat list in which ids and amounts alternate, and RewardAmount
 * reads an amount in whichever form it came.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>Reads a reply's "rewards". It changes nothing: what was won has already come as sections.</summary>
    public void ResolveRewardsResponse(
        Dictionary<string, ParseNode> reply,
        out int gold,
        out int cash,
        out Dictionary<Constants.Commodity, int> items
    )
    {
        gold = 0;
        cash = 0;
        items = [];
        // Without a "rewards" list the loop has nothing to do and the results stay zero and empty.
        List<ParseNode> nodes = reply.GetValueOrDefault("rewards").List?.FindAll(node => node.value != null) ?? [];
        // An id left over without an amount is ignored, and repeated ids add up: "cash", 50,
        // "cash", 20, "gold" gives 70 cash and no gold.
        for (int i = 0; i + 1 < nodes.Count; i += 2)
        {
            string id = nodes[i].Text;
            int amount = RewardAmount(nodes[i + 1]);
            if (id.Equals("cash", StringComparison.OrdinalIgnoreCase))
                cash += amount;
            else if (id.Equals("gold", StringComparison.OrdinalIgnoreCase))
                gold += amount;
            else if (Constants.FetchCommodity(id) is { } commodity)
                items[commodity] = items.GetValueOrDefault(commodity) + amount;
            else
                Debug.LogErrorf("Could not find commodity '{0}'", id);
        }
    }

    /// <summary>
    /// An amount may be a whole number, a text or an object with a "count". Anything else, or a
    /// text that is no number, counts as 0.
    /// </summary>
    private static int RewardAmount(ParseNode node) =>
        node.value switch
        {
            long whole => (int)whole,
            string text => Cells.TryInt(text, out int number) ? number : 0,
            List<ParseNode> members => ParseNode.Member(members, "count").value is long count ? (int)count : 0,
            _ => 0,
        };
}

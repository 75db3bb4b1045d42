/*
 * Holds what the safe widgets have in common: the text table, the glowing rays and the list of
 * loot. AddRays only sets up a Rays graphic, with CatchesPointer off so that the rays do not take
 * clicks meant for the button beneath. AddLootDescription builds its lines up front and leaves
 * them hidden for the LootDescription component to fill.
 */
using FE;

namespace Content.Screens;

/// <summary>The safes' widgets and popups with their looks. Popups start inactive: add them after the screen's other parts.</summary>
public static partial class SafeParts
{
    private static readonly TextTable Text = new("general_text");

    /// <summary>Slowly turning rays, for what is a prize.</summary>
    public static Rays AddRays(this SceneObject parent, string name, Place place, Colour colour) =>
        parent.AddNode(name, place).Add(new Rays { Colour = colour, CatchesPointer = false });

    /// <summary>What a safe holds, a line of 30 for each of <paramref name="lines"/>.</summary>
    public static LootDescription AddLootDescription(this SceneObject parent, string name, Place place, int lines = 5)
    {
        // With the default of five lines the rows take 5 * 30 = 150, which fits the height of 160
        // that the safe dialogs give them.
        SceneObject list = parent.AddColumn(name, place, 0, Align.Middle);
        LootDescription.LootLabel AddLine(int number)
        {
            SceneObject row = list.AddNode($"Line {number + 1}", Place.Sized(0, 30)).Hidden();
            return new LootDescription.LootLabel
            {
                root = row,
                icon = row.AddIcon(null, Place.Left(0, 0, 28, 28)),
                label = row.AddLabel(Words.For("Loot"), Place.All.Indented(36), Theme.Value.Left),
            };
        }

        // Masks, mods and the mixed kind share the same gold and silver pictures; only their "any"
        // entries differ, as mask, gear and gift.
        return list.Add(
            new LootDescription
            {
                lootLabels = [.. Enumerable.Range(0, lines).Select(AddLine)],
                lootAnyMask = Icons.Get("mask"),
                lootGoldMask = Icons.Get("quality_gold"),
                lootSilverMask = Icons.Get("quality_silver"),
                lootAnyMod = Icons.Get("gear"),
                lootGoldMod = Icons.Get("quality_gold"),
                lootSilverMod = Icons.Get("quality_silver"),
                lootAnyModMask = Icons.Get("gift"),
                lootGoldModMask = Icons.Get("quality_gold"),
                lootSilverModMask = Icons.Get("quality_silver"),
                lootEpicToken = Icons.Get("rarity_epic"),
                lootRareToken = Icons.Get("rarity_rare"),
                lootRangeTokens = Icons.Get("money_token"),
                lootCashReward = Icons.Get("money_cash"),
                lootGoldReward = Icons.Get("money_gold"),
            }
        );
    }
}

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

        return list.Add(
            new LootDescription
            {
                lootLabels = [.. Enumerable.Range(0, lines).Select(AddLine)],
                lootAnyMask = Picture("mask"),
                lootGoldMask = Picture("quality_gold"),
                lootSilverMask = Picture("quality_silver"),
                lootAnyMod = Picture("gear"),
                lootGoldMod = Picture("quality_gold"),
                lootSilverMod = Picture("quality_silver"),
                lootAnyModMask = Picture("gift"),
                lootGoldModMask = Picture("quality_gold"),
                lootSilverModMask = Picture("quality_silver"),
                lootEpicToken = Picture("rarity_epic"),
                lootRareToken = Picture("rarity_rare"),
                lootRangeTokens = Picture("money_token"),
                lootCashReward = Picture("money_cash"),
                lootGoldReward = Picture("money_gold"),
            }
        );
    }

    internal static Sprite Picture(string icon) => Icons.Get(icon)!;
}

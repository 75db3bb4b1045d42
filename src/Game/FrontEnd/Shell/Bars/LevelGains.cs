/*
 * Writes the differences in health, stamina and adrenaline between two entries of the player level
 * table, for which both indices must exist.
 */
namespace FE;

internal static class LevelGains
{
    /// <summary>Writes what the second level has over the first.</summary>
    public static void Write(int from, int to, Label health, Label stamina, Label adrenaline)
    {
        Constants.PlayerLevel before = Constants.PlayerLevels[from];
        Constants.PlayerLevel after = Constants.PlayerLevels[to];
        health.Text = $"+{after.health - before.health}";
        stamina.Text = $"+{after.stamina - before.stamina}";
        // Up to three decimals, without trailing zeros: 0.250 reads +0.25.
        adrenaline.Text = $"+{(after.maxAdrenaline - before.maxAdrenaline).ToString("0.###", Texts.NFI)}";
    }
}

using FE;

namespace Heist;

/// <summary>The safe that was at stake: won, or missed and why.</summary>
public class EORLootSafeModule : EORModule
{
    private const int FALLBACK_SAFE = 1;

    public Image icon = null!;
    public Image? icon_sheen;
    public Label safeName = null!;
    public Label failText = null!;

    /// <summary>By quality.</summary>
    public Sprite[] safeSprites = [];
    public Sprite soloSafe = null!;

    public void Configure(GamePlayer? player, int lootSafeID, string reason)
    {
        if (!Constants.FindLootSafe(Math.Abs(lootSafeID), out Constants.LootSafeDef? safe))
        {
            Debug.LogError($"Invalid loot safe id: {lootSafeID}");
            Constants.FindLootSafe(FALLBACK_SAFE, out safe);
        }

        // The hub shows a player's first safe as a practice safe, wherever he has won it.
        int quality = safe?.quality ?? 0;
        (icon.Sprite, safeName.Text) =
            Matchmaking.soloMode || safe?.flavour is GachaFlavour.Solo or GachaFlavour.Tutorial
                ? (soloSafe, GetGeneralText("LOOT_SAFE_TRAINING"))
                : (safeSprites[quality], GetText($"LOOTSAFE_NAME_{quality + 1}"));
        icon_sheen.Live()?.Sprite = icon.Sprite;
    }

    public void Break(string reason)
    {
        Break();
        failText.Text = reason;
    }
}

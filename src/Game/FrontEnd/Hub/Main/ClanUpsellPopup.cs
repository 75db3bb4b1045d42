/*
 * Offers the clan gift and passes the player on to the clans if he wishes. Dismiss and
 * EnterClanScreen record his choice and start the hiding; OnPopupHidden, which has to be called
 * once that is done, deactivates the popup and acts on the choice.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Shows a player without a clan the safe that he gets for joining one.</summary>
public sealed class ClanUpsellPopup : Component
{
    public Animator mainAnimator = null!;
    public Button unlockButton = null!;

    /// <summary>The notice that clans are still closed to him.</summary>
    public SceneObject unlock = null!;
    public Label unlockLevel = null!;
    public LootDescription lootDescription = null!;

    /// <summary>
    /// Carries the choice across the hiding. Both ways out set it, so an earlier visit has no
    /// effect.
    /// </summary>
    private bool enterClanScreen;

    public void Show()
    {
        Object.Active = true;
        mainAnimator.SetBool(UiScreen.ShowParam, true);
        UpdateItemDisplay();
        bool isOpen = EnterVault.ClansAccesible();
        // The button and the notice exclude each other: open clans show the first, closed ones the
        // second.
        unlockButton.Object.Active = unlockButton.Interactable = isOpen;
        unlock.Active = !isOpen;
        unlockLevel.Text = $"{GameGlobals.clanDefaultMinLevel}";
    }

    public void Dismiss()
    {
        enterClanScreen = false;
        Hide();
    }

    public void EnterClanScreen()
    {
        enterClanScreen = true;
        Hide();
    }

    public void Hide() => mainAnimator.SetBool(UiScreen.ShowParam, false);

    public void OnPopupHidden()
    {
        Object.Active = false;
        if (enterClanScreen)
            Director.instance.Live()?.OnEvent(Noteable.RequestClans);
        // Reported for both choices, with false for a dismissal.
        MetaAnalytics.OnClanJoinPrompt(enterClanScreen);
    }

    private void UpdateItemDisplay()
    {
        // The gift depends on the player's rank. If none is found, the labels keep their former
        // content and the error is logged.
        if (
            FindSafeProductByRankIndex(SafeScalingCategory.Gift, GameGlobals.clanJoinGiftScalingID, PlayerProfile.instance.RankIndex) is
            { } gift
        )
        {
            lootDescription.ConfigureLootLabels(gift, showGoldAndCash: true);
        }
        else
        {
            Debug.LogError("Can't find loot safe product for clan upsell!");
        }
    }
}

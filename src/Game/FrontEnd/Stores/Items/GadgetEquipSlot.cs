/*
 * Drives one slot through its looks: locked, empty, equipped or just reset. Configure, SetEmpty
 * and SetLocked go through Become, which fires the animator's trigger and makes the button
 * pressable, while OnStep keeps the cooldown wipe current for the item held.
 */
using FE;

namespace Heist;

/// <summary>A place for a gadget that goes along on a round, or for a mod of a bag or rifle.</summary>
public sealed class GadgetEquipSlot : Component
{
    private static readonly string[] Looks = ["reset", "lock", "equip", "empty", "unlock"];

    /// <summary>The triggers "reset", "lock", "equip", "empty" and "unlock", and the bool "canUpgrade".</summary>
    public Animator mainAnimator = null!;
    public Image icon = null!;
    public Image coolDownWipe = null!;
    public SceneObject locked = null!;
    public Label lockedLevel = null!;
    public SceneObject empty = null!;
    public SceneObject highlight = null!;
    public Button actionButton = null!;

    public InventoryItem? invItem { get; private set; }
    public int slotIndex { get; set; }

    /// <summary>
    /// Read from the scene object, which SetLocked does not set itself; it only fires the trigger.
    /// </summary>
    public bool isLocked => locked.Active;
    public bool isReadyToRecieveGadget => highlight.Active;

    public void Reset()
    {
        // Forgetting the item matters: Configure skips an item it already holds, so the same one
        // could not be shown again after a reset.
        invItem = null;
        Trigger("reset");
        ShowUpgradeFX(false);
    }

    public void Configure(InventoryItem item)
    {
        if (item == invItem)
            return;
        invItem = item;
        icon.ShowSprite(item.commodity.icon);
        highlight.Active = false;
        ShowCooldown();
        Become("equip");
    }

    public void Highlight(bool on) => highlight.Active = on && !isLocked;

    public void SetEmpty()
    {
        invItem = null;
        icon.ShowSpriteIfAny(null);
        ShowCooldown();
        Become("empty");
    }

    public void SetLocked(int level)
    {
        TextHelper.FormatGeneralText(lockedLevel, "LEVEL_SHORT", level);
        Become("lock");
    }

    /// <summary>
    /// Call this after Configure, SetEmpty or SetLocked, as each of them can make the button
    /// interactable again.
    /// </summary>
    public void OverrideInteractable(bool interactable) => actionButton.Interactable = interactable;

    public void ShowUpgradeFX(bool show) => mainAnimator.SetBool("canUpgrade", show);

    public void Unlock() => Trigger("unlock");

    /// <summary>
    /// Enabling the slot drops its item, so it has to be configured afterwards.
    /// </summary>
    protected override void OnEnable() => Reset();

    protected override void OnStep() => ShowCooldown();

    private void Become(string look)
    {
        Trigger(look);
        actionButton.Interactable = true;
    }

    /// <summary>Of several looks asked for in one frame the last holds.</summary>
    private void Trigger(string look)
    {
        // An animator trigger stays set until a transition uses it, so an older one could still
        // fire after the new look.
        foreach (string other in Looks)
            mainAnimator.ResetTrigger(other);
        mainAnimator.SetTrigger(look);
    }

    private void ShowCooldown()
    {
        // An empty slot has no item and hides the wipe.
        coolDownWipe.Object.Active = invItem is { isCoolingDown: true };
        if (coolDownWipe.Object.Active)
            coolDownWipe.FillAmount = invItem!.coolDownRemainingPCT;
    }
}

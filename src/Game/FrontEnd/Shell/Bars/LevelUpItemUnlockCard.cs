/*
 * Fills one card with an unlocked item's icon, name and category heading, and drives its animator.
 * PresentLevelUp reuses the same card for a whole run of items, calling Configure and then Show
 * for each.
 */
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>The card that a level-up deals for each thing it unlocks.</summary>
public sealed class LevelUpItemUnlockCard : Component
{
    public Image item = null!;
    public Label title = null!;
    public Label itemName = null!;
    public Animator mainAnimator = null!;

    public void Configure(Commodity itemCommodity, bool lastItem)
    {
        item.ShowSprite(itemCommodity.icon);
        title.Text = TextHelper.GetEORText(
            itemCommodity.productType switch
            {
                ProductType.Bag => "tease_title_bag",
                ProductType.Rifle => "tease_title_rifle",
                ProductType.SniperGadget or ProductType.ThiefGadget => "tease_title_gadget",
                _ => "tease_title_mod",
            }
        );
        itemName.Text = itemCommodity.name;
        mainAnimator.SetBool("last_card", lastItem);
        // Comes last, so Show must follow Configure: a show set before it would be cleared.
        Reset();
    }

    public void Show() => mainAnimator.SetTrigger("show");

    public void Reset()
    {
        if (!Object.ActiveInWorld)
            return;
        // A show left pending from the previous item could otherwise fire after the reset.
        mainAnimator.ResetTrigger("show");
        mainAnimator.SetTrigger("reset");
    }
}

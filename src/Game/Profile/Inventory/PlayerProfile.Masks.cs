/*
 * Holds the worn mask and avatar beside the lists of owned ones, and lets the player change the
 * mask. SetThiefMask checks type and ownership, sets the mask locally and sends its number to the
 * server. LinkLook turns the server's indices into inventory entries, and ForgetLook clears what a
 * deleted entry would leave behind.
 */
using System.Globalization;

namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>A mask's product id is this and its number.</summary>
    public const string MaskPrefix = "mask_";

    public InventoryItem? mask { get; set; }
    public InventoryItem? avatar { get; set; }
    public List<InventoryItem> ownedMasks { get; set; } = [];
    public List<InventoryItem> ownedAvatars { get; set; } = [];

    public Constants.ThiefMask? WornMask => mask?.commodity as Constants.ThiefMask;

    /// <summary>The worn mask's number, which is no inventory key.</summary>
    public int maskIndex { get; private set; }

    public int avatarIndex { get; private set; }

    /// <summary>
    /// "mask_12" gives 12. The prefix is skipped by length without being compared, and a remainder
    /// that is no number throws.
    /// </summary>
    public static int MaskNumberOf(string productId) => int.Parse(productId.AsSpan(MaskPrefix.Length), CultureInfo.InvariantCulture);

    public void SetThiefMask(InventoryItem mask) => SetThiefMask(mask.commodity, fromMaskScreen: false);

    public void SetThiefMask(Constants.Commodity maskCommodity, bool fromMaskScreen)
    {
        if (maskCommodity.productType != Constants.ProductType.Mask)
        {
            Debug.LogErrorf("Supplied commodity is not a mask: {0} ID = {1}", maskCommodity.productType, maskCommodity.productID);
            return;
        }

        if (FindInventorySlot(maskCommodity, out InventoryItem? item) <= 0)
        {
            Debug.LogErrorf("User does not possess mask {0}", maskCommodity.productID);
            return;
        }

        mask = item;
        int number = MaskNumberOf(maskCommodity.productID);
        Ask(
            "change mask",
            IfRefused.Told,
            json => json.Name("maskID").Value(number).Name("maskScr").Value(fromMaskScreen),
            OnEquipmentAnswered
        );
        MetaAnalytics.OnEquipMask(item!);
    }

    private void LinkLook()
    {
        // With maskIndex 12 this looks for product "mask_12", whereas avatarIndex is itself an
        // inventory key. When either finds nothing, what was set before stays.
        FindInventorySlot(MaskPrefix + maskIndex, out InventoryItem? worn);
        mask = worn ?? mask;
        avatar = inventory.GetValueOrDefault(avatarIndex) ?? avatar;
    }

    private void ForgetLook(int key, InventoryItem item)
    {
        ownedMasks.Remove(item);
        ownedAvatars.Remove(item);
        // The mask is matched by product id and the avatar by key, as their indices mean different
        // things.
        if (item.commodity.productID == MaskPrefix + maskIndex)
            (mask, maskIndex) = (null, 0);
        if (key == avatarIndex)
            (avatar, avatarIndex) = (null, 0);
    }
}

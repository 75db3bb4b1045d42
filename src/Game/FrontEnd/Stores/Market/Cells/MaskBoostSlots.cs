using static Heist.Constants;

namespace FE;

/// <summary>A column of what a mask does, with the name of its dodge last. For anything else it is hidden.</summary>
public sealed class MaskBoostSlots : Component
{
    public MaskBoostSlot[] slots = [];
    public Label dodgeName = null!;
    public Image dodgeNameBackground = null!;
    public BoostIcons icons = null!;

    public void InitialiseMaskBoosts(Commodity commodity, Colour barColour)
    {
        Object.Active = commodity is ThiefMask;
        if (commodity is not ThiefMask mask)
            return;
        List<SalesPopupFeatureItem.StatDisplayItem> boosts = icons.Describe(mask);
        foreach ((int i, MaskBoostSlot slot) in slots.Index())
        {
            slot._barBkg.Colour = barColour;
            slot._barExtra.Live()?.Colour = barColour;
            slot.Object.Active = i < boosts.Count;
            if (i < boosts.Count)
                slot.InitialiseSlot(boosts[i]);
        }
        (dodgeNameBackground.Colour, dodgeName.Text) = (barColour, mask.dodgeName);
    }
}

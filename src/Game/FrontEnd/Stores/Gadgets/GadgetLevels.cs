using FE;

namespace Heist;

/// <summary>What the gadget store's parts all ask about a gadget.</summary>
public static class GadgetLevels
{
    extension(GadgetData gadget)
    {
        /// <summary>None at the top of the series.</summary>
        public GadgetData? NextLevel => Constants.GetGadgetSeries(gadget)?.levels.GetValueOrDefault(gadget.level + 1);

        /// <summary>Players count levels from 1.</summary>
        public string LevelCaption => TextHelper.FormatGeneralText("LEVEL_SHORT", gadget.level + 1);

        public string RarityCaption => TextHelper.GetGeneralText($"RARITY_{gadget.rarity.ToString().ToUpperInvariant()}");
    }

    extension(InventoryItem? item)
    {
        public bool IsUnlocked => item?.unlockSignal == InventoryItem.UNLOCKED;
    }
}

/*
 * Gives MetaAnalytics extra static members through an extension block, so that profile code can
 * call them as if they were its own. The reporting methods take their arguments and do nothing.
 */
namespace Heist;

// OWED(profile): real members of the same names win over these; the file goes when they are all there.
internal static class OwedServices
{
    extension(MetaAnalytics)
    {
        // Holds from the start, so a test of it passes without any set-up.
        public static bool Ready => true;

        public static void ReportMetagameInitialised() { }

        // Called after an equipment change or a rename has been answered. The reply is neither
        // read nor changed.
        public static void ResolveChallenges(Dictionary<string, ParseNode> reply) { }

        public static void OnSellItem(Dictionary<string, ParseNode> reply) { }

        public static void OnEquipThiefGadget(InventoryItem item, int slot) { }

        public static void OnEquipSniperGadget(InventoryItem item, int slot) { }

        public static void OnEquipRifle(InventoryItem item) { }

        public static void OnEquipBag(InventoryItem item) { }

        public static void OnEquipMask(InventoryItem item) { }

        public static void OnAttachModification(InventoryItem item, Constants.Commodity mod, int slot) { }

        public static void OnSetTitle(Constants.Title? title) { }

        public static void OnRenamePlayer(int cash, int gold) { }

        public static void OnDailyRewardsSeen() { }

        public static void On25RoundsPlayed() { }

        public static void OnUserReviewRequested(bool agreed, int count) { }
    }
}

/*
 * Decides from the loaded settings and the player's profile whether promo codes may be used and
 * whether a rename costs anything.
 */
namespace Heist;

public static partial class Constants
{
    public static partial class GameGlobals
    {
        /// <summary>
        /// The order matters: the switches and PlayerProfile.initialized are tested before
        /// PlayerProfile.instance is touched. Active solo progress waives the minimum level.
        /// </summary>
        public static bool PromoCodesAccessible =>
            PromoCodesActive
            && PromoCodesActiveAndroid
            && PlayerProfile.initialized
            && !TutorialManager.inTutorial
            && (PlayerProfile.instance.soloProgressActive || PlayerProfile.instance.Level >= PromoCodesMinLevel);

        /// <summary>The first change of name is free.</summary>
        public static bool ShouldChargeForRename() => PlayerProfile.instance.stats.GetStat("nicknameChanges") > 0;
    }
}

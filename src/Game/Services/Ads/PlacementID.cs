/*
 * Names the placements that the ad service's show calls and queries take as their id, and groups
 * them by advert type. Ids of rewarded videos, interstitials and banners are looked up in the
 * tables of Constants, so a changed string has to be changed there too.
 */
namespace Ads;

/// <summary>The moments of the game at which an advert may be shown.</summary>
public static class PlacementID
{
    public const string RV_Bags = "RV_Bags";
    public const string RV_Rifles = "RV_Rifles";
    public const string RV_ThiefEOR = "RV_ThiefEOR";
    public const string RV_SniperEOR = "RV_SniperEOR";
    public const string RV_CooldownReduce = "RV_CooldownReduce";
    public const string RV_LootsafeCooldownReduce = "RV_LootsafeCooldownReduce";
    public const string RV_MainScreenBoost = "RV_MainScreenBoost";
    public const string RV_DebugTest = "RV_DebugTest";
    public const string IS_EOR = "IS_EOR";
    public const string IS_BlackMarket = "IS_BlackMarket";
    public const string IS_EOR_SniperTut = "IS_EOR_SniperTut";
    public const string IS_EOR_ThiefTut = "IS_EOR_ThiefTut";
    public const string IS_DebugTest = "IS_DebugTest";
    public const string BA_DebugTest = "BA_DebugTest";
    /// <summary>
    /// Offerwall ids are not looked up: ResolvePlacement returns them as they are, so these strings
    /// themselves serve as the placement names.
    /// </summary>
    public const string OfferWallGoldStore = "OW_GoldStore";
    public const string OfferWallCashStore = "OW_CashStore";
    public const string OfferWallMainScreen = "OW_MainScreen";

    /// <summary>
    /// RV_DebugTest is not listed here, nor IS_DebugTest among the interstitials; code that walks
    /// these lists does not meet them.
    /// </summary>
    public static readonly string[] RewardedVideos =
    [
        RV_Bags,
        RV_Rifles,
        RV_ThiefEOR,
        RV_SniperEOR,
        RV_CooldownReduce,
        RV_LootsafeCooldownReduce,
        RV_MainScreenBoost,
    ];
    public static readonly string[] Interstitials = [IS_EOR, IS_BlackMarket, IS_EOR_SniperTut, IS_EOR_ThiefTut];
    public static readonly string[] Banners = [BA_DebugTest];
    public static readonly string[] Offerwalls = [OfferWallGoldStore, OfferWallCashStore, OfferWallMainScreen];
}

/*
 * Names the log categories as bits; Everything is their sum.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorInGameAdsLogFlags
{
    None = 0,
    CreateTexture = 1,
    DestroyTexture = 2,
    SetImpressionUserId = 4,
    SetImpressionCameras = 8,
    Everything = 15,
}

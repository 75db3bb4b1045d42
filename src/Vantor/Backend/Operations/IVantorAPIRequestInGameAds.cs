/*
 * Contract for requesting in-game ads of one type, optionally narrowed to certain texture IDs.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestInGameAds
{
    Task<VantorAPIResponse<VantorAPIRequestInGameAdsResult>> RequestInGameAds(
        string? userId,
        VantorInGameAdType adType,
        IEnumerable<string>? textureIdFilter
    );
}

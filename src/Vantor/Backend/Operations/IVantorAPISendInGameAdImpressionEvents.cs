/*
 * Contract for reporting ad impressions in a batch, answered with one flag for the whole.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPISendInGameAdImpressionEvents
{
    Task<VantorAPIResponse<bool>> SendInGameAdImpressionEvents(string? userId, List<VantorInGameAdImpressionEvent>? events);
}

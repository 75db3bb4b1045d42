/*
 * Contract for requesting notifications, where the caller decides whether the request is single or
 * concurrent.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestNotifications
{
    Task<VantorAPIResponse<List<VantorNotificationData>>> RequestNotifications(
        string? userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        VantorAPIRequestType requestType
    );
}

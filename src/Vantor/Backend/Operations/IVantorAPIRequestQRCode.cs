/*
 * Contract for requesting a reward's QR code as text; without generateCode no text comes back.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestQRCode
{
    Task<VantorAPIResponse<string>> RequestQRCode(string? userId, IVantorReward? reward, bool generateCode);
}

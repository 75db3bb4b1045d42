/*
 * Data for one showing; OnDone gets UserId and Reward back.
 */
namespace CorvaneVantorSDK;

public sealed record VantorQrCodePopupContentData(string? UserId, IVantorReward? Reward, Action<string?, IVantorReward?>? OnDone);

/*
 * Pairs the reward with the action of the OK button; a null action does nothing.
 */
namespace CorvaneVantorSDK;

public sealed record VantorInGameRewardPopupContentData(VantorInGameRewardData Reward, Action? OnOk);

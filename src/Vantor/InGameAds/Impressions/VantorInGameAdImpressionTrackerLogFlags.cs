/*
 * Single-bit switches to be combined with |, where Everything must stay the sum of them, here 1 +
 * 2 + 4 = 7.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorInGameAdImpressionTrackerLogFlags
{
    None = 0,
    TriggerLoadImpression = 1,
    StartScreenTimeImpression = 2,
    EndScreenTimeImpression = 4,
    Everything = 7,
}

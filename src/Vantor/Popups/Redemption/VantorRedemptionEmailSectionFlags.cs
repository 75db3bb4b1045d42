/*
 * Options for the email section; ShowOrText is the single bit.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorRedemptionEmailSectionFlags
{
    None = 0,
    ShowOrText = 1,
    Everything = 1,
}

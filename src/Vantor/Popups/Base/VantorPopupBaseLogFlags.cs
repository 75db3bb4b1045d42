/*
 * Chooses which popup steps are logged, one bit each; Everything is their sum and must grow with
 * them.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorPopupBaseLogFlags
{
    None = 0,
    Show = 1,
    Hide = 2,
    OnShown = 4,
    OnHidden = 8,
    Everything = 15,
}

/*
 * Chooses which content steps are logged; Everything is both bits together.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorPopupContentBaseLogFlags
{
    None = 0,
    Configure = 1,
    Release = 2,
    Everything = 3,
}

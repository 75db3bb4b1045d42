/*
 * Chooses which ad clicks get logged; Everything must cover each flag.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorInGameAdClickHandlerLogFlags
{
    None = 0,
    Click = 1,
    Everything = 1,
}

/*
 * Names the two mesh log categories as combinable bits.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorInGameAdLogFlags
{
    None = 0,
    ApplyCustomMesh = 1,
    RestoreDefaultMesh = 2,
    Everything = 3,
}

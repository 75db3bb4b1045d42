/*
 * Chooses which changes to the seen marks are logged; each has its own bit, so SetSeen | Clear is
 * 5.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorSeenItemsLogFlags
{
    None = 0,
    SetSeen = 1,
    SetNotSeen = 2,
    Clear = 4,
    SaveToDisk = 8,
    Everything = SetSeen | SetNotSeen | Clear | SaveToDisk,
}

/*
 * Bit flags that choose which cache operations are logged.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorInGameAdImpressionEventCacheLogFlags
{
    None = 0,
    LoadFromDisk = 1,
    WriteToDisk = 2,
    AddEvent = 4,
    RemoveEvents = 8,
    Everything = 15,
}

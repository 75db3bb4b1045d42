/*
 * Chooses which VantorEvents actions are logged, one bit each.
 */
namespace CorvaneVantorSDK;

[Flags]
public enum VantorEventsLogFlags
{
    None = 0,
    AddFramework = 1,
    RemoveFramework = 2,
    SendEvent = 4,
    Everything = AddFramework | RemoveFramework | SendEvent,
}

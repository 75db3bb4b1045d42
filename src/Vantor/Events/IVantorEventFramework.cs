/*
 * Receives each event that VantorEvents sends, once it is registered there.
 */
namespace CorvaneVantorSDK;

public interface IVantorEventFramework
{
    /// <summary>
    /// Called in turn with the same event object, so a change to its parameters reaches the
    /// frameworks after this one.
    /// </summary>
    void SendEvent(VantorEvent vantorEvent);
}

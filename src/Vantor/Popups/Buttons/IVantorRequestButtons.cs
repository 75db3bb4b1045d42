/*
 * Lets a caller switch a request's buttons between busy and idle, and read which they are.
 */
namespace CorvaneVantorSDK;

public interface IVantorRequestButtons
{
    bool OngoingRequestUIEnabled { get; }

    void SetOngoingRequestUIEnabled(bool enabled);
}

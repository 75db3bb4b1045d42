using static CorvaneVantorSDK.VantorConnect;

namespace Server.Engagement;

/// <summary>Ends a request with another code than the good one, and undoes what it has changed.</summary>
internal sealed class Declined(VantorConnectResponseCode code, string message) : Exception(message)
{
    public VantorConnectResponseCode Code => code;
}

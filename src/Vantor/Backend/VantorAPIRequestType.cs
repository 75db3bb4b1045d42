namespace CorvaneVantorSDK;

public enum VantorAPIRequestType
{
    /// <summary>Refused while another of its kind is under way on the same backend.</summary>
    Single,
    Concurrent,
}

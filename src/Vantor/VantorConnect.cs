namespace CorvaneVantorSDK;

/// <summary>Stands in: it keeps which backend was chosen, and speaks to none.</summary>
public sealed class VantorConnect
{
    public VantorEnvironment environment;

    public enum VantorEnvironment
    {
        Test,
        Production,
        LocalTest,
    }

    public static VantorConnect instance { get; } = new();
}

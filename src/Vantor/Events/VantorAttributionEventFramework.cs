namespace CorvaneVantorSDK;

/// <summary>Passes events on to the game's analytics, flat and in ASCII. Buttons report before they act, so it never throws.</summary>
public sealed class VantorAttributionEventFramework : IVantorEventFramework
{
    private const int LongestName = 32;
    private const int LongestText = 500;

    static VantorAttributionEventFramework() => World.ShuttingDown += () => Service = null;

    /// <summary>Records an event by its name, with its values if it has any. The game sets it.</summary>
    public static Action<string, IReadOnlyDictionary<string, object?>?>? Service { get; set; }

    public void SendEvent(VantorEvent vantorEvent)
    {
        OrderedDictionary<string, object?> values = [];
        foreach ((VantorEventParameterType type, object? value) in vantorEvent.Parameters)
            values.Add(Fit(type.ToString()), value is string text ? Fit(text) : value);
        string name = StringUtils.Truncate($"Vantor{vantorEvent.Type}", LongestName, "")!;
        World.Guard(() => Service?.Invoke(name, values.Count == 0 ? null : values));
    }

    private static string Fit(string text) => StringUtils.TruncateReverse(StringUtils.ToASCII(text), LongestText, "")!;
}

namespace Heist;

/// <summary>The fields of an event, in the order in which they were added.</summary>
public sealed class AnalyticsPayload : OrderedDictionary<string, object?>
{
    /// <exception cref="ArgumentException">The key is already there.</exception>
    public AnalyticsPayload With(string key, object? value)
    {
        Add(key, value);
        return this;
    }

    /// <summary>Adds a group of fields that several events share.</summary>
    public AnalyticsPayload With(Action<AnalyticsPayload> group)
    {
        group(this);
        return this;
    }
}

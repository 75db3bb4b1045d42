namespace Heist;

/// <summary>Fields nested inside one field of an event.</summary>
public sealed class AnalyticsParams
{
    public readonly AnalyticsPayload parameters = [];

    public AnalyticsParams AddParam(string key, object? value)
    {
        parameters.Add(key, value);
        return this;
    }
}

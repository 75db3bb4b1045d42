/*
 * Keeps the list of frameworks and the log settings for the whole program. SendEvent adds the
 * context, calls the frameworks in the order they were added and only then logs, so a framework
 * that throws stops both the rest and the log line. Both settings are static and are reset when
 * the world shuts down.
 */
namespace CorvaneVantorSDK;

/// <summary>Hands every event to every framework, stamped with the popups that are open. What a framework throws reaches the sender.</summary>
public static class VantorEvents
{
    public const string EmptyContextString = "<Empty>";

    static VantorEvents() =>
        World.ShuttingDown += () =>
        {
            Frameworks.Clear();
            LogFlags = default;
        };

    public static List<IVantorEventFramework> Frameworks { get; } = [];
    public static VantorEventsLogFlags LogFlags { get; set; }

    public static void AddFramework(IVantorEventFramework framework)
    {
        // Duplicates are not filtered: a framework added twice gets each event twice and has to be
        // removed twice.
        Frameworks.Add(framework);
        if (LogFlags.HasFlag(VantorEventsLogFlags.AddFramework))
            LogUtils.Log("#00FF00", nameof(VantorEvents), $"Added framework {framework.GetType().Name}.");
    }

    public static void RemoveFramework(IVantorEventFramework framework)
    {
        // Remove comes first in the condition because it does the work; after the flag test,
        // nothing would be removed while logging is off.
        if (Frameworks.Remove(framework) && LogFlags.HasFlag(VantorEventsLogFlags.RemoveFramework))
            LogUtils.Log("#0000FF", nameof(VantorEvents), $"Removed framework {framework.GetType().Name}.");
    }

    public static void SendEvent(VantorEvent vantorEvent)
    {
        // TryAdd keeps a context that the sender has given, and lets the same event be sent again,
        // still with its first context.
        vantorEvent.Parameters.TryAdd(VantorEventParameterType.Context, CreateContextString());
        // The list itself is walked, so a framework must not add or remove frameworks while it
        // handles an event; that would make the loop throw.
        foreach (IVantorEventFramework framework in Frameworks)
            framework.SendEvent(vantorEvent);
        if (LogFlags.HasFlag(VantorEventsLogFlags.SendEvent))
        {
            LogUtils.Log(
                "#FFFFFF",
                nameof(VantorEvents),
                $"Sent the following event to {Frameworks.Count} framework(s): {Masked(vantorEvent)}"
            );
        }
    }

    /// <summary>A prize's code and its address do not belong in a log.</summary>
    private static VantorEvent Masked(VantorEvent vantorEvent)
    {
        // A copy, because the frameworks and the sender hold the original and need its real
        // values.
        var masked = new VantorEvent(vantorEvent.Type);
        foreach ((VantorEventParameterType type, object? value) in vantorEvent.Parameters)
        {
            masked.AddParameter(
                type,
                type is VantorEventParameterType.RedemptionCode or VantorEventParameterType.Url ? LogUtils.MASK : value
            );
        }

        return masked;
    }

    /// <summary>
    /// With open popups of types A and B the context is "A &gt; B"; with none it is
    /// EmptyContextString.
    /// </summary>
    private static string CreateContextString() =>
        VantorPopups.IsAPopupActive() ? string.Concat(VantorPopups.Popups.Select(NameInContext)) : EmptyContextString;

    /// <summary>
    /// A popup that is gone adds neither name nor separator, so A, null and B still give "A &gt;
    /// B".
    /// </summary>
    private static string NameInContext(Component? popup, int place) =>
        popup == null ? "" : (place > 0 ? " > " : "") + popup.GetType().Name;
}

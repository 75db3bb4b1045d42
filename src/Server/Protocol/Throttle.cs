namespace Server;

/// <summary>An <see cref="Allowance"/> for each network address, or each account. It may be called from any thread.</summary>
internal sealed class Throttle(double perSecond, int burst)
{
    private const int MostCallers = 10_000;

    private readonly Dictionary<string, Allowance> allowances = [];

    public bool Take(string caller, int count = 1)
    {
        lock (allowances)
            return Of(caller).Take(Environment.TickCount64, count: count);
    }

    /// <summary>For a user with a clock of his own, and one thread.</summary>
    public Allowance Of(string caller)
    {
        lock (allowances)
        {
            if (allowances.Count >= MostCallers)
                allowances.Clear();
            allowances.TryAdd(caller, new Allowance(perSecond, burst));
            return allowances[caller];
        }
    }
}

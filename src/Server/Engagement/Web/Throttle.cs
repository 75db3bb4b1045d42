namespace Server.Engagement;

/// <summary>An <see cref="Allowance"/> for each network address. It may be called from any thread.</summary>
internal sealed class Throttle(double perSecond, int burst)
{
    private const int MostCallers = 10_000;

    private readonly Dictionary<string, Allowance> allowances = [];

    public bool Allows(string caller, int count = 1)
    {
        lock (allowances)
        {
            if (allowances.Count >= MostCallers)
                allowances.Clear();
            allowances.TryAdd(caller, new Allowance(perSecond, burst));
            return allowances[caller].Take(Environment.TickCount64, count: count);
        }
    }
}

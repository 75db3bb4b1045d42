namespace Heist;

/// <summary>The live receivers of each type. A signal's data is a net id in the low 16 bits and a signed argument above.</summary>
public static class SignalGrid
{
    /// <summary>Four thieves cannot bring more.</summary>
    private const int MOST_LEFTOVERS = 50;

    public static void WarmUp<T>()
        where T : Signals => List<T>();

    public static void Add<T>(T x)
        where T : Signals => List<T>().Add(x);

    /// <summary>
    /// For what thieves leave on the ground: the oldest makes room, for the master client gives his bots whatever he likes. It lies where one
    /// can walk: in a jump, on a rope or blown off one, its thief would leave it out of reach.
    /// </summary>
    public static void AddLeftover<T>(T x)
        where T : GameAgent, Signals
    {
        List<T> all = List<T>();
        if (all.Count >= MOST_LEFTOVERS)
            x.DestroyAttachment(all[0].Object);
        all.Add(x);
        x.Object.Position = Pawn.FindFoothold(x.Object.Position);
    }

    public static void Remove<T>(T x)
        where T : Signals => List<T>().Remove(x);

    public static List<T> List<T>()
        where T : Signals => TypedList<T>.list;

    /// <summary>The receiver to which this data would be routed.</summary>
    public static T? Find<T>(int data)
        where T : Signals
    {
        foreach (T receiver in List<T>())
        {
            if (receiver.netID == (short)data)
                return receiver;
        }
        return default;
    }

    public static void Route<T>(int data)
        where T : Signals => Find<T>(data)?.OnSignal(data >> 16);

    public static void RouteToAll<T>(int data)
        where T : Signals
    {
        using var present = Scratch<T>.Borrow();
        present.List.AddRange(List<T>());
        foreach (T receiver in present.List)
        {
            if (receiver.netID == (short)data)
                receiver.OnSignal(data >> 16);
        }
    }

    private static class TypedList<T>
    {
        public static readonly List<T> list = new(16);
    }
}

namespace Stage;

/// <summary>Makes the samples of clips on a few threads of its own, the most urgent first.</summary>
public static class SoundWorkshop
{
    // Two even on a small machine: one of them stays free of the least urgent work, for what is playing.
    private static readonly int MostWorkers = Math.Clamp(Environment.ProcessorCount / 2, 2, 3);
    private static readonly Lock Gate = new();
    private static readonly PriorityQueue<(SoundClip Clip, int Piece), (int Rank, long Number)> Orders = new();
    private static readonly List<(SoundClip Clip, int Piece)> InWork = [];
    private static long ordersTaken;
    private static int workers;

    public static bool IsIdle
    {
        get
        {
            lock (Gate)
                return workers == 0;
        }
    }

    internal static void Order(SoundClip clip, int piece, Urgency urgency)
    {
        // A recording does not run in real time: it can wait, and must come out the same every time.
        if (!World.Host.PlaysSound)
        {
            if (urgency == Urgency.Now)
                clip.Make(piece);
            return;
        }
        lock (Gate)
        {
            Orders.Enqueue((clip, piece), (-(int)urgency, ordersTaken++));
            if (workers >= MostWorkers - (urgency == Urgency.Now ? 0 : 1))
                return;
            workers++;
        }
        new Thread(Work)
        {
            IsBackground = true,
            Priority = ThreadPriority.BelowNormal,
            Name = "Sound workshop",
        }.Start();
    }

    internal static void Reset()
    {
        lock (Gate)
            Orders.Clear();
    }

    private static void Work()
    {
        while (TakeOrder() is { } order)
        {
            order.Clip.Make(order.Piece);
            lock (Gate)
                InWork.Remove(order);
        }
    }

    private static (SoundClip Clip, int Piece)? TakeOrder()
    {
        lock (Gate)
        {
            while (
                Orders.TryPeek(out (SoundClip Clip, int Piece) order, out (int Rank, long Number) place)
                && (workers < MostWorkers || place.Rank == -(int)Urgency.Now)
            )
            {
                Orders.Dequeue();
                if (order.Clip.IsReady(order.Piece) || InWork.Contains(order))
                    continue;
                InWork.Add(order);
                return order;
            }
            workers--;
            return null;
        }
    }
}

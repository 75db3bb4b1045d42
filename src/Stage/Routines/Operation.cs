namespace Stage;

/// <summary>Something that ends later. A routine that yields it goes on inside the call that completes it.</summary>
public abstract class Operation
{
    private Action? waiters;

    public bool IsDone { get; private set; }

    /// <summary>Calls back on completion; at once when that has already happened.</summary>
    public void WhenDone(Action callback)
    {
        if (IsDone)
            World.Guard(callback);
        else
            waiters += callback;
    }

    protected void Complete()
    {
        Action? due = waiters;
        EndSilently();
        World.Guard(due);
    }

    private protected void EndSilently()
    {
        IsDone = true;
        waiters = null;
    }
}

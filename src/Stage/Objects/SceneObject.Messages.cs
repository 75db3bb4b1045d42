namespace Stage;

public sealed partial class SceneObject
{
    private List<Routine>? routines;

    /// <summary>
    /// Calls the method with this name on every component that has it, disabled ones too; an inactive object gets nothing.
    /// A method without parameter ignores the argument, and one that answers an <see cref="IEnumerator"/> is started as a routine.
    /// </summary>
    /// <returns>Whether anybody received it.</returns>
    public bool Send(string method, object? argument = null, bool receiverRequired = false)
    {
        if (!ActiveInWorld)
            return false;

        bool received = false;
        using (var receivers = Scratch<Component>.Borrow())
        {
            receivers.List.AddRange(components);
            foreach (Component receiver in receivers.List)
                received |= receiver.IsAlive && NamedCalls.TryCall(receiver, method, argument);
        }
        if (receiverRequired && !received)
            Log.Error($"Nothing on {Path} receives \"{method}\"", this);
        return received;
    }

    /// <summary>Sends to this object and then to each ancestor.</summary>
    public bool SendUpwards(string method, object? argument = null) =>
        Send(method, argument) | (parent != null && parent.SendUpwards(method, argument));

    /// <summary>Sends after some scaled seconds, unless it is cancelled or the object is deactivated first.</summary>
    public void SendAfter(float seconds, string method, object? argument = null)
    {
        if (ActiveInWorld)
            Routine.StartMessage(this, method, Later());

        IEnumerator Later()
        {
            yield return Wait.Seconds(seconds);
            Send(method, argument, receiverRequired: true);
        }
    }

    /// <summary>Drops the delayed messages of one name, or all of them.</summary>
    public void CancelSends(string? method = null) => StopWhere(null, method, anyOwner: false);

    internal void Track(Routine routine) => (routines ??= []).Add(routine);

    internal void Forget(Routine routine) => routines?.Remove(routine);

    /// <summary>Stops the routines of one component, or with none given everything that runs on this object.</summary>
    internal void StopRoutines(Component? owner, string? method) => StopWhere(owner, method, anyOwner: (object?)owner is null);

    private void StopWhere(Component? owner, string? method, bool anyOwner)
    {
        for (int i = (routines?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (anyOwner || routines![i].Matches(owner, method))
                routines![i].Stop();
        }
    }
}

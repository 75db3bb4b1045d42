namespace Heist;

public sealed partial class NetworkController
{
    private bool pumping;

    /// <summary>Offline the event reaches the handlers inside this call, whatever the options.</summary>
    public void RaiseEvent(byte code, object? data, bool reliable, RoomSendOptions options)
    {
        if (RealtimeNetwork.OfflineMode)
            OnEvent(code, data, RealtimeNetwork.LocalPlayer.ActorNumber);
        else
            RealtimeNetwork.RaiseEvent(code, data, reliable, options);
    }

    public void OnEvent(byte code, object? data, int sender)
    {
        if (code < MAGIC_ROOM_LOCKING_CODE)
        {
            var received = new NetworkEvent(code, data, sender);
            if (!PumpEvents() || !Offer(received))
                eventQueue.Enqueue(received);
        }
        else if (code == MAGIC_ROOM_LOCKING_CODE)
        {
            TellLocked(data as string);
        }
        else if (code == MAGIC_ROOM_UNLOCKING_CODE)
        {
            Tell(handler => handler.OnRoomUnlocked());
        }
    }

    /// <summary>Hands over waiting events in order; true when none is left. An event raised meanwhile lines up behind them.</summary>
    public bool PumpEvents()
    {
        if (pumping)
            return false;

        pumping = true;
        while (eventQueue.TryPeek(out NetworkEvent head) && Offer(head))
            eventQueue.TryDequeue(out _);
        pumping = false;
        return eventQueue.Count == 0;
    }

    private void TellLocked(string? map) => Tell(handler => handler.OnRoomLocked(map));

    private bool Offer(NetworkEvent offered)
    {
        bool taken = false;
        for (int i = 0, count = handlers.Count; i < count && i < handlers.Count; i++)
        {
            try
            {
                taken |= Alive(handlers[i]) && handlers[i].OnRoomEvent(offered);
            }
            catch (Exception exception)
            {
                // Offered again, it would only fail again.
                Debug.LogException(exception);
                taken = true;
            }
        }
        return taken;
    }
}

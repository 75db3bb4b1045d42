namespace Heist;

public sealed partial class GameController
{
    public readonly Dictionary<byte, int> leases = [];

    /// <summary>Gives up the pawn's lease and asks for another. A request for a leased cover gets no answer.</summary>
    public void AcquireLease(int coverID, int pawnID)
    {
        if (inPlay)
            roomView.Call(nameof(rpcAcquireLease), RoomTargets.All, (byte)coverID, pawnID);
    }

    public void ReleaseLease(int coverID, int pawnID)
    {
        if (inPlay)
            roomView.Call(nameof(rpcReleaseLease), RoomTargets.All, (byte)coverID, pawnID);
    }

    public bool GetLease(int coverID, out int pawnID) => leases.TryGetValue((byte)coverID, out pawnID);

    /// <summary>The cover that the pawn holds, or -1.</summary>
    public int FindLease(int pawnID)
    {
        foreach ((byte cover, int holder) in leases)
        {
            if (holder == pawnID)
                return cover;
        }
        return -1;
    }

    public void EvictThief(int pawnID)
    {
        if (FindLease(pawnID) is >= 0 and var cover)
            leases.Remove((byte)cover);
    }

    [RemoteCall]
    public void rpcAcquireLease(byte coverID, int pawnID)
    {
        EvictThief(pawnID);
        if (RealtimeNetwork.IsMasterClient && !GetLease(coverID, out _))
            roomView.Call(nameof(rpcLeaseResponse), RoomTargets.All, coverID, pawnID);
    }

    [RemoteCall]
    public void rpcLeaseResponse(byte coverID, int pawnID)
    {
        // A cover that the dead held would be lost to the living.
        if (GamePlayer.FindPlayerWithPawnID(pawnID) is not { isThief: true, hasEndState: false })
            return;

        // He may have asked for several before the first answer came.
        EvictThief(pawnID);
        leases[coverID] = pawnID;

        // At once: it may be free again in the same frame, and the others who have asked for it would wait in the open for an answer.
        foreach (Thief thief in thieves)
            thief.Live()?.thiefController.Live()?.HearAnswer(coverID);

        // All but the master client may have heard that he gave it up before this, and would keep it for him.
        if (
            CoverPoint.Find(coverID) is { } cover
            && Thief.FindWithPawnID(pawnID).Live() is { thiefController: not null } own
            && own.coverPoint != cover
        )
        {
            ReleaseLease(coverID, pawnID);
        }
    }

    [RemoteCall]
    public void rpcReleaseLease(byte coverID, int pawnID)
    {
        if (leases.TryGetValue(coverID, out int holder) && holder == pawnID)
            leases.Remove(coverID);
    }
}

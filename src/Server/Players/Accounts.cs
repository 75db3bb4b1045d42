namespace Server;

/// <summary>Makes players and signs them in.</summary>
internal sealed class Accounts(RecordStore store)
{
    public const string DeviceNote = "devhash";

    private const long FirstId = 1_000_001;
    private const long LastId = 2_000_000;

    private long lastId;

    /// <param name="lostId">The id that the client came with. Should it miss the reply, its old token must not meet a new owner.</param>
    public Record Create(Transaction records, Session session, string lostId)
    {
        if (lastId == 0)
            lastId = store.ListIds(Models.User).Select(id => long.TryParse(id, out long number) ? number : 0).Append(FirstId - 1).Max();
        if ($"{++lastId}" == lostId)
            lastId++;
        if (lastId > LastId)
            throw new Refusal(Errors.Limit);
        Record player = records.FindOrCreate(RecordKey.User($"{lastId}"));
        Tokens.Issue(player, session);
        return player;
    }

    /// <summary>From now on the session speaks for this player, whose token the caller has checked.</summary>
    public static void SignIn(Transaction records, Peer peer, Record player)
    {
        Record session = records.FindOrCreate(peer.Session!.Key);
        if (session.GetNote(Call.PlayerNote) != player.Key.Uid)
        {
            session.SetNote(Call.PlayerNote, player.Key.Uid);
            StartValues.Complete(player);
            player["stats"].Add("timesLogin", 1);
        }
        if (peer.Player != player.Key.Uid)
            player.SetNote(DeviceNote, peer.Session.DeviceHash);
        peer.Player = player.Key.Uid;
    }
}

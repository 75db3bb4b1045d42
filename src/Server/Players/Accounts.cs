namespace Server;

/// <summary>Makes players and signs them in.</summary>
internal sealed class Accounts(ServerSettings settings)
{
    public const string DeviceNote = "devhash";

    private const string OwnerNote = "owner";
    private const string DeviceModel = "device";
    private const string AccountsNote = "accounts";

    private readonly Queue<(long Time, string Household)> signUps = [];
    private readonly Throttle frames = new(Limits.FramesPerSecond, Limits.FrameBurst);

    public AccessRules Access { get; set; } = new();

    /// <summary>Finds an account for a client whose token opens none, and gives it a new token.</summary>
    /// <param name="claimed">The id that the client came with, if any.</param>
    public Record Welcome(Transaction records, Peer peer, RecordKey claimed, string token, bool maySignUp)
    {
        Record? player = FindOwner(records, peer);
        if (player is null)
        {
            // Also for an account that a lost store took with it, or its owner would be locked out for good.
            if (!maySignUp || (records.Find(claimed) is { } present && !Tokens.IsOfNamesake(records, token, present)))
                throw new Refusal(Errors.Token);
            player = SignUp(records, peer, claimed);
        }
        Tokens.Issue(records, player, peer.Session!);
        return player;
    }

    /// <summary>From now on the session speaks for this player, whose token the caller has checked.</summary>
    public void SignIn(Transaction records, Peer peer, Record player)
    {
        if (Access.AccountsPerDevice < int.MaxValue)
            CountOnDevice(records, peer.Session!, player);
        if (settings.IsPublic)
            Luck.KeepSecret(player);
        Record session = records.FindOrCreate(peer.Session!.Key);
        if (session.GetNote(Call.PlayerNote) != player.Key.Uid)
        {
            session.SetNote(Call.PlayerNote, player.Key.Uid);
            Traces.Leave(records, session, player, (old, uid) => EndSession(records, old, uid));
            StartValues.Complete(player);
            if (player["stats"]["timesLogin"].AsLong() == 0)
                settings.Newcomer?.Apply(records, player);
            StartValues.CompleteTold(player);
            Mail.Welcome(player, records.Now);
            Shopfront.Restock(player, records.Now);
            Competitions.CatchUp(records, player);
            ClanParty.Of(records, player)?.Remove(player.Key.Uid);
            player["stats"].Add("timesLogin", 1);
            if (settings.HasOneOwner)
                records.House.SetNote(OwnerNote, player.Key.Uid);
        }
        player["profile"]["enabled"] = Access.IsDisabled(player.Key.Uid) ? 0 : 1;
        if (peer.Player != player.Key.Uid)
        {
            player.SetNote(DeviceNote, peer.Session.DeviceHash);
            peer.Allowance = frames.Of(player.Key.Uid);
        }
        peer.Player = player.Key.Uid;
    }

    /// <summary>A line that takes up a session again is its player's from the first frame, signed in or not.</summary>
    public void Continue(Transaction records, Peer peer)
    {
        peer.RecallRound(records);
        if (peer.Session is { } session && records.Peek(session.Key)?.GetNote(Call.PlayerNote) is { Length: > 0 } uid)
            peer.Allowance = frames.Of(uid);
    }

    /// <summary>Unless another account goes on with it.</summary>
    private static void EndSession(Transaction records, Record session, string uid)
    {
        if (session.GetNote(Call.PlayerNote) != uid)
            return;
        records.Receipts.Forget(session.Key);
        foreach (string note in session.Notes.Keys.ToArray())
            session.SetNote(note, "");
    }

    /// <summary>A session that has played an account and now asks for a new one means it.</summary>
    private Record? FindOwner(Transaction records, Peer peer) =>
        settings.HasOneOwner && records.FindOrCreate(peer.Session!.Key).GetNote(Call.PlayerNote) == ""
            ? records.Find(RecordKey.User(records.House.GetNote(OwnerNote)))
            : null;

    private Record SignUp(Transaction records, Peer peer, RecordKey claimed)
    {
        while (signUps.TryPeek(out (long Time, string Household) oldest) && oldest.Time <= records.Now - TimeSpan.MillisecondsPerHour)
            signUps.Dequeue();
        bool householdIsBusy =
            signUps.Count >= settings.SignUpsPerHour
            && signUps.Count(earlier => earlier.Household == peer.Household) >= settings.SignUpsPerHour;
        if (peer.SignUps >= Limits.SignUpsPerConnection || householdIsBusy)
            throw new Refusal(Errors.DeviceLimit);
        peer.SignUps++;
        signUps.Enqueue((records.Now, peer.Household));

        RecordKey key;
        do key = RecordKey.User(Ids.NextPlayer(records));
        while (key == claimed || records.Peek(key) is not null);
        return records.FindOrCreate(key);
    }

    private void CountOnDevice(Transaction records, Session session, Record player)
    {
        Record device = records.FindOrCreate(new RecordKey(DeviceModel, Tokens.Digest(session.DeviceHash)));
        string[] played = [.. device.NotedWords(AccountsNote).Union([player.Key.Uid])];
        if (Array.IndexOf(played, player.Key.Uid) >= Access.AccountsPerDevice)
            throw new Refusal(Errors.DeviceLimit);
        device.NoteWords(AccountsNote, played);
        Traces.Leave(records, device, player, static (old, uid) => old.NoteWords(AccountsNote, old.NotedWords(AccountsNote).Except([uid])));
    }
}

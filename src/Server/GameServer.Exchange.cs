using Vq8;

namespace Server;

public sealed partial class GameServer
{
    /// <summary>
    /// The way of one request to its reply. Its receipt is saved in the same write as its effects, so that after a crash the records
    /// and the knowledge of having done it agree, and a repeated request never acts twice.
    /// </summary>
    private sealed class Exchange(GameServer server, Peer peer, Request request)
    {
        private readonly Transaction records = new(server.store, server.Now);
        private readonly RecordNews news = new();
        private readonly Session session = peer.Session!;

        // None for a request outside datasets.
        private RecordKey? addressed = request.Payload.HasMember("model")
            ? new RecordKey(request.Payload["model"].AsText(), request.Payload["uid"].AsText())
            : null;

        private bool madePlayer;

        // A player's receipts lie in his own record, so that a command costs one write; the others in the session's.
        private Record ReceiptHolder =>
            records.FindOrCreate(addressed is { Model: Models.User } player && !madePlayer ? player : session.Key);

        public void CarryOut()
        {
            if (addressed?.Model == Models.Channel)
            {
                peer.Send(Wire.Frame(request.Id, request.Index, records.Now, error: null, _ => { }));
            }
            else if (request.Id == LinkCommands.Close && addressed is { } closed)
            {
                CloseRecord(closed);
            }
            else if (FindReceipt(session.Key) is { } earlier)
            {
                Repeat(earlier);
            }
            else
            {
                Authorise();
                if (FindReceipt(ReceiptHolder.Key) is { } own)
                    Repeat(own);
                else
                    Reply(RunAndSave());
            }
        }

        /// <summary>Never refused, which would cancel the client's switch to another record.</summary>
        private void CloseRecord(RecordKey key)
        {
            if (peer.Seen.Remove(key))
            {
                TakeClientWrites(NewCall());
                records.Commit();
            }
            peer.Send(Wire.Frame(request.Id, request.Index, records.Now, error: null, _ => { }));
        }

        private Receipt? FindReceipt(RecordKey holder) => records.FindOrCreate(holder).FindReceipt(session, request.Index);

        private void Repeat(Receipt receipt)
        {
            if (receipt.Hash != request.Hash)
            {
                server.Expel(peer, "two requests of one session have the same number");
                return;
            }
            // The hash is no secret, so what the frame says about its record is checked as it was the first time.
            if (receipt.NewPlayer is { } uid)
                addressed = RecordKey.User(uid);
            else
                Authorise();
            records.Commit();
            // Should the first reply still be on its way, the client keeps only one of the two.
            if (addressed is { } key)
                peer.Seen.Remove(key);
            Reply(receipt);
        }

        private void Authorise()
        {
            switch (addressed)
            {
                case null:
                    break;
                case { Model: Models.User } key:
                    Accounts.SignIn(records, peer, FindOrMakePlayer(key));
                    break;
                case { Model: Models.Clan or Models.Party } key when request.Id != LinkCommands.New:
                    _ = NewCall().Player;
                    _ = records.Find(key) ?? throw new Refusal(Errors.Disbanded);
                    break;
                case { } key when key == TuningRecord.Key:
                    records.FindOrCreate(key);
                    break;
                default:
                    throw new Refusal(Errors.Param);
            }
        }

        private Record FindOrMakePlayer(RecordKey key)
        {
            if (records.Find(key) is { } known)
                return madePlayer || Tokens.Opens(request.Payload["token"].AsText(), known) ? known : throw new Refusal(Errors.Token);

            // Also for an id that the store has lost, or its owner would be locked out for good.
            if (request.Id is not (LinkCommands.New or LinkCommands.Sync))
                throw new Refusal(Errors.Token);
            Record player = server.accounts.Create(records, session, lostId: key.Uid);
            (addressed, madePlayer) = (player.Key, true);
            return player;
        }

        private Receipt RunAndSave()
        {
            Call call = NewCall();
            // Kept even when the command fails: the client has already forgotten that it changed them.
            if (addressed is not null && !madePlayer)
                TakeClientWrites(call);
            string? error = Run(call);

            var receipt = new Receipt(
                session.Key.Uid,
                request.Index,
                request.Hash,
                records.Now,
                error,
                call.Result,
                madePlayer ? addressed?.Uid : null
            );
            ReceiptHolder.IsChanged |= records.Changed.Any();
            ReceiptHolder.Remember(receipt);
            records.Commit();
            return receipt;
        }

        /// <summary>Gives the reply's error, or null.</summary>
        private string? Run(Call call)
        {
            try
            {
                records.Attempt(() => server.commands.Find(request.Id, addressed?.Model)(call));
                return null;
            }
            catch (Refusal refusal)
            {
                call.Result.Clear();
                if (refusal.Member is null)
                    return refusal.Code;
                call.Result[refusal.Member] = refusal.Code;
                return null;
            }
            catch (Exception e)
            {
                call.Result.Clear();
                server.log.Fault($"\"{request.Id}\" failed and was undone: {e}");
                return Errors.Unknown;
            }
        }

        private Call NewCall() =>
            new(peer, records, addressed, addressed is null ? request.Payload : request.Payload["_custom"] as JsonObject ?? []);

        private void TakeClientWrites(Call call) =>
            new ClientWrites(call, isDeveloper: !server.settings.IsPublic).Take(request.Payload, news);

        private void Reply(Receipt receipt)
        {
            // Other records first: the command's callback finds them as the command left them.
            server.PushNews(peer, except: addressed);
            peer.Send(Wire.Frame(request.Id, request.Index, records.Now, receipt.Error, json => WritePayload(json, receipt)));
            if (addressed is { Model: not Models.User })
                server.PushNews();
        }

        private void WritePayload(Json json, Receipt receipt)
        {
            if (addressed is not { } key || records.Find(key) is not { } record)
            {
                json.Members(receipt.Result);
                return;
            }
            if (receipt.NewPlayer is not null)
                json.Name("token").Value(Tokens.Derive(record, session));
            if (server.settings.IsPublic && record.GetNote(Accounts.DeviceNote) is { Length: > 0 } device)
                json.Name("devhash").Value(device);
            news.Write(json, record, peer);
            json.Name("_custom").BeginObject().Members(receipt.Result).EndObject();
        }
    }
}

using Vq8;

namespace Server;

public sealed partial class GameServer
{
    /// <summary>
    /// The way of one request to its reply. Its receipt is saved in the same write as its effects, so that after a crash the records
    /// and the knowledge of having done it agree, and a repeated request never acts twice.
    /// </summary>
    private sealed class Exchange(GameServer server, Transaction records, Peer peer, Request request)
    {
        private readonly RecordNews news = new();
        private readonly Session session = peer.Session!;

        // None for a request outside datasets.
        private RecordKey? addressed = request.Payload.HasMember("model")
            ? new RecordKey(request.Payload["model"].AsText(), request.Payload["uid"].AsText())
            : null;

        // The reply hands out an account: a new one, or the one whose token the client has lost.
        private bool givesToken;

        public void CarryOut()
        {
            server.Prepare(records);
            peer.NextVisit = 0;
            if (addressed?.Model == Models.Channel)
            {
                peer.Answer(request, records.Now);
            }
            else if (request.Id == LinkCommands.Close && addressed is { } closed)
            {
                CloseRecord(closed);
            }
            else if (records.Receipts.Find(session, request.Index) is { } earlier)
            {
                Repeat(earlier);
            }
            else
            {
                Authorise();
                if (RunAndSave() is { } receipt)
                    Reply(receipt);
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
            peer.Answer(request, records.Now);
        }

        private void Repeat(Receipt receipt)
        {
            if (receipt.Hash != request.Hash)
            {
                server.Expel(peer, "two requests of one session have the same number");
                return;
            }
            // The hash is no secret, so what the frame says about its record is checked as it was the first time.
            // A clan or party may have ended by the very command that is repeated.
            if (receipt.NewPlayer is { } uid)
                addressed = RecordKey.User(uid);
            else if (addressed?.Model is not (Models.Clan or Models.Party))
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
                    Record player = FindOrMakePlayer(key);
                    server.accounts.SignIn(records, peer, player);
                    NoteName(player);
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

        /// <summary>The operator knows a player by name, and keeps him out by number.</summary>
        private void NoteName(Record player)
        {
            string name = $"client {player.Key.Uid} is {player.Nick}";
            if (name != peer.NotedName)
                server.log.Note(peer.NotedName = name);
        }

        private Record FindOrMakePlayer(RecordKey key)
        {
            string token = request.Payload["token"].AsText();
            if (records.Find(key) is { } known && Tokens.Opens(token, known))
                return known;
            Record player = Identities.Welcome(records, session, request)
                ?? server.accounts.Welcome(
                    records,
                    peer,
                    key,
                    token,
                    maySignUp: request.Id is LinkCommands.New or LinkCommands.Sync or Identities.LogIn
                );
            (addressed, givesToken) = (player.Key, true);
            return player;
        }

        /// <summary>Null when the reply is somebody else's to send.</summary>
        private Receipt? RunAndSave()
        {
            Call call = NewCall();
            // Kept even when the command fails: the client has already forgotten that it changed them.
            if (addressed is not null && !givesToken)
                TakeClientWrites(call);
            string? error = Run(call);

            var receipt = new Receipt(request.Index, request.Hash, error, call.Result, givesToken ? addressed?.Uid : null);
            // What changed nothing may be carried out again.
            if (records.HasChanges || call.IsAnsweredLater)
                records.Receipts.Keep(session, receipt, records.Now);
            records.Commit();
            return call.IsAnsweredLater ? null : receipt;
        }

        /// <summary>Gives the reply's error, or null.</summary>
        private string? Run(Call call)
        {
            try
            {
                if (
                    request.Id is not (LinkCommands.New or LinkCommands.Sync)
                    && server.Access.IsDisabled(records.Peek(session.Key)?.GetNote(Call.PlayerNote))
                )
                {
                    throw new Refusal(Errors.Disabled);
                }

                records.Attempt(() =>
                {
                    server.commands.Find(request.Id, addressed?.Model)(call);
                    if (addressed?.Model == Models.User)
                    {
                        Challenges.Review(call);
                        Shopfront.Review(call.Player);
                    }
                });
                return null;
            }
            catch (Refusal refusal)
            {
                call.Result.Clear();
                call.Tell(refusal.Details);
                if (refusal.Member is null)
                    return refusal.Code;
                call.Result[refusal.Member] = refusal.Code;
                return null;
            }
            catch (Exception e) when (!Database.IsDiskShut(e))
            {
                call.Result.Clear();
                server.log.Fault($"\"{request.Id}\" failed and was undone: {e}");
                return Errors.Unknown;
            }
        }

        private Call NewCall() =>
            new(peer, records, addressed, addressed is null ? request.Payload : request.Payload["_custom"] as JsonObject ?? [])
            {
                Settings = server.settings,
                Request = request,
                Queue = server.queue,
            };

        private void TakeClientWrites(Call call) =>
            new ClientWrites(call, isDeveloper: !server.settings.IsPublic).Take(request.Payload, news);

        private void Reply(Receipt receipt)
        {
            // Other records first: the command's callback finds them as the command left them.
            server.PushNews(peer, except: addressed);
            peer.Answer(request, records.Now, receipt.Error, json => WritePayload(json, receipt));
            if (addressed is { Model: not Models.User })
                server.PushNews();
        }

        private void WritePayload(Json json, Receipt receipt)
        {
            if (addressed is not { } key)
            {
                json.Members(receipt.Result);
                return;
            }
            // New tuning ends his round, and a client asks for it whenever its line is back.
            if (key == TuningRecord.Key && peer.InRound)
                peer.AwaitsTuning = true;
            else if (records.Find(key) is { } record)
                WriteRecord(json, record, receipt);
            json.Name("_custom").BeginObject().Members(Identities.Reveal(records, session, request, receipt.Result)).EndObject();
        }

        private void WriteRecord(Json json, Record record, Receipt receipt)
        {
            if (receipt.NewPlayer is not null)
                json.Name("token").Value(Tokens.Derive(records, record, session));
            if (server.settings.IsPublic && record.GetNote(Accounts.DeviceNote) is { Length: > 0 } device)
                json.Name("devhash").Value(device);
            news.Write(json, record, peer);
        }
    }
}

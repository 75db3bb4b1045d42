using FE;

namespace Heist;

// One command is under way at a time. Callers look at pendingAction and inParty first: a call out of turn throws and changes nothing.
public sealed partial class Party
{
    // The loadout that the others know.
    private MatchPersona? oldPersona;

    public delegate void PartyStartedCallback(bool success);

    public delegate void LeftPartyCallback(bool success);

    public delegate void JoinCallback(bool success);

    public enum PendingAction
    {
        None,
        StartGame,
        LeaveParty,
        UpdateEquipped,
        JoinParty,
    }

    public PendingAction pendingAction { get; private set; }

    public static void DatasetSynced(string? err) => Succeeded(err);

    public static void EmptyDatasetSynced(string? err) { }

    /// <param name="reset">The party begins anew, with the player as its only member.</param>
    public void JoinParty(string? partyID, bool reset, MatchPersona persona, JoinCallback cb)
    {
        Require(!string.IsNullOrEmpty(partyID), "JoinParty: invalid party ID");
        Require(!inParty, "JoinParty: already in party");
        Begin(PendingAction.JoinParty);
        Members = [];
        // Until the answer nothing is heard of this party, and the last one's start is no call to its van.
        (this.partyID, oldPersona, _startedCode) = (partyID, persona, 0);

        // A switch of records drops whatever is queued while the old one closes, so the command waits for its end. And nobody is
        // looked at before the answer: until then a generated guest may have the player's seat.
        _partyData!.Unsubscribe(OnPartySectionChange);
        _partyData.SetIdAndToken(partyID!, partyID!, error =>
        {
            if (Succeeded(error))
            {
                SendJoin(reset, persona, cb);
                return;
            }
            FailToJoin(cb);
            Player.TellOfRefusal(error);
        });
    }

    public void LeaveParty(LeftPartyCallback callback)
    {
        if (!inParty)
        {
            callback(true);
            return;
        }

        // Whoever has the player leave tells him why, and once is enough.
        Core.instance.Live()?.DismissSmallModal(ref lostTouchNotice);
        Begin(PendingAction.LeaveParty);
        Player.SetActivity(ACTIVITY_NONE);
        (leftPartyOnPurpose, partyID) = (true, "");
        Send(
            "leave party",
            IfRefused.Repeated,
            json => json.Name("userID").Value(Player.publicID),
            (success, reply) =>
            {
                if (success)
                    Unbind();
                if (success && reply.GetValueOrDefault("alreadyLeftParty").value is not 1L)
                    TellClan("left party", () => callback(true));
                else
                    callback(success);
            }
        );
    }

    public void StartGame(PartyStartedCallback callback)
    {
        Require(inParty, "StartGame: not in party");
        Begin(PendingAction.StartGame);
        Send(
            "leader started",
            IfRefused.Told,
            json => json.Name("startCode").Value(Player.PublicIdAsInt),
            (success, _) => callback(success)
        );
    }

    /// <summary>The others take a member whose activity has gone stale for gone.</summary>
    public void RefreshActivity() => Player.SetActivity(isPartyLeader(Player.publicID) ? ACTIVITY_LEADING_PARTY : ACTIVITY_IN_PARTY);

    /// <summary>Tells the others of the player's gadgets, if those have changed.</summary>
    public void UpdateEquipped()
    {
        var persona = MatchPersona.GetLocalPersona(Matchmaking.matchRole, MatchPersona.NO_SEAT);
        if (oldPersona is not { } known || GadgetsOf(known).SequenceEqual(GadgetsOf(persona)))
            return;

        Require(inParty, "UpdateEquipped: not in party");
        Begin(PendingAction.UpdateEquipped);
        Send(
            "update equip",
            IfRefused.Unnoticed,
            json => WritePersona(json.Name("userID").Value(Player.publicID), persona),
            (success, _) =>
            {
                if (success)
                    oldPersona = persona;
            }
        );
    }

    private static IEnumerable<(string, int)> GadgetsOf(MatchPersona persona) =>
        persona.gadgetInfo.Take(MatchPersona.GADGET_SLOTS).Select(gadget => (gadget.id, gadget.count));

    private static void WritePersona(Json json, MatchPersona persona)
    {
        persona.Write(json.Name("dataJSON").BeginObject());
        json.Name("uid").Value(Player.publicID).EndObject();
    }

    private static void Require(bool condition, string complaint)
    {
        if (!condition)
            throw new InvalidOperationException(complaint);
    }

    private static bool Succeeded(string? error) => !PlayerProfile.LogIfFailed(error);

    private void Begin(PendingAction action)
    {
        Require(pendingAction == PendingAction.None, $"{action}: {pendingAction}");
        pendingAction = action;
    }

    private void Send(
        string command,
        IfRefused refused,
        Dataset.FillParamsCallback parameters,
        Action<bool, Dictionary<string, ParseNode>> answered
    ) => _partyData!.Send(command, refused, parameters, (error, reply) =>
        {
            pendingAction = PendingAction.None;
            answered(Succeeded(error), reply);
        });

    /// <summary>He is in the party or out of it by now, whatever the clan says. His presence there is renewed by itself.</summary>
    private void TellClan(string command, Action then) =>
        Player.clanData!.Send(
            command,
            IfRefused.Unnoticed,
            json => json.Name("innerID").Value(innerID),
            (error, _) =>
            {
                PlayerProfile.LogIfFailed(error);
                then();
            }
        );

    private void SendJoin(bool reset, MatchPersona persona, JoinCallback cb) =>
        Send(
            "join party",
            IfRefused.Told,
            json =>
            {
                json.Name("userID").Value(Player.publicID).Name("reset").Value(reset ? 1 : 0);
                if (isPartyLeader(Player.publicID))
                    json.Name("region").Value((int)NetworkController.GetRegionCode());
                WritePersona(json, persona);
            },
            (success, reply) =>
            {
                if (!success || Player.GetErrorCode(reply, showPopup: true) != "")
                {
                    FailToJoin(cb);
                    return;
                }
                _partyData!.Subscribe(OnPartySectionChange);
                if (!reset && reply.GetValueOrDefault("alreadyInParty").value is 1L)
                    FinishJoining(cb);
                else
                    TellClan(reset ? "reset party" : "joined party", () => FinishJoining(cb));
            }
        );

    private void FinishJoining(JoinCallback cb)
    {
        RefreshActivity();
        cb(true);
    }

    private void FailToJoin(JoinCallback cb)
    {
        Unbind();
        (partyID, pendingAction) = ("", PendingAction.None);
        cb(false);
    }

    private void Unbind() => _partyData!.SetIdAndToken("", "", EmptyDatasetSynced);
}

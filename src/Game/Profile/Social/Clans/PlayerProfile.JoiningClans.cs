/*
 * Lists clans, sends applications, and takes the player into a clan or out of it. To join, GetClan
 * must first point the clan dataset at the chosen clan; JoinClan then sends its command there, and
 * FinishClanBatch ends the join once the player shows up among the members. Applications are
 * recorded as they are sent and taken back if refused. Leaving clears the local clan state only
 * after the server has agreed.
 */
using FE;

namespace Heist;

// Finding a clan, asking to be let in, joining and leaving.
public sealed partial class PlayerProfile
{
    public delegate void GetClansDelegate(string? error, int clanCount, List<CachedClan>? clans);

    public delegate void JoinClanDelegate(string? errorMessage);

    public delegate void LeaveClanDelegate(string? error);

    public delegate void RequestClanInviteDelegate(bool success, string? error);

    /// <summary>The clans that the player has applied to in this run, since he was last in one.</summary>
    public HashSet<string> clanRequestIDs { get; } = [];
    public int numClanRequestsSent { get; private set; }

    /// <summary>
    /// Several refusals come in two spellings, with and without the "clan_" prefix. The words for a
    /// disbanded clan are left to MeansDisbanded, and the rest get the general error text.
    /// </summary>
    public string TransformJoinErrorMessage(string error) =>
        error switch
        {
            "full" or "clan_full" => TextHelper.GetStoreText("CLAN_ERROR_FULL"),
            "private" or "clan_private" => TextHelper.GetStoreText("CLAN_ERROR_PRIVATE"),
            "low level" or "clan_low_level" => TextHelper.GetStoreText("CLAN_ERROR_LOW_LEVEL"),
            "clan_cannot_join" => TextHelper.GetStoreText("CLAN_ERROR_JOIN_TITLE"),
            _ when MeansDisbanded(error) => TextHelper.GetStoreText("CLAN_ERROR_INVALID_ID"),
            _ => TextHelper.GetErrorText(error),
        };

    /// <summary>
    /// The callback has three outcomes: an error with no list, the total with the list, or, when
    /// the total cannot be read as a number, no error but 0 and a null list. Callers must be ready
    /// for a null list without an error.
    /// </summary>
    public void GetClans(string? filter, string? region, int offset, int maxResults, bool reverse, GetClansDelegate? callback) =>
        Ask(
            "get clans by age",
            IfRefused.Answered,
            json =>
            {
                json.Name("offset").Value(offset).Name("maxResults").Value(maxResults).Name("reverse").Value(reverse);
                json.Name("filter").Value(filter).Name("region").Value(region);
            },
            (error, reply) =>
            {
                if (callback == null)
                    LogIfFailed(error);
                else if (!string.IsNullOrEmpty(error))
                    callback(error, 0, null);
                else if (Cells.TryInt(reply.GetValueOrDefault("totalClans").Text, out int total))
                    callback(null, total, [.. reply.ObjectsIn("clanList").Select(ClanUtil.ParseClan)]);
                else
                    callback(null, 0, null);
            }
        );

    /// <summary>Joins the clan that <see cref="GetClan"/> was last called for.</summary>
    public void JoinClan(JoinClanDelegate callback)
    {
        // Kept in a local because a refusal switches the mirror to no clan before the join is
        // reported.
        string id = _clanData.uniqueId;
        if (id == "")
        {
            callback("no clanID");
            return;
        }

        (clanLoaded, joiningClan) = (false, true);
        // joiningClan is already up here: until the player's member record arrives, a membership
        // check would otherwise take him for someone thrown out. With clanLoaded down, the clan
        // counts as loaded again only after a further batch.
        _clanData.Send(
            "join clan",
            IfRefused.Repeated,
            json =>
            {
                json.Name("userID").Value(publicID).Name("userLevel").Value(Level);
                json.Name("maxMembers").Value(Constants.GameGlobals.clanMaxMembers);
            },
            (datasetError, reply) =>
            {
                // A refusal named in the reply goes before the dataset's own error, as it says
                // more about why the clan said no.
                string? error = RefusalIn(reply) ?? datasetError;
                if (string.IsNullOrEmpty(error))
                {
                    justJoinedClan = true;
                    // joiningClan stays set on success; FinishClanBatch lowers it when the
                    // player's id is in the member list.
                    SetClanID(id);
                }
                else
                {
                    // Drops the refused clan from the mirror and from the player's section.
                    // joiningClan comes down only afterwards, when the id is already empty and the
                    // kick check has nothing to judge.
                    GetClan("", _ => { });
                    joiningClan = false;
                }
                MetaAnalytics.OnClanJoin(id, error);
                callback(error);
            }
        );
    }

    public void LeaveClan(LeaveClanDelegate? callback)
    {
        // ForgetClan empties clanID, so the id for the report is saved first.
        string? id = clanID;
        CommandClan(
            "leave clan",
            json => json.Name("userID").Value(publicID),
            onSuccess: () =>
            {
                ForgetClan();
                MetaAnalytics.OnLeaveClan(id);
            },
            error => callback?.Invoke(error)
        );
    }

    public void RequestClanInvite(string clanID, string clanLeaderID, RequestClanInviteDelegate? callback)
    {
        // Counted before the answer, so that screens see the application at once; a refusal takes
        // it back below.
        numClanRequestsSent++;
        clanRequestIDs.Add(clanID);
        Ask(
            "request clan invite",
            IfRefused.Answered,
            json => json.Name("clanID").Value(clanID).Name("clanLeaderID").Value(clanLeaderID),
            (error, reply) =>
            {
                string? refusal = ClanErrorOf(error, reply);
                // The player would otherwise hear at his next try that the clan has his application, or that he has applied too often.
                if (refusal != null && clanRequestIDs.Remove(clanID))
                    numClanRequestsSent--;
                callback?.Invoke(refusal == null, refusal);
                // Reported for refused applications too, after the caller has been told.
                MetaAnalytics.OnApplyToJoinClan(clanID, clanLeaderID);
            }
        );
    }

    /// <summary>Lets the server deliver what has become due.</summary>
    public void RefreshTransactionQueue(Action? callback) => Ask("refresh queue", IfRefused.Unnoticed, null, (error, _) =>
        {
            // The callback runs after a failure as well and is not told of it.
            LogIfFailed(error);
            callback?.Invoke();
        });

    /// <summary>Whoever is taken in has withdrawn them all, and another account has sent none.</summary>
    private void ForgetClanRequests()
    {
        clanRequestIDs.Clear();
        numClanRequestsSent = 0;
    }

    /// <summary>
    /// Clears the local state alone: members, parties, id and stored name. The dataset is not
    /// switched here, but with an empty id inClan is false and the kick check returns early.
    /// </summary>
    private void ForgetClan()
    {
        ClearClanMembers();
        SetClanID("");
    }
}

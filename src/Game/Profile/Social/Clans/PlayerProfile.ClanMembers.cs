/*
 * Keeps the ids of the clan's members and fetches a public profile for each. Member sections add
 * and remove ids and mark the list dirty; the end of a clan batch then calls
 * GetClanMemberPublicProfiles, which asks the server through GetFriends when profiles are out of
 * date. TakeMemberProfiles merges the answer, decides when to ask again and calls those who wait.
 * One request runs at a time, and callers that come meanwhile share its answer.
 */
namespace Heist;

// Who is in the clan, and what the server tells of them.
public sealed partial class PlayerProfile
{
    private const int NO_CLAN_RANK = -1;
    /// <summary>
    /// The rankings come as one flat list, four values to a member.
    /// </summary>
    private const int VALUES_PER_MEMBER_RANKING = 4;

    /// <summary>
    /// In seconds, before members whose profiles did not come are asked for again.
    /// </summary>
    private const float MISSING_PROFILES_PAUSE = 30;

    private Action? whenMemberProfilesArrive;
    /// <summary>
    /// A copy of the ids at the time of asking, since the live list can change before the answer.
    /// </summary>
    private int[] membersAskedFor = [];
    /// <summary>
    /// Infinity while no profile is missing, so the clock never reaches it.
    /// </summary>
    private float askAgainForMissingAt = float.PositiveInfinity;

    public delegate void GetFriendsDelegate(string? error, Dictionary<int, PlayerPublicProfile>? friends);

    public enum ClanMemberLevel
    {
        NEW_MEMBER_LVL = 0,
        MEMBER_LVL = 99,
        COLEADER_MEMBER_LVL = 999,
        LEADER_MEMBER_LVL = 9999,
    }

    public List<int> clanMembers { get; } = [];
    public Dictionary<int, PlayerPublicProfile>? clanMemberProfiles { get; private set; }

    /// <summary>The members have changed since their profiles were fetched.</summary>
    public bool clanDirty { get; set; }
    public bool clanLoadingCachedProfiles { get; private set; }
    public int clanRank { get; private set; } = NO_CLAN_RANK;

    /// <summary>
    /// Null until the player's own member section has arrived, which inClan counts as not being a
    /// member.
    /// </summary>
    private DataSection? OwnMemberSection => _clanData.sections.GetValueOrDefault(memberSect + publicID);

    /// <summary>
    /// A positive stored level is cast as it is, so 999 gives the co-leader and 50 a value without
    /// a name. With no positive level, the clan's leader is recognised by his id. Someone without a
    /// section counts as new.
    /// </summary>
    public ClanMemberLevel GetMemberLevel(int memberID)
    {
        if (clanData.Live()?.sections.GetValueOrDefault($"{memberSect}{memberID}") is not { } member)
            return ClanMemberLevel.NEW_MEMBER_LVL;
        if (member.Int("member_lvl") is > 0 and int level)
            return (ClanMemberLevel)level;
        return $"{memberID}" == clanLeader ? ClanMemberLevel.LEADER_MEMBER_LVL : ClanMemberLevel.NEW_MEMBER_LVL;
    }

    public void ClearClanMembers()
    {
        clanMembers.Clear();
        PartiesByCreator.Clear();
        clanMemberProfiles?.Clear();
    }

    /// <summary>Calls back once the profiles are up to date, which may be at once.</summary>
    public void GetClanMemberPublicProfiles(Action? callback)
    {
        // Added before the check for a running request, so that its answer serves this caller too.
        whenMemberProfilesArrive += callback;
        if (clanLoadingCachedProfiles)
            return;
        clanMemberProfiles ??= new(Constants.GameGlobals.clanMaxMembers);
        if (clanDirty || Clock.RealTime >= askAgainForMissingAt)
        {
            (clanLoadingCachedProfiles, membersAskedFor) = (true, [.. clanMembers]);
            GetFriends(clanMembers, clanMembers: true, TakeMemberProfiles);
        }
        else
        {
            TellProfilesHaveArrived();
        }
    }

    public void GetFriends(List<int> friendIDs, bool clanMembers, GetFriendsDelegate? callback)
    {
        if (!clanMembers)
            FriendsListIsDirty = false;
        Ask(
            clanMembers ? "clan members" : "get friends",
            IfRefused.Answered,
            json => WriteIds(json.Name("friendIDs"), friendIDs),
            (error, reply) =>
            {
                if (callback == null)
                {
                    LogIfFailed(error);
                    return;
                }
                if (!string.IsNullOrEmpty(error))
                {
                    callback(error, null);
                    return;
                }

                Dictionary<int, PlayerPublicProfile> friends = [];
                // Entries with an empty nickname are dropped, and those members then count as
                // missing. Of two entries with one id the later wins.
                foreach (
                    PlayerPublicProfile friend in reply.ObjectsIn("friends").Select(FriendUtil.ParseUser).Where(one => one.Nickname != "")
                )
                {
                    friends[friend.PlayerID] = friend;
                }

                // Scores are merged in before the callback, which thus gets complete profiles.
                if (clanMembers)
                    ParseClanMemberRankings(reply, friends);
                callback(null, friends);
            }
        );
    }

    private static void WriteIds(Json json, List<int> ids) => json.ArrayValue(ids.ConvertAll(id => $"{id}"));

    /// <summary>
    /// Someone already listed is not added twice, but the profiles are marked as out of date either
    /// way.
    /// </summary>
    private void AddClanMember(DataSection ds)
    {
        if (!clanMembers.Contains(KeyOf(ds)))
            clanMembers.Add(KeyOf(ds));
        clanDirty = true;
    }

    private void RemoveClanMember(DataSection ds)
    {
        // Of one who came and went at once there is only the section's name.
        string? uid = ds.Text("uid") ?? ds.id;
        if (!Cells.TryInt(uid, out int id))
        {
            Debug.LogErrorf("RemoveClanMember: bad uid '{0}'", uid);
            return;
        }
        clanMembers.Remove(id);
        clanDirty = true;
    }

    private void TakeMemberProfiles(string? error, Dictionary<int, PlayerPublicProfile>? profiles)
    {
        // After an error there are no profiles, but the steps below still run, so the waiting
        // callers are released and a new try is scheduled.
        foreach ((int id, PlayerPublicProfile profile) in profiles ?? [])
            clanMemberProfiles![id] = profile;

        // Every answer is a profile change, upon which screens ask again: one who never comes must not keep that going.
        List<int> missing = clanMembers.FindAll(id => !clanMemberProfiles!.ContainsKey(id));
        // Asked for 1 and 2, got 1, and 3 joined meanwhile: 2 and 3 are missing, but only 3 was
        // not asked for, so the list is dirty because of him. Were 2 alone missing, he would wait
        // for the pause.
        clanDirty = missing.Except(membersAskedFor).Any();
        askAgainForMissingAt = missing.Count > 0 ? Clock.RealTime + MISSING_PROFILES_PAUSE : float.PositiveInfinity;
        // Lowered before the callbacks run, so that one of them can start a new request.
        clanLoadingCachedProfiles = false;
        TellProfilesHaveArrived();
        OnPlayerProfileChanged();
    }

    private void TellProfilesHaveArrived()
    {
        // The field is emptied before the call, so a callback that registers again is kept for the
        // next answer and not wiped.
        Action? waiting = whenMemberProfilesArrive;
        whenMemberProfilesArrive = null;
        waiting?.Invoke();
    }

    /// <summary>
    /// With the commas filtered out, a group such as 7, x, 120, y gives member 7 the score 120; the
    /// second and fourth values are not read. Groups of another shape or for unknown ids are
    /// skipped. The changed profile is a copy and has to be stored back.
    /// </summary>
    private void ParseClanMemberRankings(Dictionary<string, ParseNode> reply, Dictionary<int, PlayerPublicProfile> members)
    {
        IEnumerable<ParseNode> values = (reply.GetValueOrDefault("rankings").List ?? []).Where(node => node.token != ParseToken.Comma);
        foreach (ParseNode[] group in values.Chunk(VALUES_PER_MEMBER_RANKING))
        {
            if (group is [{ value: long id }, _, { value: long score }, ..] && members.TryGetValue((int)id, out PlayerPublicProfile member))
                members[(int)id] = member with { Score = (int)score };
        }
        // A reply without the key keeps the old rank, while a value that is not a whole number
        // means no rank.
        if (reply.TryGetValue("clanRank", out ParseNode rank))
            clanRank = rank.value is long place ? (int)place : NO_CLAN_RANK;
    }
}

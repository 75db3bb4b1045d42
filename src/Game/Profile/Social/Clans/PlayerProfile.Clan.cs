/*
 * Decides which clan the client mirrors and judges whether the player still belongs to it. The
 * player's own clan section names the clan through LoadClan; GetClan then points the clan dataset
 * at that id, and ClanDatasetSynced handles the answer. Changes to the clan's sections arrive in
 * OnClanSectionChange, and the Finish that ends a batch marks the clan as loaded and raises the
 * profile change. CheckIfKickedFromClan relies on this state and does nothing until the profile is
 * initialized and no join is under way.
 */
namespace Heist;

// Which clan the player is in, and the mirror of its profile.
public sealed partial class PlayerProfile
{
    /// <summary>
    /// In seconds, before a clan that failed to load is asked for again.
    /// </summary>
    private const float CLAN_RETRY_PAUSE = 10;

    /// <summary>
    /// Set by each section change that was handled and consumed at Finish, so a batch with nothing
    /// of interest does not mark the clan as loaded.
    /// </summary>
    private bool processedClanData;
    /// <summary>
    /// Set by a failed answer too, so that the start routine does not wait on a clan that cannot be
    /// fetched.
    /// </summary>
    private bool clanSyncAnswered;

    /// <summary>Null or empty: no clan.</summary>
    public string? clanID { get; private set; }
    public string? clanName { get; private set; }

    /// <summary>Reads as it is shown, in its braces; is set as it is stored.</summary>
    public string? clanTag
    {
        get;
        private set
        {
            // Both forms are kept: from "ABC" the raw tag stays "ABC", while the getter gives the
            // version in braces.
            clanTagRaw = value;
            field = ShowClanTag(value);
        }
    }
    public string? clanTagRaw { get; private set; }
    public string? clanLeader { get; private set; }
    public string? clanDescription { get; private set; }
    public string? clanMOTD { get; private set; }
    public string? clanRegion { get; private set; }
    public int clanMinLevel { get; private set; }
    public bool clanPrivate { get; private set; }
    public int[]? clanBadge { get; private set; }
    public string? clanCurrentEffort { get; private set; }
    public long clanEffortEndDate { get; private set; }
    public int clanNumGiftsSent { get; private set; }
    public long clanMaxGiftsTs { get; private set; }
    public bool needClanJoinGift { get; private set; }
    public bool clanLoaded { get; set; }

    /// <summary>While it is set, not being a member yet does not count as having been thrown out.</summary>
    public bool joiningClan { get; set; }

    /// <summary>Cleared by the screen that tells the player, as are the next two.</summary>
    public bool kickedFromClan { get; set; }
    public bool clanDisbanded { get; set; }
    public bool justJoinedClan { get; set; }

    /// <summary>He is in no clan, or its record has arrived: <see cref="inClan"/> and the leader can be relied on.</summary>
    public bool isClanKnown => !joiningClan && (!NamesAClan() || clanLoaded);

    /// <summary>
    /// Takes an id, a leader and the player's own member record with "banned" at 0; without that
    /// record the comparison is null == 0, which is false. Reading it can also set clanDisbanded,
    /// when the mirror holds this clan's profile section and yet there is no leader.
    /// </summary>
    public bool inClan
    {
        get
        {
            if (string.IsNullOrEmpty(clanID))
                return false;
            if (!string.IsNullOrEmpty(clanLeader))
                return OwnMemberSection?.Int("banned") == 0;
            // A clan that has not been heard from yet has no leader either.
            clanDisbanded |= _clanData.uniqueId == clanID && _clanData.sections.ContainsKey(ProfileSection);
            return false;
        }
    }

    /// <summary>
    /// A VIP who wears his suit goes before the clan's colour, which is the third badge layer. A
    /// negative layer is raised to 0, and a badge that is null or shorter than three falls through
    /// to no suit.
    /// </summary>
    public Colour SuitColour =>
        Suit.ColourOf(
            VIPLevel > 0 && VIPSuit ? MatchPersona.VIP_SUIT
            : inClan && clanBadge is [_, _, int colour, ..] ? Math.Max(colour, 0)
            : MatchPersona.NO_SUIT
        );

    /// <summary>The start need not wait any longer: the clan is here, or will not come soon.</summary>
    private bool clanLoadSettled => clanLoaded || clanSyncAnswered;

    public static string ShowClanTag(string? tag) =>
        string.IsNullOrEmpty(tag) ? ""
        : TextBible.instance == null ? $"<<{tag}>>"
        : Texts.Format("general_text", "PLAYER_CLAN_BRACES", tag);

    /// <summary>
    /// Null and unknown efforts give 0, and two names share 6.
    /// </summary>
    public static int convertEffortToIndex(string? effort) =>
        effort switch
        {
            "Kills" => 1,
            "PlayedSniper" => 2,
            "ThievesContained" => 3,
            "PlayedThief" => 4,
            "ThiefEscaped" => 5,
            "LifetimeCash" or "CashCareerStolen" => 6,
            "Customers" => 7,
            "Cash" => 8,
            _ => 0,
        };

    /// <summary>
    /// Applications are forgotten even when the id is unchanged. A section without an id leaves the
    /// current clan alone, whereas an empty id is a value like any other and switches the mirror to
    /// no clan.
    /// </summary>
    public void LoadClan(DataSection? clanSection)
    {
        ForgetClanRequests();
        if (clanSection?.Text("id") is not { } id || id == clanID)
            return;
        clanID = id;
        // When the mirror is already on this clan, another GetClan would empty the member list and
        // switch again for nothing.
        if (_clanData.uniqueId != id)
            GetClan(id, ClanDatasetSynced);
    }

    /// <summary>
    /// A missing gift count or time keeps the old value, but a missing "needGift" reads as 0 and so
    /// clears the flag.
    /// </summary>
    public void UpdateClan(DataSection clanSection)
    {
        clanNumGiftsSent = clanSection.Int("numGiftsSent", clanNumGiftsSent);
        clanMaxGiftsTs = clanSection.Long("maxGiftsTs", clanMaxGiftsTs);
        needClanJoinGift = clanSection.Int("needGift") == 1;
    }

    /// <summary>
    /// Writes the id into the local clan section as well, because NamesAClan reads it there and
    /// must agree with clanID. Without a section only the property changes.
    /// </summary>
    public void SetClanID(string? id)
    {
        clanID = id;
        DataSection? section = _userData.GetSection(ClanSection);
        section?.Set("id", id);
        if (string.IsNullOrEmpty(id))
            section?.Set("name", "");
    }

    public int GetCanCreateClan() => _userData.GetSection(ClanSection)?.Int("canCreate") ?? 0;

    /// <summary>The loss of an earlier clan is no news any more.</summary>
    public void StartJoiningClan()
    {
        joiningClan = true;
        ForgetLostClan();
    }

    /// <summary>Mirrors this clan from now on; none when the id is empty. The callback gets the error of the switch.</summary>
    public void GetClan(string id, Dataset.SetIdAndTokenCallback cb)
    {
        // The lists still hold people and parties of the previous clan, so they go before the
        // mirror switches.
        ClearClanMembers();
        SetClanID(id);
        _clanData.SetIdAndToken(id, id, err =>
        {
            // The flag is read when the switch is answered, not when it is asked for. If a gift is
            // due, the callback waits for the claim; a failed claim is logged, and the callback
            // still gets the error of the switch.
            if (string.IsNullOrEmpty(id) || !needClanJoinGift)
            {
                cb(err);
                return;
            }
            Ask("claim clan join gift", IfRefused.Unnoticed, null, (error, _) =>
            {
                LogIfFailed(error);
                cb(err);
            });
        });
    }

    /// <summary>
    /// An error that means disbanded is a real answer and goes on to the membership check. Another
    /// error says nothing about membership, so the sync is tried again later. Before initialization
    /// the check would return at once, so a routine holds it back.
    /// </summary>
    public void ClanDatasetSynced(string? err)
    {
        clanSyncAnswered = true;
        clanDisbanded |= MeansDisbanded(err);
        if (!string.IsNullOrEmpty(err) && !MeansDisbanded(err))
            StartRoutine(SyncClanAgain(clanID!));
        else if (initialized)
            CheckIfKickedFromClan();
        else
            StartRoutine(CheckMembershipOnceInitialised());
    }

    public void CheckIfKickedFromClan()
    {
        // An empty mirror without word of a disbanding proves nothing, so a failed load must not
        // look like a kick. kickedFromClan stays set until a screen clears it, which keeps the
        // same loss from being handled twice.
        if (!initialized || joiningClan || string.IsNullOrEmpty(clanID) || kickedFromClan || IsClanOutOfReach() || inClan)
            return;
        kickedFromClan = true;
        ClearClanMembers();
        SetClanID("");
    }

    public void OnClanSectionChange(SectionChange change, DataSection ds)
    {
        switch (change, ds)
        {
            case (SectionChange.Finish, _):
                FinishClanBatch();
                return;
            case (SectionChange.Modified, { id: ProfileSection }):
                // Kept to compare after the load: a changed effort, also the first one to arrive,
                // makes the client ask for deliveries that have become due.
                string? effort = clanCurrentEffort;
                LoadClanProfile(ds);
                if (clanCurrentEffort != effort)
                    RefreshTransactionQueue(null);
                break;
            case (SectionChange.Added, { type: ClanMemberPrefix }):
                AddClanMember(ds);
                break;
            case (SectionChange.Modified, { type: ClanMemberPrefix }):
                LoadClanMember(ds);
                break;
            case (SectionChange.Deleted, { type: ClanMemberPrefix }):
                RemoveClanMember(ds);
                // Sections that vanish because the mirror is closing say nothing about the
                // player's membership.
                if (!_clanData.closing)
                    CheckIfKickedFromClan();
                break;
            case (SectionChange.Modified, { type: PartyPrefix }):
                AddParty(ds);
                break;
            case (SectionChange.Deleted, { type: PartyPrefix }):
                DeleteParty(ds);
                break;
            default:
                return;
        }
        processedClanData = true;
    }

    private static bool MeansDisbanded(string? error) => error is "invalid" or "disbanded" or "clan_disbanded";

    /// <summary>Nothing is known of the clan, and the server has not said that it is gone.</summary>
    private bool IsClanOutOfReach() => !clanDisbanded && _clanData.sections.Count == 0;

    /// <summary>
    /// Overwrites each field, so a key missing from the section resets its property to null, 0 or
    /// false. The name is also copied into the player's own clan section.
    /// </summary>
    private void LoadClanProfile(DataSection ds)
    {
        clanName = ds.Text("name");
        clanTag = ds.Text("tag");
        clanLeader = ds.Text("leader");
        clanDescription = ds.Text("description");
        clanMinLevel = ds.Int("min_level");
        clanMOTD = ds.Text("MOTD");
        clanCurrentEffort = ds.Text("currEffort");
        clanEffortEndDate = ds.Long("effortEndDate");
        clanPrivate = ds.Int("private") == 1;
        clanRegion = ds.Text("region");
        clanBadge = [.. Enumerable.Range(0, NUM_BADGE_LAYERS).Select(layer => ds.Int($"badge{layer}"))];
        _userData.GetSection(ClanSection)?.Set("name", clanName);
    }

    private void FinishClanBatch()
    {
        if (processedClanData)
        {
            (clanLoaded, processedClanData) = (true, false);
            // The player's own id among the members is the proof that a join went through; until
            // then joiningClan holds off the kick check.
            if (clanMembers.Contains(PublicIdAsInt))
            {
                joiningClan = false;
                ForgetClanRequests();
            }
            GetClanMemberPublicProfiles(null);
        }
        // Raised even when the batch held nothing that was handled here.
        OnPlayerProfileChanged();
    }

    private IEnumerator CheckMembershipOnceInitialised()
    {
        yield return Wait.Until(() => initialized);
        CheckIfKickedFromClan();
    }

    private IEnumerator SyncClanAgain(string id)
    {
        yield return Wait.RealSeconds(CLAN_RETRY_PAUSE);
        // The player may have changed clans during the pause, or the clan may have arrived. A
        // further failure comes back through ClanDatasetSynced, so the tries go on at this pace.
        if (clanID == id && !clanLoaded)
            _clanData.Sync((error, _, _) => ClanDatasetSynced(error));
    }
}

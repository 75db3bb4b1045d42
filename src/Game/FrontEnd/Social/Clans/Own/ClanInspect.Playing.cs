/*
 * Takes the player from the clan into a party, or sets his role for the challenge. OnCreateParty
 * sends a request over the clan, OnPartyCreated reads the party ID and joins, and
 * OnJoinedOrCreated closes the attempt; joining a known party goes through Core and ends there
 * too. Both ways raise the wait dialog first, so each way out has to end it.
 */
using static Heist.LeaderboardScreen;

namespace FE;

// The ways from the clan into a round: with a party, or alone for the challenge.
public sealed partial class ClanInspect
{
    public void OnCreateParty()
    {
        // A party that the player has already created is joined again. If its userCount is 0 it
        // does not match, and a new one is requested.
        if (Profile.PartiesByCreator.GetValueOrDefault(Profile.publicID!) is { userCount: > 0 } own)
        {
            OnJoinParty(own.partyID, reset: true);
            return;
        }

        if (!Profile.inClan || Profile.clanData.Live() is not { } clan)
            return;

        // The role is set before the request goes out because OnPartyCreated builds the local
        // persona from it.
        ClanDialogs.Wait();
        (Matchmaking.matchRole, Matchmaking.soloMode) = (GameRole.Thief, false);
        Director.instance.Live()?.OnEvent(Noteable.CreatingOrJoiningParty);
        clan.Send(
            "create party",
            IfRefused.Answered,
            json => json.Name("userID").Value(Profile.publicID),
            (error, reply) => OnPartyCreated(error, reply)
        );
    }

    public void OnJoinParty(string? partyID, bool reset)
    {
        // OnQuickPartyJoin passes null for a button with no party, so this must return before the
        // wait dialog goes up.
        if (string.IsNullOrEmpty(partyID))
            return;

        ClanDialogs.Wait();
        Core.instance.OnJoinParty(partyID, reset, OnJoinedOrCreated);
    }

    public void OnJoinedOrCreated(bool success)
    {
        ClanDialogs.EndWait();
        Debug.Log("joined or created a party response");
        if (!success)
            return;

        if (Profile.Party.isPartyLeader(Profile.publicID))
            clanChatTab.PostStartPartyMessage(Profile.Party.partyID!);
        Core.instance.Live()?.EnterParty();
    }

    public void OnPlayChallenge()
    {
        // Any challenge not listed draws 0 to 9: 5 to 9 gives the thief and 0 to 4 the sniper, so
        // the odds are even.
        bool asThief = (EffortIndex)ConvertFromLeaderboardToEffortIndex(Profile.currentClanEffortGlobal) switch
        {
            EffortIndex.Cash or EffortIndex.playedThief or EffortIndex.ThiefEscaped or EffortIndex.LifetimeCash => true,
            EffortIndex.HeadShots or EffortIndex.Kills or EffortIndex.PlayedSniper or EffortIndex.ThievesContained => false,
            _ => Random.Shared.Next(10) > 4,
        };
        (Matchmaking.matchRole, Matchmaking.soloMode) = (asThief ? GameRole.Thief : GameRole.Sniper, false);
        eventListener?.OnEvent(asThief ? Noteable.SelectedThiefRole : Noteable.SelectedSniperRole);
    }

    private void OnPartyCreated(string? error, Dictionary<string, ParseNode> reply)
    {
        if (PlayerProfile.LogIfFailed(error))
        {
            ClanDialogs.EndWait(error);
            return;
        }

        string partyID = Matchmaking.partyID = reply.GetValueOrDefault("partyID").Text;
        Debug.Log("create party returned partyID:" + partyID);
        // The player may have got into a party, or begun another party action, while the request
        // was under way. The new party is then not joined, but the wait dialog still has to end.
        if (partyID == "" || Profile.inParty || Profile.Party.pendingAction != Party.PendingAction.None)
        {
            OnJoinedOrCreated(success: false);
            return;
        }

        Profile.Party.JoinParty(partyID, reset: true, MatchPersona.GetLocalPersona(Matchmaking.matchRole, -1), OnJoinedOrCreated);
        MetaAnalytics.OnCreateClanParty(Profile.clanID, partyID);
    }
}

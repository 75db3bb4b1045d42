/*
 * Sends the membership commands and tells the chat of their success. Kicking, promoting, demoting
 * and naming a leader go through Change, which picks the member, raises the wait dialog, sends the
 * command and ends the wait with the answer. Leaving has its own path, as it also closes the chat
 * and sets leftClan, which ClanInspect reads.
 */
using FE;

namespace Heist;

// Changing who is what in the clan. The chat hears of a change only when the server has made it.
public sealed partial class ClanProfileTab
{
    public ClanChangeMembership clanChangeMembership = null!;

    /// <summary>Whom the popup is about. If he goes before the player has said yes, the server has the last word.</summary>
    private PlayerPublicProfile? managed;

    private PlayerPublicProfile? SelectedOther =>
        selectedMember != null && selectedMember.member.PlayerID != Profile.PublicIdAsInt ? selectedMember.member : null;

    public void OnChangeMembership()
    {
        managed = SelectedOther;
        if (managed != null)
            clanChangeMembership.Configure(selectedMember!);
    }

    public void OnKickMember() => Change((id, answer) => Profile.KickClanMember(id, answer.Invoke), clanChat.PostKickMessage);

    public void OnPromoteMember() => Change((id, answer) => Profile.PromoteMember(id, answer.Invoke), clanChat.PostPromotionMessage);

    public void OnDemoteMember() => Change((id, answer) => Profile.DemoteMember(id, answer.Invoke), clanChat.PostDemotionMessage);

    public void OnSetLeader()
    {
        if ($"{SelectedOther?.PlayerID}" != Profile.clanLeader)
            Change((id, answer) => Profile.SetClanLeader($"{id}", answer.Invoke), clanChat.PostNewBossMessage);
    }

    public void OnLeaveClan() => ClanDialogs.Confirm(TextHelper.GetGeneralText("ARE_YOU_SURE_LEAVE"), Leave);

    private void Change(Action<int, Action<string?>> command, Action<PlayerPublicProfile> announce)
    {
        // A refresh of the list can drop the selection while the popup is open; managed then still
        // holds the member. The answer announces this captured member, even if the selection has
        // moved on by then.
        if ((SelectedOther ?? managed) is not { } member)
            return;

        ClanDialogs.Wait();
        command(member.PlayerID, error =>
        {
            ClanDialogs.EndWait(error);
            if (string.IsNullOrEmpty(error))
                announce(member);
        });
    }

    private void Leave()
    {
        // Set before the request, because a profile update without the clan may arrive ahead of
        // the answer, and ClanInspect would then report a loss. A failed request sets it back to
        // false.
        leftClan = true;
        ClanDialogs.Wait();
        Profile.LeaveClan(error =>
        {
            ClanDialogs.EndWait(error);
            leftClan = string.IsNullOrEmpty(error);
            if (leftClan)
            {
                // The farewell is posted first, while the player is still in the chat that the
                // next line leaves.
                clanChat.PostLeaveMessage();
                clanChat.LeaveChat();
                ChatSwitchboard.ResetIfConnected();
            }
            ClanDialogs.RequestClans();
        });
    }
}

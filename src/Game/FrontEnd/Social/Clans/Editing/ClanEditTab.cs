/*
 * Sends the edited clan data or a disband request, and acts on the answer. Both ways put up the
 * waiting dialog first and close it in the callback, where an error is shown and ends the matter.
 */
using FE;

namespace Heist;

/// <summary>The leader changes his clan, or ends it.</summary>
public sealed class ClanEditTab : ClanEditingTab
{
    public ClanInspect clanInspect = null!;

    public override void Configure()
    {
        base.Configure();
        selectedRegion.Live()?.Object.MoveToFirst();
    }

    public void AcceptChanges()
    {
        ClanDialogs.Wait();
        // The message of the day is passed on unchanged, since this call sends the whole set of
        // clan data.
        Profile.ChangeClanInfo(descriptionInput.Text, Profile.clanMOTD, minLevel, isPrivate, RegionKey, badgeIndices!, error =>
        {
            ClanDialogs.EndWait(error);
            if (!string.IsNullOrEmpty(error))
                return;
            // Refilled before it is shown, so the page appears with the new values.
            clanInspect.clanProfileTab.Configure();
            clanInspect.ShowProfileTab();
        });
    }

    public void OnDisbandClan() => ClanDialogs.Confirm(TextHelper.GetGeneralText("ARE_YOU_SURE_DISBAND"), ProceedWithDisband);

    public void ProceedWithDisband()
    {
        ClanDialogs.Wait();
        // Already set while the request is under way; a refusal takes it back.
        clanInspect.clanProfileTab.leftClan = true;
        Profile.DisbandClan(error =>
        {
            ClanDialogs.EndWait(error);
            if (!string.IsNullOrEmpty(error))
            {
                clanInspect.clanProfileTab.leftClan = false;
                return;
            }

            // The chat is reset before the player is led on to the screen for his new membership.
            ChatSwitchboard.ResetIfConnected();
            ClanDialogs.RequestClans();
        });
    }
}

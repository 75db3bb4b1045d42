/*
 * Shows one clan in two views, a short line and an expanded card, of which one is visible at a
 * time. ScrollCellContent fills both from the same CachedClan and leaves the card closed;
 * ClanJoinTab then opens or closes it through OnSelect and reads cachedClan to know which clan to
 * join.
 */
using FE;

namespace Heist;

/// <summary>A clan in the list: a line, or when it is selected a card.</summary>
public sealed class ClanJoinEntry : Component
{
    public ClanBadge badgeTemplate = null!;
    public Animator anim = null!;
    public SceneObject simpleInfo = null!;
    public SceneObject simplePrivateIcon = null!;
    public SceneObject simpleClanBadgeParent = null!;
    public Label simpleClanName = null!;
    public Label simplePrivateState = null!;
    public Label simpleMemberCount = null!;
    public Label simpleMinLevel = null!;
    public SceneObject expandedInfo = null!;
    public SceneObject expandedPrivateIcon = null!;
    public SceneObject expandedClanBadgeParent = null!;
    public Label expandedClanName = null!;
    public Label expandedPrivateState = null!;
    public Label expandedMemberCount = null!;
    public Label expandedMinLevel = null!;
    public Label expandedClanID = null!;
    public Label expandedDescription = null!;

    public CachedClan? cachedClan { get; private set; }

    /// <summary>The list wants an answer to this; the content says all.</summary>
    public void ScrollCellIndex(int index) { }

    /// <summary>
    /// Data of another type, null included, leaves the cell as it was. A different clan overwrites
    /// both views.
    /// </summary>
    public void ScrollCellContent(object? data)
    {
        // Every further page tells all cells their content again, which must not close the selected one.
        if (data is not CachedClan clan || clan == cachedClan)
            return;

        cachedClan = clan;
        simpleClanName.Text = expandedClanName.Text = clan.name;
        simplePrivateState.Text = expandedPrivateState.Text = ClanTexts.Privacy(clan.isPrivate);
        simplePrivateIcon.Active = expandedPrivateIcon.Active = clan.isPrivate;
        // A clan at or above the limit reads as full: with a limit of 50, 49 members show as a
        // count and 50 as the CLAN_FULL text.
        simpleMemberCount.Text = expandedMemberCount.Text =
            clan.numMembers < Constants.GameGlobals.clanMaxMembers
                ? ClanTexts.MemberCount(clan.numMembers)
                : TextHelper.GetStoreText("CLAN_FULL");
        simpleMinLevel.Text = expandedMinLevel.Text = ClanTexts.MinLevel(clan.minLevel);
        TextHelper.FormatStoreText(expandedClanID, "CLAN_ID", Markup.Escape(clan.clanID));
        // An empty description gets a standing text, so the card has no blank space there.
        expandedDescription.Text = clan.description != "" ? clan.description : TextHelper.GetStoreText("CONVERSATION_CLAN_NO_DESCRIPTION");
        badgeTemplate.ShowIn(simpleClanBadgeParent, clan.badge);
        badgeTemplate.ShowIn(expandedClanBadgeParent, clan.badge);
        // The cell may still be open from the clan it showed before, so a new clan starts as a
        // line.
        OnSelect(false);
    }

    /// <summary>
    /// The trigger is set only on opening, after the card has been made active; closing just swaps
    /// the views.
    /// </summary>
    public void OnSelect(bool selected)
    {
        (simpleInfo.Active, expandedInfo.Active) = (!selected, selected);
        if (selected)
            anim.SetTrigger("show");
    }
}

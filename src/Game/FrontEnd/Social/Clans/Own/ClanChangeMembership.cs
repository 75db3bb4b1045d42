/*
 * Runs the popup of deeds for one clan member. Configure opens it, and ShowDeeds decides by rank
 * which buttons appear; Follow repeats that decision while the popup is open. A button leads to
 * Ask, which hides the popup and hands a method of clanProfileTab to a confirmation dialog. Hiding
 * has two stages: the trigger starts the animation, and OnPopupHidden switches the object off.
 */
using FE;
using static Heist.PlayerProfile.ClanMemberLevel;

namespace Heist;

/// <summary>What the player may do to the selected member. Each deed is asked about once more.</summary>
public sealed class ClanChangeMembership : Component
{
    public Animator mainAnimator = null!;
    public ClanProfileTab clanProfileTab = null!;
    public Image maskSprite = null!;
    public Label playerName = null!;
    public SceneObject maskLocator = null!;
    public SceneObject maskHolder = null!;
    public SceneObject kickButtonObj = null!;
    public SceneObject promoteButtonObj = null!;
    public SceneObject demoteButtonObj = null!;
    public SceneObject setBossButtonObj = null!;
    public Ease _maskTweenScaleInUp = Ease.OutCubic;
    public Ease _maskTweenEaseIn = Ease.OutCubic;
    public Ease _maskTweenScaleInDown = Ease.OutBack;

    /// <summary>
    /// Kept for the questions, where it is escaped so that a name is not read as markup.
    /// </summary>
    private string selectedName = "";
    private Sequence? flight;

    public void Configure(ClanMemberEntry entry)
    {
        // OnPopupHidden leaves the object inactive, so it is switched on before the animation is
        // triggered.
        Object.Active = true;
        mainAnimator.SetTrigger("show");
        // The flight starts from the callback, so it is tied to the sprite being shown and not to
        // the opening itself. An unknown mask gives a null icon.
        maskSprite.ShowSpriteIfAny(Constants.FindMask(entry.member.MaskName)?.icon, _ => DoMaskAnimation(entry.maskDisplay));
        playerName.Text = selectedName = entry.member.Nickname;
        ShowDeeds(entry.member.PlayerID);
    }

    /// <summary>Others may do something to the member meanwhile. The popup goes when there is nothing left that the player may do.</summary>
    public void Follow(ClanMemberEntry? selected)
    {
        if (!Object.Active)
            return;
        // A null or vanished row, or one that can no longer be managed, closes the popup.
        if (selected.Live() is { CanManage: true } entry)
            ShowDeeds(entry.member.PlayerID);
        else
            Hide();
    }

    /// <summary>The goal is looked up on the way, since the popup is still coming in.</summary>
    public void DoMaskAnimation(Element start)
    {
        Vector3 from = maskHolder.Position = start.Object.Position;
        maskHolder.LocalScale = new Vector3(0.5f);
        // A flight from an earlier opening would go on moving the same holder, so it is ended
        // first.
        flight?.Kill();
        // The parts overlap: the mask travels from 0.1 to 0.4 s, grows from 0.5 to 1.4 between 0.2
        // and 0.5 s, and settles at 1 by 1.0 s.
        flight = new Sequence(this)
            .Insert(
                0.1f,
                Tweens
                    .Value(0, 1, 0.3f, way => maskHolder.Position = Vector3.Lerp(from, maskLocator.Position, way), this)
                    .Eased(_maskTweenEaseIn)
            )
            .Insert(0.2f, maskHolder.ScaleTo(1.4f, 0.3f).Eased(_maskTweenScaleInUp))
            .Insert(0.5f, maskHolder.ScaleTo(1, 0.5f).Eased(_maskTweenScaleInDown));
    }

    public void Hide() => mainAnimator.SetTrigger("hide");

    public void OnPopupHidden() => Object.Active = false;

    public void OnKick() =>
        Ask(TextHelper.FormatGeneralText("ARE_YOU_SURE_KICK", Markup.Escape(selectedName)), clanProfileTab.OnKickMember);

    public void OnPromote() =>
        Ask(TextHelper.FormatGeneralText("ARE_YOU_SURE_PROMOTE", Markup.Escape(selectedName)), clanProfileTab.OnPromoteMember);

    public void OnDemote() =>
        Ask(TextHelper.FormatGeneralText("ARE_YOU_SURE_DEMOTE", Markup.Escape(selectedName)), clanProfileTab.OnDemoteMember);

    public void OnSetLeader() =>
        Ask(TextHelper.FormatGeneralText("ARE_YOU_SURE_SET_LEADER", Markup.Escape(selectedName)), clanProfileTab.OnSetLeader);

    private void ShowDeeds(int member)
    {
        PlayerProfile profile = PlayerProfile.instance;
        PlayerProfile.ClanMemberLevel own = profile.GetMemberLevel(profile.PublicIdAsInt);
        PlayerProfile.ClanMemberLevel his = profile.GetMemberLevel(member);
        // Takes co-leader rank and a member of strictly lower rank. The next two buttons build on
        // this one, so it must be set first. A co-leader facing another co-leader gets none of the
        // three; a player ranked above a co-leader may kick or demote him but not promote him.
        kickButtonObj.Active = own >= COLEADER_MEMBER_LVL && his < own;
        promoteButtonObj.Active = kickButtonObj.Active && his < COLEADER_MEMBER_LVL;
        demoteButtonObj.Active = kickButtonObj.Active && his > NEW_MEMBER_LVL;
        setBossButtonObj.Active = profile.clanLeader == profile.publicID;
    }

    /// <summary>
    /// The deed is passed without a member, so clanProfileTab must itself know whom it concerns
    /// when the answer comes.
    /// </summary>
    private void Ask(string question, Action onYes)
    {
        Hide();
        ClanDialogs.Confirm(question, onYes);
    }
}

/*
 * Shows one notice of a gift, a heist or a clan, with the sender's mask or clan badge and up to
 * two answers. Configure fills it and stores the callbacks, and Show then starts the animation and
 * remembers the screen below. It closes on an answer, or from OnStep once a lesson, a fade,
 * another screen or an outdated notice gets in its way. Closing has two stages: Hide ends the
 * player's chance to answer, and OnHidden ends isShowing and tells the owner.
 */
using FE;
using static FE.Core.ClanPopupInfo;

namespace Heist;

/// <summary>A notice of the clan over any screen. It is no modal, and gives way to fades and lessons.</summary>
public sealed class ClanInfoPopup : Component
{
    public SceneObject maskHolder = null!;
    public SceneObject clanBadgeLocator = null!;
    public Image mask = null!;
    public Image maskShadow = null!;
    public Label playerName = null!;
    public SceneObject contentsGifting = null!;
    public SceneObject contentsJoinClanGift = null!;
    public SceneObject contentsJoinHeist = null!;
    public SceneObject contentsClan = null!;
    public ClanBadge badgeTemplate = null!;
    public Animator mainAnimator = null!;

    private Action? onHidden;
    private Action? onPositiveAction;
    private Action? onNegativeAction;
    /// <summary>
    /// True from the start, so that steps and clicks do nothing before the first Show.
    /// </summary>
    private bool isHiding = true;
    private FlowState? shownOver;
    private Core.ClanPopupInfo shown;

    public bool isShowing { get; private set; }

    /// <summary>The player has this party's invitation before him, and has not answered it.</summary>
    public bool Asks(string party) => !isHiding && shown.party == party;

    public void Configure(Core.ClanPopupInfo info, Action? onHiddenCallback)
    {
        shown = info;
        playerName.Text = info.fromName;
        contentsGifting.Active = info.mode == Mode.GIFT;
        contentsJoinHeist.Active = info.mode == Mode.HEIST;
        contentsClan.Active = info.mode == Mode.CLAN;
        contentsJoinClanGift.Active = info.mode == Mode.CLAN_JOIN_GIFT;
        ShowPicture(info);
        // A trigger left waiting from the previous notice would otherwise play on this one.
        mainAnimator.ResetTrigger("show");
        mainAnimator.ResetTrigger("hide");
        onHidden = onHiddenCallback;
        (onPositiveAction, onNegativeAction) = (info.onPositive, info.onNegative);
    }

    public void Show()
    {
        mainAnimator.SetTrigger("show");
        isShowing = true;
        isHiding = false;
        // OnStep compares this with the current state to notice that the player has moved to
        // another screen.
        shownOver = Director.instance.Live()?.feState;
    }

    public void Hide()
    {
        // Set at once, while isShowing stays true until OnHidden. In between the popup is still
        // seen but takes no answer.
        isHiding = true;
        mainAnimator.SetTrigger("hide");
    }

    public void OnHidden()
    {
        isShowing = false;
        onHidden?.Invoke();
    }

    public void OnPositiveClick() => Answer(onPositiveAction);

    public void OnNegativeClick() => Answer(onNegativeAction);

    protected override void OnStep()
    {
        if (isHiding)
            return;

        // Most changes of screen are glides without a fade, and it would follow the player through all of them.
        bool isInTheWay =
            TutorialScreen.IsRunningScreen()
            || (Director.instance.Live() is { } director && (director.IsFaded || director.IsFading || director.feState != shownOver));
        if (!isInTheWay && !shown.isOutdated)
            return;
        // Hiding comes first, so Asks is already false for this party when its invitation is
        // offered again below.
        Hide();

        // A seat in a van is asked about again on the next screen.
        if (shown.party != null)
            Core.instance.Live()?.ShowClanPopup(shown);
    }

    private void ShowPicture(Core.ClanPopupInfo info)
    {
        string? icon = string.IsNullOrEmpty(info.fromMask) ? null : Constants.FindMask(info.fromMask)?.icon;
        // Off until the callback has a sprite, so that no mask of an earlier sender remains.
        maskHolder.Active = false;
        mask.ShowSpriteIfAny(icon, sprite => (maskShadow.Sprite, maskHolder.Active) = (sprite, true));
        // The badge takes the mask's place only if no icon was found, be it for an empty name or
        // an unknown mask. Without a badge too, neither is shown.
        clanBadgeLocator.Active = icon == null && info.fromClanBadge != null;
        if (clanBadgeLocator.Active)
            badgeTemplate.ShowIn(clanBadgeLocator, info.fromClanBadge);
    }

    private void Answer(Action? action)
    {
        // Stops a second click during the closing animation from running an action again.
        if (isHiding)
            return;
        action?.Invoke();
        Hide();
    }
}

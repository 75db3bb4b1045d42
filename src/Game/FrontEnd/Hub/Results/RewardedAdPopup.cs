/*
 * Offers a multiplied payout, with wording and icon chosen by whether the player is free of ads.
 * Show stores the callback and starts a countdown, which OnStep runs down before it reveals the
 * close button. The answer goes out through the callback as true or false, and the popup stays up
 * until Hide is called.
 */
namespace FE;

/// <summary>The offer to double a round's rewards. It reports the answer, and is hidden by whoever showed it.</summary>
public sealed class RewardedAdPopup : Component
{
    private const string TEXTS = "eor_text";
    private const int MULTIPLIER = 2;

    private static readonly Colour InstructionColour = new(1, 235 / 255f, 4 / 255f, 1);

    public SceneObject thiefImage = null!;
    public SceneObject sniperImage = null!;
    public Label titleText = null!;
    public Label buttonText = null!;
    public Label adRewardInstructionText = null!;
    public SceneObject adRewardItemsRoot = null!;
    public SceneObject adRewardsRoot = null!;
    public UINavBackground? adNavBackgroundElement;
    public SceneObject closeButton = null!;
    public Image adIcon = null!;
    public Sprite haveAdIcon = null!;
    public Sprite noAdIcon = null!;

    private float currentCloseButtonDelay;
    private Action<bool>? _onAccepted;

    public bool isShowing { get; private set; }

    public void Show(GameRole yourRole, Action<bool> accepted)
    {
        bool noAds = PlayerProfile.instance.NoMoreAds();
        titleText.Text = Texts.Format(TEXTS, noAds ? "video_no_ad_bonus_multiplier" : "video_ad_bonus_multiplier", MULTIPLIER);
        buttonText.Text = Texts.Format(TEXTS, noAds ? "video_no_ad_button" : "video_ad_button");
        adIcon.Sprite = noAds ? noAdIcon : haveAdIcon;
        Object.Active = true;
        (_onAccepted, isShowing) = (accepted, true);

        foreach (SceneObject item in adRewardItemsRoot.Children)
            item.Active = false;
        sniperImage.Active = yourRole == GameRole.Sniper;
        thiefImage.Active = !sniperImage.Active;
        currentCloseButtonDelay = Constants.GameGlobals.EORRewardAdV2CloseButtonAppearTime;
        // A delay of zero or less shows the button at once, since OnStep acts only on a positive
        // delay.
        closeButton.Active = currentCloseButtonDelay <= 0;
        adRewardInstructionText.Colour = InstructionColour;
    }

    public void Hide() => Object.Active = isShowing = false;

    public void OnAccpetOffer() => _onAccepted?.Invoke(true);

    /// <summary>
    /// Hide clears isShowing, so a cancel that arrives afterwards reports nothing.
    /// </summary>
    public void OnCancel()
    {
        if (isShowing)
            _onAccepted?.Invoke(false);
    }

    protected override void OnStep()
    {
        // The first test stops the countdown after it has crossed zero. With 0.02 left and a step
        // of 0.03 it falls to -0.01, the button appears, and later steps skip the subtraction.
        if (currentCloseButtonDelay > 0 && (currentCloseButtonDelay -= Clock.Delta) <= 0)
            closeButton.Active = true;
    }
}

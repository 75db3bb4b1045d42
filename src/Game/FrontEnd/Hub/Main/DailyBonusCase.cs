/*
 * Switches the hub's case between ready and cooling down, and handles its opening. OnStep
 * recomputes the time left once a second, and UpdateCooldownTime calls UpdateUI when the state has
 * flipped. A click opens the popup, its OnOpenSafe sends the request, and OnOpened resets the
 * state and presents the contents.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The hub's free case, and the countdown to the next one.</summary>
public sealed class DailyBonusCase : Component
{
    public const string IS_READY = "isready";

    private const float REFRESH_SECONDS = 1;

    public Label cooldownTimer = null!;
    public Label isReadyText = null!;
    public Animator animator = null!;
    public MultiPurposeSafePopup popup = null!;
    public Label? devLabel;

    private float updateTime;
    /// <summary>
    /// True from the request until its answer; clicks are ignored meanwhile, so a second request
    /// can't be started from the popup.
    /// </summary>
    private bool isOpening;

    /// <summary>0 or less: it is ready.</summary>
    public static long GetTimeLeftMs() => (long)DailyCaseTimeLeftMs(PlayerProfile.instance.lastBonusCaseTs, TimeHelper.now);

    public static bool IsCoolingDown() => GetTimeLeftMs() > 0;

    public void OnClick()
    {
        if (!isOpening)
            popup.Initialise(MultiPurposeSafePopup.PopupType.Daily, 0, OnOpenSafe, OnClosePopup);
    }

    /// <summary>
    /// With &amp;=, false closes the popup, while true leaves it as it is and can't reopen a closed
    /// one.
    /// </summary>
    public void OnClosePopup(bool active) => popup.Object.Active &= active;

    public void OnOpenSafe()
    {
        isOpening = true;
        Core.instance.ShowCommunicatingModal();
        PlayerProfile.instance.OnOpenDailyBonusCase(OnOpened);
    }

    protected override void OnEnable()
    {
        UpdateUI();
        UpdateCooldownTime();
        devLabel.Live()?.Object.Active = false;
    }

    protected override void OnStep()
    {
        if ((updateTime -= Clock.Delta) > 0)
            return;
        updateTime = REFRESH_SECONDS;
        UpdateCooldownTime();
    }

    private void UpdateUI()
    {
        bool isReady = !IsCoolingDown();
        (isReadyText.Object.Active, cooldownTimer.Object.Active) = (isReady, !isReady);
        // Only raises the flag; OnOpened lowers it.
        if (isReady)
            animator.SetBool(IS_READY, true);
    }

    private void UpdateCooldownTime()
    {
        var left = TimeSpan.FromMilliseconds(GetTimeLeftMs());
        // The label's visibility serves as the last known state. When the time reaches 0 with the
        // label still on, the two differ and UpdateUI swaps the texts.
        if (left > TimeSpan.Zero != cooldownTimer.Object.Active)
            UpdateUI();
        if (left > TimeSpan.Zero)
            cooldownTimer.Text = TextHelper.FormatNextCase(left);
    }

    private void OnOpened(string? error, int gold, int cash, Dictionary<Commodity, int> items)
    {
        if (this == null)
            return;
        // Done before the error is checked, so that after a failure the case can be clicked again.
        popup.Object.Active = isOpening = false;
        animator.SetBool(IS_READY, false);
        UpdateUI();
        UpdateCooldownTime();
        if (!Requests.Succeeded(error))
            return;
        MetaAnalytics.OnOpenedDailyBonusCase(gold, cash, items);
        OpenedSafe.Present(CommodityQuality.Platinum, GachaFlavour.Bonus, gold, cash, items);
    }
}

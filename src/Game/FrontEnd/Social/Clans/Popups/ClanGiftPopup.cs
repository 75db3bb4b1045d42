/*
 * Lets the player look through the gift safes of all rank brackets and buy the one for his own.
 * Show puts both bracket indices on the player's own, then draws the bracket and its safe; the
 * arrows move only the viewed index and draw again. A click either orders the gift or leads to the
 * currency store, from which the player returns to a fresh Show. OnStep decides in each frame
 * whether the price or the remaining lock time is seen and whether the button works. Hide only
 * starts the closing animation, and OnPopupHidden then switches the object off.
 */
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>Buys a safe for every member. The other brackets of rank can be looked at, but only the player's own can be bought.</summary>
public sealed class ClanGiftPopup : Component
{
    public const int UNKNOWN_COST = 100_000;

    private const float FOREIGN_SCALE = 0.7f;

    public Animator mainAnimator = null!;
    public ClanChatTab clanChat = null!;
    public LootDescription lootDescription = null!;
    public SceneObject _list_shade = null!;
    public SceneObject _rankControl = null!;
    public SceneObject _icon_holder = null!;
    public SceneObject _rank_text_holder = null!;
    public SceneObject _active_case_vfx = null!;
    public Label _rankLabel = null!;
    public Label _rankRange = null!;
    public Label buyButtonPrice = null!;
    public Label buyLockTime = null!;
    public Button buyButton = null!;
    public RankSeasonBadge _rankBadge = null!;

    /// <summary>
    /// The player's own bracket, while _safeBucketIndex is the one being viewed. They are equal
    /// after Show and part when an arrow is clicked.
    /// </summary>
    private int _targetBucketIndex;
    private int _safeBucketIndex;
    private ProductBundle? buyGiftBundle;
    /// <summary>
    /// Seconds until the lock time is written again. Show sets it to 0, so the first step writes
    /// the text at once.
    /// </summary>
    private float updateTime;

    public int buyGiftCost => buyGiftBundle?.PriceNow() ?? UNKNOWN_COST;

    public PaymentModel buyGiftCurrency => buyGiftBundle?.paymentModel ?? PaymentModel.Gold;

    private static PlayerProfile Profile => PlayerProfile.instance;

    private bool CanPay => buyGiftBundle != null && HasSufficientFundsFor(buyGiftBundle, PurchaseType.Default, null);

    public static long GetTimeLeftMs()
    {
        // The timestamp is in milliseconds, so the hours are converted first. With a pause of 24
        // hours and a timestamp one hour old, 82,800,000 ms remain.
        long pause = GameGlobals.clanDailyGiftResetTimeHrs * TimeSpan.MillisecondsPerHour;
        return (long)Countdown.Left(Profile.clanMaxGiftsTs + pause - TimeHelper.now, pause);
    }

    public void Show()
    {
        // Must come first, since both displays below read the indices it sets.
        InitialiseSafeBucketIndex();
        UpdateBucketDisplay();
        UpdateItemDisplay();
        (Object.Active, updateTime) = (true, 0);
        mainAnimator.SetBool(UiScreen.ShowParam, true);
    }

    public void Hide() => mainAnimator.SetBool(UiScreen.ShowParam, false);

    public void OnPopupHidden() => Object.Active = false;

    public void InitialiseSafeBucketIndex() => _targetBucketIndex = _safeBucketIndex = FindSafeBucketIndex(Profile.RankIndex);

    public bool IsFirstBucket => _safeBucketIndex == 0;

    public bool IsLastBucket => _safeBucketIndex == SafeBuckets.Count - 1;

    /// <summary>
    /// Held at the first bracket, as NextSafeBucket is at the last. A click at either end yields
    /// the current index, which ChangeBucketDisplay ignores.
    /// </summary>
    public int PreviousSafeBucket() => Math.Max(_safeBucketIndex - 1, 0);

    public int NextSafeBucket() => Math.Min(_safeBucketIndex + 1, SafeBuckets.Count - 1);

    public void OnClickPreviousBucket() => ChangeBucketDisplay(PreviousSafeBucket());

    public void OnClickNextBucket() => ChangeBucketDisplay(NextSafeBucket());

    public void ChangeBucketDisplay(int index)
    {
        if (index == _safeBucketIndex)
            return;

        _safeBucketIndex = index;
        UpdateBucketDisplay();
        UpdateItemDisplay();
    }

    public void UpdateBucketDisplay()
    {
        int lowest = SafeBuckets[_safeBucketIndex].MinScore;
        _rankControl.Active = Profile.Level >= GameGlobals.rankSeasonMinLevel;
        _rankBadge.Configure(PlayerRanks[lowest].iconBase, PlayerRanks[lowest].iconStars);
        // A bracket ends one below the next one's MinScore: from 10 with the next at 20 it covers
        // 10 to 19. The lower end is raised to minimumRank if it lies below. The last bracket has
        // no upper end and shows its lowest rank alone.
        _rankRange.Text = SafeBuckets.ElementAtOrDefault(_safeBucketIndex + 1) is { } next
            ? $"{TransformPlayerRank(Math.Max(lowest, GameGlobals.minimumRank))}-{TransformPlayerRank(next.MinScore - 1)}"
            : $"{TransformPlayerRank(lowest)}";
        TextHelper.FormatGeneralText(_rankLabel, "RANK_NUMBER", Profile.DisplayRank);
    }

    public void UpdateItemDisplay()
    {
        if (FindGift(_safeBucketIndex) is not { } gift)
        {
            Debug.LogErrorf("Can't find gift safe product for rank index: {0}", Profile.RankIndex);
            return;
        }

        bool isOwn = _safeBucketIndex == _targetBucketIndex;
        (_active_case_vfx.Active, _list_shade.Active) = (isOwn, !isOwn);
        _icon_holder.LocalScale = _rank_text_holder.LocalScale = new Vector3(isOwn ? 1 : FOREIGN_SCALE);
        lootDescription.ConfigureLootLabels(gift, showGoldAndCash: true, isForOthers: true);
        // The bundle follows the viewed bracket, not the player's own. What keeps a foreign one
        // from being bought is the comparison of the indices in OnStep.
        buyGiftBundle = FindBundle(gift);
        buyButtonPrice.Text = buyGiftBundle != null ? PriceTags.Of(buyGiftCurrency, buyGiftCost) : ClanTexts.NoPrice;
    }

    public void OnClanGiftClick()
    {
        // With enough money the order goes out, with too little the currency store opens, and
        // without a bundle nothing happens.
        if (CanPay)
        {
            AttemptPurchaseGift();
        }
        else if (buyGiftBundle != null)
        {
            Hide();
            Core.instance.FetchMoney(buyGiftCurrency, OnReturnFromCurrencyStore);
        }
    }

    public void OnReturnFromCurrencyStore()
    {
        if (!IsAlive)
            return;
        // Show returns to the player's own bracket and its bundle, so CanPay below judges the
        // right product. It is asked again because the player may come back without the money.
        Show();
        if (CanPay)
            AttemptPurchaseGift();
    }

    public void AttemptPurchaseGift()
    {
        // Without a ticket no order is sent. The ticket travels with the callback, so that
        // OnPurchased ends the very order begun here.
        if (Core.instance.BeginOrder() is { } ticket)
            Profile.PurchaseClanGift(error => OnPurchased(ticket, error));
    }

    internal static SafeProduct? FindGift(int bucket) =>
        FindSafeProductByBucketIndex(SafeScalingCategory.Gift, ClanChatTab.GIFT_CASE_SCALING_INDEX, bucket);

    /// <summary>Null unless exactly one sells it.</summary>
    internal static ProductBundle? FindBundle(SafeProduct? gift) =>
        gift != null && FindExclusiveBundles(BundleType.LootSafe, gift) is [var only] ? only : null;

    protected override void OnStep()
    {
        long left = GetTimeLeftMs();
        buyLockTime.Object.Active = left > 0;
        buyButtonPrice.Object.Active = left <= 0;
        // The animator's parameter turns false as soon as Hide is called, so the button is already
        // dead while the popup is still closing.
        buyButton.Interactable =
            left <= 0 && _safeBucketIndex == _targetBucketIndex && buyGiftBundle != null && mainAnimator.GetBool(UiScreen.ShowParam);
        if (left <= 0 || (updateTime -= Clock.Delta) > 0)
            return;

        updateTime += 1;
        buyLockTime.Text = TextHelper.FormatNextCase(TimeSpan.FromMilliseconds(left));
    }

    private void OnPurchased(int ticket, string? error)
    {
        // The order ends before the error is looked at, so that the waiting notice goes after a
        // failure as well.
        if (Core.EndOrder(ticket))
            ClanDialogs.EndWait();
        if (!string.IsNullOrEmpty(error))
        {
            ClanDialogs.Failed(error);
            return;
        }

        // This concerns the profile and is done even if the popup is gone by now. The chat message
        // and the hiding need a living popup.
        Profile.RefreshTransactionQueue(null);
        if (!IsAlive)
            return;
        clanChat.PostChatMessage(TextHelper.GetStoreText("CLAN_CHAT_GIFT_MESSAGE"));
        Hide();
    }
}

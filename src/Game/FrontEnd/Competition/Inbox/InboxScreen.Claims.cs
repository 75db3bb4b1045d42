using static Heist.Constants;

namespace FE;

// Claims, and the opening of a clan's gift.
public sealed partial class InboxScreen
{
    /// <summary>Keeps the pointer away while the safe's show covers the screen.</summary>
    public SceneObject screenBlock = null!;

    // While a row is being claimed the list stands still, whatever is selected meanwhile.
    private InboxScreenMessage? claimingRow;
    private bool isClaimingAll;

    // The first holds from a gift's claim to its show, the second from there to the show's end.
    private bool _awaitingGift;
    private bool _presentingGacha;

    public delegate void DoneCelebrating(InboxScreenMessage row);

    private static GachaOverlay? Overlay => Core.instance.Live()?.GachaPresentation;

    public void OnClaimRewards()
    {
        if (claimingRow != null || RevealSelectedRow().Live() is not { } row)
            return;
        (claimingRow, _awaitingGift) = (row, row.message!.Category is "clg" or "cljg");
        ShowButtons();
        row.OnClaim(_awaitingGift ? OnGiftClaimed : OnDoneCelebrating);
    }

    public void OnClaimAllRewards()
    {
        isClaimingAll = true;
        ShowButtons();
        Core.instance.ShowCommunicatingModal();
        Profile.ClaimAllItems(
            (error, reply) =>
            {
                (isClaimingAll, isStale) = (false, true);
                if (Requests.Succeeded(error))
                    TellRewards(reply ?? []);
            }
        );
    }

    public void OnDoneCelebrating(InboxScreenMessage row)
    {
        (claimingRow, isStale) = (null, true);
        if (row.message!.Id == selectedMessage?.Id)
            DropSelection();
    }

    public void OnGiftClaimed(InboxScreenMessage row)
    {
        _awaitingGift = false;
        if (row.Live() is InboxSmallMessage { claimReply: { } reply })
        {
            // The show takes the whole screen, which he may have left meanwhile, or be reading something over it.
            bool isFree = IsRunning && !isDismissing && !messagePopup.Object.Active && !Core.isScreenCovered;
            if (isFree && Overlay.Live() is { } overlay)
            {
                screenBlock.Active = _presentingGacha = true;
                overlay.OpenLootSafe(ShowOf(row, reply));
            }
            else
            {
                TellRewards(reply);
            }
        }
        OnDoneCelebrating(row);
    }

    public void OnGachaOverlayModeChange(GachaDisplayMode mode)
    {
        if (mode is GachaDisplayMode.Fading or GachaDisplayMode.Focussing)
            mainAnimator.SetBool(FadeParam, screenBlock.Active = mode == GachaDisplayMode.Fading);
        else if (mode == GachaDisplayMode.Completed)
            _presentingGacha = false;
    }

    private static GachaShow ShowOf(InboxScreenMessage row, Dictionary<string, ParseNode> reply)
    {
        int scaling = row.Live() is InboxClanJoinGiftMessage ? GameGlobals.clanJoinGiftScalingID : GameGlobals.clanGiftScalingID;
        SafeProduct? safe = FindSafeProductByRankIndex(SafeScalingCategory.Gift, scaling, Profile.RankIndex);
        var gift = (RewardedMessage)row.message!;
        (int gold, int cash) = (gift.Currencies.GetValueOrDefault("gold"), gift.Currencies.GetValueOrDefault("cash"));
        Dictionary<Commodity, int> items = new(gift.Commodities);

        // A gift that came as a shut safe was opened by the claim, and only the reply knows what was in it.
        if (items.Keys.Any(item => item is SafeProduct))
            Profile.ResolveRewardsResponse(reply, out gold, out cash, out items);
        return new GachaShow
        {
            _quality = safe?.quality ?? CommodityQuality.Gold,
            _flavour = safe?.Flavour ?? GachaFlavour.ClanJoin,
            _goldAwarded = gold,
            _cashAwarded = cash,
            _itemsAwarded = items,
        };
    }

    /// <summary>Where no show is given, this is how the player learns what the safes held.</summary>
    private static void TellRewards(Dictionary<string, ParseNode> reply)
    {
        string message = $"{TextHelper.GetGeneralText("INBOX_CLAIMED_ALL")}\n{DescribeRewards(reply)}";
        Core.instance.Live()?.ShowModal(new ModalParams(ModalType.Message, ModalFeature.Ok, Message: message.TrimEnd()));
    }

    private static string DescribeRewards(Dictionary<string, ParseNode> reply)
    {
        Profile.ResolveRewardsResponse(reply, out int gold, out int cash, out Dictionary<Commodity, int> items);
        List<string> rewards = [.. items.Select(item => Describe(GachaPrize.NameOf(item.Key), item.Value))];
        if (gold > 0)
            rewards.Insert(0, Describe(TextHelper.GetGeneralText("GOLD"), gold));
        if (cash > 0)
            rewards.Insert(0, FormatPrefixCashFigure(cash));
        return string.Join(", ", rewards);

        static string Describe(string name, int amount) =>
            amount == 1 ? name : $"{name} {TextHelper.FormatGeneralText("ITEM_MULT_FMT", FormatCurrency(amount))}";
    }

    private void HearOverlay()
    {
        StopHearingOverlay();
        Overlay.Live()?.OnOverlayModeChange += OnGachaOverlayModeChange;
    }

    private void StopHearingOverlay() => Overlay.Live()?.OnOverlayModeChange -= OnGachaOverlayModeChange;
}

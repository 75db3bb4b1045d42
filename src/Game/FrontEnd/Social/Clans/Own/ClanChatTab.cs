/*
 * Ties the chat view, the message of the day and the gift button to the player's clan. Configure
 * joins the chat and calls ShowClan, which redraws from the profile and runs again whenever an
 * edit of the message ends or is answered. Three private fields decide what happens to the message
 * being typed: previousMOTD, isSendingMOTD and wasMOTDRefused. Typed and status texts go out
 * through PostTyped, encoded events through Post.
 */
namespace FE;

/// <summary>The clan's chat, its message of the day and the way to a gift. The other tabs post their notices through it.</summary>
public sealed class ClanChatTab : ClanTab
{
    public const int GIFT_CASE_SCALING_INDEX = 13;

    public ClanInspect clanInspect = null!;
    /// <summary>
    /// May be missing. Posting then does nothing and CanPostMessage answers false.
    /// </summary>
    public ChatView? _chatView;
    public TextInput chatInput = null!;
    public TextInput motdInput = null!;
    public Font _chatValidationFont = Font.Regular;
    public char _invalidChatCharacter = ChatHelper.InvalidCharacter;
    public Label clanName = null!;
    public Label clanID = null!;
    public Label clanNumMembers = null!;
    public ClanBadge badgeTemplate = null!;
    public SceneObject clanBadgeParent = null!;
    public Button buyButton = null!;
    public Label buyButtonPrice = null!;

    private string previousMOTD = "";
    /// <summary>
    /// True from the submit until the answer, so that ShowClan does not overwrite the text on its
    /// way.
    /// </summary>
    private bool isSendingMOTD;
    /// <summary>
    /// Keeps a refused text in the input for correction, until the next edit ends or the tab is
    /// configured again.
    /// </summary>
    private bool wasMOTDRefused;

    public Constants.ProductBundle? buyGiftBundle { get; private set; }

    public int buyGiftCost => buyGiftBundle?.PriceNow() ?? ClanGiftPopup.UNKNOWN_COST;

    public Constants.PaymentModel buyGiftCurrency => buyGiftBundle?.paymentModel ?? Constants.PaymentModel.Gold;

    public void Configure()
    {
        // A daily limit of 0 takes the gift button away altogether; a missing bundle only disables
        // it in ShowClan.
        buyButton.Object.Active = Constants.GameGlobals.clanMaxDailyGifts > 0;
        // Cleared before ShowClan, which would otherwise keep an old refused text instead of the
        // clan's message.
        wasMOTDRefused = false;
        JoinChat();
        clanNumMembers.Text = "";
        ShowClan();
    }

    /// <summary>What is being typed into the message of the day is left alone, until the clan has it or he gives it up.</summary>
    public void ShowClan()
    {
        clanName.Text = Profile.clanName ?? "";
        clanID.Text = ClanTexts.OwnID();
        badgeTemplate.ShowIn(clanBadgeParent, Profile.clanBadge);
        buyGiftBundle = ClanGiftPopup.FindBundle(ClanGiftPopup.FindGift(bucket: 0));
        buyButton.Interactable = buyGiftBundle != null;
        buyButtonPrice.Text = buyGiftBundle != null ? PriceTags.Of(buyGiftCurrency, buyGiftCost) : ClanTexts.NoPrice;
        motdInput.Interactable = Profile.GetMemberLevel(Profile.PublicIdAsInt) >= PlayerProfile.ClanMemberLevel.COLEADER_MEMBER_LVL;
        // previousMOTD is set before the input, so a change event raised by this assignment
        // already finds the clan's message as its fallback.
        if (!motdInput.IsFocused && !isSendingMOTD && !wasMOTDRefused)
            motdInput.Text = previousMOTD = Profile.clanMOTD ?? "";
    }

    public void JoinChat() => _chatView.Live()?.Open(ChatHelper.ClanChannel(Profile.clanID), chatInput, OnChatStringSubmit);

    public void LeaveChat()
    {
        _chatView.Live()?.Clear();
        _chatView.Live()?.Close(chatInput);
    }

    public bool CanPostMessage() => _chatView != null && _chatView.CanPost();

    public void OnChatStringSubmit(string text)
    {
        PostChatMessage(text);
        chatInput.Text = "";
    }

    /// <summary>
    /// For what players type: tags are not permitted here, whereas PostStatusMessage permits them.
    /// Text from a player therefore belongs in this method.
    /// </summary>
    public void PostChatMessage(string text) =>
        _chatView.Live()?.PostTyped(text, _chatValidationFont, _invalidChatCharacter, permitTags: false);

    public void PostStatusMessage(string text) =>
        _chatView.Live()?.PostTyped(text, _chatValidationFont, _invalidChatCharacter, permitTags: true);

    public void PostStartPartyMessage(string partyID) => Post(ChatHelper.EncodePartyMessage(partyID));

    public void PostJoinMessage() => Post(ChatHelper.EncodeJoinMessage());

    public void PostLeaveMessage() => Post(ChatHelper.EncodeLeaveMessage());

    public void PostNewBossMessage(PlayerPublicProfile member) => Post(ChatHelper.EncodeNewBossMessage(member));

    public void PostKickMessage(PlayerPublicProfile member) => Post(ChatHelper.EncodeKickMessage(member));

    public void PostPromotionMessage(PlayerPublicProfile member) => Post(ChatHelper.EncodePromotionMessage(member));

    public void PostDemotionMessage(PlayerPublicProfile member) => Post(ChatHelper.EncodeDemotionMessage(member));

    public void ShowStatusMessage(string text, string title, Constants.ThiefMask? mask, DateTime time) =>
        _chatView.Live()?.PostInfoText(text, resetQueue: false, title, mask, time);

    public void ShowSystemMessage(string text) => _chatView.Live()?.PostSystemText(text, resetQueue: false);

    public void OnMOTDChange(string text) => previousMOTD = motdInput.KeepValid(previousMOTD, RegexHelper.IsValidMOTD);

    /// <summary>
    /// Giving up an edit brings the clan's message back. If a submit came first, isSendingMOTD is
    /// already set and the text stays; if this comes first, the submit still has the text as its
    /// argument.
    /// </summary>
    public void OnMOTDEditEnded(string text)
    {
        wasMOTDRefused = false;
        ShowClan();
    }

    /// <summary>
    /// ChangeClanInfo takes the clan's settings together, so the others are passed along as the
    /// profile has them. Only the message is new.
    /// </summary>
    public void OnMOTDSubmit(string text)
    {
        isSendingMOTD = true;
        ClanDialogs.Wait();
        Profile.ChangeClanInfo(
            Profile.clanDescription,
            text,
            Profile.clanMinLevel,
            Profile.clanPrivate,
            Profile.clanRegion,
            Profile.clanBadge!,
            error =>
            {
                ClanDialogs.EndWait(error);
                (isSendingMOTD, wasMOTDRefused) = (false, !string.IsNullOrEmpty(error));
                // Comes after both flags are settled, because ShowClan reads them: a success shows
                // the profile's message, a refusal leaves the typed one.
                ShowClan();
            }
        );
    }

    public void OnJoinPartyClick(string partyID) => clanInspect.OnJoinParty(partyID, reset: false);

    /// <summary>
    /// For encoded records, which skip the font and tag handling of typed text.
    /// </summary>
    private void Post(object record) => _chatView.Live()?.PostMessage(record);
}

/*
 * Runs the promo code popup in two views: one to enter a code, one to offer the reward.
 * AttemptRedeem sends the code and has the profile refreshed; DiscoverItems then takes the first
 * waiting promo message and builds its panels. _currentMessage holds that message until
 * AttemptPurchase has claimed it or RejectOffer deletes it. Hide only starts the animation;
 * OnPopupHidden has to be called at its end to clear IsShowing and run the onHidden callback.
 */
using System.Text.RegularExpressions;

namespace FE;

/// <summary>Takes a code, and then offers what the server gave for it.</summary>
public sealed partial class PromoCodePopup : Component
{
    public Animator _anim = null!;
    public SceneObject _redeemView = null!;
    public SceneObject _rewardView = null!;
    public SceneObject _rewardLayout = null!;
    public RewardPanel rewardPanelTemplate = null!;
    public Label _instructions = null!;
    public TextInput _codeInput = null!;
    public Button _redeemButton = null!;
    public Button _freeButton = null!;
    public SceneObject _freeButtonRoot = null!;

    /// <summary>No code has a price: these stay hidden.</summary>
    public SceneObject _paidButtonRoot = null!;
    public Button _paidButton = null!;
    public Label _price = null!;

    private Action? _onHidden;
    private Action? _onItemsClaimed;
    private string? _code;
    private PromoCodeMessage? _currentMessage;

    /// <summary>Until the hide animation has ended.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>
    /// One or more plain letters, digits or hyphens: AB-12 passes, while an empty code, AB 12 and
    /// AB_12 do not.
    /// </summary>
    [GeneratedRegex(@"^[0-9A-Za-z\-]+$")]
    private static partial Regex _regex { get; }

    private static PlayerProfile Profile => PlayerProfile.instance;

    public static bool ValidateCode(string? code) => code != null && _regex.IsMatch(code);

    /// <param name="redeem">False shows the reward that is waiting.</param>
    /// <param name="onHidden">Called once, when it has gone.</param>
    /// <param name="onItemsClaimed">Called when the reward is the player's.</param>
    public void Show(bool redeem, Action? onHidden, Action? onItemsClaimed)
    {
        _onHidden = onHidden;
        _onItemsClaimed = onItemsClaimed;
        IsShowing = true;
        (_code, _currentMessage) = (null, null);
        ShowView(redeem);
        _freeButtonRoot.Active = false;
        // AddReward only adds panels, so those of an earlier offer would otherwise stand beside
        // the new ones.
        _rewardLayout.DestroyChildren();
        TextHelper.SetGeneralText(_instructions, "PROMO_CODE_INSTRUCTIONS");
        _anim.SetBool(UiScreen.ShowParam, true);
        if (redeem)
        {
            _codeInput.Focus();
            return;
        }
        Core.instance.spinner.Show();
        DiscoverItems();
    }

    public void Hide() => _anim.SetBool(UiScreen.ShowParam, false);

    public void OnPopupHidden()
    {
        // Cleared before the callback, so that a callback which opens the popup again does not
        // have its new IsShowing wiped.
        IsShowing = false;
        Callbacks.RunOnce(ref _onHidden);
    }

    public void OnChangePromoCode(string code) => _redeemButton.Interactable = ValidateCode(code);

    public void OnClickRedeem() => AttemptRedeem();

    public void OnClickClaim() => AttemptPurchase();

    public void OnClickCancel()
    {
        RejectOffer();
        Hide();
    }

    /// <summary>Ends as a claim does, with nothing granted.</summary>
    public void ClearPromo()
    {
        // With no offer held nothing happens, and the popup stays as it is.
        if (_currentMessage != null)
            Profile.DeleteMessage(_currentMessage, OnTransactionCompleted);
    }

    public void AddReward(Constants.CurrencySKU sku) => rewardPanelTemplate.Clone(_rewardLayout).Setup(sku);

    public void AddReward(string productId, int amount) => rewardPanelTemplate.Clone(_rewardLayout).Setup(productId, amount, level: 1);

    private void ShowView(bool redeem)
    {
        (_redeemView.Active, _rewardView.Active) = (redeem, !redeem);
        _codeInput.Text = "";
        // Sets the redeem button along with the emptied field: an empty code is not valid, so the
        // button starts disabled.
        OnChangePromoCode("");
    }

    private void AttemptRedeem()
    {
        // The button's state stands for a valid code, as OnChangePromoCode sets it. A spinner on
        // show means that a request is still under way, so a second press is ignored.
        if (!PlayerProfile.initialized || !_redeemButton.Interactable || Core.instance.spinner.isShowing)
            return;
        Core.instance.spinner.Show();
        // Codes go out in capitals: ab-12 is sent as AB-12.
        _code = _codeInput.Text.ToUpperInvariant();
        Profile.RedeemPromoCode(_code, error =>
        {
            if (string.IsNullOrEmpty(error))
            {
                // The answer carries only an error, not the reward. The refresh has to come first,
                // so that DiscoverItems can find the message in the profile; the spinner stays up
                // until then.
                Profile.RefreshTransactionQueue(DiscoverItems);
                return;
            }
            Core.instance.spinner.Hide();
            UpdateInstruction(error);
        });
    }

    /// <summary>
    /// An error that is not named here reads as an invalid code.
    /// </summary>
    private void UpdateInstruction(string? error) =>
        _instructions.Text = error switch
        {
            null or "" => TextHelper.GetStoreText("BLACK_MARKET_ITEMS_ADDED"),
            "CODE-NOTACTIVE" => TextHelper.GetGeneralText("PROMO_CODE_INACTIVE"),
            "CODE-EXPIRED" or "CODE-ALREADYUSED" => TextHelper.GetGeneralText("PROMO_CODE_EXPIRED"),
            // The server has not judged the code at all.
            "ERR_UNKNOWN" => TextHelper.GetErrorText(error),
            _ => TextHelper.GetGeneralText("PROMO_CODE_INVALID"),
        };

    private void DiscoverItems()
    {
        Core.instance.spinner.Hide();
        // With no message waiting only the instruction changes: the view stays, and the free
        // button is still hidden from Show.
        if (Profile.PromoCodeMessages.Values.FirstOrDefault() is not { } message)
        {
            TextHelper.SetGeneralText(_instructions, "PROMO_CODE_INVALID");
            return;
        }

        ShowView(redeem: false);
        _currentMessage = message;
        // At most one panel of each kind is made: a message with two commodities and 100 of a
        // currency shows the first commodity, with the amount 1, and the currency with 100.
        if (message.IAPs.Keys.FirstOrDefault() is { } pack)
            AddReward(pack);
        if (message.Commodities.Keys.FirstOrDefault() is { } commodity)
            AddReward(commodity.productID, 1);
        // The pattern also covers an empty table: FirstOrDefault then gives a pair with a null
        // key, which does not match.
        if (message.Currencies.FirstOrDefault() is ({ } currency, var amount))
            AddReward(currency, amount);
        _freeButtonRoot.Active = _freeButton.Interactable = true;
        _paidButtonRoot.Active = false;
        // Has to follow the panels, so that the new ones are laid out too.
        _rewardLayout.Get<Element>()!.LayOutNow();
    }

    /// <summary>After a refusal the offer stands.</summary>
    private void AttemptPurchase()
    {
        if (!PlayerProfile.initialized || _currentMessage == null)
            return;
        Core.instance.ShowCommunicatingModal();
        // Disabled while the claim is out, so that a second press cannot send another; a refusal
        // enables it again.
        _freeButton.Interactable = false;
        Profile.ClaimItems(_currentMessage, (error, _) =>
        {
            if (Requests.Succeeded(error))
                OnTransactionCompleted();
            else
                _freeButton.Interactable = true;
        });
    }

    private void OnTransactionCompleted()
    {
        Core.instance.DismissCommunicatingModal();
        // With the offer forgotten, a claim pressed during the hide animation does nothing.
        _currentMessage = null;
        _onItemsClaimed?.Invoke();
        Hide();
    }

    private void RejectOffer()
    {
        if (_currentMessage is not { } offer)
            return;
        // Forgotten before the deletion is sent, so that a second cancel during the hide animation
        // does not send it again. Unlike a claim, this does not call _onItemsClaimed.
        _currentMessage = null;
        Profile.DeleteMessage(offer);
    }
}

/*
 * Requests a redemption e-mail for one user and campaign, and shows in both orientations whether
 * that worked. Init sets the pair of ids and clears old messages, OnRequestRedemptionEmail starts
 * a request, and OnRequestRedemptionEmailCompleted takes its answer. An answer counts only while a
 * request is marked as running and both ids still match. An address that worked is stored, and
 * Init offers it the next time.
 */
namespace CorvaneVantorSDK;

/// <summary>Has the way to a prize sent by e-mail, for both views of the older claim popup. Its buttons know whether a request runs.</summary>
public class VantorRequestRedemptionEmailSection : Component
{
    public SceneObject _landscapeOrText = null!;
    public TextInput _landscapeEmail = null!;
    public SceneObject _landscapeRequestRedemptionEmailSuccess = null!;
    public SceneObject _landscapeRequestRedemptionEmailError = null!;

    public SceneObject _portraitOrText = null!;
    public TextInput _portraitEmail = null!;
    public SceneObject _portraitRequestRedemptionEmailSuccess = null!;
    public SceneObject _portraitRequestRedemptionEmailError = null!;

    public VantorRequestRedemptionEmailButtons _requestRedemptionEmailButtons = null!;

    private string? _userID;
    private string? _campaignID;

    /// <summary>
    /// The state lives in the buttons and has no copy here, so what the player sees and what the
    /// code checks cannot drift apart.
    /// </summary>
    private bool IsRequesting
    {
        get => _requestRedemptionEmailButtons.OngoingRequestUIEnabled;
        set => _requestRedemptionEmailButtons.SetOngoingRequestUIEnabled(value);
    }

    public virtual void Init(string? userID, string? campaignID)
    {
        // Opening again for the same pair during its request changes nothing, so the typed address
        // stays and the answer is still accepted.
        if (IsRequestingFor(userID, campaignID))
            return;
        // A request for another pair is not cancelled, but its answer no longer matches the new
        // ids and is dropped.
        IsRequesting = false;
        _userID = userID;
        _campaignID = campaignID;
        HideRequestRedemptionEmailStatusMessages();
        InitEmail();
    }

    public virtual void OnRequestRedemptionEmail()
    {
        if (IsRequesting)
            return;
        HideRequestRedemptionEmailStatusMessages();
        // Must come before the call: an answer given at once would otherwise be ignored, and the
        // mark set afterwards would never be cleared by it.
        IsRequesting = true;
        VantorConnect.instance.RequestRedemptionEmail(_userID, _campaignID, GetInputEmailAddress(), OnRequestRedemptionEmailCompleted);
    }

    protected virtual void OnRequestRedemptionEmailCompleted(
        string? userID,
        string? campaignID,
        string? emailAddress,
        VantorConnectResponseCode responseCode,
        string message
    )
    {
        // If the request was for campaign A and Init has since switched to B, the answer for A
        // ends here and touches neither the messages nor the stored address.
        if (!IsRequestingFor(userID, campaignID))
            return;
        IsRequesting = false;
        bool isSent = responseCode == VantorConnectResponseCode.IOk;
        // Stored after a success alone, so a failed attempt does not replace an address that
        // worked before.
        if (isSent)
            SetStoredEmailAddress(emailAddress);
        SetRequestRedemptionEmailSuccessActive(isSent);
        SetRequestRedemptionEmailErrorActive(!isSent);
        SetOrTextActive(false);
    }

    protected virtual void HideRequestRedemptionEmailStatusMessages()
    {
        SetRequestRedemptionEmailSuccessActive(false);
        SetRequestRedemptionEmailErrorActive(false);
        SetOrTextActive(true);
    }

    protected virtual void SetOrTextActive(bool active) => _landscapeOrText.Active = _portraitOrText.Active = active;

    protected virtual void SetRequestRedemptionEmailSuccessActive(bool active) =>
        _landscapeRequestRedemptionEmailSuccess.Active = _portraitRequestRedemptionEmailSuccess.Active = active;

    protected virtual void SetRequestRedemptionEmailErrorActive(bool active) =>
        _landscapeRequestRedemptionEmailError.Active = _portraitRequestRedemptionEmailError.Active = active;

    /// <summary>
    /// Both fields start with the same stored address, or empty if there is none.
    /// </summary>
    protected virtual void InitEmail()
    {
        string emailAddress = GetStoredEmailAddress() ?? "";
        InitEmail(_landscapeEmail, emailAddress);
        InitEmail(_portraitEmail, emailAddress);
    }

    protected virtual void InitEmail(TextInput inputField, string emailAddress) =>
        TextInputUtils.SetTextAndResetField(inputField, emailAddress);

    protected virtual string GetInputEmailAddress() => GetEmailInputField().Text;

    /// <summary>
    /// Chosen when the request starts, so the address comes from the field of the orientation the
    /// player is then using.
    /// </summary>
    protected virtual TextInput GetEmailInputField() => VantorPopup.IsPortrait ? _portraitEmail : _landscapeEmail;

    protected virtual string? GetStoredEmailAddress() => Preferences.FindText(GetStoredEmailAddressPlayerPrefKey());

    protected virtual void SetStoredEmailAddress(string? emailAddress) =>
        Preferences.SetText(GetStoredEmailAddressPlayerPrefKey(), emailAddress);

    /// <summary>
    /// Shares its key with VantorRedemptionEmailSection, so an address stored by one is offered by
    /// the other.
    /// </summary>
    protected virtual string GetStoredEmailAddressPlayerPrefKey() => VantorRedemptionEmailSection.EmailAddressKey;

    private bool IsRequestingFor(string? userID, string? campaignID) => IsRequesting && userID == _userID && campaignID == _campaignID;
}

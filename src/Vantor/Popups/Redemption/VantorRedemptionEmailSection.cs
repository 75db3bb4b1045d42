/*
 * Takes an email address and asks the backend to send a prize's redemption details to it.
 * Configure stores the ids, resets the messages and fills in the stored address. A press puts the
 * button into its request state and hands OnRequestRedemptionEmailCompleted to the backend call,
 * and that callback ends the state and shows success or a translated error. ShowOnly switches
 * between the three labels.
 */
namespace CorvaneVantorSDK;

/// <summary>Has the backend mail a prize's details. The address goes out as typed, and is remembered once the backend has taken it.</summary>
public class VantorRedemptionEmailSection : VantorRedemptionEmailSectionBase
{
    /// <summary>The preference that both popup families keep the address in.</summary>
    public const string EmailAddressKey = $"V_{DeviceFacts.ApplicationId}_Email";

    public Label? _orText;
    public Label? _errorText;
    public Label? _successText;
    public TextInput _emailInputField = null!;
    public VantorRequestButton _requestEmailButton = null!;

    private VantorRedemptionEmailSectionFlags _flags;
    private string? _userId;
    private string? _campaignId;

    public override void Configure(string? userId, string? campaignId, VantorRedemptionEmailSectionFlags flags)
    {
        _userId = userId;
        _campaignId = campaignId;
        _flags = flags;
        ResetTexts();
        UpdateEmail();
    }

    public override void Release()
    {
        _userId = null;
        _campaignId = null;
    }

    protected override void OnCreate()
    {
        if (_requestEmailButton == null)
            return;
        // Removes earlier handlers, so that one press sends one request.
        _requestEmailButton.Button.Clicked.RemoveAll();
        _requestEmailButton.Button.Clicked.Add(OnRequestEmailButtonPressed);
    }

    /// <summary>
    /// Passing null hides all three labels, so a success or error message from an earlier prize
    /// goes away here too.
    /// </summary>
    protected virtual void ResetTexts() => ShowOnly(_flags.HasFlag(VantorRedemptionEmailSectionFlags.ShowOrText) ? _orText : null);

    protected virtual void UpdateEmail() => TextInputUtils.SetTextAndResetField(_emailInputField, GetStoredEmailAddress() ?? "");

    protected virtual string? GetStoredEmailAddress() => Preferences.FindText(GetStoredEmailAddressPlayerPrefKey());

    protected virtual void SetStoredEmailAddress(string? emailAddress) =>
        Preferences.SetText(GetStoredEmailAddressPlayerPrefKey(), emailAddress);

    /// <summary>
    /// Reading and storing both go through this key, so an override moves both together.
    /// </summary>
    protected virtual string GetStoredEmailAddressPlayerPrefKey() => EmailAddressKey;

    protected virtual void OnRequestEmailButtonPressed()
    {
        _requestEmailButton.StartRequest();
        VantorConnect.instance.RequestRedemptionEmail(_userId, _campaignId, _emailInputField.Text, OnRequestRedemptionEmailCompleted);
    }

    protected virtual void OnRequestRedemptionEmailCompleted(
        string? userId,
        string? campaignId,
        string? emailAddress,
        VantorConnectResponseCode responseCode,
        string message
    )
    {
        // Comes before the check below, so the button leaves its request state even when the
        // answer is then dropped.
        _requestEmailButton.Live()?.EndRequest();
        // The section may have been released or given another prize during the request. If it was
        // sent for campaign A and the section now holds B, no message is shown and the address is
        // not stored.
        if (!IsAlive || userId != _userId || campaignId != _campaignId)
            return;
        if (responseCode == VantorConnectResponseCode.IOk)
        {
            // Stores the address that the callback reports, not the field's text, which may have
            // been edited since the press.
            SetStoredEmailAddress(emailAddress);
            ShowOnly(_successText);
        }
        else
        {
            _errorText.Live()?.Text = L10n.TextBible.GetResponseCodeTranslation(responseCode);
            ShowOnly(_errorText);
        }
    }

    private void ShowOnly(Label? shown)
    {
        foreach (Label? text in (ReadOnlySpan<Label?>)[_orText, _errorText, _successText])
            text.Live()?.Object.Active = ReferenceEquals(text, shown);
    }
}

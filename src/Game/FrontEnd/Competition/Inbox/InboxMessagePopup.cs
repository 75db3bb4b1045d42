/*
 * Shows the full text of one letter with its rewards, and reports to whoever opened it through two
 * callbacks. ShowMessage stores the letter, and RefreshContent sets texts and buttons from it.
 * Deleting, replying and closing end in Close, which hides the popup and calls OnPopupClosed.
 */
namespace FE;

/// <summary>One letter in full.</summary>
public sealed class InboxMessagePopup : Component
{
    public Label BodyText = null!;
    public Button DeleteButton = null!;
    public Button ClaimButton = null!;
    public Button CloseButton = null!;
    public Button ReplyButton = null!;
    public SceneObject Rewards = null!;
    public SceneObject RewardLayout = null!;
    public RewardPanel rewardPanelTemplate = null!;
    public Action? OnPopupClosed;
    public Action<InboxMessage>? ReplyClicked;

    public InboxMessage? ActiveMessage { get; private set; }

    public void ShowMessage(InboxMessage? m)
    {
        ActiveMessage = m;
        RefreshContent();
    }

    public void RefreshContent()
    {
        // Rewards start hidden, so that a letter without items does not show those of the letter
        // before.
        ClaimButton.Interactable = Rewards.Active = false;
        CloseButton.Interactable = DeleteButton.Interactable = true;
        if (ActiveMessage is not { } letter)
            return;

        // A reply needs both a name and a user id; with either missing the button is disabled.
        ReplyButton.Interactable = !string.IsNullOrEmpty(letter.From) && !string.IsNullOrEmpty(letter.FromUserID);
        BodyText.Text = letter.ProcessedText;
        Object.Active = true;
        if (letter.RawItemList.Count == 0)
            return;
        ClaimButton.Interactable = Rewards.Active = true;
        SetupRewards(letter.RawItemList);
    }

    public void SetupRewards(Dictionary<string, int> items) => RewardLayout.ShowRewards(rewardPanelTemplate, items);

    public void OnDeleteClick()
    {
        // The buttons stay dead until DeleteCallback closes the popup; RefreshContent sets them
        // anew for the next letter.
        DisableButtons();
        PlayerProfile.instance.DeleteMessage(ActiveMessage!, DeleteCallback);
    }

    public void OnReplyClick()
    {
        if (ActiveMessage != null)
            ReplyClicked?.Invoke(ActiveMessage);
        Close();
    }

    public void OnCloseClick() => Close();

    public void Close()
    {
        Object.Active = false;
        OnPopupClosed?.Invoke();
    }

    private void DisableButtons() => CloseButton.Interactable = ClaimButton.Interactable = DeleteButton.Interactable = false;

    /// <summary>
    /// The answer may come when the popup no longer lives; then OnPopupClosed is not called either.
    /// </summary>
    private void DeleteCallback() => this.Live()?.Close();
}

namespace Heist;

// OWED(inbox)
public sealed class SeasonGiftPopup : BasicPopup
{
    public void Setup(InboxMessage message, Action? callback) => callback?.Invoke();
}

namespace Heist;

/// <summary>Somebody who asks to be the player's friend.</summary>
public sealed class FriendRequestCard : Component
{
    public const float Height = 70;

    public Label FromText = null!;
    public Button AcceptButton = null!;
    public Button IgnoreButton = null!;

    public int userID { get; private set; }

    public void Init(string from, int userID)
    {
        this.userID = userID;
        FromText.Text = $"{from} : {userID}";
        AcceptButton.Interactable = IgnoreButton.Interactable = true;
    }

    public void DisableButtons() => AcceptButton.Interactable = IgnoreButton.Interactable = false;
}

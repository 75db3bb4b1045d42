/*
 * Shows one friend request with its two answers, which FriendsScreen disables while an answer is
 * under way and enables again if it is refused.
 */
namespace Heist;

/// <summary>Somebody who asks to be the player's friend.</summary>
public sealed class FriendRequestCard : Component
{
    /// <summary>
    /// FriendsScreen multiplies this by the number of requests to size its list: three make 210.
    /// </summary>
    public const float Height = 70;

    public Label FromText = null!;
    public Button AcceptButton = null!;
    public Button IgnoreButton = null!;

    public int userID { get; private set; }

    public void Init(string from, int userID)
    {
        this.userID = userID;
        FromText.Text = $"{from} : {userID}";
        EnableButtons(true);
    }

    public void DisableButtons() => EnableButtons(false);

    public void EnableButtons(bool enable) => AcceptButton.Interactable = IgnoreButton.Interactable = enable;
}

/*
 * Fills one row of the friends list from a public profile; FriendsScreen calls Setup for each
 * friend whenever it fills the list.
 */
namespace Heist;

/// <summary>A friend's row.</summary>
public sealed class FriendCard : Component
{
    public Label _name = null!;
    public Label _title = null!;
    public Label _rank = null!;
    public Label _level = null!;
    public Button MessageButton = null!;
    public MaskLoader maskLoader = null!;

    public PlayerPublicProfile friend { get; private set; }

    public void Setup(PlayerPublicProfile friend)
    {
        this.friend = friend;
        _name.Text = friend.Nickname;
        (_title.Object.Active, _title.Text) = (friend.Title != "", friend.Title);
        _rank.Text = $"{Constants.TransformPlayerRank(friend.Rank)}";
        // A level of -1 is shown as two dashes, while 0 is written as a number.
        _level.Text = friend.Level == -1 ? "--" : $"{friend.Level}";
        maskLoader.Init(friend.MaskName);
    }
}

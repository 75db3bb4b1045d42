namespace Heist;

public sealed partial class PlayerProfile
{
    private readonly HashSet<int> answeredRequests = [];

    public event Action? OnFriendsListChanged;

    /// <summary>The friends have changed since their profiles were fetched.</summary>
    public bool FriendsListIsDirty { get; private set; }
    public List<int> FriendListIDs { get; private set; } = [];

    /// <summary>Everybody who has been a friend at some time in this run.</summary>
    public Dictionary<int, bool> FriendsListDictionary { get; } = [];

    /// <summary>The requests that wait for the player's answer, each with the text that its sender gave.</summary>
    public Dictionary<int, string> FriendRequestIDs { get; private set; } = [];

    /// <summary>By the id as the player entered it.</summary>
    public Dictionary<string, int> FriendRequestsSent { get; private set; } = [];

    /// <summary>The last list that the friends screen was given. Nothing fills the next: members are always fetched.</summary>
    public Dictionary<int, PlayerPublicProfile>? LocallyCachedFriends { get; set; }
    public Dictionary<int, PlayerPublicProfile>? LocallyCachedClanMembers { get; set; }

    public void LoadFriendsSection(DataSection ds)
    {
        FriendsListIsDirty = true;
        FriendListIDs = [];
        FriendRequestIDs = [];
        FriendRequestsSent = [];
        ds.Get("list", FriendListIDs);
        ds.Get("sent", FriendRequestsSent);
        ds.Get("requests", FriendRequestIDs);
        foreach (int id in FriendListIDs)
            FriendsListDictionary.TryAdd(id, true);
        OnFriendsListChanged?.Invoke();
    }

    /// <summary>The callback hears a refusal: an error, or none when its code has been told already.</summary>
    public void SendFriendRequest(string friendID, string? message, Action<string?>? onRefused = null) =>
        Ask(
            "friend request",
            IfRefused.Answered,
            json => json.Name("friendID").Value(friendID).Name("message").Value(message),
            (error, reply) =>
            {
                if (LogIfFailed(error) || GetErrorCode(reply, showPopup: true) != "")
                    onRefused?.Invoke(error);
            }
        );

    /// <summary>The answer to this request is still on its way, and there must be no second one.</summary>
    public bool IsAnswered(int friendID) => answeredRequests.Contains(friendID);

    public void AcceptFriendRequest(int friendID, Action<string?>? callback = null) =>
        AnswerFriendRequest(friendID, "accept friend", json => json.Name("friendID").Value($"{friendID}"), callback);

    public void IgnoreFriendRequest(int friendID, Action<string?>? callback = null) =>
        AnswerFriendRequest(friendID, "ignore friend", json => json.Name("friendID").Value(friendID), callback);

    public void SendMessageToFriend(string friendID, string? message, Action<string>? onRefused = null) =>
        Ask(
            "send message",
            IfRefused.Answered,
            json => json.Name("friendID").Value(friendID).Name("message").Value(message),
            (error, _) =>
            {
                if (LogIfFailed(error))
                    onRefused?.Invoke(error!);
            }
        );

    public void AddFacebookInvites(string? to)
    {
        if (!string.IsNullOrEmpty(to))
            Ask("invites sent", IfRefused.Unnoticed, json => json.Name("to").Value(to));
    }

    private void AnswerFriendRequest(int friendID, string command, Dataset.FillParamsCallback parameters, Action<string?>? callback)
    {
        answeredRequests.Add(friendID);
        Ask(command, IfRefused.Answered, parameters, (error, _) =>
        {
            answeredRequests.Remove(friendID);
            LogIfFailed(error);
            callback?.Invoke(error);
        });
    }
}

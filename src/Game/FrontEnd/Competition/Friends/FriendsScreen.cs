namespace FE;

/// <summary>The player's friends, those who ask to be, and the way to ask somebody by his id.</summary>
public sealed class FriendsScreen : UiScreen
{
    public Animator mainAnimator = null!;
    public FriendCard friendCardTemplate = null!;
    public FriendRequestCard friendRequestCardTemplate = null!;
    public GameObjectsContainer friendCardContainer = null!;
    public GameObjectsContainer friendRequestsContainer = null!;
    public Element FriendRequestTransform = null!;
    public SceneObject NoFriends = null!;
    public SceneObject FriendsHolder = null!;
    public SceneObject NoRequests = null!;
    public SceneObject RequestsHolder = null!;

    /// <summary>It also shows how the last request went.</summary>
    public TextInput friendRequestInput = null!;
    public TextInput YourUserID = null!;

    private readonly List<FriendRequestCard> friendRequestCards = [];
    private string? lastAsked;
    private bool isAsking;

    public static string requestSent => Texts.Get("friends_text", "SENT");

    public static string alreadySent => Texts.Get("friends_text", "ALREADY_REQUESTED");

    /// <summary>There are friends whose profiles have been asked for and have not come yet.</summary>
    public bool isLoading => isAsking && Profile.FriendListIDs.Count > 0;

    /// <summary>The last time they did not come at all.</summary>
    public bool hasFailed { get; private set; }

    private static PlayerProfile Profile => PlayerProfile.instance;

    private bool ShowsResult => friendRequestInput.Text == requestSent || friendRequestInput.Text == alreadySent;

    public static void OnClickMessage(string friendID, string friendName)
    {
        Debug.Info("on click message");
        Director.instance.Live()?.OnEvent(Noteable.Inbox);
    }

    public void OnClickAccept(int userID, FriendRequestCard card)
    {
        card.DisableButtons();
        Profile.AcceptFriendRequest(userID, error => OnAnswered(userID, error));
    }

    public void OnClickIgnore(int userID, FriendRequestCard card)
    {
        card.DisableButtons();
        Profile.IgnoreFriendRequest(userID, error => OnAnswered(userID, error));
    }

    public void OnSyncClicked() { }

    public void OnShown() => OnInvoked();

    public void OnHidden() => ResetDismissedComponents();

    public void ToggleFriendsList(bool show) => (FriendsHolder.Active, NoFriends.Active) = (show, !show);

    public void ToggleRequests(bool show) => (RequestsHolder.Active, NoRequests.Active) = (show, !show);

    public void ResetUserIDInput() => YourUserID.Text = Profile.publicID;

    public void OnFriendsListChanged()
    {
        isAsking = true;
        Profile.GetFriends(Profile.FriendListIDs, clanMembers: false, OnFriendListResponse);
    }

    /// <summary>After an error the list stays as it was.</summary>
    public void OnFriendListResponse(string? error, Dictionary<int, PlayerPublicProfile>? friends)
    {
        (isAsking, hasFailed) = (false, !string.IsNullOrEmpty(error));
        if (friends == null || this == null)
            return;
        Profile.LocallyCachedFriends = friends;
        ToggleFriendsList(friends.Count > 0);
        friendCardContainer.Object.Fill(friendCardTemplate, friends.Values, static (card, friend) => card.Setup(friend));
    }

    public void OnSendFriendRequestClicked()
    {
        string id = friendRequestInput.Text;
        if (id == "" || ShowsResult)
            return;
        friendRequestInput.EndEdit();
        if (Profile.FriendRequestsSent.ContainsKey(id))
        {
            friendRequestInput.Text = alreadySent;
            return;
        }
        Profile.SendFriendRequest(id, Profile.nick, error => OnRefused(id, error));
        (friendRequestInput.Text, lastAsked) = (requestSent, id);
    }

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        if (profile == null)
            return;
        ToggleRequests(profile.FriendRequestIDs.Count > 0);
        FriendRequestTransform.Size = FriendRequestTransform.Size with { Y = FriendRequestCard.Height * profile.FriendRequestIDs.Count };

        friendRequestCards.Clear();
        friendRequestsContainer.Object.Fill(friendRequestCardTemplate, profile.FriendRequestIDs, (card, request) =>
        {
            card.Init(request.Value, request.Key);
            card.EnableButtons(!profile.IsAnswered(request.Key));
            friendRequestCards.Add(card);
        });
    }

    protected override void OnEnable() => Profile.Live()?.OnFriendsListChanged += OnFriendsListChanged;

    protected override void OnDisable() => Profile.Live()?.OnFriendsListChanged -= OnFriendsListChanged;

    protected override void OnStep()
    {
        if (friendRequestInput.IsFocused && ShowsResult)
            friendRequestInput.Text = "";
    }

    /// <summary>Nothing has been sent after all. The player finds what he has typed, to put it right.</summary>
    private void OnRefused(string id, string? error)
    {
        if (this == null)
            return;
        if (!string.IsNullOrEmpty(error))
            Requests.ShowError(error);
        if (id == lastAsked && friendRequestInput.Text == requestSent)
            friendRequestInput.Text = id;
    }

    /// <summary>A request that was answered goes with the list's next change. After a refusal the player may try again.</summary>
    private void OnAnswered(int userID, string? error)
    {
        if (this == null || string.IsNullOrEmpty(error))
            return;
        Requests.ShowError(error);
        friendRequestCards.Find(card => card.userID == userID).Live()?.EnableButtons(true);
    }

    /// <summary>The lists are filled at every visit, and the friends asked for: their names, masks and levels change without a word.</summary>
    protected override void PerformInvoke()
    {
        ResetUserIDInput();
        friendRequestInput.Text = "";
        OnPlayerProfileUpdated(Profile);

        OnFriendListResponse(null, Profile.LocallyCachedFriends ?? []);
        OnFriendsListChanged();

        Profile.RefreshTransactionQueue(null);
        mainAnimator.SetBool(ShowParam, true);
    }

    protected override void PerformDismiss() => mainAnimator.SetBool(ShowParam, false);
}

/*
 * Builds the friends screen and wires its controls to a FriendsScreen component, which handles the
 * clicks and holds the loading state. Build makes the two card templates first, then the player's
 * figure, the id panels and the two lists. AddRequests and AddFriends give the screen the
 * containers for its cards and the nodes to show when there are none. The card buttons read their
 * friend or user id when clicked, so a template can be built before it has any data.
 */
using Content.Characters;
using FE;

namespace Content.Screens;

/// <summary>The player waves under his id, the requests in the middle, and the friends at the right.</summary>
internal static class FriendsScene
{
    private const string Name = "friends";
    private const int LongestId = 24;
    private static readonly TextTable Text = new("friends_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Friends");
        FriendsScreen screen = root.Add(new FriendsScreen { friendCardTemplate = NewFriend() });
        // Set after the screen exists, because the request card's buttons call methods on this
        // very instance. The friend card calls a static method and can be made in the initialiser
        // above.
        screen.friendRequestCardTemplate = NewRequest(screen);
        Figure player = Figures.Unmasked("Player", Clips.Repeating("wave"));
        // AddTo turns the stand by 180 + yaw, here 150 degrees, and answers the stand, so
        // PlayerLook sits there and not on the figure.
        HallFigure.AddTo(root, player.Object, new(-1.85f, 0, -0.5f), yaw: -30).Add(new PlayerLook(player));
        canvas.AddShade();
        canvas.AddTitle(Text["FRIENDS"], "user");

        SceneObject own = canvas.AddPanel("Own id", Grid.Left(3, bottom: 244), Text["OWN_ID"], icon: "key");
        screen.YourUserID = own.AddField("Your id", Place.Row(50, 46, 20));
        // The typed value is ignored: every change is answered by the screen's own reset.
        screen.YourUserID.Changed.Bind(_ => screen.ResetUserIDInput());
        own.AddLabel(Text["OWN_ID_LINE"], Place.Row(108, 22, 20), Theme.Note.Left);

        SceneObject ask = canvas.AddPanel("Ask", Grid.Right(4, bottom: 244, skip: 5), Text["ASK_HEADING"], icon: "useradd");
        // The field stops 20 + 112 = 132 from the panel's right edge. The button beside it takes
        // 20 + 100 = 120, which leaves 12 between them.
        screen.friendRequestInput = ask.AddField("Friend's id", Place.Row(50, 46, 20).Indented(0, 112), Text["ASK_HINT"], LongestId);
        // Submitting the field and pressing the button run the same handler. Neither passes the
        // text along.
        screen.friendRequestInput.Submitted.Bind(_ => screen.OnSendFriendRequestClicked());
        ask.AddButton(Text["ASK"], Place.TopRight(20, 48, 100, 44), Face.Go).OnClick(screen.OnSendFriendRequestClicked);
        ask.AddLabel(Text["ASK_LINE"], Place.Row(108, 22, 20), Theme.Note.Left);

        AddRequests(screen, canvas.AddPanel("Requests", Grid.Right(4, top: 260, skip: 5), Text["REQUESTS_HEADING"], icon: "bell"));
        AddFriends(screen, canvas.AddPanel("List", Grid.Right(5), Text["FRIENDS_HEADING"], icon: "crew"));
        screen.mainAnimator = root.AddMotion();
    }

    private static void AddRequests(FriendsScreen screen, SceneObject panel)
    {
        SceneObject well = panel.AddWell("Well", Place.Inset(new Edges(16, 50, 16, 16)));
        // The last argument leaves no spacing between rows, because each request card carries its
        // own gap in the inset of its ground.
        ScrollView list = well.AddScrollView("Requests", Place.Inset(new Edges(8, 8, 2, 8)), 0);
        screen.RequestsHolder = list.Object;
        screen.FriendRequestTransform = list.Content;
        screen.friendRequestsContainer = list.Content.Object.Add<GameObjectsContainer>();
        // Unlike the notices for friends, this one has no condition here. The screen gets both the
        // list and the notice and has to switch them itself.
        screen.NoRequests = well.AddEmptyNotice(Place.Sized(360, 200), "bell", Text["NO_REQUESTS"], Text["NO_REQUESTS_LINE"]).Object;
    }

    private static void AddFriends(FriendsScreen screen, SceneObject panel)
    {
        SceneObject well = panel.AddWell("Well", Place.Inset(new Edges(16, 50, 16, 16)));
        ScrollView list = well.AddScrollView("Friends", Place.Inset(new Edges(8, 8, 2, 8)));
        screen.FriendsHolder = list.Object;
        screen.friendCardContainer = list.Content.Object.Add<GameObjectsContainer>();

        // NoFriends wraps three notices whose conditions exclude each other and cover every case.
        // Loading comes first: with isLoading and hasFailed both true, only the loading rows show.
        // All three still depend on this node being active.
        SceneObject none = screen.NoFriends = well.AddNode("No friends", Place.All);
        var notice = Place.Sized(420, 200);
        none.AddWhile("Waiting", Place.All, () => screen.isLoading).AddLoadingRows(Place.Inset(8), 68);
        none.AddWhile("Failed", Place.All, () => !screen.isLoading && screen.hasFailed)
            .AddEmptyNotice(notice, "nowifi", Text["FAILED"], Text["FAILED_LINE"]);
        none.AddWhile("Nobody", Place.All, () => !screen.isLoading && !screen.hasFailed)
            .AddEmptyNotice(notice, "crew", Text["NO_FRIENDS"], Text["NO_FRIENDS_LINE"]);
    }

    private static FriendCard NewFriend()
    {
        SceneObject row = ScreenKit.NewNode("Friend", Place.Sized(440, 68));
        row.AddShape("Ground", Place.All, Shapes.Row);
        MaskLoader portrait = row.AddMaskPortrait(Place.Left(14, 0, 48, 48));
        // The right indent of 132 keeps names off the rank, which ends 68 + 56 = 124 from the
        // right edge. The rank in turn clears the button, which ends at 14 + 42 = 56.
        SceneObject names = row.AddColumn("Names", Place.All.Indented(80, 132), 1, Align.Middle);
        row.AddLabel(Text["RANK"], Place.Right(68, 13, 56, 16), Theme.Note.Sized(13));
        FriendCard card = row.Add(
            new FriendCard
            {
                maskLoader = portrait,
                _level = row.AddLevelBadge(Place.Left(60, -17, 0, 21)),
                _name = names.AddPlayerText("Name", default, Theme.Value.Left),
                _title = names.AddLabel(Words.For("Title"), default, Theme.Note.Left).OfAnyLength(),
                _rank = row.AddNumber("Rank", Place.Right(68, -8, 56, 24), Theme.Name.In(Theme.Gold)),
                MessageButton = row.AddRoundButton("Message", Place.Right(14, 2, 42, 42), "mail", Face.Plain),
            }
        );
        // The friend is read from the card on the click, so it must be set before the button can
        // be used.
        card.MessageButton.OnClick(() => FriendsScreen.OnClickMessage($"{card.friend.PlayerID}", card.friend.Nickname));
        return card;
    }

    private static FriendRequestCard NewRequest(FriendsScreen screen)
    {
        SceneObject row = ScreenKit.NewNode("Friend request", Place.Sized(340, FriendRequestCard.Height));
        // The ground is inset by 3 above and below, so two neighbouring cards show a gap of 6
        // though the list adds none.
        row.AddShape("Ground", Place.Inset(new Edges(0, 3)), Shapes.Row);
        FriendRequestCard card = row.Add(
            new FriendRequestCard
            {
                FromText = row.AddParagraph(Words.For("Sender"), Place.Inset(new Edges(14, 10, 116, 10)), Theme.Value.Left.Sized(16))
                    .Literal(),
                IgnoreButton = row.AddRoundButton("Ignore", Place.Right(64, 2, 42, 42), "close", Face.Stop),
                AcceptButton = row.AddRoundButton("Accept", Place.Right(12, 2, 42, 42), "check", Face.Go),
            }
        );
        card.FromText.AlignY = Align.Middle;
        // Both handlers get the card as well as its id, and both read the id on the click, not
        // now.
        card.AcceptButton.OnClick(() => screen.OnClickAccept(card.userID, card));
        card.IgnoreButton.OnClick(() => screen.OnClickIgnore(card.userID, card));
        return card;
    }
}

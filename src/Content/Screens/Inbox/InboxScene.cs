/*
 * Builds the inbox screen and connects its parts to an InboxScreen, which receives the presses and
 * decides what is shown. Build adds the figure, then the main layer with the list and its buttons,
 * then the letter popup, then a layer that blocks clicks; on the canvas a later layer lies over
 * the earlier ones, so this order matters. The list repeats the cell from InboxRows. The fade and
 * the popup's title are not pushed by events: callbacks read the animator's flag and the popup's
 * active message each frame.
 */
using FE;

namespace Content.Screens;

/// <summary>A hare on a heap of letters, the column of messages, and under it what can be done with the selected one.</summary>
internal static class InboxScene
{
    private const string Name = "inbox";
    private const float ListBottom = 604;
    private const float ButtonsBottom = Theme.Margin + Shapes.Lip;
    private const float ButtonHeight = 60;
    private const float ButtonWidth = 228;
    /// <summary>
    /// A button's width of 228 and a gap of 14.
    /// </summary>
    private const float ButtonStep = 242;
    private const int Columns = 7;
    private const int Letters = 150;

    private static readonly TextTable Text = new("inbox_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Inbox");
        InboxScreen screen = root.Add<InboxScreen>();
        HallFigure
            .AddTo(root, "hare", "sit-swinging", new(-1.42f, 0, -0.55f), yaw: -26, lift: 0.14f)
            .AddChild("Heap")
            .Add(
                new MeshRenderer
                {
                    Mesh = MeshBuilder.Mesh("Heap of letters", new Bounds(new(-1.5f), new(1.5f)), Heap),
                    Material = Material.Figure,
                }
            );

        SceneObject main = canvas.AddNode("Main", Place.All);
        main.AddShade();
        main.AddTitle(Text["POST"], "mail");
        Place list = Grid.Right(Columns, bottom: ListBottom);
        screen.SmallMessageContainer = main.AddList("Messages", list, InboxRows.NewCell(), 0);
        screen.NoMessages = main.AddPanel("No messages", list).Hidden();
        screen.NoMessages.AddEmptyNotice(Place.Sized(460, 200), "mail", Text["NO_POST"], Text["NO_POST_LINE"]);
        AddButtons(screen, main);
        screen.messagePopup = AddPopup(screen, canvas);
        // An unseen area over the whole canvas, added last so that, while active, it takes the
        // clicks meant for the list, the buttons and the popup.
        screen.screenBlock = canvas.AddNode("Block", Place.All).Add<HitArea>().Object.Hidden();

        Animator animator = screen.mainAnimator = root.AddMotion();
        // Declares the flag that the callback below reads.
        animator.Machine!.Bool(InboxScreen.FadeParam);
        // The group sits on the main layer, so the hare and the popup don't fade with it. A set
        // flag takes the alpha down to 0 and a cleared one up to 1, a full change lasting
        // Theme.Normal seconds; turning back halfway simply runs on from the present alpha.
        Group shown = main.Add<Group>();
        root.Every(() =>
            shown.Alpha = Maths.Clamp01(shown.Alpha + (animator.GetBool(InboxScreen.FadeParam) ? -1 : 1) * Clock.Delta / Theme.Normal)
        );
    }

    /// <summary>
    /// Six buttons share three places counted from the right: claim or accept at 0, delete or
    /// decline at 1, claim all or decline all at 2. Declining one request goes through
    /// OnDeleteMessage, just as deleting a letter does, so a change to that handler touches both.
    /// </summary>
    private static void AddButtons(InboxScreen screen, SceneObject main)
    {
        (screen.claimAllButton, screen.claimAllButtonObject) = Add(2, Text["CLAIM_ALL"], Face.Plain, "gift", screen.OnClaimAllRewards);
        (screen.deleteButton, screen.deleteButtonObject) = Add(1, Text["DELETE"], Face.Stop, "trash", screen.OnDeleteMessage);
        (screen.claimButton, screen.claimButtonObject) = Add(0, Text["CLAIM"], Face.Go, "check", screen.OnClaimRewards);
        (screen.declineAllClanButton, screen.declineAllClanButtonObject) = Add(
            2,
            Text["DECLINE_ALL"],
            Face.Quiet,
            "trash",
            screen.OnDeclineAllRequests
        );
        (screen.declineClanButton, screen.declineClanButtonObject) = Add(1, Text["DECLINE"], Face.Stop, "close", screen.OnDeleteMessage);
        (screen.acceptClanButton, screen.acceptClanButtonObject) = Add(0, Text["ACCEPT"], Face.Go, "useradd", screen.OnAcceptClanRequest);
        // These lie exactly on the letters' three buttons, so the two sets must not be active
        // together.
        screen.declineAllClanButtonObject.Active = screen.declineClanButtonObject.Active = screen.acceptClanButtonObject.Active = false;

        (Button, SceneObject) Add(int fromRight, Words text, Face face, string icon, Action press)
        {
            // Place 2, for example, begins 2 * 242 = 484 beyond the margin.
            var place = Place.BottomRight(Theme.Margin + fromRight * ButtonStep, ButtonsBottom, ButtonWidth, ButtonHeight);
            FaceButton button = main.AddButton(text, place, face, icon, isMain: fromRight == 0).OnClick(press);
            // Both buttons at place 0, claim and accept, answer to Enter, which is one more reason
            // to have just one of them active.
            return (fromRight == 0 ? button.OnKey(Key.Enter) : button, button.Object);
        }
    }

    /// <summary>
    /// The popup closes and deletes by its own handlers, but claiming belongs to the screen, so the
    /// claim button is bound to both: the popup closes and the screen claims.
    /// </summary>
    private static InboxMessagePopup AddPopup(InboxScreen screen, SceneObject canvas)
    {
        const float Width = 640;
        const float TallestText = 250;
        DialogBox box = canvas.AddDialogBox("Letter", Words.For("Sender"), Words.For("Text"), "mail", Face.Plain, Width);
        InboxMessagePopup popup = box
            .Object.Hidden()
            .Add(new InboxMessagePopup { BodyText = box.Message.Literal(), rewardPanelTemplate = Rewards.Small });
        box.Title.Literal();
        popup.Rewards = box.Body.AddWell("Enclosed", Place.Sized(0, Rewards.SmallSize.Y + 20));
        popup.RewardLayout = popup.Rewards.Add<Clip>().Object.AddRow("Rewards", Place.All, 4);

        popup.CloseButton = box.AddButton(Text["LETTER_CLOSE"], Face.Quiet).OnKey(Key.Escape).OnClick(popup.OnCloseClick);
        popup.DeleteButton = box.AddButton(Text["LETTER_DELETE"], Face.Stop).OnClick(popup.OnDeleteClick);
        popup.ReplyButton = box.AddButton(Text["LETTER_REPLY"], Face.Plain).OnClick(popup.OnReplyClick);
        popup.ClaimButton = box.AddButton(Text["LETTER_CLAIM"], Face.Go, isMain: true)
            .OnKey(Key.Enter)
            .OnClick(popup.Close)
            .OnClick(screen.OnClaimRewards);
        box.OnClickOutside(popup.OnCloseClick);

        LayoutSize room = box.Message.Object.GetOrAdd<LayoutSize>();
        // Kept by the callback below from frame to frame: the message that the title was last
        // written for.
        InboxMessage? headed = null;
        box.Object.Every(() =>
        {
            // The text's room grows with the text up to the limit: a text 120 high gets 120, one
            // 400 high gets 250.
            room.Preferred = room.Preferred with { Y = MathF.Min(TallestText, box.Message.PreferredHeight) };
            // The title is formatted only when another message becomes active, not each frame.
            if (headed != popup.ActiveMessage)
                box.Title.Text = Text.Format("FROM", (headed = popup.ActiveMessage)!.From);
        });
        box.Object.Sounding("panel-open");
        box.Object.AddMotion(new Panel { ShowsWhenActivated = true });
        return popup;
    }

    /// <summary>
    /// Piles the letters into an oval mound. Each quantity hashes the letter's index with a number
    /// of its own, so angle, distance and tilt don't move together, and the heap comes out the same
    /// each time. The letters' centres stay within 0.95 to the sides and from -0.8 to 0.6 in depth;
    /// if the heap is widened, the mesh bounds in Build have to hold it too.
    /// </summary>
    private static void Heap(MeshBuilder m)
    {
        for (int i = 0; i < Letters; i++)
        {
            float angle = Maths.Hash(i, 1) * MathF.Tau;
            // The root spreads the letters evenly over the area: a hash of 0.25 gives a reach of
            // 0.5, so a quarter of them lie in the inner half of the radius, which is a quarter of
            // the disc. Without it they would crowd in the middle.
            float reach = MathF.Sqrt(Maths.Hash(i, 2));
            // The height falls from 0.6 in the middle to 0.04 at the rim; halfway out it is 0.04 +
            // 0.56 * 0.5 * 0.85, about 0.28.
            var at = new Vector3(
                MathF.Cos(angle) * reach * 0.95f,
                0.04f + 0.56f * (1 - reach) * (1 - reach * 0.3f),
                MathF.Sin(angle) * reach * 0.7f - 0.1f
            );
            // The placement lasts only for the letter drawn inside the using, so each one starts
            // from the heap's own origin. The second angle runs from -96 to -40 degrees, the third
            // from -20 to 20.
            using (m.At(at, Maths.Hash(i, 3) * 360, -96 + Maths.Hash(i, 4) * 56, (Maths.Hash(i, 5) - 0.5f) * 40, scale: 0.46f))
                Things.Letter(m);
        }
    }
}

/*
 * Builds the cell that the inbox list repeats: one node holding four complete rows, for a letter,
 * a clan request, a clan gift and a welcome gift, laid over one another and hidden at first.
 * NewCell hands the four to an InboxCell and shows none of them itself. AddRow makes what the four
 * share, AddRewarded puts rewards and a claimed cover on top of that for the three kinds that
 * enclose something, and the callers finish with their own sign or portrait. Callbacks that run
 * each frame keep the looks in step with the row's message.
 */
using FE;

namespace Content.Screens;

/// <summary>The inbox's rows: a sign or a head, the sender over two lines of text, and what is enclosed.</summary>
internal static class InboxRows
{
    private const float Height = 96;
    /// <summary>
    /// The head ends at 18 + 58 = 76, which leaves a gap of 16 before the text.
    /// </summary>
    private const float TextLeft = 92;
    private const int MostRewards = 4;

    private static readonly Place Head = Place.Left(18, 0, 58, 58);
    private static readonly TextTable Text = new("inbox_text");

    public static SceneObject NewCell()
    {
        // Seven grid columns, the same as the list that InboxScene lays out, so the two have to
        // change together.
        SceneObject cell = ScreenKit.NewNode("Message", Place.Sized(Grid.Span(7), Height));
        cell.Add(
            new InboxCell
            {
                letter = AddLetter(cell),
                request = AddRequest(cell),
                gift = AddGift(cell),
                joinGift = AddJoinGift(cell),
            }
        );
        return cell;
    }

    private static InboxSmallMessage AddLetter(SceneObject cell)
    {
        (InboxSmallMessage row, SceneObject line) = AddRewarded<InboxSmallMessage>(cell, "Letter");
        Image sign = row.Object.AddSign("Sign", Head, "mail", Face.Quiet);
        sign.Colour = Theme.Gold;
        Button read = line.AddRoundButton("Read", Place.Square(44), "search");
        // The screen is looked up when the button is pressed, since the cell has no parent yet
        // while it is being built.
        read.OnClick(() => row.Object.GetInParents<InboxScreen>()!.OnRead(row));
        row.Object.Every(() =>
        {
            // Chosen anew each frame, because the row has no message yet when it is built.
            sign.Sprite = Icons.Get(SignOf(row));
            row.RewardLayout.Active = row.hasRewards;
            // Hides the rewards past the fourth: with six children, numbers 4 and 5 go off while 0
            // to 3 are left alone, and with four or fewer nothing happens.
            for (int i = MostRewards; i < row.RewardLayout.Children.Count; i++)
                row.RewardLayout.Children[i].Active = false;
        });
        return row;
    }

    /// <summary>
    /// A category named here wins over the rewards, so an "i" letter with something enclosed still
    /// shows the chat sign. Other categories, and a row without a message, go by hasRewards alone.
    /// </summary>
    private static string SignOf(InboxScreenMessage row) =>
        row.message?.Category switch
        {
            "sr" or "srr" => "trophy",
            "ae" or "aep" => "flag",
            "i" => "chat",
            _ => row.hasRewards ? "gift" : "mail",
        };

    private static InboxClanGiftMessage AddGift(SceneObject cell)
    {
        (InboxClanGiftMessage row, SceneObject line) = AddRewarded<InboxClanGiftMessage>(cell, "Clan gift");
        row.fromMask = row.Object.AddPortrait("Head", Head, Theme.Violet);
        // The safe is only for show: its frame lets the pointer by, so a press there counts for
        // the row.
        line.AddTile("Safe", Place.Square(64), 3, Things.SpriteOf("safe_platinum")).Frame.CatchesPointer = false;
        return row;
    }

    private static InboxClanJoinGiftMessage AddJoinGift(SceneObject cell)
    {
        (InboxClanJoinGiftMessage row, SceneObject line) = AddRewarded<InboxClanJoinGiftMessage>(cell, "Welcome gift");
        row.Object.AddSign("Sign", Head, "crew", Face.Crew);
        line.AddTile("Safe", Place.Square(64), 3, Things.SpriteOf("safe_platinum")).Frame.CatchesPointer = false;
        return row;
    }

    private static InboxClanRequestMessage AddRequest(SceneObject cell)
    {
        (InboxClanRequestMessage row, SceneObject line) = AddRow<InboxClanRequestMessage>(cell, "Request");
        row.fromMask = row.Object.AddPortrait("Head", Head, Theme.Blue);
        line.AddTag(Text["APPLICANT"], default, Theme.Violet);
        return row;
    }

    /// <summary>
    /// The rewards join the line right after the texts, so whatever a caller adds to the returned
    /// line, such as a safe or the read button, stands to the right of them.
    /// </summary>
    private static (T Row, SceneObject Line) AddRewarded<T>(SceneObject cell, string name)
        where T : InboxSmallMessage, new()
    {
        (T row, SceneObject line) = AddRow<T>(cell, name);
        (row.RewardLayout, row.rewardPanelTemplate) = (line.AddRow("Rewards", default, 0), Rewards.Small);

        // Covers the whole row, nearly opaque. Activating this one node plays everything: the
        // stars burst, and the Panel fades the cover in and pops its "Cheer" child, which it finds
        // by name.
        row.celebration = row.Object.AddShape("Celebration", Place.All, Shapes.Panel(18, Theme.Mint, alpha: 0.97f)).Object.Hidden();
        SceneObject cheer = row.celebration.AddRow("Cheer", Place.All, 10);
        cheer.AddSign("Tick", Place.Square(44), "check", Face.Go);
        cheer.AddLabel(Text["CLAIMED"], default, Theme.Subtitle.In(Theme.Mint));
        StarBurst.AddTo(row.celebration, "claim", 26, 300).Active = true;
        new Panel
        {
            ShowsWhenActivated = true,
            ShowSeconds = Theme.Normal,
            Looks = [PanelLook.Fade, PanelLook.Pop with { Child = "Cheer" }],
        }.AddTo(row.celebration);
        // Callers add their sign or head after this method returns, and a later sibling is drawn
        // on top, so the cover has to be moved back to the end.
        row.celebration.Every(row.celebration.MoveToLast);
        return (row, line);
    }

    private static (T Row, SceneObject Line) AddRow<T>(SceneObject cell, string name)
        where T : InboxScreenMessage, new()
    {
        // All four rows fill the same cell, so each starts hidden and the one that fits the
        // message has to be activated.
        SceneObject root = cell.AddNode(name, Place.All).Hidden();
        T row = root.Add(new T { unread = Theme.NavyLight.WithAlpha(0.95f), selected = Colour.Hex("#34459A") });
        row.background = root.AddShape("Ground", Place.All, Shapes.Gradient(Colour.White, Colour.Hex("#B4B9D2"), 18), row.unread)
            .Catching();
        row.selectionButton = root.Add<ClickSound>().Object.Add<Button>().OnClick(row.OnClick);
        Image edge = root.AddShape("Edge", Place.Inset(1), Shapes.Ring(2, 18), Theme.Edge);
        SceneObject dot = root.AddShape("Unread", Place.TopLeft(8, 8, 13, 13), Shapes.Chip(Face.Stop)).Object;
        root.Every(() =>
        {
            // Selection is read off the ground's colour, so the selected colour must differ from
            // the unread one and be set on the ground exactly. It outranks hovering.
            edge.Colour =
                row.background.Colour == row.selected ? Theme.Text
                : row.selectionButton.IsHovered ? Theme.Blue
                : Theme.Edge;
            // Without a message the comparison with null is false, and the dot stays hidden.
            dot.Active = row.message?.Read == 0;
        });

        SceneObject line = root.AddRow("Line", Place.All.Indented(TextLeft, 16), 10);
        // Starts at no width and takes, by its flexible size, all that the rewards and buttons on
        // the line leave over.
        SceneObject texts = line.AddNode("Texts", Place.Sized(0, Height));
        texts.Add(new LayoutSize { Flexible = 1 });
        SceneObject heading = texts.AddRow("Heading", Place.Row(12, 24), 12, Align.Start);
        row.fromText = heading.AddPlayerText("Sender", default, Theme.Value.Left.Sized(18)).Yielding();
        row.timeStamp = heading.AddPlayerText("Time", default, Theme.Note.Sized(13));
        row.messageText = texts.AddParagraph(Words.For("Text"), Place.Row(40, 46), Theme.Body.Left.Sized(15.5f)).Literal();
        return (row, line);
    }
}

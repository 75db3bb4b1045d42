/*
 * Builds the chat's parts: a running ticker, an input with its send button, the van's rising
 * bubbles and the clan's scrolling list. Each Add method creates the nodes, hands them to the
 * component that drives them, and returns that component. The van chat makes its bubbles at once
 * as a fixed pool, whereas the clan list recycles a cell that BuildCell registers as a template.
 * Both kinds of message share AddBalloon and AddSpeech, so a change there shows in both.
 */
using FE;

namespace Content.Screens;

/// <summary>The chat's views and its field, for any screen to add.</summary>
public static class ChatParts
{
    /// <summary>
    /// Registers the template and loads it again, so both uses must keep the same name.
    /// </summary>
    private const string CellName = "ClanChatBubble";
    private const int TickerLines = 6;
    /// <summary>
    /// Sets the buffer, the history and the pool alike, so that there is a bubble for each line
    /// kept.
    /// </summary>
    private const int VanBubbles = 5;
    private const int ClanHistory = 50;
    /// <summary>
    /// Also the width of the indent on our own lines, which keeps them clear of the portrait
    /// column.
    /// </summary>
    private const float PortraitSide = 46;

    private static readonly TextTable Text = new("clan_text");
    private static readonly Face Theirs = new("#303C7C", "#28326B", "#161C42");
    private static readonly Face Ours = new("#1FB79A", "#0F8478", "#07443F");
    private static readonly TextStyle Speech = Theme.Body.Left.Sized(16).In(Theme.Text);

    /// <summary>A band without ground that clips its own lines.</summary>
    public static Ticker AddTicker(this SceneObject parent, string name, Place place)
    {
        SceneObject band = parent.AddNode(name, place);
        band.Add<Clip>();
        // The lines are made with no width and may not cut, so a text of any length runs on to the
        // right from its left pivot. ExpectsCut keeps the screen check from reporting them. The
        // number is ignored and only lets Select call this.
        TickerText Line(int _)
        {
            Label label = band.AddLabel(Words.For("Ticker line"), Place.Left(0, 0, 0, 24), Speech);
            label.Cuts = false;
            label.LeastSize = 0;
            label.ExpectsCut = true;
            label.Element.Pivot = new Vector2(0, 0.5f);
            return label.Object.Add(new TickerText { label = label });
        }

        return band.Add(
            new Ticker
            {
                speed = 46,
                margin = 64,
                messagesFromHistory = 2,
                _fastForwardFraction = 0.05f,
                texts = [.. Enumerable.Range(0, TickerLines).Select(Line)],
            }
        );
    }

    /// <summary>A field with its button. It keeps the keyboard after a line is sent.</summary>
    public static TextInput AddChatField(this SceneObject parent, Place place, Words hint)
    {
        // The place needs a fixed height, since the button is sized from it: 42 gives a button of
        // 38 and an indent of 50, which leaves 12 between field and button.
        SceneObject row = parent.AddNode("Chat entry", place);
        TextInput field = row.AddField("Chat field", Place.All.Indented(0, place.Size.Y + 8), hint, ChatHelper.MaxMessageLength);
        // Focus is sent by name with no delay instead of being called inside the event, so it
        // comes after the submission is dealt with.
        field.Submitted.Bind(_ => field.Object.SendAfter(0, nameof(TextInput.Focus)));
        // Raises the field's own event, so the button and the keyboard reach the same listeners,
        // the refocusing above included.
        row.AddRoundButton("Send", Place.Right(0, 3, place.Size.Y - 4, place.Size.Y - 4), "play", Face.Go)
            .OnClick(() => field.Submitted.Raise(field.Text));
        return field;
    }

    /// <summary>Bubbles that rise from a field, straight on the scene.</summary>
    public static VanChat AddVanChat(this SceneObject parent, Place place)
    {
        SceneObject root = parent.AddNode("Chat", place);
        // Leaves 48 at the bottom for the entry row's 42. The window is 4 wider on each side and
        // the column is set in by 4, so bubbles keep the line of the field while their edges have
        // room before the clip.
        SceneObject window = root.AddNode("Window", Place.Inset(new Edges(-4, 0, -4, 48)));
        window.Add<Clip>();
        SceneObject column = window.AddColumn("Bubbles", Place.BottomRow(4, 0, 4), 8);
        // With the pivot at the bottom and the height fitted to the content, the column grows
        // upwards from the field.
        column.Get<Element>()!.Pivot = new Vector2(0.5f, 0);
        column.Add(new ContentFitter { Height = true });
        // The indent of 50 is the one AddChatField reserves for its button at a height of 42, so
        // the ground ends where the field does. Change the two together.
        root.AddShape("Ground", Place.BottomRow(0, 42).Indented(0, 50), Shapes.Flat(Shapes.Round), Theme.Navy.WithAlpha(0.9f));
        var view = new ChatiMessageStyle
        {
            chatBufferLines = VanBubbles,
            messagesFromHistory = VanBubbles,
            bubblePool = [.. Enumerable.Range(0, VanBubbles).Select(_ => AddVanBubble(column))],
        };
        // The initializer runs first, so the view and the field are already in place when VanChat
        // is added.
        return root.Add(
            new VanChat { _chatView = root.Add(view), chatInput = root.AddChatField(Place.BottomRow(0, 42), Text["WRITE_TO_VAN"]) }
        );
    }

    /// <summary>
    /// Cells are measured because a bubble's height depends on its text. The template must be
    /// registered under CellName, or loading it gives nothing to take the object from.
    /// </summary>
    public static ChatLoopingStyle AddClanChatList(this SceneObject parent, Place place)
    {
        RecyclingList list = parent.AddList("Chat lines", place, Resources.Load<ClanChatBubble>(CellName)!.Object, 0, spacing: 2);
        list.MeasuresCells = true;
        return list.Object.Add(new ChatLoopingStyle { scrollList = list, messagesFromHistory = ClanHistory });
    }

    /// <summary>
    /// Each pooled bubble carries both sides and can serve either speaker. The bubble itself starts
    /// hidden, with its left side ready and its right side off.
    /// </summary>
    private static ChatBubble AddVanBubble(SceneObject column)
    {
        SceneObject root = column.AddColumn("Bubble", default).Hidden();
        SceneObject left = root.AddRow("Left", default, 0, Align.Start);
        SceneObject right = root.AddRow("Right", default, 0, Align.End).Hidden();
        return root.Add(
            new ChatBubble
            {
                LeftSide = left,
                RightSide = right,
                LeftMessage = left.AddBalloon(Theirs).AddSpeech(),
                RightMessage = right.AddBalloon(Ours).AddSpeech(),
            }
        );
    }

    /// <summary>
    /// One cell can show any kind of line: ours, another member's, a notice or a system message.
    /// All four start hidden, so whoever fills the cell has to show the one it needs, and hide the
    /// others when the cell is used again.
    /// </summary>
    [Template(CellName)]
    private static SceneObject BuildCell()
    {
        SceneObject cell = ScreenKit.NewNode(CellName, Place.Sized(540, 70));
        cell.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Padding = new Edges(4, 4),
            }
        );
        cell.Add(
            new ClanChatBubble
            {
                ourSide = AddOwnSide(cell),
                otherSide = AddOtherSide(cell),
                noSide = AddNotice(cell, "Notice", Theme.Violet),
                system = AddNotice(cell, "System", Theme.Gold),
            }
        );
        return cell;
    }

    /// <summary>
    /// Sets only the time and the text. The kinds of side fill different parts of ChatBubbleSide,
    /// so code reading one must allow for the rest being unset.
    /// </summary>
    private static ChatBubbleSide AddOwnSide(SceneObject cell)
    {
        SceneObject row = cell.AddRow("Ours", default, 8, Align.End).Hidden();
        row.AddNode("Indent", Place.Sized(PortraitSide, 1));
        Label time = row.AddNumber("Time", Place.Sized(40, 18), Theme.Note.Right.Sized(13));
        return row.Add(new ChatBubbleSide { post_time = time, text = row.AddBalloon(Ours).AddSpeech() });
    }

    /// <summary>
    /// The side is added before its parts, unlike in the other builders, because the join button
    /// needs its OnJoinClick. That button starts hidden, so an ordinary line shows none.
    /// </summary>
    private static ChatBubbleSide AddOtherSide(SceneObject cell)
    {
        SceneObject row = cell.AddRow("Theirs", default, 10, Align.Start).Hidden();
        row.Get<StackLayout>()!.AlignY = Align.Start;
        ChatBubbleSide side = row.Add(new ChatBubbleSide { badgeTemplate = ClanBadges.Template });
        SceneObject portrait = row.AddNode("Portrait", Place.Sized(PortraitSide, PortraitSide + 12));
        // Background and mask have the same size but sit 4 apart, at -2 and 2, so the 50 wide
        // pictures slightly overrun the 46 wide node.
        side.maskBackground = portrait.AddIcon(null, Place.Square(PortraitSide + 4, 0, -2));
        side.maskBackground.Object.AddRim();
        side.maskImage = portrait.AddIcon(null, Place.Square(PortraitSide + 4, 0, 2));

        SceneObject balloon = row.AddBalloon(Theirs);
        SceneObject heading = balloon.AddRow("Heading", default, 12, Align.Start);
        side.senderName = heading.AddLabel(Words.For("Sender"), default, Theme.Caption.In(Theme.Violet.Lighter(0.35f)));
        side.post_time = heading.AddNumber("Time", default, Theme.Note.Sized(13));
        side.text = balloon.AddSpeech();
        side.joinButton = row.AddButton(Text["JOIN_JOB"], Place.Sized(100, 46), Face.Go).OnClick(side.OnJoinClick);
        side.joinButton.Object.Hidden();
        return side;
    }

    /// <summary>
    /// Serves both notices and system messages, which differ in name and colour. It has no balloon
    /// and no time, and the text yields when the row is full.
    /// </summary>
    private static ChatBubbleSide AddNotice(SceneObject cell, string name, Colour colour)
    {
        SceneObject row = cell.AddRow(name, Place.Sized(0, 30), 6).Hidden();
        return row.Add(
            new ChatBubbleSide
            {
                maskImage = row.AddIcon(null, Place.Square(30)),
                senderName = row.AddLabel(Words.For("Subject"), default, Theme.Caption.In(colour.Lighter(0.35f))),
                text = row.AddLabel(Words.For("Notice text"), default, Theme.Note.In(Theme.Quiet)).Yielding(),
            }
        );
    }

    /// <summary>As wide as its text until the row has no more room, and then as high as the text needs.</summary>
    private static SceneObject AddBalloon(this SceneObject row, Face face)
    {
        // Padding and stacking belong to the balloon, so a heading and a speech can share it.
        // Yields lets it give up width in a full row, which then makes the speech wrap.
        SceneObject balloon = row.AddShape("Balloon", default, Shapes.Chip(face, 16)).Object;
        balloon.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Spacing = 1,
                Padding = new Edges(14, 8),
            }
        );
        return balloon.Add(new LayoutSize { Yields = true }).Object;
    }

    private static Label AddSpeech(this SceneObject balloon)
    {
        Label speech = balloon.AddParagraph(Words.For("Speech"), default, Speech);
        // Keeps a short message on one line. Without it the text could wrap before the balloon had
        // taken the width the row still offers.
        speech.WrapsReluctantly = true;
        return speech;
    }
}

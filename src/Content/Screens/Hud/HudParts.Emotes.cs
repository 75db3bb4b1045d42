/*
 * Builds what players use to send and see emotes: the bubble for one player's emote, the button
 * with its tray of choices, and the feed of recent lines. The methods lay out nodes and pass them
 * to the game's components Emote, HUDEmotes and EmoteBox, which run them. The nodes named by
 * HudMotion.Shown must keep that name, since the animators find them by it.
 */
using FE;

namespace Content.Screens;

internal static partial class HudParts
{
    private const int EmotesInARow = 5;
    private const int FeedLines = 2;
    private const float EmoteCell = 46;
    private const float FeedLineHeight = 34;

    /// <summary>The bubble in which one player's emotes show.</summary>
    public static Emote AddEmote(this SceneObject parent, Place place, bool hasPoint = true)
    {
        SceneObject holder = parent.AddNode("Emote", place);
        // The animator sits on the holder and moves this child, so the holder keeps its place and
        // stays active while the bubble is away.
        Image bubble = holder.AddShape(HudMotion.Shown, Place.All, hasPoint ? Shapes.Bubble(Face.Pale, point: 7) : Shapes.Chip(Face.Pale));
        return holder.Add(new Emote { image = bubble.Object.AddIcon(null, Place.Inset(1)), animator = HudMotion.PopsUp(holder) });
    }

    /// <summary>A button at the left edge with the tray of emotes above it.</summary>
    public static HUDEmotes AddEmotePanel(this SceneObject parent, float bottom)
    {
        SceneObject root = parent.AddNode("Emotes", Place.BottomLeft(Margin + 3, bottom, 48, 48));
        ButtonLook button = root.AddPressable("Emote button", Place.All, Face.Crew, Shapes.Round).OnKey(Key.E);
        button.Content.AddIcon("smile", Place.Square(32));
        button.Object.AddKeyCap("E", Place.Square(0, 24, -18));

        int count = Icons.Emotes.Length;
        // The count is cast so that a last row that isn't full still gets its space. Twelve
        // choices make 12 / 5 = 2.4, so three rows, and a tray of 5 × 46 + 20 = 250 by 3 × 46 + 20
        // = 158; the 20 is the grid's padding of 10 on both sides.
        Vector2 size = new Vector2(EmotesInARow, MathF.Ceiling((float)count / EmotesInARow)) * EmoteCell + new Vector2(20);
        SceneObject tray = root.AddPanel(HudMotion.Shown, Place.BottomLeft(-3, 60, size.X, size.Y));
        tray.Add(new GridLayout { CellSize = new Vector2(EmoteCell), Padding = 10 });

        // The back key presses the tray's bare rim, which closes it and sends nothing.
        tray.Add(new Hotkey { Key = Key.Escape, Spot = new Vector2(0.015f, 0.5f) });
        // Made before the choices, because each of them is given this panel.
        HUDEmotes panel = root.Add(
            new HUDEmotes
            {
                mainAnimator = HudMotion.EmotePanel(root),
                onSelectSpot = root.AddCue("press"),
                onActivateSpot = root.AddCue("message"),
            }
        );
        // A choice's number is its index among the icons, so the order of Icons.Emotes decides
        // which emote a button stands for.
        for (int i = 0; i < count; i++)
        {
            SceneObject choice = tray.AddIcon(null, default).Catching().Object.Named($"Emote {i}");
            choice.Add(
                new HUDEmoteButton
                {
                    emote = i,
                    emotes = panel,
                    mainAnimator = HudMotion.EmoteButton(choice),
                }
            );
        }
        // The closed state switches the tray off too, but only once the animator runs; until then
        // this keeps it out of sight.
        tray.Hidden();
        return panel;
    }

    /// <summary>
    /// The feed has a fixed stock of lines, and they are the only ones made here.
    /// </summary>
    public static EmoteBox AddEmoteFeed(this SceneObject parent, float bottom)
    {
        const float Spacing = 4;
        const float Width = 180;
        // The root is as high as the full stock: two lines of 34 with 4 each for spacing make 76.
        SceneObject root = parent.AddNode("Emote feed", Place.BottomLeft(Margin, bottom, Width, FeedLines * (FeedLineHeight + Spacing)));
        SceneObject lines = root.AddColumn("Lines", Place.Bottom(0, 0, Width, 0), Spacing, Align.End);
        // The column is as high as the lines in it and is held by its lower edge, so it grows
        // upwards from the bottom of the feed.
        lines.Get<Element>()!.Pivot = new Vector2(0.5f, 0);
        lines.Add(new ContentFitter { Height = true });
        // A line under this hidden node can't be seen; it shows only when it is moved out into the
        // column.
        SceneObject spare = root.AddNode("Spare lines", Place.All).Hidden();
        for (int i = 0; i < FeedLines; i++)
        {
            SceneObject line = spare
                .AddShape("Line", Place.Sized(Width, FeedLineHeight), Shapes.Flat(Shapes.Round), Theme.Navy.WithAlpha(0.8f))
                .Object;
            line.Add(
                new EmoteChat
                {
                    _mask = line.AddIcon(null, Place.Left(2, 0, 38, 38)),
                    _label = line.AddLabel("", Place.Inset(new Edges(44, 0)), Theme.Name.Sized(15).Left).Fitted(),
                    _emote = line.AddIcon(null, Place.Right(4, 0, 34, 34)),
                }
            );
        }

        // The column and the spare node are handed over as root and pool, and "showChat" slides
        // the feed in from 40 units to the left.
        return root.Add(
            new EmoteBox
            {
                _scroll = root.Add(new ScrollView { Content = lines.Get<Element>()!, IsElastic = false }),
                _chatRoot = lines,
                _chatPool = spare,
                _animator = new Panel { Show = "showChat", Looks = [new PanelLook(Offset: new Vector2(-40, 0))] }.AddTo(root),
            }
        );
    }
}

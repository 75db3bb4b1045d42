/*
 * Builds controls that switch, choose, slide, take text or scroll, each as a small tree of objects
 * under the given parent, and returns the component that runs it. Switch, tabs, slider and
 * drop-down make their visible parts first and then hand them to the control. The scrolling views
 * share AddScroller, which makes the clipped window, the content and the bar: the direction must
 * be set on the view before that call, and the content gets its layout after it. BuildTextPrompt
 * assembles a whole dialog from the same pieces, as a template.
 */
namespace Content.Screens;

public static partial class ScreenKit
{
    /// <summary>
    /// Height of one row in a drop-down's list; the list's own height follows from its rows.
    /// </summary>
    private const float ChoiceHeight = 38;

    /// <summary>An on and off switch; 56 x 28 suits it.</summary>
    public static Toggle AddSwitch(this SceneObject parent, string name, Place place, bool isOn = false)
    {
        // Leaves 3 above and below the knob, so a switch 28 high gets one of 22. The height is
        // read from the place itself, which must therefore be fixed: a stretched place holds zero
        // or less there.
        float knob = place.Size.Y - 6;
        SceneObject track = parent.AddShape(name, place, Shapes.Track).Catching().Object;
        track.AddShape("Knob", Place.Left(3, 0, knob, knob), Shapes.Gradient(Face.Pale.Top, Face.Pale.Bottom, Shapes.Round));
        // A second picture of the whole switch, as large as the track and with its own knob at the
        // right. As the toggle's mark it stands for the on state, so no knob has to be moved.
        SceneObject on = track.AddShape("On", Place.All, Shapes.Gradient(Face.Go.Top, Face.Go.Bottom, Shapes.Round)).Object;
        on.AddShape("Knob", Place.Right(3, 0, knob, knob), Shapes.Chip(Face.Pale));
        return AsToggle(track, on, isOn, null);
    }

    /// <summary>A pill of choices of which one is on.</summary>
    public static Tab[] AddTabs(
        this SceneObject parent,
        string name,
        Place place,
        Face face,
        Words[] choices,
        int chosen = 0,
        string[]? icons = null
    )
    {
        SceneObject pill = parent.AddShape(name, place, Shapes.Panel(Shapes.Round)).Object;
        ToggleGroup group = pill.Add<ToggleGroup>();
        TextStyle style = Theme.Name.Sized(place.Size.Y < 46 ? 16 : 19);
        pill.Add(new StackLayout { Padding = 5, Stretch = true });
        // Spreading into an array runs the lambda once for each choice, in order, so a tab has the
        // same index as its choice. If icons are given, there must be at least as many as choices,
        // or the index fails; a null among them gives a tab with text only.
        return
        [
            .. choices.Select(
                (choice, index) =>
                {
                    SceneObject root = pill.AddNode(choice.Key, default);
                    root.Add<HitArea>();
                    // Equal flexible shares divide the pill's width evenly, whatever the length of
                    // the texts.
                    root.Add(new LayoutSize { Flexible = 1 });
                    // Added before the caption and the dot, so that they lie over the coloured
                    // face and not under it.
                    SceneObject on = root.AddShape("On", Place.All, Shapes.ButtonFace(face, Shapes.Round)).Object;
                    (Image? icon, Label label) = root.AddCaptioned(choice, icons?[index], style, 8);
                    SceneObject dot = root.AddShape("Dot", Place.TopRight(8, 2, 11, 11), Shapes.Chip(Face.Stop)).Object.Hidden();
                    Tab tab = root.Add(
                        new Tab
                        {
                            Mark = on,
                            Group = group,
                            Label = label,
                            Icon = icon,
                            Dot = dot,
                        }
                    );
                    // Comes after the group and mark are set. An index outside the choices, such
                    // as -1, switches none of them on here.
                    tab.SetSilently(index == chosen);
                    root.Add<ClickSound>();
                    return tab;
                }
            ),
        ];
    }

    /// <summary>24 high suits it.</summary>
    public static Slider AddSlider(this SceneObject parent, string name, Place place, float value = 0)
    {
        SceneObject root = parent.AddNode(name, place);
        root.Add<HitArea>();
        // Insets of half the height less 4 leave a bar 8 high at any height: at 24 they are 8
        // above and 8 below. The knob takes the full height, so this place too needs a fixed one.
        Image filling = root.AddBar("Bar", Place.Inset(new Edges(0, place.Size.Y / 2 - 4)), Face.Plain);
        Image knob = root.AddShape("Knob", Place.Square(place.Size.Y), Shapes.Chip(Face.Pale)).Catching();
        return root.Add(
            new Slider
            {
                Filling = filling,
                Knob = knob.Element,
                Value = value,
            }
        );
    }

    /// <summary>A line to type into; 44 high suits it.</summary>
    public static TextInput AddField(this SceneObject parent, string name, Place place, string hint = "", int maxLength = 0)
    {
        SceneObject root = parent.AddNode(name, place);
        TextInput input = root.Add(new TextInput { MaxLength = maxLength });
        root.Add(new FieldLook { Input = input });
        root.Add<ClickSound>();
        // The clip sits on an inner window, so long text is cut off inside the padding while the
        // ground drawn on the root stays whole.
        SceneObject window = root.AddNode("Window", Place.Inset(new Edges(Theme.PanelPadding, 3)));
        window.Add<Clip>();
        input.Hint = window.AddLabel(hint, Place.All, Theme.Body.Left.In(Theme.Dim));
        input.Label = window.AddLabel("", Place.All, Theme.Body.Left.In(Theme.Text)).OfAnyLength();
        // Set after OfAnyLength, so that this value stands whatever that call does to the label.
        input.Label.Wraps = true;
        // A child of the text's own object, so it moves along when the text is shifted within the
        // window.
        input.Caret = input.Label.Object.AddShape("Caret", Place.Left(0, 0, 2, 22), Shapes.Flat(1), Theme.Mint);
        return input;
    }

    public static DropDown AddDropDown(this SceneObject parent, string name, Place place, params string[] options)
    {
        SceneObject root = parent.AddShape(name, place, Shapes.Panel(14)).Catching().Object;
        Label caption = root.AddLabel("", Place.Inset(new Edges(16, 0, 40, 0)), Theme.Name.Left.Sized(17)).Fitted();
        root.AddIcon("down", Place.Right(12, 0, 22, 22), Theme.Quiet);

        SceneObject popup = root.AddNode("Choices", Place.All).Hidden();
        popup.Add(new Canvas { SortingOrder = short.MaxValue });
        // Lies around the list and beneath it, being added first: a press on a row meets the row,
        // and one elsewhere meets this button. Escape presses it too.
        Button beside = popup.AddNode("Beside", Place.Square(Shapes.Round)).Add<HitArea>().Object.Add<Button>().OnKey(Key.Escape);
        Image rows = popup.AddShape("Rows", Place.Row(place.Size.Y + 6, 0), Shapes.Panel(14, alpha: 1)).Catching();
        // A place puts the pivot in the middle, from where the list would grow both ways. With the
        // pivot on the top edge it grows downward only, from 6 below the control. The height is
        // still 0 here, so the change doesn't shift it.
        rows.Element.Pivot = new Vector2(0.5f, 1);
        rows.Object.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Padding = 6,
            }
        );
        rows.Object.Add(new ContentFitter { Height = true });

        // Made without a parent, since it is a pattern for the rows and not a row itself.
        SceneObject row = NewNode("Choice", Place.Sized(0, ChoiceHeight));
        row.Add(new HoverLook { Control = row.Add<Button>() });
        row.AddLabel("", Place.Inset(new Edges(10, 0)), Theme.Body.Left.In(Theme.Text)).Fitted();
        DropDown dropDown = root.Add(
            new DropDown
            {
                Caption = caption,
                Popup = popup,
                Rows = rows.Object,
                RowTemplate = row,
            }
        );
        // Only now are the caption, the list and the row pattern all in place for the options to
        // use.
        dropDown.AddOptions(options);
        beside.Clicked.Bind(dropDown.Close);
        return dropDown;
    }

    /// <summary>Its content is a column that grows with what is put into it.</summary>
    public static ScrollView AddScrollView(this SceneObject parent, string name, Place place, float spacing = 8)
    {
        ScrollView view = parent.AddScroller(name, place, new ScrollView());
        view.Content.Object.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Spacing = spacing,
            }
        );
        view.Content.Object.Add(new ContentFitter { Height = true });
        return view;
    }

    /// <summary>Scrolls sideways over children that stand in a row.</summary>
    public static ScrollView AddStrip(this SceneObject parent, string name, Place place, float spacing = 8)
    {
        ScrollView view = parent.AddScroller(name, place, new ScrollView { Horizontal = true, Vertical = false });
        Element row = view.Content;
        // AddScroller leaves the content as a strip along the top that grows downward. Here it is
        // tied to the left edge over the full height, with its pivot there, so that the fitter's
        // width extends to the right.
        row.AnchorMin = Vector2.Zero;
        row.AnchorMax = Vector2.UnitY;
        row.Pivot = new Vector2(0, 0.5f);
        (row.Size, row.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        row.Object.Add(new StackLayout { Spacing = spacing, AlignY = Align.Middle });
        row.Object.Add(new ContentFitter { Width = true });
        return view;
    }

    /// <summary>A list of any length that has cells only for what is in view.</summary>
    public static RecyclingList AddList(
        this SceneObject parent,
        string name,
        Place place,
        SceneObject cell,
        int count,
        float spacing = 8
    ) =>
        parent.AddScroller(
            name,
            place,
            new RecyclingList
            {
                CellTemplate = cell,
                TotalCount = count,
                Spacing = spacing,
            }
        );

    /// <summary>An endless row that comes to rest with a cell in its middle.</summary>
    public static RecyclingList AddCarousel(this SceneObject parent, string name, Place place, SceneObject cell, float spacing = 8) =>
        parent.AddScroller(
            name,
            place,
            new RecyclingList
            {
                CellTemplate = cell,
                IsEndless = true,
                Snaps = true,
                Horizontal = true,
                Vertical = false,
                Spacing = spacing,
            }
        );

    /// <summary>
    /// Its canvas takes the highest sorting order a short can hold, as a drop-down's list does.
    /// Both choices are bound to the prompt on the same canvas, which is why that component is
    /// added before the box.
    /// </summary>
    [Template(TextPrompt.TemplateName)]
    private static SceneObject BuildTextPrompt()
    {
        SceneObject canvas = NewCanvas(TextPrompt.TemplateName, short.MaxValue);
        TextPrompt prompt = canvas.Add<TextPrompt>();
        DialogBox box = canvas.AddDialogBox("Prompt", GeneralText["PROMPT_TITLE"], Words.For("Message"), "chat", Face.Plain, 640);
        // The field below stands in the message's place.
        box.Message.Object.Hidden();
        box.Body.AddField("Line", Place.Sized(0, 46), GeneralText["PROMPT_HINT"]);
        SceneObject keys = box.Body.AddRow("Keys", Place.Sized(0, 26), 24);
        AddChoice("Esc", GeneralText["PROMPT_CANCEL"], Theme.Body).Clicked.Bind(prompt.Close);
        AddChoice("Enter", GeneralText["PROMPT_SEND"], Theme.Value.In(Theme.Mint)).Clicked.Bind(prompt.Send);

        // A press on the box is none beside it.
        box.Box.Add<Button>();
        box.Object.AddMotion(new Panel { ShowsWhenActivated = true });
        return canvas;

        Button AddChoice(string key, Words words, TextStyle style)
        {
            // The hit area covers the whole row, so the gap of 8 between key cap and text can be
            // clicked as well.
            SceneObject choice = keys.AddRow(key, default, 8).Add<HitArea>().Object;
            choice.AddKeyCap(key, default);
            choice.AddLabel(words, default, style);
            return choice.Add<Button>();
        }
    }

    private static Toggle AsToggle(SceneObject root, SceneObject mark, bool isOn, ToggleGroup? group)
    {
        Toggle toggle = root.Add(new Toggle { Mark = mark, Group = group });
        toggle.SetSilently(isOn);
        root.Add<ClickSound>();
        return toggle;
    }

    /// <summary>
    /// Reads the view's direction while building, so setting Vertical after this call neither adds
    /// nor removes the bar.
    /// </summary>
    private static T AddScroller<T>(this SceneObject parent, string name, Place place, T view)
        where T : ScrollView
    {
        const float BarWidth = 6;
        const float BarRoom = 14;
        SceneObject root = parent.AddNode(name, place);
        root.Add<HitArea>();
        // Only a vertical view gives up 14 at the right: 6 for the bar and 8 between it and the
        // content.
        SceneObject window = root.AddNode("Viewport", Place.Inset(new Edges(0, 0, view.Vertical ? BarRoom : 0, 0)));
        window.Add<Clip>();
        view.Content = window.AddNode("Content", Place.Row(0, 0)).Get<Element>()!;
        // Keeps the top edge still while the content's height grows from 0.
        view.Content.Pivot = new Vector2(0.5f, 1);
        if (view.Vertical)
        {
            // Anchored to the right edge over the full height; moving its middle in by half its
            // width, 3, puts its outer side flush with that edge.
            SceneObject groove = root.AddNode(
                "Bar",
                new Place(Vector2.UnitX, Vector2.One, new Vector2(-BarWidth / 2, 0), new Vector2(BarWidth, 0))
            );
            view.Thumb = groove.AddShape("Thumb", Place.All, Shapes.Flat(Shapes.Round), Theme.Quiet.WithAlpha(0.75f)).Element;
        }
        // Added last, so that the view starts with its content and thumb already set.
        return root.Add(view);
    }
}

namespace Content.Screens;

/// <summary>Builds the parts of a screen under a parent. Only controls and panels catch the pointer.</summary>
public static partial class ScreenKit
{
    /// <summary>A canvas over everything else, as a sleeping root.</summary>
    public static SceneObject NewCanvas(string name, int sortingOrder = 0)
    {
        var root = new SceneObject(name) { Layer = Layers.Interface };
        root.Add(new Canvas { SortingOrder = sortingOrder });
        root.GetOrAdd<Element>().Size = Grid.Window;
        return root;
    }

    /// <summary>A rectangle without a parent, for templates.</summary>
    public static SceneObject NewNode(string name, Place place)
    {
        var node = new SceneObject(name) { Layer = Layers.Interface };
        node.Add(
            new Element
            {
                AnchorMin = place.AnchorMin,
                AnchorMax = place.AnchorMax,
                Size = place.Size,
            }
        ).AnchoredPosition = place.Position;
        return node;
    }

    public static SceneObject AddCanvas(this Scene scene, string name, int sortingOrder = 0) => scene.Add(NewCanvas(name, sortingOrder));

    /// <summary>A rectangle that shows nothing.</summary>
    public static SceneObject AddNode(this SceneObject parent, string name, Place place) => parent.AddChild(NewNode(name, place));

    public static Image AddShape(this SceneObject parent, string name, Place place, Shape shape, Colour? colour = null) =>
        parent
            .AddNode(name, place)
            .Add(
                new Image
                {
                    Shape = shape,
                    Colour = colour ?? Colour.White,
                    CatchesPointer = false,
                }
            );

    /// <summary>Shows the sprite of this name; without one it waits for code to give it a picture.</summary>
    public static Image AddIcon(this SceneObject parent, string? icon, Place place, Colour? colour = null) =>
        parent
            .AddNode(icon ?? "Picture", place)
            .Add(
                new Image
                {
                    Sprite = icon != null ? Icons.Get(icon) : null,
                    Colour = colour ?? Colour.White,
                    PreserveAspect = true,
                    CatchesPointer = false,
                }
            );

    public static SceneObject AddPanel(
        this SceneObject parent,
        string name,
        Place place,
        Words heading = default,
        Colour? edge = null,
        string? icon = null
    )
    {
        SceneObject panel = parent.AddShape(name, place, Shapes.Panel(edge: edge)).Catching().Object;
        if (icon != null)
            panel.AddIcon(icon, Place.TopLeft(16, 11, 28, 28), Theme.Gold);
        if (heading.Text != "")
            panel.AddLabel(heading, Place.Row(14, 22, Theme.PanelPadding).Indented(icon != null ? 30 : 0), Theme.Heading.Left);
        return panel;
    }

    /// <summary>Darkens the whole screen and keeps the pointer from what is behind.</summary>
    public static SceneObject AddVeil(this SceneObject parent, string name, float alpha = 0.6f) =>
        parent.AddShape(name, Place.Inset(-Theme.Margin), Shape.Plain, Theme.Ink.WithAlpha(alpha)).Catching().Object;

    /// <summary>Its children stand side by side, each as wide as it was made or as its text is.</summary>
    public static SceneObject AddRow(this SceneObject parent, string name, Place place, float spacing = 12, Align align = Align.Middle) =>
        parent
            .AddNode(name, place)
            .Add(
                new StackLayout
                {
                    Spacing = spacing,
                    AlignX = align,
                    AlignY = Align.Middle,
                }
            )
            .Object;

    /// <summary>Its children stand one below the other, all as wide as it.</summary>
    public static SceneObject AddColumn(this SceneObject parent, string name, Place place, float spacing = 12, Align align = Align.Start) =>
        parent
            .AddNode(name, place)
            .Add(
                new StackLayout
                {
                    Vertical = true,
                    Stretch = true,
                    Spacing = spacing,
                    AlignY = align,
                }
            )
            .Object;

    /// <summary>Lines the children up and makes the element as wide as they are, growing away from the given side.</summary>
    public static SceneObject Hugging(this SceneObject item, float padding, float spacing = 6, Align from = Align.Middle)
    {
        Element element = item.Get<Element>()!;
        float pivot = (int)from / 2f;
        element.AnchoredPosition += new Vector2((pivot - element.Pivot.X) * element.Size.X, 0);
        element.Pivot = element.Pivot with { X = pivot };
        item.Add(
            new StackLayout
            {
                Spacing = spacing,
                Padding = new Edges(padding, 0),
                AlignX = Align.Middle,
                AlignY = Align.Middle,
            }
        );
        item.Add(new LayoutSize { Preferred = new Vector2(-1, element.Size.Y), Least = new Vector2(element.Size.Y, 0) });
        item.Add(new ContentFitter { Width = true });
        return item;
    }

    /// <summary>Calls back in every frame, after the game has moved. A clone calls back about its own parts.</summary>
    public static SceneObject Every(this SceneObject item, Action show) => item.Add(new Readout { Show = show }).Object;

    /// <summary>A node that is there only while the condition holds.</summary>
    public static SceneObject AddWhile(this SceneObject parent, string name, Place place, Func<bool> condition)
    {
        SceneObject holder = parent.AddNode($"{name} holder", place);
        SceneObject shown = holder.AddNode(name, Place.All).Hidden();
        holder.Every(() => shown.Active = condition());
        return shown;
    }

    public static T Catching<T>(this T graphic)
        where T : Graphic
    {
        graphic.CatchesPointer = true;
        return graphic;
    }

    /// <summary>Gives the object the name by which code, animations and play scripts find it.</summary>
    public static T Named<T>(this T part, string name)
        where T : Mortal
    {
        part.Name = name;
        return part;
    }

    public static SceneObject Hidden(this SceneObject item)
    {
        item.Active = false;
        return item;
    }

    /// <summary>Hidden too, until it is shown for a while: a screen that is left meanwhile comes back without it.</summary>
    public static SceneObject Passing(this SceneObject item) => item.Hidden().Add<Passing>().Object;

    /// <summary>The key presses its middle, unless something covers that.</summary>
    public static T OnKey<T>(this T part, Key key)
        where T : Component
    {
        part.Object.Add(new Hotkey { Key = key });
        return part;
    }
}

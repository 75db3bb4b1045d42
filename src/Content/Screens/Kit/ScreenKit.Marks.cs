namespace Content.Screens;

public static partial class ScreenKit
{
    /// <summary>Answers the full part; its fill amount is the bar's value.</summary>
    public static Image AddBar(this SceneObject parent, string name, Place place, Face face, float value = 1)
    {
        Image filling = parent.AddShape(name, place, Shapes.Track).Object.AddShape("Filling", Place.All, Shapes.Filling(face));
        (filling.Fill, filling.FillAmount) = (Fill.FromLeft, value);
        return filling;
    }

    /// <summary>A number on a pill that grows with it. Of the place only the middle counts, as for tags and key caps.</summary>
    public static Label AddBadge(this SceneObject parent, string text, Place place, Face? face = null) =>
        parent.AddChip(
            text,
            place,
            21,
            Shapes.Chip(face ?? Face.Stop),
            6,
            Theme.Name.Sized(14).In(face == Face.Pale ? Theme.Ink : Colour.White)
        );

    public static Label AddTag(this SceneObject parent, Words text, Place place, Colour colour) =>
        parent.AddChip(
            text,
            place,
            21,
            Shapes.Chip(new Face(colour.Lighter(0.25f), colour.Shaded(0.86f), Theme.Ink), 7),
            9,
            Theme.Heading.Sized(13).In(Theme.Ink)
        );

    public static Label AddKeyCap(this SceneObject parent, string key, Place place) =>
        parent.AddChip(key, place, 20, Shapes.Chip(Face.Pale, 5), 6, Theme.Name.Sized(13).In(Face.Pale.Ink));

    /// <summary>For results and prizes; one to a screen.</summary>
    public static Label AddRibbon(this SceneObject parent, Words text, Place place, Face face)
    {
        float size = place.Size.Y * 0.56f;
        var style = new TextStyle(size, Colour.White, Outline: size * 0.13f, Shadow: 2, Tracking: 1) { OutlineColour = face.Ink };
        return parent
            .AddShape("Ribbon", place, Shapes.Ribbon(face))
            .Object.AddLabel(text, Place.Inset(new Edges(12, 0)), style)
            .Fitted(0.4f);
    }

    /// <summary>A head on a disc, which ears and horns may leave. Answers the head.</summary>
    public static Image AddPortrait(
        this SceneObject parent,
        string name,
        Place place,
        Colour colour,
        string? head = null,
        bool isOwn = false
    ) =>
        parent
            .AddShape(name, place, Shapes.Portrait(colour, isOwn))
            .Object.AddIcon(head, Place.Square(place.Size.Y * 1.24f, 0, place.Size.Y * 0.06f));

    /// <summary>A picture from the police's files. Answers the head.</summary>
    public static Image AddPhoto(this SceneObject sheet, Place place)
    {
        SceneObject photo = sheet.AddShape("Photo", place, Shapes.Flat(3)).Object;
        photo.AddShape("Wall", Place.Inset(8), Shapes.Gradient(Colour.Hex("#6C7FB8"), Colour.Hex("#4A5890")));
        return photo.AddIcon(null, Place.Square(place.Size.X - 2));
    }

    /// <summary>A word stamped across a paper.</summary>
    public static SceneObject AddStamp(this SceneObject sheet, string name, Words text, Place place)
    {
        SceneObject stamp = sheet.AddShape(name, place, Shapes.Ring(5, 10), Theme.StampInk).Object;
        stamp.LocalRotation = Rotations.Euler(0, 0, 9);
        stamp.AddLabel(text, Place.Inset(10), Theme.Heading.Sized(30).In(Theme.StampInk));
        return stamp;
    }

    /// <summary>A line of news with a sign in its colour, as wide as it needs.</summary>
    public static Label AddToast(this SceneObject parent, Words text, Place place, string icon, Face face)
    {
        SceneObject pill = parent
            .AddShape("Toast", place with { Size = new Vector2(0, 48) }, Shapes.Panel(Shapes.Round, face.Top))
            .Object.Hugging(0, 10);
        pill.Get<StackLayout>()!.Padding = new Edges(8, 0, 20, 0);
        pill.AddShape("Sign", Place.Square(32), Shapes.Chip(face)).Object.AddIcon(icon, Place.Square(24));
        return pill.AddLabel(text, default, Theme.Name.Sized(17));
    }

    /// <summary>A box over a veil, with a sign on its upper edge and a title. It comes in whenever it is activated. Answers the box.</summary>
    public static SceneObject AddDialog(this SceneObject parent, string name, Vector2 size, string title, string icon, Face face)
    {
        SceneObject root = parent.AddNode(name, Place.All);
        root.AddVeil("Veil");
        SceneObject box = root.AddShape("Box", Place.Sized(size.X, size.Y), Shapes.Panel(alpha: 0.98f)).Catching().Object;
        box.AddShape("Sign", Place.Top(0, -33, 66, 66), Shapes.Chip(face)).Object.AddIcon(icon, Place.Square(44));
        box.AddLabel(title, Place.Row(44, 32, Theme.PanelPadding), Theme.Title.Sized(25)).Fitted(0.8f);
        new Panel
        {
            ShowsWhenActivated = true,
            ShowSeconds = Theme.Normal,
            Looks = [PanelLook.Fade, PanelLook.Pop with { Child = "Box" }],
        }.AddTo(root);
        return box;
    }

    private static Label AddChip(
        this SceneObject parent,
        Words text,
        Place place,
        float height,
        Shape shape,
        float padding,
        TextStyle style
    ) =>
        parent.AddShape("Chip", place with { Size = new Vector2(0, height) }, shape).Object.Hugging(padding).AddLabel(text, default, style);
}

/*
 * Builds the compound parts that show things, money and values: tiles, free places, counters,
 * meters, stat rows, crests and stars. The larger ones end in a component such as Tile or Meter,
 * which holds the parts made here so that later code can fill, show or hide them. They build on
 * each other: a stat row contains a meter, which starts as a bar, and a counter's plus is a sign.
 * Helpers such as AddSign and AddBar answer the inner part, so the ground under it is reached
 * through Object.Parent.
 */
namespace Content.Screens;

public static partial class ScreenKit
{
    private static readonly TextTable GeneralText = new("general_text");

    /// <summary>A thing in the frame of its quality, 0 to 4. Add a <see cref="Button"/> to its object to have it pressed.</summary>
    public static Tile AddTile(this SceneObject parent, string name, Place place, int quality = 0, string? picture = null)
    {
        // Measured within the parent, so that a place that stretches works too. The shorter side
        // sets the picture: 96 by 110 gives a side of 96 and a picture of about 84.
        Vector2 size = place.SizeIn(parent);
        float side = MathF.Min(size.X, size.Y);
        SceneObject root = parent.AddNode(name, place);
        // The order of the entries is also the order of the children, and later ones are drawn
        // over earlier ones: the lock covers the picture, and the badges stay above both. Frame
        // and Marks start in the look of quality 0, whatever was asked for; the number itself goes
        // into Quality, which is set before any part exists. Worn, Improvable and New are the
        // grounds, so hiding one hides its icon or text too, whereas Level and Count are the
        // labels on their pills. Worn and Improvable share one corner, so show one at a time.
        var tile = new Tile
        {
            Quality = quality,
            Chosen = root.AddShape("Chosen", Place.All, Shapes.Chosen).Object.Hidden(),
            Frame = root.AddShape("Frame", Place.All, Shapes.Tile(Theme.Qualities[0])).Catching(),
            Picture = root.AddIcon(picture, Place.Square(side * 0.88f, 0, side * 0.04f)).Named("Picture"),
            Marks = root.AddShape("Marks", Place.Bottom(0, 3, side, side < 80 ? 12 : 15), Shapes.QualityMarks[0]),
            Lock = root.AddShape("Lock", Place.Square(34), Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.7f)).Object.Hidden(),
            Level = root.AddBadge("", Place.TopLeft(8, -4, 0, 21), Face.Pale).Named("Level"),
            Count = root.AddBadge("", Place.TopRight(6, -6, 0, 21), Face.Plain).Named("Count"),
            Worn = root.AddSign("Worn", Place.TopRight(-7, -8, 24, 24), "check", Face.Go).Object.Parent!.Hidden(),
            Improvable = root.AddSign("Improvable", Place.TopRight(-7, -8, 24, 24), "up", Face.Buy).Object.Parent!.Hidden(),
            New = root.AddTag(GeneralText["TAG_NEW"], Place.TopRight(24, -8, 0, 21), Theme.Gold).Object.Parent!.Hidden(),
        };
        // Lock is the disc itself, so the icon appears and disappears with it.
        tile.Lock.AddIcon("lock", Place.Square(26));
        // Added last, when its parts are all set.
        return root.Add(tile);
    }

    /// <summary>Where a tile could be, with "plus" or "lock" and, from 80 high, a line that says why.</summary>
    public static Image AddFreePlace(this SceneObject parent, string name, Place place, string icon = "plus", Words why = default)
    {
        Image ground = parent.AddShape(name, place, Shapes.FreePlace).Catching();
        // A key alone is enough, so a line whose text is still empty gets its label and its room.
        // At 80 high the icon is 32 and, if centred, starts 24 above the lower edge, but the line
        // reaches up to 28; hence the shift by 8.
        bool saysWhy = why.Text != "" || why.HasKey;
        ground.Object.AddIcon(icon, Place.Square(place.SizeIn(parent).Y * 0.4f, 0, saysWhy ? 8 : 0), Theme.Dim);
        if (saysWhy)
            ground.Object.AddLabel(why, Place.BottomRow(10, 18, 6), Theme.Note);
        return ground;
    }

    /// <summary>An icon on a disc. Answers the icon.</summary>
    public static Image AddSign(this SceneObject parent, string name, Place place, string icon, Face face) =>
        parent.AddShape(name, place, Shapes.Chip(face)).Object.AddIcon(icon, Place.Square(place.Size.Y * 0.72f));

    /// <summary>An amount of "cash", "gold" or "token"; 42 high suits it.</summary>
    public static MoneyCounter AddMoney(this SceneObject parent, string currency, Place place, string amount = "", bool hasPlus = false)
    {
        // The currency names the pill and picks the sprite, "money_gold" for "gold". The amount
        // starts at 40, past the icon's end at 38, and keeps 42 free for a plus, which takes 36.
        // Plus is null if none was asked for.
        SceneObject pill = parent.AddShape(currency, place, Shapes.Panel(Shapes.Round)).Object;
        return pill.Add(
            new MoneyCounter
            {
                Icon = pill.AddIcon($"money_{currency}", Place.Left(-8, 0, 46, 46)),
                Amount = pill.AddNumber(
                    "Amount",
                    Place.Inset(new Edges(40, 0, hasPlus ? 42 : 16, 0)),
                    Theme.OnScene.Right.Sized(21),
                    amount
                ),
                Plus = hasPlus ? pill.AddPlus($"More {currency}") : null,
            }
        );
    }

    /// <summary>A bar with gain and loss, a caption and, if asked for, steps.</summary>
    public static Meter AddMeter(this SceneObject parent, string name, Place place, Face face, int steps = 0)
    {
        // The bar's own filling becomes the change and gives up its name to the one made below.
        // Lying underneath, it is seen only where it reaches further: 0.7 under a filling of 0.5
        // shows a stretch of 0.2.
        Image change = parent.AddBar(name, place, Face.Go, 0).Named("Change");
        SceneObject track = change.Object.Parent!;
        Image filling = track.AddShape("Filling", Place.All, Shapes.Filling(face));
        (filling.Fill, filling.FillAmount) = (Fill.FromLeft, 0);
        // A single step has nothing to divide. The marks lie over both fillings and under the
        // caption.
        if (steps > 1)
            track.AddShape("Steps", Place.All, Shapes.Steps(steps));
        return track.Add(
            new Meter
            {
                Change = change,
                Filling = filling,
                Caption = track.AddNumber("Caption", Place.All, Theme.OnScene.Sized(14)),
            }
        );
    }

    /// <summary>34 to 38 high suits it.</summary>
    public static StatRow AddStatRow(this SceneObject parent, Words title, Place place, string? icon)
    {
        // The title must have a key, since that names the row; the label gets the text alone.
        SceneObject root = parent.AddNode(title.Key, place);
        Image picture = root.AddIcon(icon, Place.Left(-2, 0, 25, 25), Theme.Quiet);
        // The indent of 30 clears the icon, which ends at 23. The line is 20 high and the bar
        // takes 23 to 30, so both fit into 34.
        SceneObject line = root.AddRow("Line", Place.Row(0, 20).Indented(30), 10);
        var row = new StatRow
        {
            Icon = picture,
            Title = line.AddLabel(title.Text, default, Theme.Body.Left.Sized(16)),
            Value = line.AddNumber("Value", default, Theme.Value),
            Difference = line.AddNumber("Difference", default, Theme.Value.Right.Sized(16).In(Theme.Mint)),
            Meter = root.AddMeter("Bar", Place.Row(23, 7).Indented(30), Face.Plain),
        };
        // The title takes the spare width and so pushes value and difference to the right end.
        row.Title.Object.Add(new LayoutSize { Flexible = 1 });
        return root.Add(row);
    }

    /// <summary>A clan's shield. Answers the icon on it.</summary>
    public static Image AddCrest(this SceneObject parent, string name, Place place, Colour left, Colour right, string? icon = null) =>
        parent
            .AddShape(name, place, Shapes.Crest(left, right))
            .Object.AddIcon(icon, Place.Square(place.Size.Y * 0.6f, 0, place.Size.Y * 0.04f));

    /// <summary>A layer for flying icons, drawn over what was added before it and under what comes after.</summary>
    public static Sparks AddSparks(this SceneObject parent, string icon, float size = 36) =>
        parent
            .AddNode("Sparks", Place.All)
            .Add(
                new Sparks
                {
                    Sprite = Icons.Get(icon),
                    Size = size,
                    CatchesPointer = false,
                }
            );

    /// <summary>A red star over the corner of a price; 76 square suits it.</summary>
    public static Label AddOfferStar(this SceneObject parent, Words text, Place place)
    {
        SceneObject star = parent.AddIcon("flash", place, Theme.Red).Object;
        // Turning the star turns the text as well, because the label is its child.
        star.LocalRotation = Rotations.Euler(0, 0, 7);
        return star.AddLabel(text, Place.Inset(10), Theme.OnScene.Sized(17) with { OutlineColour = Face.Stop.Ink });
    }

    /// <summary>
    /// Makes the button at the right end of a counter; AddMoney keeps the room for it.
    /// </summary>
    private static Button AddPlus(this SceneObject pill, string name)
    {
        SceneObject disc = pill.AddSign(name, Place.Right(7, 0, 29, 29), "plus", Face.Go).Object.Parent!;
        // Shapes let the pointer through unless told otherwise, and so does the icon on top, so it
        // is the disc that has to catch the press.
        disc.Get<Image>()!.Catching();
        disc.Add<ClickSound>();
        return disc.Add<Button>();
    }
}

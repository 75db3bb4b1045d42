namespace Content.Screens;

/// <summary>The game's name, with a moon and a vault's wheel for its Os.</summary>
internal static class Logo
{
    private static readonly Colour Edge = Colour.Hex("#120C2E");
    private static readonly Colour Depth = Colour.Hex("#8E3D10");
    private static readonly Colour Letters = Colour.Hex("#FFD98A");

    public static SceneObject AddLogo(this SceneObject parent, Place place)
    {
        SceneObject logo = parent.AddNode("Logo", place);
        logo.LocalRotation = Rotations.Euler(0, 0, 2);
        float size = place.Size.Y * 0.5f;
        float round = size * 0.8f;

        SceneObject first = logo.AddRow("Moonlit", Place.Middle(0, size * 0.5f, 0, size), size * 0.04f);
        Word(first, "M", size);
        Moon(Round(first, round), round);
        Wheel(Round(first, round), round);
        Word(first, "NLIT", size);
        Word(logo.AddRow("Vault", Place.Middle(0, -size * 0.48f, 0, size)), "VAULT", size * 1.17f);
        return logo;
    }

    private static void Word(SceneObject row, string text, float size)
    {
        var style = new TextStyle(size, Edge, Outline: size * 0.1f, Shadow: size * 0.05f, Tracking: size * 0.03f) { OutlineColour = Edge };
        SceneObject word = row.AddLabel(text, default, style).Object;
        word.AddLabel(
            text,
            Place.All,
            style with
            {
                Colour = Letters,
                Outline = size * 0.03f,
                Shadow = size * 0.045f,
                OutlineColour = Depth,
            }
        );
    }

    private static SceneObject Round(SceneObject row, float side)
    {
        SceneObject letter = row.AddNode("O", Place.Square(side));
        letter.AddShape("Edge", Place.Square(side * 1.22f, 0, -side * 0.04f), Shapes.Flat(Shapes.Round), Edge);
        letter.AddShape("Depth", Place.Square(side * 1.03f, 0, -side * 0.04f), Shapes.Flat(Shapes.Round), Depth);
        return letter;
    }

    private static void Moon(SceneObject letter, float side)
    {
        Disc(letter, Place.Square(side * 0.96f), "#FFFFFF", "#B9C7F6");
        foreach (
            (float x, float y, float size) in ((float, float, float)[])
                [(-0.17f, 0.12f, 0.23f), (0.15f, -0.05f, 0.29f), (-0.08f, -0.23f, 0.19f), (0.12f, 0.25f, 0.14f)]
        )
        {
            Disc(letter, Place.Square(side * size, side * x, side * y), "#93A4DE", "#A9B8EA");
        }
    }

    private static void Wheel(SceneObject letter, float side)
    {
        Disc(letter, Place.Square(side * 0.96f), "#FFE58A", "#F08A24");
        Disc(letter, Place.Square(side * 0.76f), "#27406A", "#3E6A8E");
        for (int spoke = 0; spoke < 4; spoke++)
        {
            letter.AddShape("Spoke", Place.Sized(side * 0.68f, side * 0.06f), Shapes.Flat(Shapes.Round), Theme.Gold).Object.LocalRotation =
                Rotations.Euler(0, 0, 12 + 45 * spoke);
        }

        letter.AddShape("Rim", Place.Square(side * 0.48f), Shapes.Ring(side * 0.07f), Theme.Gold);
        Disc(letter, Place.Square(side * 0.18f), "#FFF3C0", "#F0A030");
    }

    private static void Disc(SceneObject letter, Place place, string top, string bottom) =>
        letter.AddShape("Disc", place, Shapes.Gradient(Colour.Hex(top), Colour.Hex(bottom), Shapes.Round));
}

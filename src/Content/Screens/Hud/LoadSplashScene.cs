/*
 * Builds the loading screen: a painted night town, the name of the coming level, the local
 * player's role with its goal and keys, and a random hint. Build settles the role first, because
 * both the hint and AddPart's panel depend on it. The level's lines and the panel are left out
 * when their data is absent, while the backdrop and the hint's paragraph are always added. Night
 * paints the backdrop with the help of PaintRoofs, and both scatter their details by hashing
 * indices, so no random state has to be kept between paints.
 */
using static Content.Screens.HudParts;

namespace Content.Screens;

/// <summary>What shows while a level loads: where tonight's job is, what the player's part in it is, and how that is played.</summary>
internal static class LoadSplashScene
{
    private const int SortingOrder = 100;

    private static readonly Shape Night = new(
        (painter, rect) =>
        {
            // Counted from the origin of the coordinates, whereas the stars count from the
            // rectangle's corner.
            var moon = new Vector2(rect.Width * 0.27f, rect.Height * 0.14f);
            var halo = Theme.Blue.WithAlpha(0.25f);
            painter.Box(rect, 0, Theme.Navy, Colour.Hex("#3B3F8F"));
            for (int star = 0; star < 70; star++)
            {
                painter.Disc(
                    rect.Min + rect.Size * new Vector2(Maths.Hash(star, 1), Maths.Hash(star, 2)),
                    0.7f + Maths.Hash(star, 3),
                    Theme.Quiet.WithAlpha(0.6f)
                );
            }

            painter.Disc(moon, 190, halo, halo, soft: 70);
            painter.Disc(moon, 150, Colour.Hex("#FFF6D8"), Colour.Hex("#F4D9A0"));
            foreach (
                var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)
                    [(-56, 52, 30), (48, 70, 16), (62, -30, 38), (-40, -66, 20), (-92, -14, 12)]
            )
            {
                painter.Disc(moon + new Vector2(x, y), radius, Colour.Hex("#E3C48C66"));
            }

            // Painted from back to front: the taller, lighter row first, then the lower, darker
            // one over it, and last a shade over the lowest 190 units. Another order would hide
            // the near roofs or leave them unshaded.
            PaintRoofs(painter, rect, row: 1, tallest: 380, Colour.Hex("#232A62"));
            PaintRoofs(painter, rect, row: 2, tallest: 250, Theme.Navy);
            painter.Box(rect with { Height = 190 }, 0, Theme.Ink.WithAlpha(0), Theme.Ink);
        }
    );

    [Scene(SceneDesc.SPLASH)]
    private static void Build(Scene scene)
    {
        // Without a local player the pattern fails and the role falls back to thief, which still
        // decides the hint below.
        var role = GamePlayer.FindLocalPlayer() is { isSniper: true } ? GameRole.Sniper : GameRole.Thief;
        var canvas = scene.AddCanvas("Splash", SortingOrder);
        canvas.AddShape("Night", Place.All, Night).Catching();
        if (Texts.TryGet(HudRules.CORE_TEXT, $"map_{NetworkController.instance.Live()?.nextLevel}", out string level))
        {
            canvas.AddLabel(Text("tonight"), Place.TopLeft(48, 44, 400, 20), Theme.Heading.Left.Sized(17));
            canvas.AddLabel(level, Place.TopLeft(46, 66, 720, 64), Theme.Display.Left with { Size = 54, Outline = 5 }).Fitted();
        }

        // With no player the role is only the fallback, so no part is claimed for him.
        if (GamePlayer.FindLocalPlayer() != null)
            AddPart(canvas, role);
        // Only the first entry of the resolved hint is shown; a null result leaves the paragraph
        // empty.
        string hint = Constants.GameGlobals.ResolveHint(Constants.GameGlobals.ChooseRandomHint(role))?[0] ?? "";
        canvas.AddParagraph(hint, Place.BottomRight(48, 66, 520, 56), Theme.OnScene.Right.Sized(19) with { IsBold = false }).AlignY =
            Align.End;
    }

    private static void AddPart(SceneObject canvas, GameRole role)
    {
        // The word is part of text keys, as in "role_thief" and "thief_goal", so changing it means
        // changing the text table too.
        var (word, icon, face) = role == GameRole.Thief ? ("thief", "mask", Face.Go) : ("sniper", "cross", Face.Stop);
        var panel = canvas.AddShape("Part", Place.BottomLeft(48, 40, 500, 280), Shapes.Panel(edge: face.Top, alpha: 1)).Object;
        panel.AddShape("Sign", Place.TopLeft(24, 24, 56, 56), Shapes.Chip(face)).Object.AddIcon(icon, Place.Square(42));
        panel.AddLabel(Text($"role_{word}"), Place.TopLeft(96, 22, 380, 32), Theme.Title.Left.Sized(27));
        panel.AddLabel(Text($"{word}_goal"), Place.TopLeft(96, 56, 388, 22), Theme.Body.Left).Fitted();
        panel.AddKeyTable(Place.Row(100, 162, Theme.PanelPadding), role);
    }

    private static void PaintRoofs(Painter painter, Rect rect, int row, float tallest, Colour colour)
    {
        const float Width = 92,
            WindowPitch = 26;
        // Rows start up to 0.8 of a house left of the edge, so one house more than the width needs
        // closes the right side: for a width of 920, eleven houses reach 938 even in row 2.
        for (int house = 0; house * Width < rect.Width + Width; house++)
        {
            // The extra unit of width overlaps the next house, so that no seam shows between
            // walls.
            var wall = new Rect(rect.X + (house - row * 0.4f) * Width, rect.Y, Width + 1, tallest * (0.5f + 0.5f * Maths.Hash(house, row)));
            painter.Box(wall, 0, colour);
            float ridge = wall.Top + 34 * Maths.Hash(row, house) + 4;
            painter.Polygon([new(wall.X, wall.Top - 1), new(wall.Centre.X, ridge), new(wall.Right, wall.Top - 1)], colour, colour);
            for (int window = 0; window < 12; window++)
            {
                if (Maths.Hash(house, row, window) < 0.2f)
                {
                    painter.Box(
                        new Rect(wall.X + 15 + window % 3 * WindowPitch, wall.Top - 34 - window / 3 * 32, 10, 16),
                        2,
                        Theme.Gold.WithAlpha(0.4f * row)
                    );
                }
            }
        }
    }
}

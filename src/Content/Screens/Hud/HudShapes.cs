namespace Content.Screens;

/// <summary>The drawings that only the displays have.</summary>
internal static class HudShapes
{
    public static readonly Shape ClockFace = new(
        (painter, rect) =>
        {
            float radius = rect.Width / 2;
            (Colour shadow, Colour groove) = (Theme.Ink.WithAlpha(0.5f), Theme.Edge.WithAlpha(0.45f));
            painter.Disc(rect.Centre - new Vector2(0, 4), radius, shadow, shadow, soft: 8);
            painter.Disc(rect.Centre, radius, Theme.Ink);
            painter.Disc(rect.Centre, radius - 3, Theme.NavyLight, Theme.Navy);
            painter.Disc(rect.Centre, radius - 5, groove, groove, ring: 7);
            for (int hour = 0; hour < 12; hour++)
            {
                painter.Tick(
                    rect.Centre,
                    hour * 30,
                    radius - 18.5f,
                    radius - 16,
                    hour % 3 == 0 ? 2.6f : 1.6f,
                    Theme.Quiet.WithAlpha(0.55f)
                );
            }
        }
    );

    /// <summary>The metal ring around the scope's picture, which its rectangle holds.</summary>
    public static readonly Shape ScopeRim = new(
        (painter, rect) =>
        {
            float radius = rect.Width / 2;
            painter.Disc(rect.Centre, radius + 31, Theme.Ink, Theme.Ink, ring: 33);
            painter.Disc(rect.Centre, radius + 28, Colour.Hex("#3A456F"), Colour.Hex("#151B38"), ring: 21);
            painter.Disc(rect.Centre, radius + 27, Colour.White.WithAlpha(0.35f), Colour.White.WithAlpha(0), ring: 2);
            for (int mark = 0; mark < 72; mark++)
            {
                painter.Tick(
                    rect.Centre,
                    mark * 5,
                    radius + 12,
                    radius + (mark % 6 == 0 ? 22 : 17),
                    1.6f,
                    Theme.Quiet.WithAlpha(mark % 6 == 0 ? 0.85f : 0.35f)
                );
            }
        }
    );

    public static readonly Shape CrossHairs = new(
        (painter, rect) =>
        {
            const float Gap = 46;
            const float Pitch = 32;
            float radius = rect.Width / 2;
            Colour ink = Theme.Ink.WithAlpha(0.78f);
            for (int angle = 0; angle < 360; angle += 90)
            {
                // A light line beside the dark one keeps it visible in the shadows.
                painter.Tick(rect.Centre, angle, Gap, radius - 70, 3.4f, Colour.White.WithAlpha(0.14f));
                painter.Tick(rect.Centre, angle, Gap, radius - 70, 1.6f, ink);
                painter.Tick(rect.Centre, angle, radius - 74, radius - 4, 5, ink);
                for (int mark = 1; mark < 6; mark++)
                    painter.Tick(rect.Centre + Painter.Direction(angle) * (Gap + mark * Pitch), angle + 90, -5, 5, 1.8f, ink);
            }
        }
    );

    /// <summary>Four white arcs and a dot, in ink.</summary>
    public static readonly Shape Sight = new(
        (painter, rect) =>
        {
            for (int angle = 45; angle < 360; angle += 90)
            {
                painter.Arc(rect.Centre, rect.Width / 2, angle - 24, angle + 24, 6.5f, Theme.Ink);
                painter.Arc(rect.Centre, rect.Width / 2, angle - 24, angle + 24, 3.5f, Colour.White);
            }
            painter.Disc(rect.Centre, 4, Theme.Ink);
            painter.Disc(rect.Centre, 2.4f, Colour.White);
        }
    );

    /// <summary>On the scope's rim, its tip towards something to shoot at that is out of view.</summary>
    public static readonly Shape TargetPin = new(
        (painter, rect) =>
        {
            Shapes.Bubble(Face.Buy).Paint(painter, rect);
            painter.Disc(rect.Centre, rect.Width * 0.3f, Theme.Ink, Theme.Ink, ring: 3);
            painter.Disc(rect.Centre, 3.5f, Theme.Ink);
        }
    );

    public static readonly Shape HitMark = new(
        (painter, rect) =>
        {
            for (int angle = 45; angle < 360; angle += 90)
            {
                painter.Tick(rect.Centre, angle, rect.Width * 0.2f - 2, rect.Width / 2 + 2, 9, Theme.Ink);
                painter.Tick(rect.Centre, angle, rect.Width * 0.2f, rect.Width / 2, 5, Colour.White);
            }
        }
    );

    public static readonly Shape LaserDot = new(
        (painter, rect) =>
        {
            painter.Disc(rect.Centre, rect.Width / 4, Theme.Red, Theme.Red, soft: rect.Width / 3);
            painter.Disc(rect.Centre, 2.5f, Theme.Red.Lighter(0.7f));
        }
    );

    /// <summary>Light from below on the edge of a round glass; its middle stays clear.</summary>
    public static readonly Shape Flash = new(
        (painter, rect) => painter.Disc(rect.Centre, rect.Width / 2 + 10, Colour.White.WithAlpha(0.25f), Colour.White, ring: 70, soft: 70)
    );

    /// <summary>A white glow inward from the edges.</summary>
    public static readonly Shape Vignette = new((painter, rect) => painter.Box(rect, 90, Colour.White, Colour.White, ring: 90, soft: 100));

    /// <summary>The groove that the zoom needle runs in: on the left of a circle that fills the rectangle.</summary>
    public static Shape ZoomScale(float degrees) =>
        new(
            (painter, rect) =>
            {
                painter.Arc(rect.Centre, rect.Width / 2, 270 - degrees / 2, 270 + degrees / 2, 13, Theme.Ink);
                painter.Arc(rect.Centre, rect.Width / 2, 270 - degrees / 2, 270 + degrees / 2, 6, Face.Stop.Bottom);
            }
        );

    /// <summary>Darkens as much of a round button as is still to wait for, and rings the rest.</summary>
    public static Shape Cooldown(Colour ring) =>
        new(
            (painter, rect) =>
            {
                float radius = rect.Width / 2;
                float done = 360 * (1 - painter.Amount);
                painter.Arc(rect.Centre, radius / 2, done, 360, radius, Theme.Ink.WithAlpha(0.6f), roundEnds: false);
                painter.Arc(rect.Centre, radius - 4, 0, done, 5, ring);
            }
        );

    /// <summary>A stretch of the ray that leaves a point at so many degrees clockwise from twelve.</summary>
    private static void Tick(this Painter painter, Vector2 centre, float angle, float from, float to, float width, Colour colour) =>
        painter.Line(centre + Painter.Direction(angle) * from, centre + Painter.Direction(angle) * to, width, colour);
}

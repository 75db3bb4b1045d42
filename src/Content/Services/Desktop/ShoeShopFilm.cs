/*
 * Paints an animated clip as a pure function of time: the fill amount of the image, multiplied by
 * the clip's seconds, gives the moment, and a new Frame paints that moment from back to front.
 * Nothing is remembered between paintings, so the clip can be shown at any moment in any order.
 * ThiefAt is shared by the painted thief and by PlaceClomp, which moves a separate scene object,
 * so the word and the figure agree as long as both are given the same time. The three public times
 * divide the clip into walking in, being inside and walking out.
 */
using Ads;
using Content.Screens;

namespace Content.Services;

/// <summary>
/// A thief in boots wakes the street, goes into a shop, and comes out in slippers. The picture is painted anew for each moment; its image's
/// fill says how far the clip has run. Places count from the lower left.
/// </summary>
internal static class ShoeShopFilm
{
    /// <summary>
    /// In seconds. Between Enters and Leaves the thief is not painted, and it is in this half
    /// second that boots become slippers. At Ends he reaches the far end of his walk.
    /// </summary>
    public const float Enters = 1.7f;
    public const float Leaves = 2.2f;
    public const float Ends = 3.9f;

    /// <summary>
    /// Pavement is the height of the ground line and Door the middle of the shop door; houses, shop
    /// and thief are all placed by them.
    /// </summary>
    private const float Pavement = 84;
    private const float Door = 530;
    /// <summary>
    /// Beats time for the word, the shaking houses and the booted legs together. Each of them
    /// starts a step when time * StompsPerSecond is a whole number.
    /// </summary>
    private const float StompsPerSecond = 3;

    public static readonly Vector2 Size = new(900, 460);

    private static readonly Colour Lamplight = Colour.Hex("#FFD98A");
    private static readonly Colour Awning = Colour.Hex("#B5476B");
    private static readonly Colour Cream = Colour.Hex("#FFF1D0");
    private static readonly Colour Skin = Colour.Hex("#FFC9A3");
    private static readonly Colour Wall = Colour.Hex("#2B3468");

    public static readonly Shape Shape = new(
        (painter, rect) => new Frame(painter, new Vector2(rect.X, rect.Y), painter.Amount * AdvertClip.SECONDS).Paint()
    );

    /// <summary>The word jumps out of the pavement behind each step.</summary>
    public static void PlaceClomp(SceneObject word, float time)
    {
        // At 0.5 s, 1.5 steps are done: step is 1 and since is 0.5. The word then stands 80 behind
        // where the thief was at 1/3 s, about x = 56, and has risen 25 to y = 149. Taking the
        // place from the step and not from the time keeps the word from sliding along with him.
        float step = MathF.Floor(time * StompsPerSecond);
        float since = time * StompsPerSecond - step;
        word.Get<Element>()!.AnchoredPosition = new Vector2(ThiefAt(step / StompsPerSecond) - 80, Pavement + 40 + 50 * since);
        word.LocalScale = new Vector3(0.7f + 0.4f * Ease.OutQuad.At(since));
    }

    /// <summary>
    /// Min holds him at the door until Leaves. He then walks from 530 to 850: at 3.05 s half of the
    /// 1.7 s way out is done, which puts him at 690. Nothing holds him at 850, so times after Ends
    /// carry him further.
    /// </summary>
    private static float ThiefAt(float time) =>
        time < Leaves ? float.Lerp(40, Door, MathF.Min(1, time / Enters)) : float.Lerp(Door, 850, (time - Leaves) / (Ends - Leaves));

    private readonly struct Frame(Painter painter, Vector2 corner, float time)
    {
        private bool IsLoud => time < Enters;

        public void Paint()
        {
            // Each part covers what was painted before it, so the order runs from the sky to the
            // thief.
            PaintSky();
            PaintHouse(x: 20, width: 270, height: 290, wakesAt: 0.3f);
            PaintHouse(x: 660, width: 230, height: 240, wakesAt: 0.9f);
            PaintShop();
            painter.Box(Area(0, 0, Size.X, Pavement), 0, Colour.Hex("#3A4480"), Theme.Navy);
            painter.Box(Area(0, Pavement - 5, Size.X, 5), 0, Theme.Edge);
            if (time is < Enters or > Leaves)
                PaintThief(At(ThiefAt(time), Pavement - 8));
        }

        /// <summary>
        /// At and Area add the corner of the image. The methods that take a Vector2 or a Rect get
        /// places with the corner already in them and must not pass these through At or Area again.
        /// </summary>
        private Vector2 At(float x, float y) => corner + new Vector2(x, y);

        private Rect Area(float x, float y, float width, float height) => new(corner.X + x, corner.Y + y, width, height);

        private void PaintSky()
        {
            painter.Box(Area(0, 0, Size.X, Size.Y), 0, Colour.Hex("#161C48"), Colour.Hex("#5A4E9C"));
            for (int star = 0; star < 26; star++)
            {
                // The remainders scatter the stars without chance, so each keeps its place in
                // every painting: star 3 is at x = 1059 % 890 + 5 = 174, y = 320 + 291 % 132 =
                // 347. Adding the star's number to the sine's angle makes them twinkle out of
                // step, with alpha between 0.2 and 0.9.
                painter.Disc(
                    At(star * 353 % 890 + 5, 320 + star * 97 % 132),
                    1.6f,
                    Cream.WithAlpha(0.55f + 0.35f * MathF.Sin(3 * time + star))
                );
            }

            painter.Disc(At(780, 395), 44, Cream.WithAlpha(0.25f), Cream.WithAlpha(0.25f), soft: 30);
            painter.Disc(At(780, 395), 32, Cream);
        }

        /// <summary>Its windows light up one after another, with somebody glaring out, and go dark when the boots are gone.</summary>
        private void PaintHouse(float x, float width, float height, float wakesAt)
        {
            // A jolt of 3 at the start of each step that is gone after a quarter of it: 1.5 is
            // left at one eighth. The wall grows by the same amount as the roof rises, so its foot
            // stays on the pavement.
            float shake = IsLoud ? 3 * MathF.Max(0, 1 - 4 * (time * StompsPerSecond % 1)) : 0;
            float top = Pavement + height + shake;
            painter.Polygon(
                [At(x - 10, top), At(x + width + 10, top), At(x + width - 26, top + 30), At(x + 26, top + 30)],
                Theme.NavyLight,
                Theme.Navy
            );
            painter.Box(Area(x, Pavement, width, height + shake), 0, Wall, Wall.Shaded(0.75f));
            for (int window = 0; window < 6; window++)
            {
                // Three columns and two rows; window / 3 is a whole division, giving 0 or 1. In a
                // house 270 wide the columns' middles are 45, 135 and 225 from its left side.
                Rect pane = Area(x + (window % 3 + 0.5f) * width / 3 - 23, top - 84 - window / 3 * 92, 46, 60);
                // 5 * window % 6 runs 0, 5, 4, 3, 2, 1, so the first window lights first and then
                // the others from the last backwards, 0.13 s apart. The second house is fully
                // awake at 0.9 + 0.65 = 1.55 s, just before Enters. From Leaves on they go dark in
                // plain order, 0.1 s apart.
                bool isAwake = time > wakesAt + window * 5 % 6 * 0.13f && time < Leaves + window * 0.1f;
                painter.Box(pane.Grown(3), 7, Theme.Navy);
                painter.Box(pane, 5, isAwake ? Lamplight : Theme.TrackLight, isAwake ? Theme.Gold : Theme.Track);
                if (isAwake && window % 2 == 0)
                    PaintNeighbour(pane);
            }
        }

        private void PaintNeighbour(Rect pane)
        {
            var head = new Vector2(pane.Centre.X, pane.Y + 26);
            // Shoulders and head have the colour of the house wall and stand out only against a
            // lit pane. The cap's tip is 53 above the foot of the pane, which is 60 high.
            painter.Box(new Rect(head.X - 17, pane.Y, 34, 15), 6, Wall);
            painter.Disc(head, 13, Wall);
            painter.Polygon([head + new Vector2(-13, 5), head + new Vector2(13, 5), head + new Vector2(14, 27)], Awning, Awning);
            painter.Disc(head + new Vector2(-5, -1), 3, Cream);
            painter.Disc(head + new Vector2(5, -1), 3, Cream);
        }

        private void PaintShop()
        {
            painter.Box(Area(320, Pavement, 300, 250), 6, Colour.Hex("#4A3A72"), Colour.Hex("#33295A"));
            painter.Box(Area(338, 266, 264, 46), 8, Awning.Shaded(0.62f));
            painter.Box(Area(338, 266, 264, 46), 8, Theme.Gold, Theme.Gold, ring: 2);

            Rect window = Area(342, Pavement + 34, 130, 106);
            painter.Box(window, 8, Lamplight.WithAlpha(0.3f), Lamplight.WithAlpha(0.3f), soft: 26);
            painter.Box(window, 8, Cream, Lamplight);
            for (int shelf = 0; shelf < 2; shelf++)
            {
                painter.Box(Area(348, Pavement + 44 + 44 * shelf, 118, 4), 2, Awning.Shaded(0.6f));
                PaintSlipper(At(372, Pavement + 48 + 44 * shelf));
                PaintSlipper(At(428, Pavement + 48 + 44 * shelf));
            }

            // Open from 1.55 to 1.85 s and from 2.05 to 2.35 s, so the door stands open both when
            // the thief vanishes and when he appears again.
            bool isOpen = MathF.Abs(time - Enters) < 0.15f || MathF.Abs(time - Leaves) < 0.15f;
            painter.Box(
                Area(Door - 42, Pavement, 84, 146),
                6,
                isOpen ? Cream : Awning.Shaded(0.7f),
                isOpen ? Lamplight : Awning.Shaded(0.5f)
            );
            painter.Disc(At(Door + 28, Pavement + 66), 4, isOpen ? Lamplight : Theme.Gold);
            // Ten stripes of 30 span the shop's 300. They come last because they hide the upper
            // edges of the window, at 224, and of the door, at 230.
            for (int stripe = 0; stripe < 10; stripe++)
                painter.Box(Area(320 + 30 * stripe, 222, 30, 36), 10, stripe % 2 == 0 ? Awning : Cream);
        }

        private void PaintThief(Vector2 ground)
        {
            // Half a turn of the sine is one step. In boots the sine is zero at each whole step,
            // so the hips are lowest and both feet are down just when the houses jolt. In slippers
            // the steps come faster, at 4.5 a second, with less bounce.
            float stride = MathF.PI * time * (IsLoud ? StompsPerSecond : 4.5f);
            Vector2 hips = ground + new Vector2(0, (IsLoud ? 42 : 50) + MathF.Abs(MathF.Sin(stride)) * (IsLoud ? 12 : 5));
            painter.Box(new Rect(ground.X - 40, ground.Y - 6, 80, 10), Shapes.Round, Theme.Ink.WithAlpha(0.4f));
            // The far leg is half a turn behind the near one and is painted before sack and body,
            // which cover it; the near leg comes last.
            PaintLeg(hips, ground, stride + MathF.PI);

            Vector2 sack = hips + new Vector2(-42, 52 + 3 * MathF.Sin(2 * stride));
            painter.Disc(sack, 34, Theme.Ink);
            painter.Disc(sack, 31, Colour.Hex("#D9B27C"), Colour.Hex("#A9814F"));
            painter.Disc(sack + new Vector2(-6, 0), 11, Theme.Gold, Theme.Gold, ring: 4);

            var body = new Rect(hips.X - 25, hips.Y - 8, 50, 64);
            painter.Box(body.Grown(3), 23, Theme.Ink);
            painter.Box(body, 20, Theme.Text);
            for (int stripe = 0; stripe < 3; stripe++)
                painter.Box(new Rect(body.X, body.Y + 12 + 16 * stripe, body.Width, 8), 2, Theme.Ink);
            PaintHead(hips + new Vector2(IsLoud ? 4 : 12, 78));
            PaintLeg(hips, ground, stride);
        }

        private void PaintHead(Vector2 head)
        {
            painter.Disc(head, 30, Theme.Ink);
            painter.Disc(head, 27, Skin);
            painter.Box(new Rect(head.X - 28, head.Y + 12, 56, 22), 11, Theme.Red, Awning);
            painter.Disc(head + new Vector2(-4, 38), 7, Cream);
            painter.Box(new Rect(head.X - 28, head.Y - 7, 58, 17), 8, Theme.Ink);
            // Runs twice, for eyes at 2 and 18. The pupils look back while he is loud and ahead,
            // the way he walks, afterwards.
            for (float x = 2; x < 30; x += 16)
            {
                painter.Disc(head + new Vector2(x, 1.5f), 5.5f, Colour.White);
                painter.Disc(head + new Vector2(x + (IsLoud ? -2 : 2), 2), 2.6f, Theme.Ink);
            }
            if (IsLoud)
                painter.Disc(head + new Vector2(10, -17), 4, Theme.Ink);
            else
                painter.Arc(head + new Vector2(9, -10), 9, 125, 235, 3, Theme.Ink);
        }

        private void PaintLeg(Vector2 hips, Vector2 ground, float stride)
        {
            // While the sine is positive the foot is in the air and swings from 22 behind to 22
            // ahead; in the other half Max keeps it on the ground as it slides back. At a quarter
            // turn it is right below the hips and at its highest, 26 in boots or 16 in slippers.
            Vector2 foot = ground + new Vector2(-22 * MathF.Cos(stride), MathF.Max(0, MathF.Sin(stride)) * (IsLoud ? 26 : 16));
            painter.Line(hips, foot + new Vector2(0, 10), 12, Theme.Ink);
            if (!IsLoud)
            {
                PaintSlipper(foot);
                return;
            }
            var leather = Colour.Hex("#B9773C");
            painter.Box(new Rect(foot.X - 13, foot.Y, 25, 34), 5, leather, leather.Shaded(0.7f));
            painter.Box(new Rect(foot.X - 13, foot.Y, 46, 20), 9, leather.Shaded(0.88f), leather.Shaded(0.7f));
            painter.Box(new Rect(foot.X - 15, foot.Y - 2, 50, 7), 3, Theme.Ink);
        }

        /// <summary>
        /// The same slipper serves the shop's shelves and the thief's feet. It reaches 13 behind
        /// the given point and 27 ahead, so it points right, the way he walks.
        /// </summary>
        private void PaintSlipper(Vector2 sole)
        {
            painter.Box(new Rect(sole.X - 13, sole.Y, 40, 15), 7, Colour.Hex("#FFA9CB"), Colour.Hex("#E8709F"));
            painter.Disc(sole + new Vector2(18, 16), 6, Colour.White);
        }
    }
}

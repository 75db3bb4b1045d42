/*
 * Paints cartoon pictures by laying cutouts on a sheet, later ones over earlier ones, so the order
 * of the calls decides what hides what. Most pictures first replace their sheet by a moved, scaled
 * or turned one, and parts that move together get a sheet of their own; all of these draw into the
 * same picture. The moment runs from 0 up to, but not including, 1 over a film. The doughnut and
 * the cab move with it, in whole cycles so that the film can loop, and the other pictures look the
 * same at any moment. Eye, Coin and Swing are shared helpers.
 */
using static Server.Engagement.Cutout;

namespace Server.Engagement;

/// <summary>The sponsors' pictures, each from the back to the front.</summary>
internal static class Emblems
{
    public static readonly Colour Cream = Colour.Hex("#FFF6E3");
    public static readonly Colour Gold = Colour.Hex("#FFC845");

    private static readonly Colour Ink = Sheet.Ink;
    private static readonly Colour Cloth = Colour.Hex("#2C3157");
    private static readonly Colour Red = Colour.Hex("#F2553D");
    private static readonly Colour Mint = Colour.Hex("#7DF0D2");
    private static readonly Colour Steel = Colour.Hex("#B9C6DC");
    private static readonly Colour Pink = Colour.Hex("#FF9DC0");
    private static readonly Colour Gleam = Colour.White.WithAlpha(0.55f);

    public static void Doughnut(Sheet sheet, float moment)
    {
        // The tilt runs a quarter cycle ahead of the bobbing, which makes it a sway: at moment 0
        // the height is 0 and the turn -4, at 0.25 the height is 6 and the turn -8.
        sheet = sheet.At(10, 6 * Swing(moment), 0.96f, -8 + 4 * Swing(moment + 0.25f));
        Cutout bite = Disc(112, 88, 30) + Disc(128, 48, 26) + Disc(82, 118, 24);
        // Eleven drips, 33 degrees apart, go round the ring. Their reach of 86, 89 or 92 keeps the
        // edge uneven, and they turn about (0, -6), the middle of the disc they melt into.
        Cutout icing = Union(Enumerable.Range(0, 11).Select(drip => Disc(0, 86 + drip % 3 * 3, 25).At(0, -6, drip * 33)))
            .Melted(Disc(0, -6, 98), 12);
        sheet.Toy(Oval(0, 0, 26, 11).At(-136, -72, 55) + Oval(0, 0, 24, 11).At(-143, -34, -45), Cloth, bevel: 4);
        sheet.Toy(Disc(0, 0, 132) - Oval(0, 38, 30, 26) - bite, Colour.Hex("#F4B866"), bevel: 16);
        // The hole and the bite are cut wider here than in the dough below, so a rim of dough
        // shows around both, 9 wide at the bite.
        sheet.Toy(icing - Oval(0, 38, 42, 38) - bite.Grown(9), Pink, ink: 2.5f, foot: Colour.Hex("#FF6FA5"));
        Colour[] sugar = [Cream, Mint, Gold];
        (int X, int Y)[] sprinkles =
        [
            (-44, -96),
            (-4, -102),
            (40, -95),
            (-84, 18),
            (-66, 52),
            (-46, 80),
            (70, 14),
            (64, 48),
            (-8, 92),
            (30, 86),
            (92, 4),
        ];
        // Angle and colour both follow from the index: sprinkle 4 is turned by 268 degrees and
        // takes sugar[1], the mint one.
        foreach ((int index, (int x, int y)) in sprinkles.Index())
            sheet.Toy(Line(7, -6, 0, 6, 0).At(x, y, index * 67), sugar[index % 3], ink: 1.5f, bevel: 0);
        // The strap is clipped to a disc of 134, just beyond the dough's 132, so that it seems to
        // wrap around the edge instead of sticking out.
        sheet.Toy(Oval(46, -42, 54, 36).Paired().Melted(Box(0, -46, 270, 26) & Disc(0, 0, 134), 16), Cloth, ink: 4, bevel: 5);
        Eye(sheet.At(-44, -42), 22, 8 * Swing(moment + 0.25f), Cloth);
        Eye(sheet.At(44, -42), 22, 8 * Swing(moment + 0.25f), Cloth);
        sheet.Toy(Disc(132, 116, 7) + Disc(152, 92, 5) + Disc(116, 142, 4), Colour.Hex("#F4B866"), ink: 3, bevel: 2);
    }

    public static void Cab(Sheet sheet, float moment)
    {
        // The cab is laid out heading left, with its lamp at -152 and its exhaust at 160, and the
        // mirror makes it head right.
        sheet = sheet.Mirrored().At(8, 26, 0.95f);
        sheet.Soft(Oval(0, 104, 165, 12), Ink.WithAlpha(0.7f), 14);
        foreach (int puff in (int[])[0, 1, 2])
        {
            // The three puffs are a third of a life apart, and each lives through two lives in a
            // film. At age 0.5 a puff is at (182, 49) with radius 17 and opacity 0.4. It has faded
            // to nothing by age 1, so its jump back to the exhaust isn't seen.
            float age = (puff / 3f + moment * 2) % 1;
            sheet.Flat(Disc(160 + age * 44, 66 - age * 34, 9 + age * 16), Cream.WithAlpha(0.8f * (1 - age)));
        }

        // The body bobs three times and rocks twice in a film. The wheels and the shadow stay on
        // the outer sheet and so keep to the road.
        Sheet body = sheet.At(0, 3 * Swing(moment * 3), 1, 4 + Swing(moment * 2));
        body.Soft(Oval(-152, 24, 22, 24), Gold.WithAlpha(0.7f), 30);
        body.Toy(Disc(0, 0, 33).Melted(Polygon(20, -22, 50, -46, 54, -18), 14).At(82, -92), Colour.Hex("#D9B884"), ink: 4);
        body.Toy(Box(6, -92, 62, 30, 8), Cream, ink: 4, bevel: 4);
        // Mirrored a second time, or the sign would read backwards.
        body.At(6, -93).Mirrored().Flat(Words("AWAY", 13).Grown(0.5f), Red);
        Cutout shell = Box(0, 38, 300, 80, 32).Melted(Box(26, -20, 176, 120, 50), 22);
        body.Toy(shell, Gold, bevel: 12, foot: Colour.Hex("#F59A1F"));
        // The second box ends at y = -5 and gives the windows a straight sill; the narrow one,
        // from 24 to 36, is the pillar that parts them.
        Cutout glass = (Box(26, -16, 146, 98, 36) & Box(26, -50, 200, 90)) - Box(30, -30, 12, 100);
        body.Toy(glass, Colour.Hex("#26306B"), ink: 3, bevel: 0, foot: Colour.Hex("#4C6FD0"));
        // Cut to the glass, so that the passenger stays behind the window frame. The driver below
        // is cut in the same way.
        body.Toy(
            (Disc(72, -18, 25) + Polygon(50, -28, 52, -58, 70, -40) + Polygon(74, -40, 90, -54, 94, -26)) & glass,
            Red,
            ink: 0,
            bevel: 3
        );
        body.Flat((Disc(-8, -16, 21) + Box(-8, -40, 36, 16, 7) + Box(-20, -33, 40, 6, 3)) & glass, Ink);
        Eye(body.At(60, -22), 8, -2);
        Eye(body.At(79, -22), 8, -2);
        // Each square is as wide as the step, and odd ones drop by one row, from 12 to 25, which
        // makes the chequered band.
        for (int check = 0; check < 16; check++)
            body.Flat(Box(-84 + check * 13, 12 + check % 2 * 13, 13, 13), Ink);
        body.Toy(Oval(-140, 24, 11, 16), Cream, ink: 4, bevel: 3);
        body.Toy(Box(138, 68, 46, 16, 8).Paired(), Steel, ink: 4, bevel: 4);
        foreach (int x in (int[])[-82, 84])
        {
            // Two whole turns bring the wheel back to its start for the loop. They run against the
            // clock here, which the mirror makes a roll to the right.
            Sheet wheel = sheet.At(x, 72, 1, -moment * 720);
            wheel.Toy(Disc(0, 0, 32), Cloth, bevel: 6);
            wheel.Toy(Disc(0, 0, 17), Cream, ink: 0, bevel: 4);
            wheel.Flat(Star(0, 0, 13, 5, 0.45f), Red);
        }
    }

    public static void Cup(Sheet sheet, float moment)
    {
        var coffee = Colour.Hex("#5A3320");
        sheet = sheet.At(-8, 14);
        // The steam comes first so that the cup covers its lower ends. Whole-number division makes
        // 42 / 4 = 10, so the outer wisps end 10 lower than the middle one.
        foreach (int x in (int[])[-42, 0, 42])
            sheet.Soft(Curve(11, x, -92, x - 20, -110, x, -126, x + 18, -142, x, -158 + Math.Abs(x) / 4), Cream.WithAlpha(0.7f), 4);
        sheet.Toy(Oval(0, 114, 140, 24), Cream);
        sheet.Flat(Oval(0, 112, 84, 12), Ink.WithAlpha(0.25f));
        // Goes before the cup, whose side at 104 hides the inner part of this ring around x = 112.
        sheet.Toy(Oval(112, 10, 38, 46).Rim(22), Cream, bevel: 6);
        // The tall rounded box is cut off at y = -65, the top of the second box, and the oval at
        // -66 then gives the opening its curve.
        Cutout cup = (Box(0, -20, 208, 268, 84) & Box(0, 40, 300, 210)) + Oval(0, -66, 104, 22);
        sheet.Toy(cup.Melted(Polygon(70, -60, 118, -104, 100, -30).Grown(4).Paired(), 8), Cream, bevel: 14, foot: Colour.Hex("#F0CFA0"));
        sheet.Toy(Oval(0, -66, 86, 13), coffee, ink: 3, bevel: 0, foot: Colour.Hex("#A5683C"));
        // The two discs reach 2 past the middle, so they join into one shape with one outline.
        sheet.Toy(Disc(46, 6, 48).Paired(), Colour.Hex("#C77B45"), ink: 3, bevel: 5);
        foreach (int x in (int[])[-46, 46])
        {
            sheet.Toy(Disc(x, 6, 36), Colour.White, ink: 3, bevel: 0);
            sheet.Toy(Disc(x, 6, 22), Gold, ink: 2, bevel: 0);
            // Pupils of different size give the wide-awake stare. The gleams below sit to the left
            // in both eyes, so they can't be made with Paired.
            sheet.Flat(Disc(x, 6, x < 0 ? 8 : 13), Ink);
            sheet.Flat(Disc(x - 9, -4, 5), Colour.White);
        }
        sheet.Toy(Polygon(-12, 38, 12, 38, 0, 62).Grown(4), Colour.Hex("#FF9A3C"), ink: 3, bevel: 4);
        sheet.Flat(Curve(4, 20, 76, 31, 92, 42, 74).Paired() + Curve(4, -11, 86, 0, 102, 11, 86), Colour.Hex("#C77B45"));
    }

    public static void Boot(Sheet sheet, float moment)
    {
        sheet.Soft(Oval(60, 146, 90, 10), Ink.WithAlpha(0.6f), 14);
        sheet.Soft(Disc(0, 0, 130), Mint.WithAlpha(0.3f), 110);
        // The boot alone is tilted. The shadow and the glow above keep to the level sheet.
        Sheet boot = sheet.At(-6, 2, 1, 20);
        boot.Toy(Box(-42, -104, 72, 76, 8), Cream, bevel: 6);
        boot.Flat(Box(-42, -128, 72, 11) + Box(-42, -106, 72, 11), Red);
        // Shaft and foot flow together first, and then the last box cuts the sole flat at y = 88.
        // Cutting before melting would let the fillet round the sole again.
        Cutout upper = Box(-42, 0, 100, 176, 22).Melted(Box(26, 56, 222, 76, 38), 46) & Box(0, -12, 400, 200);
        boot.Toy(upper, Colour.Hex("#2FD6BC"), bevel: 14, foot: Colour.Hex("#0F9A96"));
        // Cut from the upper itself, so the toe cap keeps its outline even if the boot is
        // reshaped.
        boot.Toy(upper & Disc(132, 78, 62), Cream, ink: 3, bevel: 6);
        boot.Toy(Box(-42, -80, 118, 32, 15), Cream, bevel: 7);
        boot.Toy(
            Union(Enumerable.Range(0, 9).Select(tuft => Disc(-80 + tuft * 26, 96, 17))).Melted(Box(24, 88, 236, 18, 9), 6),
            Pink,
            bevel: 7
        );
        foreach ((int x, int y, int turn) in ((int, int, int)[])[(0, -42, 0), (3, -16, -14), (16, 8, -40), (42, 22, -70)])
            boot.Toy(Line(8, -18, 0, 10, 0).At(x, y, turn), Cream, ink: 3, bevel: 2);
        // Each oval is drawn with its right end near the origin, so At fans the feathers about
        // their roots. The gold disc painted after them covers the place where they meet.
        Cutout[] feathers =
        [
            Oval(-52, 0, 58, 17).At(-56, 14, 42),
            Oval(-48, 0, 52, 16).At(-56, 18, 16),
            Oval(-38, 0, 42, 14).At(-56, 22, -10),
        ];
        foreach (Cutout feather in feathers)
            boot.Toy(feather, Colour.White, ink: 4, bevel: 5);
        boot.Toy(Disc(-54, 18, 16), Gold, ink: 4, bevel: 5);
        // Placed on the outer sheet, so that its turn is -10 and not added to the boot's 20.
        sheet.At(112, -74, 1, -10).Toy(Words("shh", 30, slant: 0.2f).Grown(1), Cream, ink: 4, bevel: 0);
    }

    public static void Sack(Sheet sheet, float moment)
    {
        var hemp = Colour.Hex("#E3C08A");
        var seam = Colour.Hex("#8A6238");
        sheet = sheet.At(0, 10, 0.96f);
        sheet.Soft(Oval(0, 140, 140, 13), Ink.WithAlpha(0.6f), 14);
        // Candlestick, crown and neck are painted before the belly, which hides their lower ends
        // and makes them stick out of the sack.
        Sheet candlestick = sheet.At(34, -96, 1, 22);
        candlestick.Toy(Box(0, -38, 15, 40, 3), Cream, ink: 4, bevel: 3);
        candlestick.Toy(Box(0, 10, 14, 60) + Box(0, -18, 42, 12, 6), Gold, ink: 4, bevel: 4);
        candlestick.Toy(Disc(0, -70, 7).Melted(Polygon(-4, -72, 0, -88, 4, -72), 6), Colour.Hex("#FFE08A"), ink: 3, bevel: 0, foot: Red);
        sheet
            .At(-34, -116, 1, -16)
            .Toy(Polygon(-26, 26, -32, -18, -14, -2, 0, -24, 14, -2, 32, -18, 26, 26).Grown(2), Gold, ink: 4, bevel: 4);
        sheet.Toy(Polygon(-24, -52, -60, -96, -24, -90, 2, -100, 28, -88, 58, -94, 24, -52).Grown(7), hemp, bevel: 7);
        // Each fillet works on all that was joined before it, so the order matters. The turned box
        // and the last disc are bulges of loot.
        Cutout belly = Oval(0, 58, 122, 82)
            .Melted(Disc(0, -10, 52), 50)
            .Melted(Box(0, 0, 70, 70, 8).At(-84, 22, 28), 18)
            .Melted(Disc(92, 16, 32), 18);
        sheet.Toy(belly, hemp, bevel: 20, foot: Colour.Hex("#BE9060"));
        sheet.Flat(Curve(4, -18, -44, -34, -28, -38, -10) + Curve(4, 18, -44, 32, -32, 38, -14), seam);
        // Covers the seam between the neck and the belly, so it has to follow both.
        sheet.Toy(Box(0, -56, 84, 18, 9) + Curve(10, 34, -56, 66, -60, 72, -34), Red, ink: 4, bevel: 4);
        sheet.Flat(Disc(0, 54, 50).Rim(6), seam);
        sheet.At(0, 54, 1, -6).Flat(Words("B", 52).Grown(2), seam);
        Sheet patch = sheet.At(-80, 84, 1, 14);
        patch.Toy(Box(0, 0, 36, 34, 4), Colour.Hex("#15B8A6"), ink: 3, bevel: 3);
        // The stitches run from 12 to 24 and so cross the patch's edge at 18.
        patch.Flat(Line(3, 12, -8, 24, -8).Paired() + Line(3, 12, 8, 24, 8).Paired(), Ink);
        Coin(sheet.At(132, 118, 0.42f, 14));
        Coin(sheet.At(92, 128, 0.42f, -10));
        Coin(sheet.At(-128, -66, 0.34f, -20));
    }

    public static void Monocle(Sheet sheet, float moment)
    {
        var felt = Colour.Hex("#453C6B");
        sheet = sheet.At(0, 2, 0.95f, -5);
        sheet.Toy(Polygon(20, 150, 40, 70, 118, 52, 104, 110, 124, 150).Grown(4).Paired(), felt);
        sheet.Toy(Oval(0, 24, 82, 92), Colour.Hex("#F2B48C"), bevel: 12);
        // The hat's shadow, cut to the oval of the face. Both copies of that oval must change
        // together.
        sheet.Flat(Oval(0, 24, 82, 92) & Oval(0, -36, 150, 38), Ink.WithAlpha(0.3f));
        sheet.Toy(Polygon(-80, 66, 0, 54, 80, 66, 58, 116, 0, 152, -58, 116).Grown(6), Colour.Hex("#FF4560"));
        sheet.Flat(Curve(4, -52, 88, 0, 112, 52, 88) + Curve(4, -30, 116, 0, 132, 30, 116), Ink.WithAlpha(0.35f));
        sheet.Toy(Oval(0, 0, 13, 56).At(74, -112, 24), Colour.Hex("#FF8A8F"), ink: 4, bevel: 5);
        Cutout crown = Polygon(-62, -46, -50, -140, 50, -140, 62, -46).Grown(8);
        sheet.Toy(crown, felt, bevel: 12);
        // Cut from the crown, so the band follows its sloping sides. The brim comes later and
        // covers the foot of both.
        sheet.Toy(crown & Box(0, -70, 200, 24), Red, ink: 3, bevel: 0);
        sheet.Toy(Box(0, -70, 26, 24, 4).Rim(6), Gold, ink: 2, bevel: 2);
        sheet.Toy(Oval(0, -42, 148, 20), felt);
        sheet.Flat(Curve(6, 22, 22, 40, 12, 60, 20) + Line(10, 18, 4, 62, -8), Ink);
        sheet.Flat(Curve(3, 34, 32, 44, 35, 56, 30), Ink.WithAlpha(0.4f));
        sheet.Toy(Curve(4, -84, 44, -134, 84, -100, 132), Gold, ink: 2, bevel: 0);
        // The eye of radius 38 goes on top and leaves a gold ring 12 wide.
        sheet.Toy(Disc(-42, 18, 50), Gold, bevel: 5);
        Eye(sheet.At(-42, 18), 38, 5);
        // The sight is centred on the pupil, which the glance of 5 has moved from -42 to -37.
        // Another glance needs other numbers here.
        sheet.Flat(
            Disc(-37, 19, 25).Rim(3) + Line(2.5f, -76, 19, -62, 19) + Line(2.5f, -37, 44, -37, 54) + Line(2.5f, -37, -6, -37, -18),
            Red
        );
        sheet.Flat(Star(-82, -16, 24), Colour.White);
    }

    public static void Safe(Sheet sheet, float moment)
    {
        var paint = Colour.Hex("#2FBFB4");
        sheet.Soft(Oval(0, 138, 145, 12), Ink.WithAlpha(0.6f), 14);
        sheet = sheet.At(0, 0, 1, -4);
        sheet.Toy(Box(78, 122, 42, 30, 8).Paired(), Cloth, bevel: 4);
        sheet.Toy(Box(0, -4, 236, 240, 28), paint, bevel: 12);
        sheet.Toy(Box(0, -4, 186, 190, 16), Ink, ink: 0, bevel: 0);
        // The eyes and the coin lie in the dark strip to the right of the door, whose edge is at
        // 40, and are painted before it.
        Eye(sheet.At(62, -42), 11, -3);
        Eye(sheet.At(81, -42), 10, -3);
        Coin(sheet.At(68, 66, 0.36f));
        sheet.Toy(Polygon(-84, -90, 30, -112, 30, 106, -84, 82).Grown(10), Colour.Hex("#62E3D0"));
        sheet.Toy(Box(-96, -54, 20, 38, 7) + Box(-96, 46, 20, 38, 7), Gold, ink: 4, bevel: 4);
        Sheet dial = sheet.At(-24, -26);
        dial.Toy(Disc(0, 0, 44), Gold, ink: 4, bevel: 6);
        // One tick at the top, turned about the dial's middle in steps of 30 degrees.
        dial.Flat(Union(Enumerable.Range(0, 12).Select(tick => Line(3, 0, -29, 0, -36).At(0, 0, tick * 30))), Ink);
        dial.Toy(Disc(0, 0, 21), Cloth, ink: 2, bevel: 5);
        dial.Flat(Line(5, 0, 0, 9, -12), Cream);
        Sheet note = sheet.At(-28, 62, 1, 8);
        note.Toy(Box(0, 0, 84, 44, 3), Colour.Hex("#FFF2A8"), ink: 3, bevel: 0);
        note.At(0, 2).Flat(Words("1-2-3", 19, slant: 0.15f).Grown(0.4f), Ink);
        note.Toy(Disc(0, -21, 5), Red, ink: 2, bevel: 2);
        // Painted last and set astride the door's edge at 40, from 25 to 55, so that the toes seem
        // to grip it from behind.
        foreach (int toe in (int[])[0, 1, 2])
            sheet.Toy(Oval(40, 6 + toe * 14, 15, 7), Red, ink: 3, bevel: 3);
    }

    public static void Cheese(Sheet sheet, float moment)
    {
        var fur = Colour.Hex("#C9C4E3");
        sheet.Soft(Disc(0, 0, 150), Colour.Hex("#7FA2FF").WithAlpha(0.45f), 130);
        // The disc of 100 carves out the crescent in which the mouse sits, and the small ones
        // nibble at its inner edge.
        Cutout moon =
            Disc(0, 0, 140) - Union(Disc(62, -34, 100), Disc(-14, -84, 30), Disc(-32, -38, 28), Disc(-24, 8, 26), Disc(-138, 30, 20));
        sheet.Toy(moon, Colour.Hex("#FFE27A"), bevel: 14, foot: Colour.Hex("#F7A92B"));
        foreach (
            (int x, int y, int radius) in ((int, int, int)[])
                [(-92, -46, 17), (-84, 30, 12), (-52, 78, 22), (14, 108, 13), (-64, -96, 9), (62, 96, 10), (-110, -6, 7)]
        )
        {
            sheet.Flat(Disc(x, y, radius), Colour.Hex("#C9781A"));
            // The same hole shifted by (3, 5) and cut to itself leaves a dark sickle at the upper
            // left, which gives it depth.
            sheet.Flat(Disc(x, y, radius) & Disc(x + 3, y + 5, radius), Colour.Hex("#EB9E2A"));
        }

        Sheet mouse = sheet.At(62, 20);
        // Tail, body, ears and head go from back to front; the paws come last, as they hold the
        // wedge.
        mouse.Toy(Curve(6, 30, 30, 84, 36, 76, -2, 70, -30, 92, -38), Pink, ink: 3, bevel: 0);
        mouse.Toy(Oval(0, 10, 42, 40), fur);
        mouse.Flat(Oval(-6, 18, 26, 26), Cream);
        mouse.Toy(Disc(-34, -76, 22) + Disc(26, -76, 24), fur, ink: 4, bevel: 4);
        mouse.Flat(Disc(-34, -76, 13) + Disc(26, -76, 15), Pink);
        Cutout head = Oval(-6, -40, 37, 31);
        mouse.Toy(head, fur, ink: 4, bevel: 6);
        mouse.Flat(head & Box(-6, -48, 90, 22), Cloth);
        Eye(mouse.At(-20, -48), 8, -2);
        Eye(mouse.At(6, -48), 8, -2);
        mouse.Toy(Oval(-8, -28, 7, 5), Pink, ink: 2, bevel: 0);
        mouse.Toy(Polygon(-42, -8, 4, -12, -10, 20).Grown(2), Gold, ink: 3, bevel: 3);
        mouse.Toy(Disc(-34, 6, 7) + Disc(4, 4, 7) + Oval(-22, 48, 14, 7) + Oval(18, 49, 14, 7), Pink, ink: 3, bevel: 2);
    }

    public static void CrystalBall(Sheet sheet, float moment)
    {
        Cutout ball = Disc(0, -24, 114);
        sheet.Soft(ball.Grown(20), Mint.WithAlpha(0.5f), 90);
        sheet.Toy(Polygon(-52, 76, 52, 76, 80, 126, -80, 126).Grown(4), Gold);
        sheet.Toy(Box(0, 130, 200, 22, 11), Gold, bevel: 5);
        sheet.Toy(Star(0, 107, 11, 5, 0.5f), Red, ink: 2, bevel: 0);
        sheet.Toy(ball, Colour.Hex("#4F63D8"), bevel: 20, foot: Mint);

        // What she sees in it: the duck that should have been done.
        Sheet duck = sheet.At(2, -14, 1, -6);
        // The beak goes before the head, which covers its root.
        duck.Toy(Oval(-62, -32, 22, 10), Colour.Hex("#FF8A3C"), ink: 4, bevel: 3);
        duck.Toy(
            Oval(6, 28, 60, 38).Melted(Disc(-20, -38, 33), 14).Melted(Polygon(40, 14, 76, -14, 62, 34), 14),
            Colour.Hex("#FFE066"),
            ink: 4
        );
        duck.Flat(Curve(4, -10, 20, 4, 52, 38, 22), Colour.Hex("#CC8213"));
        Eye(duck.At(-26, -44), 11, 4);
        // A ring of radius 98 within the ball, of which the disc keeps the upper left arc. It
        // comes after the duck, which so appears to be behind the glass.
        sheet.Soft(ball.Grown(-16).Rim(11) & Disc(-84, -104, 62), Gleam, 3);
        foreach ((int x, int y, int radius) in ((int, int, int)[])[(-132, -104, 18), (128, -116, 24), (138, 44, 14), (-136, 52, 12)])
            sheet.Toy(Star(x, y, radius).Grown(1), Gold, ink: 3, bevel: 0);
    }

    /// <summary>Some 120 across.</summary>
    public static void Coin(Sheet sheet)
    {
        sheet.Toy(Disc(0, 0, 54), Colour.Hex("#FFDC6B"), ink: 8, foot: Colour.Hex("#F2A020"));
        sheet.Flat(Disc(0, 0, 39).Rim(4) + (Disc(0, 0, 26) - Disc(13, -8, 21)), Colour.Hex("#C27A12"));
    }

    /// <summary>
    /// One full wave over a film: 0 at moment 0, 1 at 0.25, -1 at 0.75 and back to 0. Only whole
    /// multiples of the moment keep a loop closed.
    /// </summary>
    private static float Swing(float moment) => float.SinPi(2 * moment);

    /// <param name="lid">Makes it sly.</param>
    private static void Eye(Sheet sheet, float radius, float glance, Colour? lid = null)
    {
        sheet.Toy(Disc(0, 0, radius), Colour.White, ink: radius / 10, bevel: 0);
        // The glance is in the sheet's units, while all else here grows with the radius.
        sheet.Flat(Disc(glance, radius / 20, radius / 2), Ink);
        sheet.Flat(Disc(glance - radius / 6, -radius / 10, radius / 7), Colour.White);
        // The lid covers what lies above -0.4 of the radius, or -8.8 for an eye of 22. It is wider
        // than the white so as to hide the outline too.
        if (lid is { } colour)
            sheet.Flat(Disc(0, 0, radius * 1.2f) & Box(0, -radius, radius * 3, radius * 1.2f), colour);
    }
}

/*
 * Lays out what is printed for a sponsor: posters, bills, vouchers, logos and parcels. The colours
 * and the backdrop come from the sponsor's livery, the picture from its emblem, and the words are
 * fitted to a widest width. A poster is split into Scene, which depends on the moment, and
 * Lettering, which doesn't, so that a film can paint the second once. SideOf puts the two on
 * opposite halves of the sheet.
 */
using static Server.Engagement.Cutout;
using static Server.Engagement.Emblems;

namespace Server.Engagement;

/// <summary>A sponsor's printed matter. Wide sheets are laid out 768 across, bills 512 and the rest 256.</summary>
internal static class Posters
{
    /// <summary>
    /// Half of a wide sheet.
    /// </summary>
    private const float ColumnWidth = 384;

    private static readonly Colour Ink = Sheet.Ink;
    private static readonly Colour PaperInk = Colour.Hex("#4A3B52");
    private static readonly Colour StampRed = Colour.Hex("#D92B48");

    /// <summary>All of a poster that moves in a film.</summary>
    public static void Scene(Sheet sheet, Sponsor sponsor, float moment)
    {
        // The picture goes to the left at -208 and the lettering to the right at 156, or the other
        // way round for a mirrored livery.
        Sheet stage = sheet.At(-208 * SideOf(sponsor), 0);
        // The backdrop alone is mirrored, since an emblem may contain words.
        sponsor.Livery.PaintBackdrop(sponsor.Livery.IsMirrored ? stage.Mirrored() : stage, moment);
        sponsor.Emblem(stage, moment);
    }

    public static void Lettering(Sheet sheet, Sponsor sponsor, float height)
    {
        Livery livery = sponsor.Livery;
        Sheet column = sheet.At(156 * SideOf(sponsor), 0, 1, -3);
        column
            .At(0, -136)
            .Toy(Words(sponsor.Trade, 14, ColumnWidth - 20, spacing: 0.12f).Grown(0.3f), Cream, ink: 2.5f, bevel: 0, foot: Cream);
        Headline(column.At(0, -70), sponsor.Sign.Upper, Cream, livery);
        Headline(column.At(0, 18), sponsor.Sign.Lower, livery.Accent, livery);

        Sheet ribbon = column.At(0, 112, 0.95f);
        // The notched tails start at 160 and the band painted next reaches 180, so it covers their
        // inner ends.
        ribbon.Toy(Polygon(160, -16, 206, -16, 194, 10, 206, 36, 160, 36).Paired(), livery.Accent.Shaded(0.75f), ink: 4, bevel: 0);
        ribbon.Toy(Box(0, 0, 360, 54, 6), Cream, ink: 4, bevel: 4, foot: Colour.Lerp(Cream, livery.Accent, 0.45f));
        ribbon.At(0, -1).Flat(Words(sponsor.Slogan, 22, 332).Grown(0.4f), livery.Deep);
        // On the sheet and not on the column, so the frame isn't tilted. It keeps 9 units from
        // every edge: 750 of 768 across, and 414 of 432 down for a film.
        sheet.Flat(Box(0, 0, 750, height - 18, 10).Rim(2.5f), livery.Accent.WithAlpha(0.55f));
    }

    public static void Bill(Sheet sheet, Sponsor sponsor)
    {
        // Backdrop and emblem share this stage, raised by 82 to leave room for the two lines
        // below.
        Sheet stage = sheet.At(0, -82, 0.95f);
        sponsor.Livery.PaintBackdrop(stage, 0);
        sponsor.Emblem(stage, 0);
        Headline(sheet.At(0, 112, 1, -3), sponsor.Sign.Upper, Cream, sponsor.Livery);
        Headline(sheet.At(0, 192, 1, -3), sponsor.Sign.Lower, sponsor.Livery.Accent, sponsor.Livery);
    }

    public static void Voucher(Sheet sheet, Sponsor sponsor)
    {
        Livery livery = sponsor.Livery;
        Backdrops.Rays(sheet, livery, 0);
        Sheet card = sheet.At(0, -4, 1, -3);
        // Paired comes before the minus, so both short sides get their notch.
        Cutout ticket = Box(0, 0, 680, 320, 22) - Disc(340, 0, 24).Paired();
        card.At(4, 14).Soft(ticket, Ink.WithAlpha(0.55f), 24);
        card.Toy(ticket, Cream, bevel: 6, foot: Colour.Hex("#F3DDB5"));
        // Cut from the ticket to keep its corners and notch. The stub ends at -212 + 140 = -72,
        // just where the holes are punched.
        card.Toy(ticket & Box(-212, 0, 280, 340), livery.Ground, ink: 0, bevel: 6, foot: livery.Deep);
        for (int hole = -7; hole <= 7; hole++)
            card.Flat(Disc(-72, hole * 20, 4), Ink);
        sponsor.Emblem(card.At(-200, 0, 0.7f), 0);

        Sheet text = card.At(128, 0);
        text.At(0, -116).Flat(Words(sponsor.Name.ToUpperInvariant(), 20, 340, spacing: 0.08f).Grown(0.5f), livery.Deep);
        text.At(0, -74).Flat(Words("GOOD FOR", 12, spacing: 0.2f) + Line(2, 76, 0, 164, 0).Paired(), PaperInk.WithAlpha(0.7f));
        (string upper, string lower) = Halves(sponsor.Offer?.Prize ?? sponsor.Slogan);
        text.At(0, -26).Flat(Words(upper, 30, 350).Grown(0.6f), Ink);
        text.At(0, 22).Flat(Words(lower, 30, 350).Grown(0.6f), Ink);
        text.At(14, 100, 1, -4)
            .Flat(Box(0, 0, 300, 54, 10).Rim(4.5f) + Words("MAKE-BELIEVE", 25, 268, spacing: 0.05f).Grown(0.8f), StampRed);
    }

    public static void Logo(Sheet sheet, Sponsor sponsor)
    {
        sheet.Toy(Disc(0, 0, 120), sponsor.Livery.Accent, bevel: 5);
        // Leaves a ring of the accent colour 13 wide.
        sheet.Toy(Disc(0, 0, 107), sponsor.Livery.Ground, ink: 3, bevel: 0, foot: sponsor.Livery.Deep);
        sponsor.Emblem(sheet.At(0, 0, 0.56f), 0);
    }

    public static void Parcel(Sheet sheet, Sponsor sponsor)
    {
        (Colour paper, Colour ribbon) = (sponsor.Livery.Ground, sponsor.Livery.Accent);
        sheet.Toy(Box(0, 44, 176, 144, 12), paper);
        sheet.Toy(Box(0, 44, 36, 144), ribbon, ink: 3, bevel: 0);
        // The shade reaches down to -3 and the lid, painted later, to -19, so a strip of 16 stays
        // visible as the lid's shadow.
        sheet.Flat(Box(0, -14, 176, 22), Ink.WithAlpha(0.3f));
        sheet.Toy((Oval(0, 0, 42, 25) - Oval(-6, 2, 20, 8)).At(42, -88, -26).Paired(), ribbon, bevel: 6);
        sheet.Toy(Box(0, -42, 204, 46, 10), Colour.Lerp(paper, Colour.White, 0.15f), bevel: 7);
        // The ribbon is painted again on the lid, which has covered the one on the box.
        sheet.Toy(Box(0, -42, 40, 46), ribbon, ink: 3, bevel: 0);
        sheet.Toy(Box(0, -74, 34, 28, 11), ribbon, ink: 4, bevel: 5);
        Logo(sheet.At(0, 52, 0.44f, -6), sponsor);
    }

    private static int SideOf(Sponsor sponsor) => sponsor.Livery.IsMirrored ? -1 : 1;

    private static void Headline(Sheet sheet, string text, Colour colour, Livery livery)
    {
        Cutout letters = Words(text, 64, ColumnWidth - 8, spacing: 0.02f, livery.Slant).Grown(2.4f);
        // The drop shadow is grown by 6, as much as the ink around the letters, so it shows past
        // the outline where it is shifted.
        sheet.At(2, 7).Flat(letters.Grown(6), Ink);
        sheet.Toy(letters, colour, ink: 6, bevel: 2.2f, foot: colour * new Colour(0.98f, 0.8f, 0.66f));
    }

    /// <summary>Broken at the blank that is nearest to the middle.</summary>
    private static (string, string) Halves(string text)
    {
        // Twice the place is compared with the length, which avoids halves. In "one big red hat",
        // 15 long, the blanks at 3, 7 and 11 score 9, 1 and 7, so it breaks at 7. Of two equal
        // ones the first wins, and a text without a blank throws.
        int blank = Enumerable.Range(0, text.Length).Where(place => text[place] == ' ').MinBy(place => Math.Abs(2 * place - text.Length));
        return (text[..blank], text[(blank + 1)..]);
    }
}

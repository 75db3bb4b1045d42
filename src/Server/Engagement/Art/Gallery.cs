/*
 * Answers requests for picture files by turning a name into a recipe, running it and keeping the
 * bytes. Find asks RecipeOf, which knows the coin and names made of a sponsor's key, a dash and a
 * kind. Stills go through Print, which lets Posters or Emblems paint a new sheet and encodes it as
 * PNG. Film paints its frames in parallel and joins them as motion JPEG.
 */
using System.Collections.Concurrent;
using StbImageWriteSharp;

namespace Server.Engagement;

/// <summary>The sponsors' pictures and films by their file names. Each is painted when it is first asked for, once in a run.</summary>
internal static class Gallery
{
    public const string CoinName = "coin.png";
    public const int BoardWidth = 768;
    public const int BoardHeight = 384;
    public const int BillSide = 512;

    /// <summary>Part of every picture's address: clients keep a picture for ever, and another build may paint another one.</summary>
    public static readonly string Edition = Hashes.OfCode(typeof(Gallery).Module)[..8];

    private const int WideWidth = 960;
    private const int WideHeight = 540;
    private const int SquareSide = 256;
    private const int FilmFrames = 24;
    private const int FilmRate = 12;
    private const int FilmQuality = 85;

    /// <summary>
    /// Requests that race may each create a Lazy, but the one that was stored does the painting,
    /// while the others wait for it. It also keeps an exception, so a recipe that failed fails
    /// again until the restart. Nothing is removed, but names without a recipe don't get in.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Lazy<byte[]>> Painted = [];

    public static WebAnswer? Find(string name) =>
        RecipeOf(name) is { } recipe
            ? new WebAnswer(
                200,
                name.EndsWith(".png", StringComparison.Ordinal) ? "image/png" : "video/x-motion-jpeg",
                Painted.GetOrAdd(name, new Lazy<byte[]>(recipe)).Value
            )
            : null;

    private static Func<byte[]>? RecipeOf(string name)
    {
        if (name == CoinName)
            return () => Print(new Sheet(SquareSide / 2, SquareSide / 2), Emblems.Coin);
        // Exactly one dash is accepted, so a sponsor whose key has a dash in it could not be
        // found.
        if (name.Split('-') is not [var key, var kind] || Sponsors.Find(key) is not { } sponsor)
            return null;
        return kind switch
        {
            "board.png" => () => Poster(sponsor, BoardWidth, BoardHeight),
            "bill.png" => () => Print(new Sheet(BillSide, BillSide), sheet => Posters.Bill(sheet, sponsor)),
            "promo.png" => () => Poster(sponsor, WideWidth, WideHeight),
            "prize.png" => () => Print(Wide(WideWidth, WideHeight), sheet => Posters.Voucher(sheet, sponsor)),
            "logo.png" => () => Print(new Sheet(SquareSide, SquareSide), sheet => Posters.Logo(sheet, sponsor)),
            "box.png" => () => Print(new Sheet(SquareSide, SquareSide), sheet => Posters.Parcel(sheet, sponsor)),
            "film.mov" when sponsor.Offer?.HasFilm == true => () => Film(sponsor),
            _ => null,
        };
    }

    /// <summary>
    /// Lets all wide sheets share the layout of 768 units: 960 pixels give the scale 1.25. Without
    /// the cast the division would yield 1.
    /// </summary>
    private static Sheet Wide(int width, int height) => new Sheet(width, height).At(0, 0, (float)width / BoardWidth);

    private static byte[] Print(Sheet sheet, Action<Sheet> paint)
    {
        paint(sheet);
        return sheet.ToPng();
    }

    private static byte[] Poster(Sponsor sponsor, int width, int height) => Print(Wide(width, height), sheet =>
        {
            // Moment 0 makes the promo picture equal to the film's first frame in scene, lettering
            // and size.
            Posters.Scene(sheet, sponsor, 0);
            // The height in layout units, multiplied before it is divided: 540 * 768 / 960 = 432.
            Posters.Lettering(sheet, sponsor, height * BoardWidth / width);
        });

    private static byte[] Film(Sponsor sponsor)
    {
        // The lettering stands still, so it is painted once and laid over every frame. The threads
        // share this sheet and must leave it unchanged.
        Sheet lettering = Wide(WideWidth, WideHeight);
        Posters.Lettering(lettering, sponsor, WideHeight * BoardWidth / WideWidth);

        // Half of the processor is left to the frames of the game that is waiting for it.
        byte[][] frames = new byte[FilmFrames][];
        Parallel.For(0, FilmFrames, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, frame =>
        {
            Sheet sheet = Wide(WideWidth, WideHeight);
            // Runs from 0 to 23/24. A frame at 1 would repeat the first one when the film loops.
            Posters.Scene(sheet, sponsor, (float)frame / FilmFrames);
            sheet.Overlay(lettering);
            using var jpeg = new MemoryStream();
            new ImageWriter().WriteJpg(
                sheet.ToBytes(topRowFirst: true),
                WideWidth,
                WideHeight,
                ColorComponents.RedGreenBlueAlpha,
                jpeg,
                FilmQuality
            );
            // Each frame has its own sheet and its own slot, so no lock is needed and the order
            // holds whichever is done first.
            frames[frame] = jpeg.ToArray();
        });
        return MotionJpeg.Join(frames, FilmRate);
    }
}

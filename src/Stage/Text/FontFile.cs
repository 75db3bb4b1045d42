/*
 * Reads a TrueType font straight from its bytes, without copying the tables into objects. The
 * constructor finds where each table starts and which character map to use; later calls only
 * compute positions from there and change nothing in the instance. A caller turns a character into
 * a glyph index with GlyphOf, then asks for its advance, kerning or outline by that index.
 * OutlineOf descends through AddOutline, which either reads contours or calls itself for the parts
 * of a composite glyph. Results are in font units, so scaling is left to the caller.
 */
using System.Buffers.Binary;
using System.Text;

namespace Stage;

/// <summary>The tables of a TrueType file that text needs: character map, advances and outlines, in font units with y up.</summary>
internal sealed partial class FontFile
{
    /// <summary>
    /// Each curve becomes this many straight pieces. More would follow it closer, but add segments
    /// to everything that works on the outline.
    /// </summary>
    private const int CurveSteps = 5;

    /// <summary>
    /// Kept without a copy and read on each call, so whoever passed it in must not change it
    /// afterwards.
    /// </summary>
    private readonly byte[] data;
    private readonly Dictionary<string, int> tables = [];
    private readonly int characterMap;
    private readonly int advanceCount;
    private readonly bool longOffsets;

    public FontFile(byte[] data)
    {
        this.data = data;
        // The directory starts after 12 bytes and has 16 for each table: the name comes first and
        // the position 8 bytes later, hence 12 and 20.
        for (int i = 0; i < UInt16(4); i++)
            tables[Encoding.ASCII.GetString(data, 12 + 16 * i, 4)] = Int32(20 + 16 * i);

        longOffsets = Int16(tables["head"] + 50) != 0;
        Ascent = Int16(tables["hhea"] + 4);
        // The file gives the descender as a negative height below the baseline; negated, it can be
        // added to Ascent for the line height.
        Descent = -Int16(tables["hhea"] + 6);
        advanceCount = UInt16(tables["hhea"] + 34);
        int maps = tables["cmap"];
        // GlyphOf understands only format 4. A font without such a map fails here with an
        // exception, not later at the first character.
        characterMap = Enumerable.Range(0, UInt16(maps + 2)).Select(i => maps + Int32(maps + 8 + 8 * i)).First(map => UInt16(map) == 4);
        // Needs the table positions gathered above, so it cannot move before the loop.
        kerningTables = FindKerningTables();
    }

    public int Ascent { get; }

    public int Descent { get; }

    /// <summary>The glyph of a character; 0 when the font has none.</summary>
    public int GlyphOf(char character)
    {
        // The byte length of one of four parallel arrays: last characters, first characters,
        // deltas and range offsets. Adding it moves from an entry to its counterpart in the next
        // array, with 2 more for the padding after the first.
        int stride = UInt16(characterMap + 6);
        for (int end = characterMap + 14; end < characterMap + 14 + stride; end += 2)
        {
            // Segments are sorted by their last character, so the first one that ends at or after
            // the character is the only one that can hold it.
            if (character > UInt16(end))
                continue;

            int first = UInt16(end + stride + 2);
            if (character < first)
                return 0;

            int delta = Int16(end + 2 * stride + 2);
            int rangeAt = end + 3 * stride + 2;
            // Without a range offset the glyph is the character plus delta, modulo 65536:
            // character 65 with delta -29 is glyph 36.
            if (UInt16(rangeAt) == 0)
                return (character + delta) & 0xFFFF;

            // The offset counts from the place where it is itself stored, not from the start of
            // the map.
            int glyph = UInt16(rangeAt + UInt16(rangeAt) + 2 * (character - first));
            return glyph == 0 ? 0 : (glyph + delta) & 0xFFFF;
        }

        return 0;
    }

    /// <summary>
    /// The glyphs after the last stored advance share it, as in fonts where many have the same
    /// width.
    /// </summary>
    public int AdvanceOf(int glyph) => UInt16(tables["hmtx"] + 4 * Math.Min(glyph, advanceCount - 1));

    /// <summary>The closed outlines of a glyph, curves cut into straight pieces.</summary>
    public List<Segment> OutlineOf(int glyph)
    {
        var outline = new List<Segment>();
        AddOutline(glyph, Matrix3x2.Identity, outline);
        return outline;
    }

    private void AddOutline(int glyph, Matrix3x2 transform, List<Segment> outline)
    {
        int at = GlyphOffset(glyph);
        // Two equal offsets mean a glyph without data, such as a space. Reading on would take the
        // next glyph's data for its own.
        if (at == GlyphOffset(glyph + 1))
            return;

        int contours = Int16(at);
        // A negative count marks a glyph composed of others. Both kinds of data begin after the 10
        // bytes of count and bounding box.
        if (contours < 0)
            AddParts(at + 10, transform, outline);
        else if (contours > 0)
            AddContours(at + 10, contours, transform, outline);
    }

    private void AddParts(int at, Matrix3x2 transform, List<Segment> outline)
    {
        const int WordOffsets = 1;
        const int OneScale = 8;
        const int MoreParts = 32;
        const int TwoScales = 64;
        const int FullMatrix = 128;
        // Starting with MoreParts set makes the first part be read; after that each part's own
        // flags say whether another follows.
        for (int flags = MoreParts; (flags & MoreParts) != 0; )
        {
            flags = UInt16(at);
            int glyph = UInt16(at + 2);
            bool words = (flags & WordOffsets) != 0;
            Matrix3x2 part = words
                ? Matrix3x2.CreateTranslation(Int16(at + 4), Int16(at + 6))
                : Matrix3x2.CreateTranslation((sbyte)data[at + 4], (sbyte)data[at + 5]);
            // Flags and glyph take 4 bytes, and the two offsets 4 as words or 2 as bytes. The
            // scale, if any, comes next.
            at += words ? 8 : 6;
            if ((flags & OneScale) != 0)
            {
                part.M11 = part.M22 = Fraction(ref at);
            }
            else if ((flags & TwoScales) != 0)
            {
                (part.M11, part.M22) = (Fraction(ref at), Fraction(ref at));
            }
            else if ((flags & FullMatrix) != 0)
            {
                part.M11 = Fraction(ref at);
                part.M12 = Fraction(ref at);
                part.M21 = Fraction(ref at);
                part.M22 = Fraction(ref at);
            }

            // The part's own matrix applies first and the enclosing one after it, so nested parts
            // end up in the coordinates of the outermost glyph.
            AddOutline(glyph, part * transform, outline);
        }
    }

    private void AddContours(int ends, int contours, Matrix3x2 transform, List<Segment> outline)
    {
        const int Repeated = 8;
        int at = ends + 2 * contours;
        // The last contour's end is the index of the last point: ends of 3 and 7 mean 8 points,
        // split into 0 to 3 and 4 to 7.
        byte[] flags = new byte[UInt16(at - 2) + 1];
        // Skips the hinting instructions and the length in front of them.
        at += 2 + UInt16(at);
        for (int i = 0; i < flags.Length; )
        {
            byte flag = data[at++];
            // A repeated flag is followed by the number of extra copies, so a 3 there fills four
            // points.
            int count = (flag & Repeated) != 0 ? data[at++] + 1 : 1;
            flags.AsSpan(i, count).Fill(flag);
            i += count;
        }

        // All x values are stored before all y values, and each call moves the position on, so the
        // order of these two matters.
        int[] xs = ReadCoordinates(ref at, flags, shortBit: 2, sameBit: 16);
        int[] ys = ReadCoordinates(ref at, flags, shortBit: 4, sameBit: 32);
        Vector2[] points = xs.Zip(ys, (x, y) => Vector2.Transform(new Vector2(x, y), transform)).ToArray();
        for (int contour = 0, first = 0; contour < contours; contour++)
        {
            int end = UInt16(ends + 2 * contour) + 1;
            AddContour(points.AsSpan(first..end), flags.AsSpan(first..end), outline);
            first = end;
        }
    }

    private int[] ReadCoordinates(ref int at, byte[] flags, int shortBit, int sameBit)
    {
        int[] values = new int[flags.Length];
        for (int i = 0, value = 0; i < flags.Length; i++)
        {
            bool same = (flags[i] & sameBit) != 0;
            if ((flags[i] & shortBit) != 0)
            {
                // For a one-byte step the same bit is the sign, set for plus. For the other form
                // it means that the coordinate does not change and takes no bytes.
                value += same ? data[at++] : -data[at++];
            }
            else if (!same)
            {
                value += Int16(at);
                at += 2;
            }

            values[i] = value;
        }

        return values;
    }

    private static void AddContour(ReadOnlySpan<Vector2> points, ReadOnlySpan<byte> flags, List<Segment> outline)
    {
        const int OnCurve = 1;
        for (int i = 0; i < points.Length; i++)
        {
            // Both neighbours wrap around, which closes the contour and lets it begin with a
            // control point.
            int previous = (i + points.Length - 1) % points.Length;
            int next = (i + 1) % points.Length;
            bool nextOnCurve = (flags[next] & OnCurve) != 0;
            if ((flags[i] & OnCurve) != 0)
            {
                // When the next point is a control point nothing is added here, because that point
                // draws the curve from this one.
                if (nextOnCurve)
                    outline.Add(new Segment(points[i], points[next]));

                continue;
            }

            // Between two control points the curve passes through their middle.
            Vector2 from = (flags[previous] & OnCurve) != 0 ? points[previous] : (points[previous] + points[i]) / 2;
            Vector2 to = nextOnCurve ? points[next] : (points[i] + points[next]) / 2;
            Vector2 last = from;
            for (int step = 1; step <= CurveSteps; step++)
            {
                float t = step / (float)CurveSteps;
                // The last step takes the end itself and not a computed value, so rounding leaves
                // no gap before the next piece.
                Vector2 point = step == CurveSteps ? to : Vector2.Lerp(Vector2.Lerp(from, points[i], t), Vector2.Lerp(points[i], to, t), t);
                outline.Add(new Segment(last, point));
                last = point;
            }
        }
    }

    /// <summary>
    /// The short form stores half the offset: a stored 50 means byte 100 of the glyph table.
    /// </summary>
    private int GlyphOffset(int glyph) =>
        tables["glyf"] + (longOffsets ? Int32(tables["loca"] + 4 * glyph) : 2 * UInt16(tables["loca"] + 2 * glyph));

    private float Fraction(ref int at)
    {
        at += 2;
        // A signed number with 14 binary places: 16384 is 1 and 8192 is 0.5.
        return Int16(at - 2) / 16384f;
    }

    /// <summary>
    /// TrueType numbers are big-endian whatever the machine. A position outside the data throws.
    /// </summary>
    private int UInt16(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));

    private int Int16(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));

    private int Int32(int at) => BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(at));
}

/*
 * Writes and reads the body of a frame: a count byte, then each value as a tag byte followed by
 * its content. RoomCodec calls WriteValues and ReadValues, which go through WriteValue and
 * ReadValue for each item, so the cases of these two must stay in step. Types without a tag of
 * their own go through RealtimeNetwork.CustomTypes, where both ends need the same codes. Reading
 * does not rely on the sender: numbers are bounded, rotations checked, and unknown tags or codes
 * refused with an InvalidDataException.
 */
namespace Stage;

/// <summary>The values that peers can send each other, each behind a byte that names its type. No type is ever made by its name.</summary>
internal static class RoomValues
{
    /// <summary>
    /// The position in this list is the number on the wire, from Nothing = 0 to Custom = 10.
    /// Inserting or reordering members changes what existing frames mean, which calls for a new
    /// RoomCodec.Edition.
    /// </summary>
    private enum Tag : byte
    {
        Nothing,
        Bool,
        Byte,
        Short,
        Int,
        Long,
        Float,
        Text,
        Vector,
        Rotation,
        Custom,
    }

    /// <summary>A member of an enumeration travels as its number.</summary>
    public static void WriteValue(this BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.Tagged(Tag.Nothing);
                break;
            case Enum member:
                // Converts to the underlying type and writes that: RoomEntry.Join goes out as the
                // Int 2, and so RoomCodec matches an int there and casts it back.
                writer.WriteValue(Convert.ChangeType(member, member.GetTypeCode(), provider: null));
                break;
            case bool flag:
                writer.Tagged(Tag.Bool).Write(flag);
                break;
            case byte number:
                writer.Tagged(Tag.Byte).Write(number);
                break;
            case short number:
                writer.Tagged(Tag.Short).Write(number);
                break;
            case int number:
                writer.Tagged(Tag.Int).Write(number);
                break;
            case long number:
                writer.Tagged(Tag.Long).Write(number);
                break;
            case float number:
                writer.Tagged(Tag.Float).Write(number);
                break;
            case string text:
                writer.Tagged(Tag.Text).Write(text);
                break;
            case Vector3 vector:
                writer.Tagged(Tag.Vector).WriteFloats(vector.X, vector.Y, vector.Z);
                break;
            case Quaternion rotation:
                writer.Tagged(Tag.Rotation).WriteFloats(rotation.X, rotation.Y, rotation.Z, rotation.W);
                break;
            default:
                WriteCustom(writer.Tagged(Tag.Custom), value);
                break;
        }
    }

    /// <summary>
    /// A stream that ends inside a value throws an EndOfStreamException, which RoomCodec.Decode
    /// turns into an InvalidDataException. Arguments are evaluated from left to right, so the
    /// components are read in the order in which they were written.
    /// </summary>
    public static object? ReadValue(this BinaryReader reader) =>
        (Tag)reader.ReadByte() switch
        {
            Tag.Nothing => null,
            Tag.Bool => reader.ReadBoolean(),
            Tag.Byte => reader.ReadByte(),
            Tag.Short => reader.ReadInt16(),
            Tag.Int => reader.ReadInt32(),
            Tag.Long => reader.ReadInt64(),
            Tag.Float => reader.ReadNumber(),
            Tag.Text => reader.ReadString(),
            Tag.Vector => new Vector3(reader.ReadNumber(), reader.ReadNumber(), reader.ReadNumber()),
            Tag.Rotation => reader.ReadRotation(),
            Tag.Custom => ReadCustom(reader),
            _ => throw new InvalidDataException("A value is of no known type."),
        };

    public static void WriteValues(this BinaryWriter writer, params ReadOnlySpan<object?> values)
    {
        // At most 255 values fit. With 256 the checked cast throws an OverflowException instead of
        // writing a count of 0. A state's view ID takes one place, which leaves 254 for its
        // values.
        writer.Write(checked((byte)values.Length));
        foreach (object? value in values)
            writer.WriteValue(value);
    }

    public static object?[] ReadValues(this BinaryReader reader)
    {
        // The count is a single byte, so a peer can make this allocate no more than 255 places.
        object?[] values = new object?[reader.ReadByte()];
        for (int i = 0; i < values.Length; i++)
            values[i] = reader.ReadValue();
        return values;
    }

    private static BinaryWriter Tagged(this BinaryWriter writer, Tag tag)
    {
        writer.Write((byte)tag);
        return writer;
    }

    private static void WriteFloats(this BinaryWriter writer, params ReadOnlySpan<float> numbers)
    {
        foreach (float number in numbers)
            writer.Write(number);
    }

    /// <summary>
    /// NaN becomes 0 and infinity becomes the largest allowed number. Plain floats, vectors and
    /// rotations are all read through here.
    /// </summary>
    private static float ReadNumber(this BinaryReader reader) => RoomCodec.Bounded(reader.ReadSingle());

    /// <summary>Four numbers of another length turn nothing, and would stretch or lose whatever is turned by them.</summary>
    private static Quaternion ReadRotation(this BinaryReader reader)
    {
        var rotation = new Quaternion(reader.ReadNumber(), reader.ReadNumber(), reader.ReadNumber(), reader.ReadNumber());
        // Squared lengths between about 0.9 and 1.1 pass unchanged, without being normalized. (0,
        // 0, 0, 1.04) has 1.08 and is kept; (0, 0, 0, 2) has 4 and four zeros have 0, so both
        // become the identity.
        return MathF.Abs(rotation.LengthSquared() - 1) < 0.1f ? rotation : Quaternion.Identity;
    }

    private static void WriteCustom(BinaryWriter writer, object value)
    {
        // The exact runtime type is compared, so an object of a class derived from a registered
        // one is not found.
        RoomCustomType type = RealtimeNetwork.CustomTypes.Values.FirstOrDefault(known => known.Type == value.GetType())
            ?? throw new NotSupportedException($"A {value.GetType().Name} cannot be sent to a room.");
        // The length stands before the content but is known only after writing it, hence the
        // separate buffer. The layout is the code byte, the length as a short, then the body.
        using var body = new MemoryStream();
        writer.Write(type.Code);
        // The number that the type's Write answers must equal the bytes it put into the body,
        // since the reader cuts the value by it.
        writer.Write(type.Write(body, value));
        body.WriteTo(writer.BaseStream);
    }

    private static object ReadCustom(BinaryReader reader)
    {
        RoomCustomType type = RealtimeNetwork.CustomTypes.GetValueOrDefault(reader.ReadByte())
            ?? throw new InvalidDataException("A type is not registered.");
        short length = reader.ReadInt16();
        // Checked beforehand because ReadBytes would return fewer bytes at the end of the stream
        // without throwing: a length of 8 with 5 bytes left is refused here.
        if (length < 0 || length > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException("A value is cut short.");
        // With a stream of its own, the type's Read cannot run into the next value, and bytes it
        // leaves unread do not shift what follows. It gets raw bytes, so it has to pass its floats
        // through RoomCodec.Bounded itself.
        using var body = new MemoryStream(reader.ReadBytes(length));
        return type.Read(body, length);
    }
}

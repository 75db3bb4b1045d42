using System.Buffers.Binary;

namespace Heist;

/// <summary>Teaches the room service the 4-float vector: a position with a time or a radius.</summary>
public static class RoomTypeExtension
{
    private const byte VECTOR4_CODE = 88;
    private const short VECTOR4_SIZE = 16;

    private static bool _registered;

    public static void Register()
    {
        if (_registered)
            return;
        _registered = true;
        RealtimeNetwork.RegisterType(
            new RoomCustomType(
                typeof(Vector4),
                VECTOR4_CODE,
                (stream, value) => SerializeVector4(stream, (Vector4)value),
                (stream, length) => DeserializeVector4(stream, length)
            )
        );
    }

    public static short SerializeVector4(Stream stream, Vector4 vector)
    {
        Span<byte> bytes = stackalloc byte[VECTOR4_SIZE];
        for (int i = 0; i < 4; i++)
            BinaryPrimitives.WriteSingleBigEndian(bytes[(i * sizeof(float))..], vector[i]);
        stream.Write(bytes);
        return VECTOR4_SIZE;
    }

    /// <summary>A value that is too short gives the zero vector and leaves what follows it untouched.</summary>
    public static Vector4 DeserializeVector4(Stream stream, short length)
    {
        Span<byte> bytes = stackalloc byte[Math.Clamp(length, (short)0, VECTOR4_SIZE)];
        Vector4 vector = Vector4.Zero;
        if (stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) < VECTOR4_SIZE)
            return vector;
        for (int i = 0; i < 4; i++)
            vector[i] = RoomCodec.Bounded(BinaryPrimitives.ReadSingleBigEndian(bytes[(i * sizeof(float))..]));
        return vector;
    }
}

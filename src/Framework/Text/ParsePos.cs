namespace Vq8;

/// <summary>A read position in the UTF-8 copy of a text. Outside the text every byte reads as NUL.</summary>
public struct ParsePos(byte[] text, int length)
{
    /// <summary>Bytes from the start of the text.</summary>
    public int ptr;

    internal readonly int Length => length;

    internal readonly byte Current => this[ptr];

    internal readonly byte this[int offset] => (uint)offset < (uint)length ? text[offset] : (byte)0;

    internal readonly ReadOnlyMemory<byte> Slice(int start, int end) => start < end ? text.AsMemory(start, end - start) : default;
}

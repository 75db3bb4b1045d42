namespace Stage;

/// <summary>The values of one replicated state: written on the owner, read in the same order everywhere else.</summary>
public sealed class RoomStream
{
    private readonly List<object> values = [];
    private int position;

    /// <summary>An empty stream to write into.</summary>
    public RoomStream() => IsWriting = true;

    /// <summary>A stream that reads what a peer has written.</summary>
    public RoomStream(IEnumerable<object> received) => values.AddRange(received);

    public bool IsWriting { get; }

    public bool IsReading => !IsWriting;

    /// <summary>A state may be shorter than expected: an owner stops writing when its object is out of the game.</summary>
    public bool AtEnd => IsReading && position >= values.Count;

    /// <summary>Writes the value or reads into it. Past the end of a state the value stays as it is.</summary>
    public void Serialize<T>(ref T value)
        where T : struct
    {
        if (IsWriting)
            values.Add(value);
        else if (!AtEnd)
            value = values[position++] is T next ? next : throw new InvalidDataException($"A replicated state lacks a {typeof(T).Name}.");
    }

    public object[] ToArray() => [.. values];
}

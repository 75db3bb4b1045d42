namespace Stage;

/// <summary>How a transport writes and reads a type that it does not know by itself. Writing answers the number of bytes.</summary>
public sealed record RoomCustomType(Type Type, byte Code, Func<Stream, object, short> Write, Func<Stream, short, object> Read);

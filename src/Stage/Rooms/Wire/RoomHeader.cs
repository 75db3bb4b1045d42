using System.Buffers.Binary;

namespace Stage;

/// <summary>The head of a frame: all that the server needs to pass it on.</summary>
/// <param name="Sender">Written by the server, whatever the peer put there.</param>
/// <param name="Actors">A bit for each listed receiver; 0 when the frame is for the group.</param>
public readonly record struct RoomHeader(RoomFrameKind Kind, int Sender, RoomTargets Receivers, bool Cached, ushort Actors)
{
    public const int Length = 6;

    /// <summary>A net id has four bits for its maker.</summary>
    public const int LastActor = 15;

    /// <summary>No peer is left out, but perhaps its sender.</summary>
    public bool IsForAll => Actors == 0 && Receivers != RoomTargets.Master;

    public static RoomHeader Of(RoomFrameKind kind, int sender, RoomSendOptions? options)
    {
        // Bit 0 is nobody's, and keeps an empty list from reading as the group.
        int actors = options?.TargetActors?.Aggregate(1, (bits, actor) => actor is > 0 and <= LastActor ? bits | 1 << actor : bits) ?? 0;
        return new RoomHeader(kind, sender, options?.Receivers ?? RoomTargets.Others, options?.Cached ?? false, (ushort)actors);
    }

    /// <exception cref="InvalidDataException">It is no frame.</exception>
    public static RoomHeader Read(ReadOnlySpan<byte> frame) =>
        frame.Length >= Length && Enum.IsDefined((RoomFrameKind)frame[0]) && frame[2] <= (byte)RoomTargets.AllViaServer
            ? new(
                (RoomFrameKind)frame[0],
                frame[1],
                (RoomTargets)frame[2],
                frame[3] != 0,
                BinaryPrimitives.ReadUInt16LittleEndian(frame[4..])
            )
            : throw new InvalidDataException("A frame has no header.");

    public void Write(Span<byte> frame)
    {
        frame[0] = (byte)Kind;
        frame[1] = (byte)Sender;
        frame[2] = (byte)Receivers;
        frame[3] = Cached ? (byte)1 : (byte)0;
        BinaryPrimitives.WriteUInt16LittleEndian(frame[4..], Actors);
    }

    public bool Reaches(int actor, int master) =>
        Actors != 0
            ? (Actors >> actor & 1) != 0
            : Receivers switch
            {
                RoomTargets.Others => actor != Sender,
                RoomTargets.Master => actor == master,
                _ => true,
            };
}

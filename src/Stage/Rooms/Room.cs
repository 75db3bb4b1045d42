namespace Stage;

/// <summary>The room that this peer is in.</summary>
public sealed class Room(string name, RoomOptions options)
{
    private bool isOpen = true;
    private bool isVisible = options.IsVisible;

    public string Name { get; } = name;

    public byte MaxPlayers { get; } = options.MaxPlayers;

    public Dictionary<string, object?> CustomProperties { get; } = options.CustomProperties ?? [];

    /// <summary>A closed room lets nobody else in.</summary>
    public bool IsOpen
    {
        get => isOpen;
        set => Announce(new RoomMessage.Door(value, isVisible));
    }

    /// <summary>Only a visible room is found by a player who asks for any room.</summary>
    public bool IsVisible
    {
        get => isVisible;
        set => Announce(new RoomMessage.Door(isOpen, value));
    }

    internal void Apply(RoomMessage.Door door) => (isOpen, isVisible) = (door.IsOpen, door.IsVisible);

    private void Announce(RoomMessage.Door door)
    {
        Apply(door);
        RealtimeNetwork.SendToOthers(door);
    }
}

/// <summary>How a new room is set up. No limit of players is written as 0.</summary>
public readonly record struct RoomOptions(byte MaxPlayers, bool IsVisible = true, Dictionary<string, object?>? CustomProperties = null);

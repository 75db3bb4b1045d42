namespace FE;

/// <summary>Stands in: the talk of a party in its van. It knows its channel, and has no view to show it in.</summary>
public sealed class VanChat : Component
{
    public string? channel { get; private set; }

    public void JoinChat() => channel = $"van_{Matchmaking.partyID}";

    public void LeaveChat() => channel = null;
}

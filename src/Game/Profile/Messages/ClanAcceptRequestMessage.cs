namespace Heist;

/// <summary>A clan has accepted the player.</summary>
public sealed class ClanAcceptRequestMessage(DataSection ds) : Message(ds)
{
    public string? requestClanID => Text;
}

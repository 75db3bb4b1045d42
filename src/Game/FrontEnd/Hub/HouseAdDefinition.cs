namespace Heist;

/// <summary>An advertisement for the game's own wares, defined by the server.</summary>
public sealed class HouseAdDefinition
{
    public string imageUrl = "";
}

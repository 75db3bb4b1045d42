namespace Heist;

/// <summary>Tells the player that he has completed a standard challenge.</summary>
public sealed class ChallengeMessage
{
    /// <summary>The challenge's index.</summary>
    public string Text { get; set; } = "";
}

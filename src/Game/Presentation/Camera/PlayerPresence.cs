namespace Heist;

/// <summary>The local player's thief in a volume. He is inside as long as any part of him is, and may change his parts there by a disguise.</summary>
internal sealed class PlayerPresence
{
    private readonly List<Collider> parts = [];

    public Thief? thief { get; private set; }

    /// <summary>For what enters and for what stays, since he may have been inside before he was the player's. True when it is his.</summary>
    public bool Notice(Collider part)
    {
        if (parts.Contains(part))
            return true;
        if (part.Object.GetInParents<Thief>() is not { } owner || !owner.isLocalPlayer)
            return false;
        parts.Add(part);
        thief = owner;
        return true;
    }

    /// <summary>True when this was the last of him.</summary>
    public bool Leave(Collider part) => parts.Remove(part) && parts.Count == 0;
}

namespace Vq8;

/// <summary>Why the player's records or keys cannot be used. Only he can mend it.</summary>
/// <param name="Place">The folder of the records, or the file of the keys.</param>
public sealed record StoreTrouble(StoreTrouble.Kind What, string Place)
{
    public enum Kind
    {
        DiskFull,
        NoAccess,
        NewerVersion,
        InUse,
    }
}

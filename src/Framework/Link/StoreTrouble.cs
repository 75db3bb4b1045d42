namespace Vq8;

/// <summary>Why the player's records or keys cannot be used. Only he can mend it.</summary>
/// <param name="Folder">Where they lie; for the keys, their file.</param>
public sealed record StoreTrouble(StoreTrouble.Kind What, string Folder)
{
    public enum Kind
    {
        DiskFull,
        NoAccess,
        NewerVersion,
        InUse,
    }
}

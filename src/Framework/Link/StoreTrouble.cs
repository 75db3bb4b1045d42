namespace Vq8;

/// <summary>Why the server in this program cannot keep the player's records. Only he can mend it.</summary>
/// <param name="Folder">Where they lie.</param>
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

namespace Heist;

/// <summary>A clan as a list of clans tells of it.</summary>
public sealed class CachedClan
{
    public string clanID = "";
    public int numMembers;
    public string name = "";
    public string leader = "";
    public string description = "";
    public int minLevel;
    public string tag = "";
    public bool isPrivate;
    public string region = "";

    /// <summary>Motif, pattern and colour.</summary>
    public int[] badge = new int[PlayerProfile.NUM_BADGE_LAYERS];
    public long creationDate;
}

namespace Heist;

/// <summary>A clan as the ranking of clans tells of it.</summary>
public struct ClanPublicProfile()
{
    public string ClanID = "";
    public string Name = "";
    public string Tag = "";
    public string Leader = "";

    /// <summary>Motif, pattern and colour.</summary>
    public int[] badgeInfo = new int[PlayerProfile.NUM_BADGE_LAYERS];
}

namespace Heist;

/// <summary>What the server tells of another player. A number that it left out is -1.</summary>
public struct PlayerPublicProfile()
{
    public int PlayerID;
    public string Nickname = "";

    /// <summary>The styling of his title; empty when he has none.</summary>
    public string Title = "";

    /// <summary>The number after "mask_".</summary>
    public long MaskID = -1;
    public string ClanName = "";
    public string ClanID = "";
    public int Level = -1;
    public int Rank = -1;
    public long Cash = -1;
    public int Customers;
    public bool IsElite;
    public bool VIP;

    /// <summary>His share of the clan's effort; only the list of a clan's members has it.</summary>
    public int Score = -1;
}

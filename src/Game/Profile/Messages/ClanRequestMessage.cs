namespace Heist;

/// <summary>A player asks to join the clan. The text is read from both ends, for his name may hold colons.</summary>
public sealed class ClanRequestMessage : Message
{
    public ClanRequestMessage(DataSection ds)
        : base(ds)
    {
        string[] pieces = Pieces(4);
        requestPlayerID = pieces[0];
        requestPlayerName = string.Join(':', pieces[1..^2]);
        requestPlayerMask = "mask_" + pieces[^2];
        requestClanID = pieces[^1];
    }

    public string requestPlayerID { get; }
    public string requestPlayerName { get; }
    public string requestPlayerMask { get; }
    public string requestClanID { get; }
}

namespace Heist;

/// <summary>A gift from a clan mate. The text is read from its end, for his name may hold colons.</summary>
public sealed class ClanGiftMessage : RewardedMessage
{
    public ClanGiftMessage(DataSection ds)
        : base(ds)
    {
        string[] pieces = Pieces(3);
        giftFromName = string.Join(':', pieces[..^2]);
        giftFromMask = "mask_" + pieces[^2];
        giftClanID = pieces[^1];
    }

    public string giftFromName { get; }
    public string giftFromMask { get; }
    public string giftClanID { get; }
}

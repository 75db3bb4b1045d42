namespace Heist;

/// <summary>The gift for joining a clan.</summary>
public sealed class ClanJoinGiftMessage(DataSection ds) : RewardedMessage(ds)
{
    public string? giftClanID => Text;

    /// <summary>A popup has told the player of it.</summary>
    public bool posted { get; set; }
}

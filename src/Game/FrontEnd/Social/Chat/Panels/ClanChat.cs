/*
 * Gives the clan's chat its channel, derived from the player's current clanID.
 */
namespace FE;

public sealed class ClanChat : BaseChat
{
    public override string GetChannelName() => ChatHelper.ClanChannel(PlayerProfile.instance.clanID);
}

/*
 * Turns the objects of a parsed reply into the public profile of a player or a clan. Both methods
 * take the identity from the record itself and most of the rest from its nested "profile", through
 * readers that give nothing for a missing member, so gaps end as defaults.
 */
namespace Heist;

/// <summary>Reads the players and clans that rankings and lists of friends carry.</summary>
public static class FriendUtil
{
    public static PlayerPublicProfile ParseUser(List<ParseNode> record)
    {
        var user = new PlayerPublicProfile { PlayerID = (int)(record.NumberOf("uid") ?? 0) };
        // Without a profile only PlayerID is filled; a clan in the record is not read either.
        if (record.ObjectOf("profile") is not { } profile)
            return user;

        user.Nickname = profile.TextOf("nick");
        user.VIP = profile.NumberOf("vipLevel") is not (null or 0);
        user.IsElite = profile.NumberOf("seasonElite") == 1;
        // An absent number keeps the struct's -1, so a real 0 can be told from it.
        user.Cash = profile.NumberOf("cash") ?? user.Cash;
        user.MaskID = (int)(profile.NumberOf("mask") ?? user.MaskID);
        if (profile.NumberOf("xp") is { } xp)
            user.Level = Constants.ComputePlayerLevel((int)xp);
        if (profile.NumberOf("customers") is { } customers)
            (user.Customers, user.Rank) = ((int)customers, Constants.ComputePlayerRankIndex((int)customers));
        // The title's styling comes from the local player's table; an unknown key, or no live
        // PlayerProfile, leaves Title empty.
        if (profile.NumberOf("title") is > 0 and long key && PlayerProfile.instance.Live()?.titles.GetValueOrDefault((int)key) is { } title)
            user.Title = title.style ?? "";
        if (record.ObjectOf("clan") is { } clan)
            (user.ClanName, user.ClanID) = (clan.StringOf("name"), clan.StringOf("id"));
        return user;
    }

    public static ClanPublicProfile ParseClan(List<ParseNode> record)
    {
        List<ParseNode> profile = record.ObjectOf("profile") ?? [];
        return new ClanPublicProfile
        {
            ClanID = record.StringOf("uid"),
            Name = profile.TextOf("name"),
            Tag = profile.TextOf("tag"),
            Leader = profile.TextOf("leader"),
            badgeInfo = profile.Badge(),
        };
    }
}

namespace Heist;

/// <summary>Reads the entries of a list of clans.</summary>
public static class ClanUtil
{
    public static CachedClan ParseClan(List<ParseNode> record)
    {
        // The profile is wrapped in an object of one member, whose name means nothing.
        List<ParseNode> profile = ParseNode.Members(record.ObjectOf("profile") ?? []).FirstOrDefault().Value.List ?? [];
        return new CachedClan
        {
            clanID = record.StringOf("clanID"),
            numMembers = Cells.TryInt(record.StringOf("numMembers"), out int members) ? members : 0,
            creationDate = record.NumberOf("date") ?? 0,
            name = profile.TextOf("name"),
            tag = profile.TextOf("tag"),
            leader = profile.TextOf("leader"),
            description = profile.TextOf("description"),
            region = profile.TextOf("region"),
            isPrivate = profile.NumberOf("private") == 1,
            minLevel = (int)(profile.NumberOf("min_level") ?? 0),
            badge = profile.Badge(),
        };
    }
}

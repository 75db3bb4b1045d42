using Heist;

namespace Server;

/// <summary>
/// How a player is shown to others who sit in one van with him. How he looks is his own to say, but his name, his clan, his standing and
/// the gadgets that he will use on them are those of his account.
/// </summary>
internal static class Introduction
{
    /// <summary>Twice what an honest one needs. Each change of it goes to the whole van, thirty times a second if he likes.</summary>
    private const int LongestPersona = 4000;

    // As a persona writes itself when nothing is left out.
    private static readonly JsonObject Members = BotCasting.Describe(
        new MatchPersona
        {
            bet = 1,
            areaFx = new MatchPersona.AreaFxProperties[MatchPersona.GADGET_SLOTS],
            gearMods = [.. MatchPersona.GEAR_MOD_KEYS],
        }
    );

    /// <summary>Others are going to read the persona as a flat map: it must not cost them their round.</summary>
    public static void Introduce(Transaction records, Record player, JsonObject persona)
    {
        if (persona.ToJsonString().Length > LongestPersona || persona.Any(member => member.Value is JsonObject or JsonArray))
            throw new Refusal(Errors.Param);
        // Readers log each of some that they do not know, and hundreds of them would hold up their game.
        foreach (string stranger in persona.Select(member => member.Key).Where(key => !Members.ContainsKey(key)).ToArray())
            persona.Remove(stranger);

        persona["name"] = player.Nick;
        (persona["cust"], persona["rank"], persona["xp"]) = (player.Customers, player.RankIndex, player.Xp);
        bool isVip = player["profile"]["vipLevel"].AsLong() > 0;
        persona["vip"] = isVip ? 1 : 0;

        OwnedItem?[] carried = player.EquippedGadgets((GameRole)persona["role"].AsLong());
        for (int slot = 0; slot < MatchPersona.GADGET_SLOTS; slot++)
        {
            var gadget = carried[slot]?.Commodity as GadgetData;
            (persona[$"gid{slot}"], persona[$"gdl{slot}"]) = (gadget?.productID ?? "", gadget?.level ?? 0);
            persona[$"gdc{slot}"] = gadget?.charges ?? 0;
        }

        var clan = Clan.Of(records, player);
        int[] badge = clan?.Badge ?? [0, 0, MatchPersona.NO_SUIT];
        persona["cid"] = clan?.Id ?? "";
        persona["cln"] = clan?.Name ?? "";
        persona["clntg"] = clan?.ShownTag ?? "";
        for (int layer = 0; layer < badge.Length; layer++)
            persona[$"clnb{layer}"] = Math.Max(0, badge[layer]);
        if (!isVip || persona["scol"].AsLong() != MatchPersona.VIP_SUIT)
            persona["scol"] = badge[^1];
    }
}

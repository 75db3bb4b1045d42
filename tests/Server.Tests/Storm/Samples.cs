/*
 * Turns a short template for a command into a JSON object that has a fair chance of being
 * accepted. For looks up the template, fills each blank that the Blank pattern finds with facts
 * about the two players or with a throw of the dice, and only then changes single quotes to double
 * ones and parses the whole. A command without a template gives an empty object.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Server.Tests;

/// <summary>Parameters for the commands that guessing alone would never get through. A command needs no entry to be tried.</summary>
internal static partial class Samples
{
    /// <summary>
    /// The texts are the members of an object without its braces. Quotes around a blank decide the
    /// type: '$other' becomes a string, while a bare $other becomes a number and so needs a uid of
    /// digits.
    /// </summary>
    private static readonly Dictionary<string, string> ByCommand = new()
    {
        ["buy bundle"] = "'bundleId':'b_rucksack|r_1|bg_0_slot_1|bm_pocket|rm_clip|cash_roll|offer_first_job'",
        ["buy lootsafe"] = "'tokenId':'safe_tools','refBundle':'safe_tools'",
        ["buyout cooldown"] = "'itemId':'t_shimmer|s_rapid'",
        ["modify item"] = "'itemToModify':'bg_0|r_0_a','modSlotIndex':0,'itemToAttach':'bm_pocket|rm_clip'",
        ["request rewarded ad"] = "'context':'RV_ThiefEOR|RV_SniperEOR|RV_Bags|RV_MainScreenBoost|RV_LootsafeCooldownReduce'",
        ["promocodes redeem"] = "'code':'MOONLIGHT|SOFTSHOES|TENYEARSON'",
        ["vq8 iap begin"] = "'sku':'gold_stack'",
        ["vq8 iap finish"] = "'evid':'$evid','sku':'gold_stack','receipt':'paid','price':9.99,'currency':'USD'",
        ["create clan"] =
            "'clanName':'Crew $number','clanTag':'ABC','clanDescription':'Quiet','minLevel':1,'private':0,'region':'WW','motif':1,'pattern':1,'colour':1",
        ["change info"] = "'token':'$token','desc':'Quieter','motd':'Hush','minlvl':2,'private':$coin,'region':'WW'",
        ["change badge"] = "'token':'$token','badge0':2,'badge2':1",
        ["check full"] = "'clanID':'$otherClan'",
        ["request clan invite"] = "'clanID':'$otherClan'",
        ["accept player"] = "'userID':'$other'",
        ["purchase clan gift"] = "'clanID':'$clan'",
        ["set leader"] = "'newLeaderID':'$other'",
        ["kick member"] = "'toKickID':$other",
        ["promote member"] = "'promoteID':$other",
        ["demote member"] = "'demoteID':$other",
        ["join party"] = "'reset':$coin,'region':0,'dataJSON':{'name':'Storm'}",
        ["update equip"] = "'dataJSON':{'name':'Storm $number'}",
        ["declare affiliation"] = "'eventId':'snails_and_crabs_2027_01','fealty':'Snails|Crabs'",
        ["list ranking table"] =
            "'mode':'Top|FocusUser','tableName':'EFFORT|HeadShots|seasonElite','maxResults':10,'getRelatedClans':$coin",
        ["get my rank and total"] = "'tableName':'EFFORT|HeadShots'",
    };

    /// <summary>
    /// Matches a dollar name or a run of words joined by bars. A choice may hold only letters,
    /// digits and underscores, since a space or hyphen would end the match. The name is read
    /// greedily, so $otherClan is not taken for $other.
    /// </summary>
    [GeneratedRegex(@"\$\w+|\w+(\|\w+)+")]
    private static partial Regex Blank { get; }

    /// <summary>Where a sample has words with bars between them, one of them is taken.</summary>
    public static JsonObject For(string command, StormPlayer player, StormPlayer other, Random dice)
    {
        // The last arm also gets any dollar name not listed above it; with no bar to split at, it
        // comes out unchanged. Filled text is not escaped, so it must hold no quotes or
        // backslashes.
        string members = Blank.Replace(ByCommand.GetValueOrDefault(command, ""), blank => blank.Value switch
            {
                "$token" => player.Line.Token,
                "$clan" => player.Clan,
                "$other" => other.Line.Uid,
                "$otherClan" => other.Clan,
                "$evid" => player.Told.GetValueOrDefault("evid", ""),
                "$coin" => $"{dice.Next(2)}",
                "$number" => $"{dice.Next(10_000)}",
                var choices => dice.Pick(choices.Split('|'))!,
            });
        return JsonNode.Parse($"{{{members.Replace('\'', '"')}}}")!.AsObject();
    }
}

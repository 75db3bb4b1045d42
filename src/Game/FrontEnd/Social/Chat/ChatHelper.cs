/*
 * Builds the dictionaries that are published on chat channels, and names those channels. The
 * encoders choose a category and end in OwnRecord, which stamps time, id, name, VIP flag and mask;
 * the caller then adds or removes what is peculiar to its category. Notices about a clan member
 * pass through NoticeAbout, which puts the member's id, name and mask in place of the player's.
 * The rest of the identity comes from PlayerProfile.instance, which must therefore exist before a
 * record is built. Encoders of text and notifications return null when there is nothing to send.
 */
using ChatRecord = System.Collections.Generic.Dictionary<string, object>;

namespace FE;

/// <summary>The record that travels on the chat's channels. This file writes it.</summary>
public static partial class ChatHelper
{
    /// <summary>
    /// These spellings travel in the record and Decode looks members up by them, so sender and
    /// receiver must agree on each one.
    /// </summary>
    public const string KeyPlayerID = "pid";
    public const string KeyName = "name";
    public const string KeyClan = "clan";
    public const string KeyVIP = "vip";
    public const string KeyCategory = "cat";
    public const string KeyMessage = "msg";
    public const string KeyParty = "party";
    public const string KeyTime = "time";
    public const string KeyMask = "mask";
    public const string KeyID = "id";

    public const string CategoryUserChat = "userChat";
    public const string CategoryPartyStarted = "partyStart";
    public const string CategoryJoinClan = "join";
    public const string CategoryLeaveClan = "leave";
    public const string CategoryNewBoss = "newBoss";
    public const string CategoryKicked = "kicked";
    public const string CategoryPromoted = "promoted";
    public const string CategoryDemoted = "demoted";
    public const string CategoryAchievement = "achievement";
    public const string CategoryChallenge = "challenge";
    public const string CategoryLevel = "level";
    public const string CategoryRank = "rank";
    public const string CategoryGacha = "gacha";
    public const string CategoryPurchase = "purchase";
    public const string CategoryBetWon = "betWon";

    public const string TagReplacement = "<>";
    public const char InvalidCharacter = '?';

    /// <summary>The service cuts what is longer.</summary>
    public const int MaxMessageLength = 500;

    private static PlayerProfile Player => PlayerProfile.instance;

    public static string GeneralChannel(int number) => string.Format(null, EnterVault.GeneralChatNameFormat, number);

    public static string ClanChannel(string? clanID) => $"clan_{clanID}";

    public static string VanChannel(string? partyID) => $"van_{partyID}";

    /// <summary>
    /// A party id takes precedence: with one given, the text is ignored and a party call is built.
    /// </summary>
    public static ChatRecord? Encode(string? text, Font validationFont, char substitute, bool permitTags, string? partyID) =>
        string.IsNullOrEmpty(partyID) ? EncodeChatMessage(text, validationFont, substitute, permitTags) : EncodePartyMessage(partyID);

    public static ChatRecord? EncodeChatMessage(string? text, Font validationFont, char substitute, bool permitTags) =>
        Encode(Drawable(text, validationFont, substitute), permitTags);

    public static ChatRecord? Encode(string? text, bool permitTags)
    {
        if (string.IsNullOrWhiteSpace(text))
            return null;

        ChatRecord record = OwnRecord(CategoryUserChat);
        record[KeyMessage] = permitTags ? text.Trim() : RegexHelper.ReplaceTags(text.Trim(), TagReplacement);
        return record;
    }

    public static ChatRecord? Encode(NotificationData notification)
    {
        string? category = notification.Type switch
        {
            NotificationTypes.AchievementUnlocked => CategoryAchievement,
            NotificationTypes.ChallengeComplete => CategoryChallenge,
            NotificationTypes.LevelChange => CategoryLevel,
            NotificationTypes.RankChange => CategoryRank,
            NotificationTypes.GachaWin => CategoryGacha,
            NotificationTypes.Purchase => CategoryPurchase,
            NotificationTypes.BetWon => CategoryBetWon,
            _ => null,
        };
        if (category == null)
            return null;

        ChatRecord record = OwnRecord(category);
        // OwnRecord always writes the player's id; with it taken out, playerID decodes as null.
        // Name and mask stay.
        record.Remove(KeyPlayerID);
        // NewsOf prints a challenge's id member as it stands, so the message goes there; the other
        // categories carry the notification's own ID.
        record[KeyID] = category == CategoryChallenge ? notification.Message : notification.ID;
        return record;
    }

    public static ChatRecord EncodePartyMessage(string partyID) => new(OwnRecord(CategoryPartyStarted)) { [KeyParty] = partyID };

    public static ChatRecord EncodeJoinMessage() => OwnRecord(CategoryJoinClan);

    public static ChatRecord EncodeLeaveMessage() => OwnRecord(CategoryLeaveClan);

    public static ChatRecord EncodeNewBossMessage(PlayerPublicProfile member) => NoticeAbout(member, CategoryNewBoss);

    public static ChatRecord EncodeKickMessage(PlayerPublicProfile member) => NoticeAbout(member, CategoryKicked);

    public static ChatRecord EncodePromotionMessage(PlayerPublicProfile member) => NoticeAbout(member, CategoryPromoted);

    public static ChatRecord EncodeDemotionMessage(PlayerPublicProfile member) => NoticeAbout(member, CategoryDemoted);

    public static void MakeEncodedPlayerID(ChatRecord record, string? id = null) => record[KeyPlayerID] = Either(id, Player.publicID);

    /// <summary>
    /// Only the name can be replaced by the caller; clan tag and VIP flag are read from the
    /// player's own profile. Outside a clan the clan key is left out altogether.
    /// </summary>
    public static void MakeEncodedName(ChatRecord record, string? name = null)
    {
        record[KeyName] = Either(name, Player.nick);
        if (Player.inClan)
            record[KeyClan] = Player.clanTagRaw ?? "";
        // This is a flag and not the level: VIPLevel 3 is sent as 1. It has to be an int, since
        // Decode rejects other types.
        record[KeyVIP] = Player.VIPLevel > 0 ? 1 : 0;
    }

    public static void MakeEncodedMask(ChatRecord record, string? maskID = null) =>
        record[KeyMask] = Either(maskID, Player.mask?.commodity?.productID);

    /// <summary>
    /// Empty counts as not given, and the last fallback is an empty string, so no null gets into a
    /// record from here.
    /// </summary>
    private static string Either(string? given, string? own) => string.IsNullOrEmpty(given) ? own ?? "" : given;

    /// <summary>
    /// Replaces char by char, so the length stays the same: two that cannot be drawn become two
    /// substitutes.
    /// </summary>
    private static string Drawable(string? text, Font font, char substitute) =>
        string.Concat((text ?? "").Select(letter => font.CanDraw(letter) ? letter : substitute));

    private static ChatRecord NoticeAbout(PlayerPublicProfile member, string category) =>
        OwnRecord(category, $"{member.PlayerID}", member.Nickname, member.MaskName);

    private static ChatRecord OwnRecord(string category, string? id = null, string? name = null, string? maskID = null)
    {
        // Decode accepts the time only as a long, and reads it as milliseconds since the epoch.
        ChatRecord record = new() { [KeyCategory] = category, [KeyTime] = TimeHelper.now };
        MakeEncodedPlayerID(record, id);
        MakeEncodedName(record, name);
        MakeEncodedMask(record, maskID);
        return record;
    }
}

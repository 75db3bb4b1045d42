/*
 * Turns a chat record that came in from a channel into a line that a view can show. Decode checks
 * the types of the record's members, builds the sender's name, lets Word choose the text by
 * category, and then adds mask, local time and friend marker. Word gets clan events from NoticeOf
 * and achievements, purchases and the like from NewsOf, and words speech and party calls itself. A
 * record without a category, or with a VIP flag or time of the wrong type, leaves the text null.
 */
using ChatRecord = System.Collections.Generic.Dictionary<string, object>;

namespace FE;

// Whatever a record says is somebody else's: it is shown letter for letter, and only the client's own decoration is markup.
public static partial class ChatHelper
{
    private const string BookieVolume = "bookie_text";

    public static string GetText(string key) => TextHelper.GetGeneralText(key);

    public static string FormatText(string key, params ReadOnlySpan<object?> args) => TextHelper.FormatGeneralText(key, args);

    /// <summary>
    /// A name that is missing or not a string becomes empty, and letters that the regular font
    /// cannot draw become question marks before the decoration goes on. Only a nonzero int counts
    /// as VIP.
    /// </summary>
    public static string MakeDisplayName(ChatRecord record) =>
        Constants.GameGlobals.DecorateName(
            Drawable(record.GetValueOrDefault(KeyName) as string, Font.Regular, InvalidCharacter),
            Constants.GameGlobals.NameContext.Menus,
            vip: record.GetValueOrDefault(KeyVIP) is int and not 0
        );

    public static void Decode(string senderID, object? message, out DecodedMessage decoded, bool prependName)
    {
        // The constructor call runs the struct's field initialisers; default would leave nickName
        // and partyID null.
        decoded = new DecodedMessage();
        if (message is not ChatRecord record)
            return;

        decoded.playerID = record.GetValueOrDefault(KeyPlayerID) as string;
        if (!record.TryGetValue(KeyCategory, out object? kind))
            return;

        if (kind is not string category)
        {
            Debug.LogErrorf("Unexpected category type: {0}", kind?.GetType().Name ?? "null");
            return;
        }

        // ChatClient.Read yields an int for whole numbers and a long for the time alone, so other
        // types mean a malformed record. Both members may be absent.
        if (record.GetValueOrDefault(KeyVIP) is not (null or int) || record.GetValueOrDefault(KeyTime) is not (null or long))
            return;

        decoded.nickName = MakeDisplayName(record);
        if (decoded.nickName == "")
            Debug.LogError("Mesage contains no name");

        // The name must be ready by now, because Word builds it into the text.
        Word(record, category, ref decoded, prependName);
        if (record.GetValueOrDefault(KeyMask) is string { Length: > 0 } mask)
            decoded.mask = Constants.FindMask(mask);
        // Without a time, the moment of decoding stays in place from the initialiser.
        if (record.GetValueOrDefault(KeyTime) is long time)
            decoded.time = TimeHelper.MillisecondsSinceEpochToLocalTime(time);
        // The marker goes on last, and only before text that exists, so that a dropped line does
        // not turn into a lone marker.
        if (!string.IsNullOrEmpty(decoded.text) && IsFriend(senderID))
            decoded.text = GetText("CHAT_FRIEND_MARKER") + decoded.text;
    }

    /// <summary>
    /// Substitution comes before escaping, so that whatever the escape adds is not tested against
    /// the font.
    /// </summary>
    private static string Literal(string? text) => Markup.Escape(Drawable(text, Font.Regular, InvalidCharacter));

    private static bool IsFriend(string senderID) =>
        Cells.TryInt(senderID, out int id) && Player.Live()?.FriendsListDictionary.ContainsKey(id) == true;

    private static void Word(ChatRecord record, string category, ref DecodedMessage line, bool prependName)
    {
        if (NoticeOf(category) is { } notice)
        {
            (line.text, line.isInfo) = (notice, true);
        }
        else if (category == CategoryUserChat)
        {
            if (record.GetValueOrDefault(KeyMessage) is string said)
                line.text = prependName ? FormatText("CHAT_USER_MESSAGE", line.nickName, Literal(said)) : Literal(said);
        }
        else if (category == CategoryPartyStarted)
        {
            line.text = FormatText("CHAT_STARTED_PARTY", line.nickName);
            line.partyID = record.GetValueOrDefault(KeyParty) as string ?? "";
            // The player's own party call appears as a notice, everybody else's as something said.
            line.isInfo = line.playerID == Player.publicID;
        }
        else
        {
            line.text = NewsOf(category, line.nickName, record.GetValueOrDefault(KeyID) as string ?? "");
        }
    }

    private static string? NoticeOf(string category) =>
        category switch
        {
            CategoryJoinClan => TextHelper.GetStoreText("CLAN_JOIN_MESSAGE_SPLIT"),
            CategoryLeaveClan => TextHelper.GetStoreText("CLAN_LEAVE_MESSAGE_SPLIT"),
            CategoryNewBoss => TextHelper.GetStoreText("CLAN_NEW_BOSS_MESSAGE"),
            CategoryKicked => TextHelper.GetStoreText("CLAN_KICKED_MESSAGE"),
            CategoryPromoted => TextHelper.GetStoreText("CLAN_PROMOTED_MESSAGE"),
            CategoryDemoted => TextHelper.GetStoreText("CLAN_DEMOTED_MESSAGE"),
            _ => null,
        };

    private static string? NewsOf(string category, string name, string id)
    {
        // Null for an empty or unknown id. Gacha and purchase lines are then dropped, whereas an
        // unknown achievement falls back to the id itself.
        string? Thing() => id != "" ? Constants.FetchCommodity(id)?.name : null;

        switch (category)
        {
            case CategoryAchievement:
                return FormatText("CHAT_ACHIEVEMENT_UNLOCKED", name, Constants.FindAchievement(id)?.description ?? Literal(id));
            case CategoryChallenge:
                return FormatText("CHAT_CHALLENGE_COMPLETE", name, Literal(id));
            case CategoryLevel:
                return FormatText("CHAT_LEVEL_CHANGE", name, Literal(id));
            case CategoryRank:
                return FormatText("CHAT_RANK_CHANGE", name, Literal(id));
            case CategoryGacha:
                return Thing() is { } won ? FormatText("CHAT_GACHA_WIN", name, won) : null;
            case CategoryPurchase:
                return Thing() is { } bought ? FormatText("CHAT_PURCHASE", name, bought) : null;
            case CategoryBetWon:
                return Texts.TryGet(BookieVolume, id, out string bet) ? FormatText("CHAT_BET_WON", name, bet) : null;
            default:
                Debug.LogErrorf("Unrecognised message category: '{0}'", category);
                return null;
        }
    }

    /// <summary>Name and text are for labels that read tags.</summary>
    public struct DecodedMessage()
    {
        public string? playerID;
        public string nickName = "";
        public Constants.ThiefMask? mask;

        /// <summary>Null or empty: nothing is shown.</summary>
        public string? text;
        public string partyID = "";
        public DateTime time = TimeHelper.nowLocalDT;

        /// <summary>A notice, rather than something that was said.</summary>
        public bool isInfo;
    }
}

/*
 * Builds the line a channel will carry from the server's own records, taking from the client only
 * a category, a message, a subject's id or a player's id. Rewrite picks an arm by category, and a
 * category whose condition the records do not meet ends in null, just as an unknown one does. Tidy
 * cleans free text, and MayAnnounce judges news about clan members.
 */
using static FE.ChatHelper;
using static Heist.PlayerProfile.ClanMemberLevel;

namespace Server;

/// <summary>Takes from a client's record only what the client may decide, and only when the records bear it out.</summary>
internal static class Censor
{
    /// <summary>Null when it is not to be passed on.</summary>
    public static ChatLine? Rewrite(Transaction records, Channel channel, Record sender, JsonObject sent)
    {
        string category = sent[KeyCategory].AsText();
        Clan? clan = channel.ClanId != null ? Clan.Peek(records, channel.ClanId) : null;
        ChatLine Own() => ChatLine.About(records, sender, sender, category, records.Now);

        return category switch
        {
            CategoryUserChat when Tidy(sent[KeyMessage]) is { } message => Own().With(KeyMessage, message),
            CategoryJoinClan when clan != null => Own(),
            CategoryPartyStarted when clan != null && ClanParty.LedBy(records, clan, sender.Key.Uid) is { } party => Own()
                .With(KeyParty, party.Id),
            CategoryNewBoss
            or CategoryKicked
            or CategoryPromoted
            or CategoryDemoted
                when clan != null
                    && records.Peek(RecordKey.User(sent[KeyPlayerID].AsText())) is { } member
                    && MayAnnounce(clan, sender.Key.Uid, member.Key.Uid, category) => ChatLine.About(
                records,
                sender,
                member,
                category,
                records.Now
            ),
            CategoryAchievement
            or CategoryChallenge
            or CategoryLevel
            or CategoryRank
            or CategoryGacha
            or CategoryPurchase
            or CategoryBetWon when Tidy(sent[KeyID]) is { } subject => Own().With(KeyID, subject).With(KeyPlayerID, null),
            _ => null,
        };
    }

    /// <summary>
    /// The news must already be true in the clan's record: a kicked player has to be gone before it
    /// is told. HandTo leaves the old leader a co-leader, so he still passes the level test when he
    /// names his successor.
    /// </summary>
    private static bool MayAnnounce(Clan clan, string sender, string member, string category) =>
        clan.LevelOf(sender) >= COLEADER_MEMBER_LVL
        && category switch
        {
            CategoryNewBoss => clan.Leader == member,
            CategoryKicked => !clan.Has(member),
            _ => clan.Has(member),
        };

    /// <summary>One line of limited length; null when nothing is left.</summary>
    private static string? Tidy(JsonNode? sent)
    {
        string line = string.Concat(sent.AsText().Take(MaxMessageLength).Select(letter => char.IsControl(letter) ? ' ' : letter));
        // Take counts UTF-16 units, so the cut may fall inside an emoji; the half left at the end
        // is dropped.
        line = (line is [.., char last] && char.IsHighSurrogate(last) ? line[..^1] : line).Trim();
        return line != "" ? line : null;
    }
}

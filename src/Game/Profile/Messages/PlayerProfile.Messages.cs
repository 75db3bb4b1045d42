/*
 * Sorts the player's message sections into dictionaries keyed by message id and keeps
 * InboxUnreadCount in step with them. LoadMessage guards FileMessage, which picks a dictionary by
 * the section's "ctg" text. Filing leaves the count alone, so CountUnreadMessages has to run after
 * a load before new messages show in it. DeleteLocalMessage and ReadMessage afterwards only lower
 * it, one message at a time. AnnounceClanJoinGifts works on what has been filed and marks each
 * gift that it has shown.
 */
using FE;

namespace Heist;

public sealed partial class PlayerProfile
{
    private readonly Dictionary<int, Message> reviewMessages = [];

    public Dictionary<int, InboxMessage> InboxMessages { get; set; } = [];
    public Dictionary<int, AchievementMessage> AchievementMessages { get; set; } = [];
    public Dictionary<int, ChallengeMessage> ChallengeMessages { get; set; } = [];
    public Dictionary<int, ChallengeMessage> SpecialChallengeMessages { get; set; } = [];
    public Dictionary<int, ChallengeMessage> DailyChallengeMessages { get; set; } = [];
    public Dictionary<int, SeasonMessage> SeasonMessages { get; set; } = [];

    /// <summary>The season notices in the order in which they came. One that is no longer in <see cref="SeasonMessages"/> has been dealt with.</summary>
    public Queue<SeasonMessage> SeasonMessagesQueue { get; set; } = [];

    public Dictionary<int, ClanRequestMessage> ClanRequestMessages { get; set; } = [];
    public Dictionary<int, ClanAcceptRequestMessage> ClanAcceptRequestMessages { get; set; } = [];
    public Dictionary<int, ClanGiftMessage> ClanGiftMessages { get; set; } = [];
    public Dictionary<int, ClanJoinGiftMessage> ClanJoinGiftMessages { get; set; } = [];
    public Dictionary<int, PromoCodeMessage> PromoCodeMessages { get; set; } = [];
    public Dictionary<int, OfferWallMessage> OfferWallMessages { get; set; } = [];

    /// <summary>
    /// A number that cannot be read makes a message's constructor throw, as int.Parse does in
    /// SeasonMessage. The section is then logged and skipped, and the caller can go on with the
    /// next. The message is built before a dictionary is touched, so nothing is left half filed.
    /// Other exceptions pass through.
    /// </summary>
    public void LoadMessage(DataSection ds)
    {
        try
        {
            FileMessage(ds);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Debug.LogErrorf("Cannot read {0}: {1}", ds.name, fault.Message);
        }
    }

    /// <summary>
    /// An id alone does not tell the category, so each dictionary is tried. Kinds that
    /// CountUnreadMessages counts go through RemoveCounted, the others through a plain Remove.
    /// SeasonMessagesQueue is left as it is, since an entry missing from SeasonMessages is taken as
    /// dealt with.
    /// </summary>
    public void DeleteLocalMessage(int messageId)
    {
        RemoveCounted(InboxMessages);
        AchievementMessages.Remove(messageId);
        ChallengeMessages.Remove(messageId);
        SpecialChallengeMessages.Remove(messageId);
        DailyChallengeMessages.Remove(messageId);
        SeasonMessages.Remove(messageId);
        reviewMessages.Remove(messageId);
        RemoveCounted(ClanRequestMessages);
        ClanAcceptRequestMessages.Remove(messageId);
        RemoveCounted(ClanGiftMessages);
        RemoveCounted(ClanJoinGiftMessages);
        // The hub would otherwise go on to present a gift that is no longer there.
        if (PromoCodeMessages.Remove(messageId) && PromoCodeMessages.Count == 0 && GetDeepLinkStatus() == CODE_ACCEPTED)
            SetDeepLinkStatus("");
        RemoveCounted(OfferWallMessages);

        void RemoveCounted<T>(Dictionary<int, T> messages)
            where T : Message
        {
            // The removed message is handed out so that its Read can be looked at. One that was
            // read has already left the count and must not lower it again.
            if (messages.Remove(messageId, out T? message) && message.Read == 0)
                LowerUnreadCount();
        }
    }

    /// <summary>
    /// A message whose section is gone is ignored. The count is settled before Read becomes 1, for
    /// the test looks at the old value; a second call for the same message therefore lowers
    /// nothing.
    /// </summary>
    public void ReadMessage(Message message)
    {
        if (SectionOf(message) is not { } section)
            return;
        // The exact type is compared because SeasonMessage and PromoCodeMessage also derive from
        // InboxMessage, yet are not part of the count. A plain "is InboxMessage" would lower it
        // for them too.
        if (message.Read == 0 && (message is ClanRequestMessage or ClanGiftMessage || message.GetType() == typeof(InboxMessage)))
            LowerUnreadCount();
        message.Read = 1;
        section.Set("isRead", true);
    }

    /// <summary>Not every unread message was counted: another clan's are not, nor requests beyond the limit.</summary>
    private void LowerUnreadCount() => InboxUnreadCount = Math.Max(0, InboxUnreadCount - 1);

    private DataSection? SectionOf(Message message) => _userData.GetSection($"{MessageSectionPrefix}_{message.Id}");

    /// <summary>
    /// Replace lets a section that is loaded again overwrite the earlier object. AddNew keeps the
    /// first object, and with it marks such as posted, and its result tells whether the follow-up
    /// step is due. A category that is not listed, or a missing one, files nothing and logs
    /// nothing.
    /// </summary>
    private void FileMessage(DataSection ds)
    {
        string? category = ds.Text("ctg");
        switch (category)
        {
            case "i" or "tb" or "tut" or "sr" or "srr" or "ae" or "aep":
                Replace(InboxMessages, new InboxMessage(ds));
                break;
            case "a":
                Replace(AchievementMessages, new AchievementMessage(ds));
                break;
            case "c":
                var challenge = new ChallengeMessage(ds);
                // The first character decides: an id such as "12" goes to ChallengeMessages, while
                // "x12", an empty id or none goes to SpecialChallengeMessages.
                Replace(challenge.ChallengeID is [>= '0' and <= '9', ..] ? ChallengeMessages : SpecialChallengeMessages, challenge);
                break;
            case "d":
                Replace(DailyChallengeMessages, new ChallengeMessage(ds));
                break;
            case "sb" or "se":
                var notice = new SeasonMessage(ds, category == "sb");
                // Only a notice that was not yet filed is queued, so loading its section twice
                // does not present it twice.
                if (AddNew(SeasonMessages, notice))
                    SeasonMessagesQueue.Enqueue(notice);
                break;
            case "clr":
                AddNew(ClanRequestMessages, new ClanRequestMessage(ds));
                break;
            case "cla":
                AddNew(ClanAcceptRequestMessages, new ClanAcceptRequestMessage(ds));
                break;
            case "clg":
                AddNew(ClanGiftMessages, new ClanGiftMessage(ds));
                break;
            case "cljg":
                AddNew(ClanJoinGiftMessages, new ClanJoinGiftMessage(ds));
                break;
            case "prmo":
                // The status is set when the reward is first filed. Loading the same section again
                // leaves it alone, so a status cleared in the meantime stays cleared.
                if (AddNew(PromoCodeMessages, new PromoCodeMessage(ds)))
                    SetDeepLinkStatus(CODE_ACCEPTED);
                break;
            case "ofwl":
                AddNew(OfferWallMessages, new OfferWallMessage(ds));
                break;
            case "re":
                AddNew(reviewMessages, new Message(ds));
                break;
        }

        static void Replace<T>(Dictionary<int, T> messages, T message)
            where T : Message => messages[message.Id] = message;

        static bool AddNew<T>(Dictionary<int, T> messages, T message)
            where T : Message => messages.TryAdd(message.Id, message);
    }

    /// <summary>
    /// Counts afresh from the dictionaries instead of adjusting the old figure. Clan requests and
    /// clan gifts count only for the player's present clan, and requests only up to the limit: were
    /// it 10, 13 unread requests would add 10.
    /// </summary>
    private void CountUnreadMessages()
    {
        int requests = Unread(ClanRequestMessages.Values.Where(request => request.requestClanID == clanID));
        InboxUnreadCount =
            Unread(InboxMessages.Values)
            + Unread(OfferWallMessages.Values)
            + Math.Min(requests, Constants.GameGlobals.clanMaxJoinRequests)
            + Unread(ClanGiftMessages.Values.Where(gift => gift.giftClanID == clanID))
            + Unread(ClanJoinGiftMessages.Values);

        static int Unread(IEnumerable<Message> messages) => messages.Count(message => message.Read == 0);
    }

    /// <summary>
    /// While an acceptance is still filed or there is no live core, it returns without marking a
    /// gift, so a later call can still announce them.
    /// </summary>
    private void AnnounceClanJoinGifts()
    {
        // That the clan has taken him in is told once, and so it comes first.
        if (ClanAcceptRequestMessages.Count > 0 || Core.instance.Live() is not { } core)
            return;
        // ToList takes the matches before the first popup opens, so a change to the dictionary
        // meanwhile cannot break the loop.
        foreach (ClanJoinGiftMessage gift in ClanJoinGiftMessages.Values.Where(gift => gift is { Read: 0, posted: false }).ToList())
        {
            core.ShowClanPopup(
                new Core.ClanPopupInfo(Core.ClanPopupInfo.Mode.CLAN_JOIN_GIFT, Texts.Get("inbox_text", "ADMIN"), onPositive: static () =>
                    Director.instance.Live()?.OnEvent(Noteable.Inbox)
                )
            );
            // The mark sits on the message object. It outlasts another load of the section because
            // these gifts are filed with AddNew.
            gift.posted = true;
        }
    }
}

/*
 * Claims the rewards of inbox messages and deletes messages, taking them off the local maps
 * without waiting for the server. Claims end in OnClaimed and deletions in OnDeleted. After a
 * failure both hand the messages to FileAgain, which loads them back from their sections. The
 * caller's callback comes after that, so it finds the maps already restored.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>Error and reply are both null when there was nothing to claim.</summary>
    public delegate void ClaimItemsResponse(string? error, Dictionary<string, ParseNode>? reply);

    /// <summary>
    /// It carries no error: it is called after a failed deletion as well.
    /// </summary>
    public delegate void DeleteMessageCallback();

    public delegate void RewardDelegate(int cash, int gold, Dictionary<Constants.Commodity, int> items);

    /// <summary>The message leaves its map at once, so that no screen offers it twice.</summary>
    public void ClaimItems(RewardedMessage message, ClaimItemsResponse? callback)
    {
        DeleteLocalMessage(message.Id);
        Ask("claim items", IfRefused.Answered, json => json.Name("messageId").Value(message.Id), OnClaimed(null, [message], callback));
    }

    /// <param name="id">What analytics calls the claim.</param>
    /// <param name="messages">They leave their maps when the command goes out.</param>
    /// <param name="callback">Called at once when there are none.</param>
    public void ClaimItems(string? id, List<RewardedMessage> messages, ClaimItemsResponse? callback)
    {
        if (messages.Count == 0)
        {
            callback?.Invoke(null, null);
            return;
        }
        // The writer and the reply handler share this copy, so later changes to the caller's list
        // reach neither.
        RewardedMessage[] claimed = [.. messages];
        // WriteIds also removes the messages, so each leaves its map as its id is written.
        Ask("claim all items", IfRefused.Answered, WriteIds, OnClaimed(id, claimed, callback));

        void WriteIds(Json json)
        {
            json.Name("messageIds").BeginArray();
            foreach (RewardedMessage message in claimed)
            {
                json.Value(message.Id);
                DeleteLocalMessage(message.Id);
            }
            json.EndArray();
        }
    }

    /// <summary>
    /// Inbox messages without items stay where they are, while the other maps go in whole. The list
    /// is complete before the first message is removed, so no map changes while it is being read.
    /// </summary>
    public void ClaimAllItems(ClaimItemsResponse? callback) =>
        ClaimItems(
            null,
            [
                .. WithItems(InboxMessages.Values),
                .. ClanGiftMessages.Values,
                .. ClanJoinGiftMessages.Values,
                .. PromoCodeMessages.Values,
                .. OfferWallMessages.Values,
            ],
            callback
        );

    /// <summary>
    /// The code only labels the claim for analytics; it does not select messages.
    /// </summary>
    public void ClaimAllPromoItems(string code, ClaimItemsResponse? callback) =>
        ClaimItems(code, WithItems(PromoCodeMessages.Values), callback);

    public void ClaimAllOfferwallRewards(RewardDelegate callback)
    {
        ClaimItems("ofwl", WithItems(OfferWallMessages.Values), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode>? reply)
        {
            // With nothing to claim the reply is null, and an empty one stands in. Gold comes
            // first here but cash comes first in the callback, and as both are int the compiler
            // would not notice a swap.
            ResolveRewardsResponse(reply ?? [], out int goldWon, out int cashWon, out Dictionary<Constants.Commodity, int> items);
            callback(cashWon, goldWon, items);
        }
    }

    public void DeleteMessage(Message message, DeleteMessageCallback? callback = null)
    {
        DeleteLocalMessage(message.Id);
        Ask("delete message", IfRefused.Repeated, json => json.Name("messageId").Value(message.Id), OnDeleted([message], callback));
    }

    public void DeleteMessages(IEnumerable<Message>? messages, DeleteMessageCallback? callback = null)
    {
        // Null counts as empty. The sequence is copied first because it may be a view of a map
        // that DeleteLocalMessage is about to shrink.
        Message[] deleted = [.. messages ?? []];
        if (deleted.Length == 0)
        {
            callback?.Invoke();
            return;
        }
        foreach (Message message in deleted)
            DeleteLocalMessage(message.Id);
        // Unlike the array of a claim, the ids go out as one string: 3 and 7 become "3:7".
        string ids = string.Join(':', deleted.Select(message => message.Id));
        Ask("delete messages", IfRefused.Repeated, json => json.Name("messageIds").Value(ids), OnDeleted(deleted, callback));
    }

    /// <summary>
    /// Nothing waits for the answer, and the handler ignores both error and reply.
    /// </summary>
    public void RejectMainOfferwall() => Ask("reject main offer wall", IfRefused.Unnoticed, null, static (_, _) => { });

    private static List<RewardedMessage> WithItems(IEnumerable<RewardedMessage> messages) =>
        [.. messages.Where(message => message.RawItemList.Count > 0)];

    /// <summary>
    /// Analytics gets one call per message, and only after a success. IsHeard decides whether the
    /// callback is called.
    /// </summary>
    private Commands.ReplyHandler OnClaimed(string? id, RewardedMessage[] messages, ClaimItemsResponse? callback) =>
        (error, reply) =>
        {
            if (string.IsNullOrEmpty(error))
                Array.ForEach(messages, message => MetaAnalytics.OnClaimReward(message, id));
            else
                FileAgain(messages);
            if (IsHeard(callback, error))
                callback(error, reply);
        };

    private Commands.ReplyHandler OnDeleted(Message[] messages, DeleteMessageCallback? callback) =>
        (error, _) =>
        {
            // LogIfFailed returns true on an error, and only then do the messages come back.
            if (LogIfFailed(error))
                FileAgain(messages);
            callback?.Invoke();
        };

    /// <summary>What the server still holds after a failure must stay within the player's reach.</summary>
    private void FileAgain(IEnumerable<Message> messages)
    {
        // A message whose section no longer exists gives null and is left out. Counting has to
        // follow the loading, so that the restored messages are included.
        foreach (DataSection section in messages.Select(SectionOf).OfType<DataSection>())
            LoadMessage(section);
        CountUnreadMessages();
        OnPlayerProfileChanged();
    }
}

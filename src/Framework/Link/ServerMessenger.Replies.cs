/*
 * Sorts what the server sends into signals, pushes and replies. OnMessage only notes a signal,
 * settles the ping or queues the text; in the next step on the main thread FileReplies passes
 * queued texts to OnReply, which attaches a payload to its waiting request or queues it as a push.
 * DeliverPushes then runs before the request callbacks. The other methods keep the maintenance,
 * device-limit and upgrade state, which also governs reconnecting, and raise the matching events.
 */
namespace Vq8;

public sealed partial class ServerMessenger
{
    /// <summary>Runs on the connection's thread.</summary>
    public void OnMessage(string reply)
    {
        switch (reply)
        {
            case "vq8pong":
                // The exchange takes the start time and leaves 0, so a second pong records nothing
                // and the next ping may go out. The latency is counted to the last frame's tick: a
                // ping at 1000 with the last tick at 1040 records 40.
                if (Interlocked.Exchange(ref lastPingStartTime, 0) is >= 1 and long pingTime)
                    clientStats.Live()?.RecordMean(ClientStats.Stat.Latency, Volatile.Read(ref lastTickTime) - pingTime);
                break;
            case "maintenance":
                // While pendingDisconnect is set no queued request is sent, and CarryOutSignals
                // closes the line once no sent request still waits for its reply.
                if (!maintenance && !pendingDisconnect)
                    pendingDisconnect = pendingMaintenance = true;
                Debug.Infof(
                    "maintenance signal received: maintenance={0}, pendingMaintenance={1}, pendingDisconnect={2}",
                    maintenance,
                    pendingMaintenance,
                    pendingDisconnect
                );
                break;
            case "tuning":
                pendingTuning = true;
                break;
            default:
                pendingReplies.Enqueue(reply);
                break;
        }
    }

    /// <summary>Files one frame as a push or as the reply to a queued message; true for the latter.</summary>
    public bool OnReply(string reply)
    {
        if (!replyHeader.Read(reply))
            return false;
        // A request whose reply is dropped here stays in the queue without a payload, so it can
        // still stall and be sent again after a reconnection.
        if (replyHeader.GetPayload(reply) is not { } payload)
        {
            Debug.LogErrorf("frame {0}:{1} of {2} characters dropped: broken payload", replyHeader.id, replyHeader.index, reply.Length);
            return false;
        }

        if (replyHeader.timestamp is >= 1 and < ReplyHeader.END_OF_CALENDAR)
            TimeHelper.SetServerTime(replyHeader.timestamp, replyHeader.timestampOffset);

        if (replyHeader.index < 0 && !string.IsNullOrEmpty(replyHeader.id))
        {
            pushQueue.Enqueue(new PushMessage(replyHeader.id, payload));
        }
        else if (GetMessageByIndex(replyHeader.index) is { } message)
        {
            message.recvPayload = payload;
            message.recvText = reply;
            message.error = replyHeader.error;
            return true;
        }
        else if (replyHeader.id != SESSION_ID)
        {
            // A session reply may find no message, because each new connection removes the older
            // session requests; that case passes without a log entry.
            Debug.LogErrorf("message not found {0}:{1}", replyHeader.id, replyHeader.index);
        }
        return false;
    }

    /// <summary>Only one error matters to the messenger itself: that the server wants a newer client.</summary>
    public void ParseErrorResponse(string error, List<ParseNode> recv)
    {
        if (error != "ERR_DOWNGRADE_NEEDED")
            return;
        IEnumerable<(string Name, ParseNode Value)> custom = ParseNode.Members(ParseNode.Member(recv, "_custom").List ?? []);
        // The last "upgrade" member wins, and "?" stands in when there is none.
        RequireUpgrade(custom.Where(member => member.Name == "upgrade").Select(member => member.Value.Text).LastOrDefault("?"));
    }

    public void OnDeviceLimit(bool on)
    {
        // A repeated signal closes the line again but raises no second event.
        if (on)
            Disconnect();
        if (on == deviceLimit)
            return;
        deviceLimit = on;
        onDeviceLimit(on);
    }

    public void OnPlayingOnAnotherDevice()
    {
        if (!deviceLimit)
            onPlayingOnAnotherDevice();
    }

    public void OnUpgradeClient()
    {
        upgradeClient = true;
        onUpgradeClient();
    }

    public void OnTuningDataChanged() => onTuningDataChanged();

    public void OnMaintenance(bool on)
    {
        Debug.Infof("maintenance event triggered: on={0}", on);
        maintenance = on;
        pendingMaintenance = false;
        onMaintenance(on);
    }

    private void RequireUpgrade(string version)
    {
        Disconnect();
        // Set before the event, so that listeners can already read the version.
        minimumRequiredVersion = version;
        OnUpgradeClient();
    }

    /// <summary>
    /// A frame delivers its pushes before its replies. So a push that came after a reply waits for the next frame, with all behind it,
    /// or the older reply would overwrite it. Gives the number of pushes that wait.
    /// </summary>
    private int FileReplies()
    {
        bool replyFiled = false;
        while (pendingReplies.TryDequeue(out string? text))
        {
            int pushes = pushQueue.Count;
            replyFiled |= OnReply(text);
            // A longer push queue means this text was a push. For reply A, push B, push C, it
            // stops at B: C stays unread, A is delivered in this frame, and B and C follow in the
            // next.
            if (replyFiled && pushQueue.Count > pushes)
                return 1;
        }
        return 0;
    }

    private void DeliverPushes(int hold)
    {
        // The queue is first in, first out, so the push held back is the newest one.
        while (pushQueue.Count > hold)
        {
            PushMessage push = pushQueue.Dequeue();
            onPushMessage(push.id, push.payload);
        }
    }

    private readonly record struct PushMessage(string id, List<ParseNode> payload);
}

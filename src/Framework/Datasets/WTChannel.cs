/*
 * Sets up the shared record and sends through it. CreateChannel finds or makes the object that
 * holds the record's Dataset, and OpenChannel subscribes to it and asks the server to open.
 * NewSession and AcceptSession each set a flag and then send. Chunks go out between
 * BeginTransmission and EndTransmission. All sends pass through Send and QueueChunk into the
 * dataset's command queue, which keeps their order.
 */
namespace Vq8;

/// <summary>
/// Lets two players exchange texts or bytes through a record that both mirror: first a handshake, in which one proposes a session and
/// the other accepts it, then transmissions, in which one at a time sends chunks.
/// </summary>
public sealed partial class WTChannel : Component
{
    public const int version = 1;

    public bool ready;

    /// <summary>In binary mode, the bytes for the next send.</summary>
    [Fresh]
    public MemoryStream? outgoingStream;

    /// <summary>In binary mode, the bytes of the data being delivered.</summary>
    [Fresh]
    public MemoryStream? incomingStream;

    private Dataset dset = null!;
    private bool sending;
    private bool newSession;
    private bool acceptSession;
    /// <summary>
    /// Chunks queued since BeginTransmission; 0 means that the next one opens the message.
    /// </summary>
    private int chunkIndex;

    public delegate void OnReady();

    public delegate void OnSessionData(bool ours, string data);

    public delegate void OnTransmissionStarted(bool ours);

    public delegate void OnTransmissionEnded(bool ours);

    public delegate void OnTransmissionData(bool ours, string data);

    public event OnReady onReady = delegate { };

    public event OnSessionData onSessionData = delegate { };

    public event OnTransmissionStarted onTransmissionStarted = delegate { };

    public event OnTransmissionEnded onTransmissionEnded = delegate { };

    public event OnTransmissionData onTransmissionData = delegate { };

    public static string myUid => Dataset.userUniqueId;

    /// <summary>Null while the player has no id yet.</summary>
    public static WTChannel? CreateChannel(ServerMessenger messenger, string targetUid, bool binary)
    {
        if (myUid == "")
            return null;
        // Both players must arrive at the same id, so the smaller uid goes first whoever calls:
        // "a7" and "b2" give "wt1-a7-b2" on either side. The comparison is ordinal so that the
        // device's language cannot change the order.
        string id = string.CompareOrdinal(myUid, targetUid) <= 0 ? $"wt{version}-{myUid}-{targetUid}" : $"wt{version}-{targetUid}-{myUid}";
        SceneObject? owner = Scenes.Find(id);
        if (owner == null)
        {
            owner = new SceneObject(id);
            owner.Add(
                new Dataset
                {
                    model = "wtchannel",
                    uniqueId = id,
                    messenger = messenger,
                }
            );
            owner.Enter().KeepAcrossScenes();
        }
        return owner.Add(
            new WTChannel
            {
                dset = owner.Get<Dataset>()!,
                outgoingStream = binary ? new() : null,
                incomingStream = binary ? new() : null,
            }
        );
    }

    public void OpenChannel()
    {
        // Subscribing reports the sections already mirrored at once, so events can be raised
        // inside this call, before ready is set. Listeners should be attached before the channel
        // is opened.
        dset.Subscribe(OnSectionChange);
        dset.Execute("vq8 wtchannel open", null, (error, _, _) =>
        {
            if (!Require(error == null, "WTChannel: could not open the channel: " + error))
                return;
            ready = true;
            onReady();
        });
        ReplayData();
    }

    /// <summary>The dataset stays, for the next channel to the same player.</summary>
    public void CloseChannel()
    {
        // The dataset outlives this component and would go on calling it if it stayed subscribed.
        dset.Unsubscribe(OnSectionChange);
        Destroy();
    }

    public void ResetChannel() => dset.Live()?.Execute("vq8 wtchannel reset", null, null);

    public void NewSession(string? data)
    {
        // Set before sending, because Send refuses when no state allows it and QueueChunk reads
        // the flag. In binary mode the data may be null, as outgoingStream supplies it.
        newSession = true;
        Send(data);
    }

    public void AcceptSession(string? data)
    {
        // The checks stop at the first that fails, so only one refusal is logged.
        if (
            Require(GetLong("session") != 0, "WTChannel: no open session to accept")
            && Require(IsHandshaking(), "WTChannel: session already negotiated")
            && Require(!IsLastTransmissionFromUs(), "WTChannel: cannot accept own sessions")
        )
        {
            acceptSession = true;
            Send(data);
        }
    }

    public void BeginTransmission()
    {
        // Changes only local state. The server learns of the new message from the first chunk,
        // which carries "newMessage".
        if (
            Require(!IsHandshaking(), "WTChannel: cannot begin transmission before the handshaking is over")
            && Require(!IsReceiving(), "WTChannel: cannot begin transmission when in receiving state")
        )
        {
            (sending, chunkIndex) = (true, 0);
        }
    }

    /// <param name="cb">Gets the reason of a failure, or null.</param>
    public void Send(string? data, Action<string?>? cb = null)
    {
        const string NOT_SENDING = "WTChannel: cannot send data when not in sending state";
        if (!Require(sending || newSession || acceptSession, NOT_SENDING))
        {
            cb?.Invoke(NOT_SENDING);
            return;
        }
        // Bytes waiting in the stream take the place of the data argument. The stream is emptied
        // so that the next send does not repeat them.
        if (outgoingStream is { Length: > 0 })
        {
            data = Convert.ToBase64String(outgoingStream.ToArray());
            outgoingStream.SetLength(0);
        }
        if (string.IsNullOrEmpty(data))
            cb?.Invoke("WTChannel: no data to send; bailing out");
        else
            QueueChunk(data, cb);
    }

    public void EndTransmission()
    {
        if (!Require(sending, "WTChannel: cannot end transmission when not in sending state"))
            return;
        // Further sends are refused at once, while chunks already queued still go out ahead of the
        // end command.
        sending = false;
        dset.Execute("vq8 wtchannel end", null, null);
    }

    public bool IsSending() => sending;

    private void QueueChunk(string data, Action<string?>? cb)
    {
        // Captured now, because WriteParameters runs only when the command goes out, and the
        // fields may have changed by then. After BeginTransmission, sending "x" and "y" at once
        // gives them indexes 0 and 1, so only "x" is marked as first.
        bool proposes = newSession;
        bool accepts = acceptSession;
        bool first = sending && chunkIndex == 0;
        chunkIndex++;
        dset.Execute("vq8 wtchannel send", WriteParameters, (error, _, _) =>
        {
            // Cleared by any answer, an error included. The command is not repeated, so a caller
            // who wants another try must call NewSession or AcceptSession again.
            newSession = acceptSession = false;
            cb?.Invoke(error);
        });

        void WriteParameters(Json json)
        {
            // At most one of the three members is written, and a handshake takes precedence over a
            // message start. The session number is read at this moment, not when the chunk was
            // queued.
            if (proposes)
                json.Name("newSession").Value(true);
            else if (accepts)
                json.Name("acceptSession").Value(GetLong("session"));
            else if (first)
                json.Name("newMessage").Value(true);
            json.Name("data").Value(data);
        }
    }

    private static bool Require(bool condition, string refusal)
    {
        if (!condition)
            Debug.LogError(refusal);
        return condition;
    }
}

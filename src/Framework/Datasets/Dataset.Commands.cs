namespace Vq8;

public sealed partial class Dataset
{
    /// <summary>Writes a command's parameters into the open "_custom" object, at the moment the command goes out.</summary>
    public delegate void FillParamsCallback(Json json);

    /// <summary>The reply's error or null, the members of its "_custom" object, and the keys it changed.</summary>
    public delegate void ResultCallback(string? error, Dictionary<string, ParseNode> result, List<DataChange> changes);

    public delegate void SetIdAndTokenCallback(string? error);

    /// <summary>Queues a command. It is sent when all before it have been answered, and waits for its own answer however long.</summary>
    public void Execute(string cmd, FillParamsCallback? fillcb, ResultCallback? cb) =>
        execQueue.Enqueue(
            new ExecData
            {
                cmd = cmd,
                fillcb = fillcb,
                cb = cb,
                valid = true,
            }
        );

    /// <summary>Exchanges changes with the server. Without an id and without leave to make one, calls back at once with nulls.</summary>
    public void Sync(ResultCallback? cb = null)
    {
        if (uniqueId != "")
            Execute("vq8sync", null, cb);
        else if (allowNew)
            Execute("vq8new", null, cb);
        else
            cb?.Invoke(null, null!, null!);
    }

    /// <summary>For the end of the game: what waits here, or was changed just now, goes to the messenger unanswered.</summary>
    public void HandOverAll()
    {
        if (!ready || pauseCounter > 0)
            return;
        if (modified)
            Sync();
        while (execQueue.TryDequeue(out currentExec))
            ExecuteNext();
    }

    public void PauseSyncing() => pauseCounter++;

    public void ResumeSyncing()
    {
        if (--pauseCounter < 0)
            Debug.LogError("Dataset: negative sync counter");
    }

    /// <summary>Switches to another record. Commands queued while the old one is being closed are dropped without a callback.</summary>
    public void SetIdAndToken(string uid, string token, SetIdAndTokenCallback? cb)
    {
        closing = true;
        if (uniqueId == "")
            FinishSwitch(null, uid, token, cb);
        else
            Execute("vq8close", null, (error, _, _) => FinishSwitch(error, uid, token, cb));
    }

    private void FinishSwitch(string? error, string uid, string newToken, SetIdAndTokenCallback? cb)
    {
        if (error != null)
        {
            closing = false;
            cb?.Invoke(error);
            return;
        }

        foreach (DataSection section in sections.Values.ToArray())
            DeleteSection(section);
        execQueue.Clear();
        TakeIdentity(uid, newToken);
        closing = false;

        if (uid != "")
            Execute("vq8sync", null, (syncError, _, _) => cb?.Invoke(syncError));
        else
            cb?.Invoke(null);
    }

    private void OnConnect()
    {
        if (pauseCounter < 1)
            Sync();
    }

    private void ExecuteNext()
    {
        if (messenger == null)
            return;

        Json json = messenger.GetJsonBuilder();
        try
        {
            json.BeginObject().Name("_custom").BeginObject();
            currentExec.fillcb?.Invoke(json);
            Save(json.EndObject());
            currentExec.messageIndex = messenger.Send(currentExec.cmd, json.EndObject(), OnCommandReply);
        }
        catch (Exception e) when (currentExec.messageIndex == 0)
        {
            // A command that could not be written must neither block those behind it nor leave its caller waiting.
            ResultCallback? callback = currentExec.cb;
            currentExec = default;
            Debug.LogException(e, this);
            callback?.Invoke(UNWRITTEN_ERROR, [], []);
        }
        finally
        {
            if (currentExec.messageIndex == 0)
                currentExec = default;
            messenger.AddJsonBuilder(json);
        }
    }

    private void Save(Json json)
    {
        if (readOnly)
            json.Name("readOnly").Value(true);
        json.Name("uid").Value(uniqueId).Name("model").Value(model);
        if (token != "")
            json.Name("token").Value(token);

        foreach ((string name, DataSection section) in sections)
        {
            if (!section.modified)
                continue;
            section.Save(json.Name(name).BeginObject());
            json.EndObject();
        }
        modified = false;
    }

    private void OnCommandReply(string? error, List<ParseNode> payload)
    {
        try
        {
            if (IsUser)
                messenger.Live()?.OnDeviceLimit(error == "ERR_DEVICELIMIT");
            var result = new Dictionary<string, ParseNode>();
            var changes = new List<DataChange>();
            SyncReply(payload, result, changes);
            currentExec.cb?.Invoke(error, result, changes);
        }
        finally
        {
            currentExec = default;
        }
    }

    private struct ExecData
    {
        public string cmd;
        public FillParamsCallback? fillcb;
        public ResultCallback? cb;
        public int messageIndex;
        public bool valid;
    }
}

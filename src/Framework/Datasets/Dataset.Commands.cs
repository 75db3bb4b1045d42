namespace Vq8;

public sealed partial class Dataset
{
    /// <summary>Writes a command's parameters into the open "_custom" object, at the moment the command goes out.</summary>
    public delegate void FillParamsCallback(Json json);

    /// <summary>The reply's error or null, the members of its "_custom" object, and the keys it changed.</summary>
    public delegate void ResultCallback(string? error, Dictionary<string, ParseNode> result, List<DataChange> changes);

    public delegate void SetIdAndTokenCallback(string? error);

    /// <summary>Seconds before each repetition. The first comes at once, for what is sent next may build upon it.</summary>
    private static readonly float[] RepetitionPauses = [0, 1, 2, 4, 8];

    private readonly Queue<Action> laterSwitches = [];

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

    /// <summary>Queues a command that is sent again until the server takes it, or has refused it for 15 s.</summary>
    /// <param name="isFinal">Whether an error is an answer, so that asking again would be of no use.</param>
    public void ExecuteUntilTaken(string cmd, FillParamsCallback? fillcb, ResultCallback? cb, Predicate<string>? isFinal = null)
    {
        int repetitions = 0;
        Execute(cmd, fillcb, OnAnswered);

        void OnAnswered(string? error, Dictionary<string, ParseNode> result, List<DataChange> changes)
        {
            if (string.IsNullOrEmpty(error) || repetitions == RepetitionPauses.Length || isFinal?.Invoke(error) == true)
                cb?.Invoke(error, result, changes);
            else
                StartRoutine(Repeat(RepetitionPauses[repetitions++], error, result, changes));
        }

        IEnumerator Repeat(float pause, string error, Dictionary<string, ParseNode> result, List<DataChange> changes)
        {
            string addressee = uniqueId;
            if (pause > 0)
                yield return Wait.RealSeconds(pause);
            if (closing || uniqueId != addressee)
            {
                cb?.Invoke(error, result, changes);
                yield break;
            }
            Debug.LogWarning($"\"{cmd}\" is sent again: {error}");
            Execute(cmd, fillcb, OnAnswered);
        }
    }

    /// <summary>Exchanges changes with the server. Without an id and without leave to make one, calls back at once with nulls.</summary>
    public void Sync(ResultCallback? cb = null)
    {
        if (uniqueId != "")
            Exchange("vq8sync", cb);
        else if (allowNew)
            Exchange("vq8new", cb);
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

    /// <summary>
    /// Switches to another record, after the switch that is under way. Commands queued while the old one is being closed are dropped
    /// without a callback.
    /// </summary>
    public void SetIdAndToken(string uid, string token, SetIdAndTokenCallback? cb)
    {
        if (closing)
        {
            laterSwitches.Enqueue(() => SetIdAndToken(uid, token, cb));
            return;
        }
        closing = true;
        if (uniqueId == "")
            FinishSwitch(null, uid, token, cb);
        else
            Execute("vq8close", null, (error, _, _) => FinishSwitch(error, uid, token, cb));
    }

    private void FinishSwitch(string? error, string uid, string newToken, SetIdAndTokenCallback? cb)
    {
        if (error == null)
        {
            foreach (DataSection section in sections.Values.ToArray())
                DeleteSection(section);
            execQueue.Clear();
            TakeIdentity(uid, newToken);
        }
        closing = false;

        bool mirrorsAnother = error == null && uid != "";
        if (mirrorsAnother)
            Exchange("vq8sync", (syncError, _, _) => cb?.Invoke(syncError));
        if (laterSwitches.TryDequeue(out Action? next))
            next();
        if (!mirrorsAnother)
            cb?.Invoke(error);
    }

    /// <summary>A fault of the server's passes. Any other refusal says what has become of the record.</summary>
    private void Exchange(string cmd, ResultCallback? cb) => ExecuteUntilTaken(cmd, null, cb, isFinal: error => error != SERVER_FAULT);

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

namespace Heist;

/// <summary>Sits on the services object: finds its datasets, reads tables through the server's tuning and tells when that has changed.</summary>
public sealed partial class Meta : Component
{
    public const string USER_DATA = "user data";
    public const string CLAN_DATA = "clan data";
    public const string PARTY_DATA = "party data";

    /// <summary>The overlay through which a server reads the tables, while it does.</summary>
    public static Dataset? serverTuning;

    public Dataset? tuningData;
    public GooglePlayServicesHelper googlePlayServices = null!;

    private readonly Dictionary<string, Dataset> datasets = [];
    private TuningHelper? tuningHelper;
    private string lastTuningSig = "";

    public static Meta? Instance { get; private set; }

    public bool Started { get; private set; }
    public ServerMessenger Messenger { get; private set; } = null!;

    /// <summary>All that was ordered has been answered. Whatever builds on that, but does not queue behind it, waits for this.</summary>
    public bool IsAtRest => datasets.Values.All(dataset => dataset.isAtRest);

    /// <summary>Hands a table or a text volume to its reader.</summary>
    public static void LoadCsv(string name, Parse.ParseCsvMethod rows, bool withTuning)
    {
        if (ReadCsv(name) is not { } text)
        {
            Debug.LogErrorf("LoadCsv: loading '{0}' failed, withTuning={1}", name, withTuning);
            return;
        }

        Dataset? tuning = withTuning ? serverTuning.Live() ?? Instance.Live()?.tuningData : null;
        Parse.CsvText(text, tuning == null ? null : new MetaCsvTuner(tuning, name), rows);
    }

    /// <summary>A table or a text volume as it is shipped; none when there is no such file.</summary>
    public static string? ReadCsv(string name) => DataFiles.ReadText($"tables/{name}.csv") ?? DataFiles.ReadText($"text/{name}.csv");

    public Dataset FindDataSet(string name) => datasets[name];

    /// <summary>Whether the tuning differs from the one last accepted; <paramref name="clear"/> accepts it.</summary>
    public bool SyncDirtyTuning(bool clear)
    {
        if (tuningData == null)
            return false;

        // The signature alone decides. Going by the dataset's change stamp, a round's check would use a change up without accepting it.
        tuningHelper ??= new TuningHelper(tuningData);
        string signature = tuningHelper.GetSignature();
        if (signature == lastTuningSig)
            return false;
        if (clear)
            lastTuningSig = signature;
        return true;
    }

    /// <summary>The game ends, and what was asked for or changed in its last second must not be lost.</summary>
    public void SendLastWords()
    {
        foreach (Dataset dataset in datasets.Values)
            dataset.HandOverAll();
        Messenger.SendNow();
    }

    protected override void OnCreate()
    {
        if (Instance == null)
            Instance = this;
        else
            Stage.Log.Error("Too many Meta instances exist", this);
    }

    protected override void OnStart()
    {
        Messenger = Object.Get<ServerMessenger>()!;
        Messenger.onTuningDataChanged += FetchTuning;
        foreach (Dataset dataset in Object.GetAllInChildren<Dataset>())
            datasets.Add(dataset.Name, dataset);
        Started = true;
    }

    protected override void OnDestroy()
    {
        if (Started)
            Messenger.onTuningDataChanged -= FetchTuning;
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    private void FetchTuning() => World.Post(() => tuningData.Live()?.Send("vq8sync", IfRefused.Unnoticed, null, null));
}

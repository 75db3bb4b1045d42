namespace Heist;

/// <summary>Sits on the services object: finds its datasets, reads tables through the server's tuning and tells when that has changed.</summary>
public sealed partial class Meta : Component
{
    public const string USER_DATA = "user data";
    public const string CLAN_DATA = "clan data";
    public const string PARTY_DATA = "party data";

    public Dataset? tuningData;

    private readonly Dictionary<string, Dataset> datasets = [];
    private TuningHelper? tuningHelper;
    private string lastTuningSig = "";
    private long lastTuningChange;

    public static Meta? Instance { get; private set; }

    public bool Started { get; private set; }
    public ServerMessenger Messenger { get; private set; } = null!;

    /// <summary>Hands a table or a text volume to its reader. Works without a services object, as on the server, but then untuned.</summary>
    public static void LoadCsv(string name, Parse.ParseCsvMethod rows, bool withTuning)
    {
        if ((DataFiles.ReadText($"tables/{name}.csv") ?? DataFiles.ReadText($"text/{name}.csv")) is not { } text)
        {
            Debug.LogErrorf("LoadCsv: loading '{0}' failed, withTuning={1}", name, withTuning);
            return;
        }

        Dataset? tuning = withTuning ? Instance.Live()?.tuningData : null;
        Parse.CsvText(text, tuning == null ? null : new MetaCsvTuner(tuning, name), rows);
    }

    public Dataset FindDataSet(string name) => datasets[name];

    /// <summary>Whether the tuning differs from the one last accepted; <paramref name="clear"/> accepts it.</summary>
    public bool SyncDirtyTuning(bool clear)
    {
        if (tuningData == null)
            return false;
        if (tuningData.lastChange == lastTuningChange && tuningHelper != null)
            return tuningHelper.GetSignature() != lastTuningSig;

        lastTuningChange = tuningData.lastChange;
        tuningHelper ??= new TuningHelper(tuningData);
        string signature = tuningHelper.GetSignature();
        if (signature == lastTuningSig)
            return false;
        if (clear)
            lastTuningSig = signature;
        return true;
    }

    protected override void OnCreate()
    {
        if (Instance == null)
            Instance = this;
        else
            Log.Error("Too many Meta instances exist", this);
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

    private void FetchTuning() => World.Post(() => tuningData.Live()?.Execute("vq8sync", null, (_, _, _) => lastTuningSig = ""));
}

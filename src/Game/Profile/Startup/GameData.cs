/*
 * Loads texts, constants, profile and purchases in that order, in routines that wait frame by
 * frame for the components they need. Initialise starts LoadData, which enables the PlayerProfile
 * on the same object once texts and constants are in, then starts the purchase set-up and raises
 * OnInitialised. StartOffline does its work without a server, at once and without an instance of
 * this component.
 */
namespace Heist;

/// <summary>Runs the start-up load, and again whenever the tuning changes: texts, catalogue, then profile and purchases.</summary>
public sealed class GameData : Component
{
    public const string NameRequiredByVq8Activity = "Vq8Services";

    /// <summary>Makes the record that <see cref="StartOffline"/> mirrors. Without it that player owns nothing.</summary>
    public static Func<Dataset>? offlineRecord;

    /// <summary>A text that the template may carry. Nothing reads it.</summary>
    public string? fakeIAP;

    /// <summary>
    /// Set while LoadData runs, so that Initialise does not start a second run beside it.
    /// </summary>
    private bool loading;

    public event Action? OnInitialised;

    public static GameData? Instance { get; private set; }

    public IAP? InAppPurchases { get; private set; }
    public bool Ready { get; private set; }

    /// <summary>Loads texts and catalogue at once and makes a player, without a server: for a round on its own.</summary>
    public static void StartOffline()
    {
        if (PlayerProfile.initialized)
            return;

        var root = new SceneObject("Offline data");
        TextBible texts = root.Add<TextBible>();
        // Stays disabled until the texts and constants below are loaded.
        PlayerProfile profile = root.Add(new PlayerProfile { Enabled = false });
        root.Enter().KeepAcrossScenes();
        texts.Load(withTuning: false);
        Constants.Load();
        profile.Enabled = true;
        profile.StartOffline(offlineRecord == null ? new Dataset() : offlineRecord());
    }

    /// <summary>
    /// With force it reloads even when Ready. While a load is running the request is dropped,
    /// forced or not.
    /// </summary>
    public void Initialise(bool force)
    {
        if (!loading && (force || !Ready))
            StartRoutine(LoadData());
    }

    protected override void OnCreate()
    {
        Object.Name = NameRequiredByVq8Activity;
        if (Instance == null)
            Instance = this;
        else
            Debug.LogError("Too many GameData instances exist", this);
        InAppPurchases = Object.Get<IAP>();
    }

    protected override void OnStart()
    {
        if (Meta.Instance != null)
            Object.SetParent(Meta.Instance.Object);
    }

    protected override void OnDestroy()
    {
        // A surplus instance must not clear the reference to the one that registered first.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    private IEnumerator LoadData()
    {
        (loading, Ready) = (true, false);
        while (TextBible.instance == null || !TextBible.instance.started)
            yield return null;
        TextBible.instance.Load(withTuning: true);
        Constants.Load();
        while (!Constants.loaded || Meta.Instance == null)
            yield return null;

        Object.Get<PlayerProfile>()!.Enabled = true;
        // A reload leaves initialised purchases alone. Nothing here waits for the routine, so
        // Ready does not mean that purchases work.
        if (InAppPurchases == null || !InAppPurchases.initializedIAP)
            StartRoutine(InitialiseIAP());
        (loading, Ready) = (false, true);
        // Raised after Ready is set, so a handler that checks it sees true.
        World.Guard(OnInitialised);
    }

    private IEnumerator InitialiseIAP()
    {
        // Meta fills its datasets in OnStart; before that FindDataSet would throw for the user
        // data.
        while (!PlayerProfile.initialized || Meta.Instance == null || !Meta.Instance.Started)
            yield return null;

        if (Constants.Currencies.GoldSKUs.Count == 0)
        {
            Debug.LogError("Gold SKUs are not loaded");
        }
        else if (InAppPurchases == null)
        {
            Debug.LogError("IAP module is not initialised");
        }
        else
        {
            InAppPurchases.userData = Meta.Instance.FindDataSet(Meta.USER_DATA);
            List<IAP.SKU> items = Constants.Currencies.GoldSKUs.ConvertAll(pack => pack.sku);
            // ConvertAll made a new list, so a pack without a SKU is dropped here while GoldSKUs
            // stays whole.
            if (items.RemoveAll(item => item == null) > 0)
                Debug.LogError("Null entry found in gold SKUs");
            InAppPurchases.Init(items);
        }
    }
}

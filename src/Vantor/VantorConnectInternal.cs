/*
 * Holds the SDK's editable settings, builds a backend for each environment and directs calls to
 * the one chosen at the moment. OnCreate sets up the cache, backends, configuration and event
 * handling; OnDestroy takes the registrations back. Fields are what gets edited, and
 * RefreshSettings copies them into Config and the API keys, so a setter that changes Config must
 * change its field as well. The base addresses are not part of that copy: they are handed over
 * once, when InitApis makes the backends.
 */
namespace CorvaneVantorSDK;

/// <summary>The facade as it runs: made in the first scene and kept. It owns the backends, the asset cache and the impression handler.</summary>
public partial class VantorConnectInternal : VantorConnect
{
    public VantorEnvironment _vantorEnvironment;
    public VantorPresentationOrientation _presentationOrientation;
    public string _gameName = "";
    public string _campaignKeyTest = "";
    public string _campaignKeyProduction = "";

    /// <summary>Empty for the <see cref="LocalBackendAddress"/>.</summary>
    public string _baseUrlTest = "";

    /// <inheritdoc cref="_baseUrlTest"/>
    public string _baseUrlProduction = "";

    public Sprite? _defaultPrizeBox;
    public string _language = "en";
    public bool _requestAdvertisingId = true;
    public TestAdInfo[] TestAdInfos = [new(), new(), new(), new()];
    public string? testCountryCode = "";

    private VantorServerAPI? _testApi;
    private VantorServerAPI? _productionApi;
    private VantorLocalTestAPI? _localTestApi;
    private VantorAttributionEventFramework? _attribution;

    /// <summary>There from the first scene on.</summary>
    public static VantorConnectInternal baseInstance { get; private set; } = null!;

    /// <summary>Where the backend that goes with the game's server listens just now; null for nowhere. The program sets it.</summary>
    public static Func<string?>? LocalBackendAddress { get; set; }

    public VantorAssetCache assetCache { get; private set; } = null!;
    public VantorConnectConfig Config { get; } = new();
    /// <summary>
    /// Asks the current environment's backend only; after a switch, a request still running at the
    /// previous one does not show.
    /// </summary>
    public bool networkActive => GetAPI().SingleRequestOngoing;

    public override VantorEnvironment environment
    {
        get => _vantorEnvironment;
        set => _vantorEnvironment = value;
    }

    public override VantorPresentationOrientation orientation
    {
        get => _presentationOrientation;
        set => _presentationOrientation = value;
    }

    public override string language
    {
        get => _language;
        set
        {
            // A language without texts is logged and the old one stays. Field and Config change
            // together, because RefreshSettings would otherwise put the old language back.
            if (L10n.TextBible.IsLanguageAvailable(value))
                Config.Language = _language = value;
            else
                Log.Error("Invalid language.");
        }
    }

    public override Sprite? defaultPrizeBox => _defaultPrizeBox;

    /// <summary>
    /// Needs InitApis to have run, since the fields are null until then. Any value besides
    /// Production and Test falls to the local backend.
    /// </summary>
    public virtual IVantorAPI GetAPI() =>
        environment switch
        {
            VantorEnvironment.Production => _productionApi!,
            VantorEnvironment.Test => _testApi!,
            _ => _localTestApi!,
        };

    /// <summary>To be called after a setting has been edited.</summary>
    public virtual void RefreshSettings()
    {
        Config.GameName = _gameName;
        Config.Language = _language;
        Config.CountryOverride = testCountryCode;
        // The conditional access lets settings be refreshed before the backends exist; their
        // constructors then get the keys directly. The local backend takes no key.
        _testApi?.ApiKey = _campaignKeyTest;
        _productionApi?.ApiKey = _campaignKeyProduction;
    }

    public override void ClearCache() => VantorAssetCache.ClearCache();

    protected override void OnCreate()
    {
        base.OnCreate();
        // A duplicate stops here, before it can replace baseInstance or register a second
        // attribution framework.
        if (!ReferenceEquals(instance, this))
            return;
        baseInstance = this;
        assetCache = new VantorAssetCache(this);
        InitApis();
        InitConfig();
        InitEventFrameworks();
        InitInGameAdImpressionEventHandler();
        Object.KeepAcrossScenes();
        Log.Info("Vantor SDK using Built-in Render Pipeline.");
    }

    protected override void OnStart() => L10n.TextBible.SetLanguage(_language);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A duplicate never became baseInstance and has no attribution framework, so its end must
        // not touch those of the facade that stays.
        if (ReferenceEquals(baseInstance, this))
            baseInstance = null!;
        if (_attribution != null)
            VantorEvents.RemoveFramework(_attribution);
    }

    protected virtual void InitApis()
    {
        _testApi = new VantorServerAPI(Config, _campaignKeyTest, _baseUrlTest);
        _productionApi = new VantorServerAPI(Config, _campaignKeyProduction, _baseUrlProduction);
        _localTestApi = new VantorLocalTestAPI();
    }

    protected virtual void InitConfig()
    {
        RefreshSettings();
        Config.DeviceModel = DeviceFacts.Model;
        Config.DevicePlatform = DeviceFacts.Platform;
        // The answer comes through a callback, so requests made before it go out without the
        // identifier.
        if (_requestAdvertisingId)
            NativeAdvertisingId.RequestAdvertisingIdentifierAsync(OnAdvertisingId);
    }

    protected virtual void InitEventFrameworks()
    {
        _attribution = new VantorAttributionEventFramework();
        VantorEvents.AddFramework(_attribution);
    }

    /// <summary>
    /// Writes the field too, so that the next RefreshSettings does not bring the former country
    /// back.
    /// </summary>
    protected virtual void SetCountryCodeOverride(string? countryOverride) => Config.CountryOverride = testCountryCode = countryOverride;

    private void OnAdvertisingId(string advertisingId, bool trackingEnabled, string error)
    {
        // When tracking is off or an error is reported, Config keeps the value it had.
        if (trackingEnabled && string.IsNullOrEmpty(error))
            Config.AdvertisingId = advertisingId;
    }
}

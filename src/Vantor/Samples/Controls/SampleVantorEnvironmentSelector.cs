/*
 * Ties a dropdown to the environment of the facade and shows the settings of its server API in
 * four text fields. A choice sets the environment and then refills the fields from the API that is
 * now in use; the setters go the other way and write straight to that API. When the API is not a
 * VantorServerAPI, the toggle and the settings are hidden and the setters do nothing. OnLateStep
 * carries a change made elsewhere back to the dropdown.
 */
using static CorvaneVantorSDK.VantorConnect;

namespace CorvaneVantorSDK;

/// <summary>Switches the facade between its backends, and lets a tester edit the settings of those that are servers.</summary>
public class SampleVantorEnvironmentSelector : Component
{
    /// <summary>
    /// Option i of the dropdown stands for Environments[i], so the options must be added in this
    /// order.
    /// </summary>
    private static readonly VantorEnvironment[] Environments = Enum.GetValues<VantorEnvironment>();

    public DropDown _environmentDropdown = null!;
    public Toggle _configToggle = null!;
    public SceneObject _configContainer = null!;
    public TextInput _gameNameInputField = null!;
    public TextInput _apiKeyInputField = null!;
    public TextInput _baseUrlInputField = null!;
    public TextInput _advertisingIdInputField = null!;

    private static VantorEnvironment CurrentEnvironment
    {
        get => instance.environment;
        set => instance.environment = value;
    }

    public void OnGameNameSet(string gameName) => GetServerApi()?.Config.GameName = gameName;

    public void OnApiKeySet(string apiKey) => GetServerApi()?.ApiKey = apiKey;

    public void OnCustomBaseUrlSet(string baseUrl) => GetServerApi()?.BaseUrl = baseUrl;

    public void OnAdvertisingIdSet(string advertisingId) => GetServerApi()?.Config.AdvertisingId = advertisingId;

    protected override void OnStart()
    {
        _environmentDropdown.ClearOptions();
        _environmentDropdown.AddOptions(Environments.Select(environment => environment.ToString()));
        _environmentDropdown.Changed.RemoveAll();
        _environmentDropdown.Changed.Add(OnEnvironmentSelected);
        // A value missing from the enum gives -1, which Max turns into the first option.
        _environmentDropdown.Value = Math.Max(0, Array.LastIndexOf(Environments, CurrentEnvironment));
        _advertisingIdInputField.EditEnded.Add(OnAdvertisingIdSet);
        _apiKeyInputField.IsMasked = true;
        UpdateConfig();
    }

    protected override void OnLateStep()
    {
        // Other code can set the environment too; comparing first leaves the dropdown alone while
        // both agree.
        if (CurrentEnvironment != Environments[_environmentDropdown.Value])
            _environmentDropdown.Value = GetEnvironmentIndex(CurrentEnvironment);
    }

    private static int GetEnvironmentIndex(VantorEnvironment environment) => Array.IndexOf(Environments, environment);

    /// <summary>
    /// Null when the instance is gone and also when its API is of another type, so callers need
    /// only one check.
    /// </summary>
    private static VantorServerAPI? GetServerApi() => VantorConnectInternal.baseInstance.Live()?.GetAPI() as VantorServerAPI;

    private void OnEnvironmentSelected(int i)
    {
        CurrentEnvironment = Environments[i];
        // Follows the assignment because UpdateConfig looks the API up anew; before it, the fields
        // would show the settings of the environment being left.
        UpdateConfig();
    }

    private void UpdateConfig()
    {
        VantorServerAPI? server = GetServerApi();
        _configToggle.Object.Active = server != null;
        _configContainer.Active = server != null && _configToggle.IsOn;
        if (server == null)
            return;
        TextInputUtils.SetTextAndResetField(_gameNameInputField, server.Config.GameName);
        TextInputUtils.SetTextAndResetField(_apiKeyInputField, server.ApiKey);
        TextInputUtils.SetTextAndResetField(_baseUrlInputField, server.BaseUrl);
        TextInputUtils.SetTextAndResetField(_advertisingIdInputField, server.Config.AdvertisingId);
    }
}

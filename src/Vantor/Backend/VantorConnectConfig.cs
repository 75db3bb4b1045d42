namespace CorvaneVantorSDK;

/// <summary>What every request says about the game and the device. The facade and its clients share one.</summary>
public sealed class VantorConnectConfig
{
    public string GameName = "";
    public string Language = "";
    public string? CountryOverride = "";
    public string DeviceModel = "";
    public string DevicePlatform = "";
    public string AdvertisingId = "";
}

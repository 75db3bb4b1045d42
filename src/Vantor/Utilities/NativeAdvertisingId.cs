using Vq8;

namespace CorvaneVantorSDK;

/// <summary>The device's advertising identifier: on a desktop a random one, which a player who has opted out does not have.</summary>
public static class NativeAdvertisingId
{
    /// <param name="error">Empty for success.</param>
    public delegate void AdvertisingIdentifierCallback(string advertisingId, bool trackingEnabled, string error);

    /// <summary>Whether a request was started. The answer comes inside the call.</summary>
    public static bool RequestAdvertisingIdentifierAsync(AdvertisingIdentifierCallback callback)
    {
        (string id, bool limitAdTracking) = GetAdvertisingIdInfo();
        callback(id, !limitAdTracking, "");
        return true;
    }

    public static (string Id, bool LimitAdTracking) GetAdvertisingIdInfo()
    {
        string id = DeviceHelper.GetDeviceAdId();
        return (id, id == "");
    }
}

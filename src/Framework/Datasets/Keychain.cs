namespace Vq8;

/// <summary>Texts that only this user of the device may read, such as the player's identity. They outlive the process.</summary>
public static class Keychain
{
    public static string Get(string key, string def = "") => vq8GetValueFromKeychain(BuildVersion.GetStreamUniqueKey(key), def);

    public static void Set(string key, string val) => vq8SetValueToKeychain(BuildVersion.GetStreamUniqueKey(key), val);

    /// <summary>Removes nothing: an entry is cleared by storing the empty text.</summary>
    public static void Delete(string key) => vq8DeleteValueFromKeychain(BuildVersion.GetStreamUniqueKey(key));

    public static string vq8GetValueFromKeychain(string key, string def) => KeyStore.Get(key, def);

    public static void vq8SetValueToKeychain(string key, string val) => KeyStore.Set(key, val);

    public static void vq8DeleteValueFromKeychain(string key) => Debug.LogError("not implemented");
}

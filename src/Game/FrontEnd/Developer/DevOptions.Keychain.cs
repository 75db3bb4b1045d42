/*
 * Shows the uid, the opt-out and the accepted terms version, and lets the developer change the
 * last two. Each change ends in FillKeychainDisplay, which reads all three again. Only the uid is
 * looked up by the chosen environment; the others come from GDPRHelper, which is not told of it.
 * DevKeychain builds the environment's key and passes the call on to Keychain.
 */
using Vq8;

namespace FE;

public sealed partial class DevOptions
{
    internal Label _keychainUID = null!;
    internal Label _keychainOptOut = null!;
    internal Label _keychainTermsV = null!;

    /// <summary>
    /// Kept while the panel is closed. OnToggleKeychainEnvironment takes any string unchecked, and
    /// it becomes part of the key.
    /// </summary>
    private string _keychainEnvironment = "development";

    public void OnToggleKeychainEnvironment(string environment)
    {
        _keychainEnvironment = environment;
        FillKeychainDisplay();
    }

    public void ToggleOptOut()
    {
        GDPRHelper.OptOut(!GDPRHelper.OptedOut);
        FillKeychainDisplay();
    }

    public void ResetTermsVersion()
    {
        GDPRHelper.ResetTerms();
        FillKeychainDisplay();
    }

    /// <summary>
    /// Deletes nothing and only shows the dialog.
    /// </summary>
    public void OnClearKeychainEnvironment() => ShowStatus("Sorry", "This operation is not supported on Android.");

    private void FillKeychainDisplay()
    {
        _keychainUID.Text = DevKeychain.Get(_keychainEnvironment, "uid", "");
        _keychainOptOut.Text = GDPRHelper.OptedOut ? "true" : "false";
        _keychainTermsV.Text = $"{GDPRHelper.AcceptedTermsVersion}";
    }

    /// <summary>The entries of any environment. Those of "production" are the running game's own.</summary>
    public static class DevKeychain
    {
        /// <summary>
        /// For "uid", "development" gives "development:uid" and "production" plain "uid", before
        /// BuildVersion makes the final key of it.
        /// </summary>
        public static string GetStreamUniqueKey(string environment, string key) =>
            BuildVersion.GetStreamUniqueKey(environment == "production" ? key : $"{environment}:{key}");

        public static string Get(string environment, string key, string def) =>
            vq8GetValueFromKeychain(GetStreamUniqueKey(environment, key), def);

        public static void Set(string environment, string key, string value) =>
            vq8SetValueToKeychain(GetStreamUniqueKey(environment, key), value);

        public static void Delete(string environment, string key) => vq8DeleteValueFromKeychain(GetStreamUniqueKey(environment, key));

        public static string vq8GetValueFromKeychain(string key, string def) => Keychain.vq8GetValueFromKeychain(key, def);

        public static void vq8SetValueToKeychain(string key, string value) => Keychain.vq8SetValueToKeychain(key, value);

        public static void vq8DeleteValueFromKeychain(string key) => Keychain.vq8DeleteValueFromKeychain(key);
    }
}

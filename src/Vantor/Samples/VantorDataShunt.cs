namespace CorvaneVantorSDK;

/// <summary>Keeps the SDK's user id for components that have no other way to it.</summary>
public static class VantorDataShunt
{
    private const string UserIDPrefKey = "VantorUserID";

    private static string? CachedUserID;

    static VantorDataShunt() => World.ShuttingDown += () => CachedUserID = null;

    public static string? GetUserID() => CachedUserID ??= Preferences.FindText(UserIDPrefKey);

    public static void SetUserID(string? userID)
    {
        Preferences.SetText(UserIDPrefKey, userID);
        CachedUserID = userID;
    }
}

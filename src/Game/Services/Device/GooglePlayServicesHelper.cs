/*
 * Signs in as a routine that holds back the syncing of user data until its outcome is known.
 * SignInRoutine lets Authenticate fetch a server code and the saved games, waits for the
 * messenger, and then either passes the code to LogIn or reports the failure and syncs without it.
 * An Attempt carries results from the platform's callbacks to the waiting routine, while the
 * fetched saves go to the field that LastUid reads.
 */
namespace Vq8;

/// <summary>Signs in to the game services and links that identity to the player's account on our server.</summary>
public sealed partial class GooglePlayServicesHelper : AccountSwitcher
{
    private const string PLATFORM = "googleplaygames";

    private static readonly string autoSignInPrefKey = BuildVersion.GetStreamUniqueKey("gpgs:autosignin");

    public static GooglePlayServicesHelper? Instance { get; private set; }

    public override bool Authenticated => GameServices.LocalUser != null;

    protected override string SetDefaultCommand => "vq8setdefgpsid";

    public void SignIn(bool silent, Action<bool> cb) => StartRoutine(SignInRoutine(silent, cb));

    public void SignOut(bool forget)
    {
        // The stored 0 keeps OnStart from signing in next time. The next SignIn deletes it, and a
        // missing value counts as 1.
        if (forget)
            Preferences.SetInt(autoSignInPrefKey, 0);
        GameServices.SignOut();
    }

    public void cleanCredentials()
    {
        // Only credentials with this prefix are dropped, id and token together; others stay as
        // they are.
        if (UserData.token.StartsWith("gpscode:", StringComparison.Ordinal))
            UserData.uniqueId = UserData.token = "";
    }

    protected override void OnStart()
    {
        Instance = this;
        if (Preferences.GetInt(autoSignInPrefKey, 1) == 1)
            SignIn(silent: true, _ => { });
    }

    protected override void OnDestroy() => Instance = null;

    protected override void OnDefaultSet(Action<bool> cb) => SaveGame(cb);

    private IEnumerator SignInRoutine(bool silent, Action<bool> cb)
    {
        var attempt = new Attempt();
        Preferences.Delete(autoSignInPrefKey);
        UserData.PauseSyncing();
        cleanCredentials();

        bool installed = DeviceHelper.IsPlayServicesInstalled();
        bool supported = GameServices.IsPresent;
        Debug.Infof("GPGS: Play Services={0}, Play Games={1}", installed, supported);
        if (installed && supported)
            yield return StartRoutine(Authenticate(silent, attempt));
        else
            attempt.errorForAnalytics = installed ? "Play Games not installed" : "Play Services not installed";

        // The login needs a connection, and this wait has no time limit, so cb stays unanswered
        // until there is one.
        while (UserData.messenger.Live() is not { connected: true })
            yield return null;
        UserData.ResumeSyncing();

        // A timeout while fetching saves does not stop the login if the code had already come;
        // LastUid then works from the list held so far.
        if (Authenticated && attempt.serverCode != "")
        {
            LogIn(attempt.serverCode, cb);
            yield break;
        }
        Report(attempt.errorForAnalytics ?? (attempt.serverCode == "" ? "No server code" : "Not authenticated"));
        UserData.Sync();
        cb(false);
    }

    private IEnumerator Authenticate(bool silent, Attempt attempt)
    {
        // Set before the call, because a failure answered at once clears it, and the loop below
        // must then not wait.
        Authenticating = true;
        GameServices.Authenticate(silent, (success, _) => OnAuthenticated(success, attempt));
        float started = Clock.Time;
        // Ends when OnAuthenticated clears the flag on failure, when both code and saves have
        // come, or at the timeout.
        while (Authenticating && !(attempt.codeFetched && attempt.savesFetched))
        {
            if (Clock.Time - started > TIMEOUT)
            {
                attempt.errorForAnalytics = "Timeout authenticating";
                break;
            }
            yield return null;
        }
        Authenticating = false;
    }

    private void OnAuthenticated(bool success, Attempt attempt)
    {
        if (!success)
        {
            Authenticating = false;
            attempt.errorForAnalytics = "Error authenticating";
            return;
        }

        attempt.serverCode = GameServices.GetServerAuthCode();
        attempt.codeFetched = true;
        GameServices.FetchAllSavedGames(fetched => (saves, attempt.savesFetched) = (fetched, true));
    }

    private void LogIn(string serverCode, Action<bool> cb)
    {
        UserData.Send("vq8gpslogin", IfRefused.Answered, WriteIdentity, (error, _) => OnAnswered(error));

        void WriteIdentity(Json json)
        {
            json.Name("gpsid").Value(GetLocalUserId());
            json.Name("gpsname").Value(GetLocalUserName());
            json.Name("code").Value(serverCode);
            json.Name("lastUid").Value(LastUid);
        }

        void OnAnswered(string? error)
        {
            Report(error);
            if (error == null)
            {
                PlayerVerified = true;
                // Writes a save for this account so that LastUid can find it later. Its result
                // becomes the answer, so cb may get false although the server accepted the login.
                SaveGame(cb);
                return;
            }

            // The first exchange was held back for this sign-in; without it the game would never start.
            Debug.LogWarning("GPGS: the server refused the sign-in: " + error);
            UserData.Sync();
            cb(false);
        }
    }

    private void Report(string? error) =>
        MetaAnalytics.platformAnalyticsHandler.OnPlatformLoginAttempt(PLATFORM, error == null, GetLocalUserId(), GetLocalUserName(), error);

    /// <summary>
    /// Each sign-in has its own, so a late callback of a timed-out attempt cannot set the flags or
    /// code of a newer one.
    /// </summary>
    private sealed class Attempt
    {
        public bool codeFetched;
        public bool savesFetched;
        public string serverCode = "";
        public string? errorForAnalytics;
    }
}

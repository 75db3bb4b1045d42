namespace Vq8;

/// <summary>What the sign-in helpers share: changing to another account of the same person.</summary>
public abstract class AccountSwitcher : Component
{
    public const float TIMEOUT = 45;

    public Dataset UserData = null!;

    /// <summary>A sign-in is waiting for the game services.</summary>
    public bool Authenticating { get; protected set; }

    /// <summary>The server has accepted a sign-in in this run.</summary>
    public bool PlayerVerified { get; protected set; }

    public abstract bool Authenticated { get; }

    /// <summary>Makes the account in use the one that the signed-in person gets by default.</summary>
    protected abstract string SetDefaultCommand { get; }

    public string GetLocalUserId() => GameServices.LocalUser?.Id ?? "";

    public string GetLocalUserName() => GameServices.LocalUser?.Name ?? "";

    /// <summary>Without a token, the server is asked for one. When it gives none, the account in use stays open.</summary>
    public void SwitchProfile(string uid, string? token, Action<bool> cb)
    {
        if (string.IsNullOrEmpty(uid) || !string.IsNullOrEmpty(token))
        {
            SwitchTo(uid ?? "", token ?? "", cb);
            return;
        }

        UserData.Send(
            "vq8gettoken",
            IfRefused.Answered,
            json => json.Name("userId").Value(uid),
            (error, reply) =>
            {
                if (error == null && reply.GetValueOrDefault("userToken").value is string { Length: > 0 } granted)
                    SwitchTo(uid, granted, cb);
                else
                    cb(false);
            }
        );
    }

    protected abstract void OnDefaultSet(Action<bool> cb);

    private void SwitchTo(string uid, string token, Action<bool> cb)
    {
        (string refUid, string refToken) = (UserData.uniqueId, UserData.token);
        UserData.SetIdAndToken(uid, token, OnSwitched);

        void OnSwitched(string? error)
        {
            if (error != null)
                cb(false);
            else
                UserData.Sync((syncError, _, _) => OnSynced(syncError));
        }

        void OnSynced(string? error)
        {
            if (error != null || !Authenticated)
                cb(error == null);
            else
                UserData.Send(SetDefaultCommand, IfRefused.Answered, WriteReference, (defaultError, _) => OnAnswered(defaultError));
        }

        void WriteReference(Json json)
        {
            if (refUid != "")
                json.Name("refUid").Value(refUid).Name("refToken").Value(refToken);
        }

        void OnAnswered(string? error)
        {
            if (error != null)
                cb(false);
            else
                OnDefaultSet(cb);
        }
    }
}

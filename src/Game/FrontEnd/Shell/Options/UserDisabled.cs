namespace FE;

/// <summary>All that a player sees whose account the server has disabled.</summary>
public sealed class UserDisabled : PlainScreen
{
    internal Button _supportButton = null!;

    public static void OpenURL(string volume, string key) => UserOptions.OpenURL(volume, key);

    public static string GetText(string key) => TextHelper.GetGeneralText(key);

    public void OnClickPrivacy() => OpenURL(TextHelper.Options, "PRIVACY_POLICY_LINK");

    /// <summary>There is no support desk to call.</summary>
    public void GetHelp() { }

    public override void ResetDismissedComponents()
    {
        _supportButton.Object.Get<Animator>()?.SetTrigger("Reset");
        base.ResetDismissedComponents();
    }
}

/*
 * Fills the nickname field whenever the screen is invoked, with the chosen nick or a generated
 * one, and leads from the button to a rename or straight to Finish. A rename runs as a routine
 * that waits for the profile's reply; success ends in Finish too, while failure brings the button
 * back. Finish only marks the player as signed in and starts the hiding; OnMenuHidden then raises
 * SignedIn and reports the dismissal. The flag _signedIn links these steps and tells
 * PerformDismiss that the hiding has been asked for already.
 */
using System.Globalization;

namespace FE;

/// <summary>Lets the player choose a nickname, and tells in a small log how that went.</summary>
public sealed class SignIn : UiScreen
{
    public const int MAX_LINES = 6;

    /// <summary>Where the owner's name ends in the name of a device.</summary>
    private static readonly string[] NAME_ENDINGS = ["'", "\u2019", " iPhone", " iPad", " ipad"];

    public SceneObject _loginControls = null!;
    public TextInput _inputNickname = null!;
    public Button _buttonSignIn = null!;
    public Label _logText = null!;

    private readonly List<string> _logList = [];
    private string previousInput = "";
    private Animator _animator = null!;
    private bool _signedIn;

    /// <summary>Other players will see the name, so a made-up one takes the place of the machine's, which is often its owner's.</summary>
    public static string GenerateNickname() => GenerateNickname(DeviceHelper.GetDeviceAlias(), DeviceFacts.Model);

    /// <summary>The field may be emptied, although no name may be empty.</summary>
    public void CheckInput(string input)
    {
        // A rejected input puts the last accepted text back, and previousInput then takes whatever
        // the field holds.
        if (input != "" && !RegexHelper.IsValidNickName(input, false))
            _inputNickname.Text = previousInput;
        previousInput = _inputNickname.Text;
    }

    public void OnSignIn()
    {
        Debug.ILog("OnSignIn pressed");
        string name = _inputNickname.Text.Trim();
        PlayerProfile profile = PlayerProfile.instance!;
        if (name == "")
            return;
        // An unchanged name skips the rename only if it was chosen before; an equal nick that was
        // not chosen is still sent.
        if (profile.nickChosen && name == profile.nick)
            Finish();
        else
            StartRoutine(RenamePlayer(name));
    }

    public void AddLogString(string format, params object[] args)
    {
        // Without arguments the text is taken as it stands, so braces in an error text from a
        // reply cannot upset the formatting.
        string line = args.Length > 0 ? string.Format(CultureInfo.InvariantCulture, format, args) : format;
        if (line == _logList.LastOrDefault())
            return;
        _logList.Add(line);
        Debug.ILog(line);
        if (_logList.Count > MAX_LINES)
            _logList.RemoveAt(0);
        _logText.Text = string.Join('\n', _logList);
    }

    public void OnMenuShown() => OnInvoked();

    public void OnMenuHidden()
    {
        if (_signedIn)
            eventListener.OnEvent(Noteable.SignedIn);
        ResetDismissedComponents();
    }

    internal static string GenerateNickname(string? deviceName, string model)
    {
        string name = string.IsNullOrEmpty(deviceName) || deviceName.Contains("<unknown>") ? model : deviceName;
        // The first ending in list order that occurs decides, not the leftmost. "Sam's iPhone" has
        // the apostrophe at 3 and becomes "Sam"; a name without any ending keeps its full length.
        return name[
            ..NAME_ENDINGS.Select(ending => name.IndexOf(ending, StringComparison.Ordinal)).FirstOrDefault(at => at >= 0, name.Length)
        ];
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _animator = Object.Get<Animator>()!;
    }

    protected override void PerformInvoke()
    {
        // Left true from an earlier visit, it would make PerformDismiss report before the hiding
        // is over.
        _signedIn = false;
        AddLogString("SignIn START");
        PlayerProfile profile = PlayerProfile.instance!;
        _inputNickname.Text = profile.nickChosen ? profile.nick : GenerateNickname();
        _loginControls.Active = _buttonSignIn.Object.Active = true;
        AddLogString("Welcome. Please sign in");
        _animator.SetBool(ShowParam, true);
    }

    /// <summary>Once signed in it has hidden itself, and no animation would report again.</summary>
    protected override void PerformDismiss()
    {
        _animator.SetBool(ShowParam, false);
        if (_signedIn)
            ResetDismissedComponents();
    }

    private void Finish()
    {
        _signedIn = true;
        _animator.SetBool(ShowParam, false);
    }

    private IEnumerator RenamePlayer(string nick)
    {
        // Hidden until the reply comes, so that a second press cannot start another rename.
        _buttonSignIn.Object.Active = false;
        (string? Error, string? Result)? reply = null;
        PlayerProfile.instance!.RenamePlayer(nick, false, (error, result) => reply = (error, result));
        yield return Wait.Until(() => reply != null);

        (string? problem, string? code) = reply!.Value;
        if (code == "OK" && string.IsNullOrEmpty(problem))
        {
            Finish();
            yield break;
        }
        // A code other than OK is looked up and replaces the error text; if both are empty,
        // nothing is logged.
        if (code != "OK" && !string.IsNullOrEmpty(code))
            problem = Texts.Get("error_codes_text", code);
        if (!string.IsNullOrEmpty(problem))
            AddLogString(problem);
        _buttonSignIn.Object.Active = true;
        _signedIn = false;
    }
}

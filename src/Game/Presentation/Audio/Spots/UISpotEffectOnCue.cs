/*
 * Cues enter through Cue or CueWithName, pass the filters on name and precedence, and reach
 * PlayFoley at once or after the delay. The last name to win and its time are static, so all
 * widgets compete in one contest. The cookie belongs to the instance, and Stop uses it before a
 * replay and on disable.
 */
namespace Heist;

/// <summary>A widget's sound. One tap can raise several cues; of those that come close together the lesser ones are dropped.</summary>
public class UISpotEffectOnCue : Component
{
    private const double PRECEDENCE_TIME = 0.3;

    /// <summary>Most important first.</summary>
    public static readonly string[] prios = ["onError", "onClick", "onMessage", "onChange"];
    private static string? lastName;
    private static double lastTime;

    /// <summary>Empty answers to every cue.</summary>
    public string cueName = "";
    public FoleyAsset? foley;
    public float delay;
    public float chance = 1;

    private AudioController? audio;
    private int cookie = AudioController.NO_SOUND;

    static UISpotEffectOnCue() => World.ShuttingDown += () => (lastName, lastTime) = (null, 0);

    private bool IsSwitchedOffInGroup => Object.Get<Toggle>() is { IsOn: false } toggle && toggle.Group != null;

    public void Cue() => CueWithName(null);

    public void CueWithName(string? name)
    {
        if (cueName == "onChange" && IsSwitchedOffInGroup)
            return;
        // A null name gets past only an empty cueName, which also skips the contest and leaves its
        // record untouched.
        if (cueName != "" && (cueName != name || !TakePrecedence(name)))
            return;

        if (delay == 0)
            PlayFoley();
        else if (Object.ActiveInWorld)
            StartRoutine(Routines.After(delay, PlayFoley));
    }

    public void PlayFoley()
    {
        if (Dice.Value > chance || audio == null)
            return;
        Stop();
        cookie = audio.KeepIfLooping(audio.PlayDub(foley));
    }

    public void Stop()
    {
        audio.Live()?.Stop(cookie);
        cookie = AudioController.NO_SOUND;
    }

    protected override void OnCreate() => audio = AudioController.FindOrLoad();

    protected override void OnDisable() => Stop();

    private static bool TakePrecedence(string name)
    {
        double now = Mixer.Time;
        // A higher index is less important: onChange 0.1 s after onClick (3 > 1) is dropped. Equal
        // or more important names pass and restart the window.
        if (lastName != null && now - lastTime < PRECEDENCE_TIME && Array.IndexOf(prios, name) > Array.IndexOf(prios, lastName))
            return false;
        (lastName, lastTime) = (name, now);
        return true;
    }
}

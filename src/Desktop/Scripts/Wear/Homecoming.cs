using FE;
using Heist;
using Tutorial;

namespace Desktop;

/// <summary>Shows that there is a way out of wherever the player is.</summary>
internal static class Homecoming
{
    private const float QuietSeconds = 1.5f;
    private const float Pause = 0.25f;
    private const int TriesBeforeGuessing = 40;

    private static readonly string[] WaysOn = ["TOU_ACCEPT", "Collect", "COLLECT", "CONTINUE", "NEXT"];

    private static bool IsHome =>
        FrontEndSteps.Settled == "enter_vault"
        && !Core.instance.isShowingModal
        && (TutorialManager.inTutorial || ScreenProbe.Find("PLAY_THIEF") is { IsUsable: true });

    /// <summary>Plays the round to its end, goes on or back, and tries anything when that does not help; until the hub is quiet.</summary>
    [Step("home _")]
    public static void GoHome(float seconds = 600)
    {
        var monkey = new Monkey();
        double end = Clock.ExactRealTime + seconds;
        int tries = 0;
        for (float quiet = 0; quiet < QuietSeconds; ScriptPlayer.Wait(Pause))
        {
            if (Clock.ExactRealTime > end || World.QuitRequested)
                throw new StepFailure($"there is no way to the hub from {Director.instance.Live()?.feState.Live()?.Name ?? "here"}");

            quiet = IsHome ? quiet + Pause : 0;
            if (quiet > 0)
                continue;
            if (RoundHands.IsPlaying)
                RoundHands.PlayOn(1);
            else if (++tries > TriesBeforeGuessing && tries % 3 == 0)
                monkey.Act();
            else
                TakeWayOut();
        }
    }

    private static void TakeWayOut()
    {
        if (Array.Find(WaysOn, way => ScreenProbe.Find(way) is { IsUsable: true }) is { } way)
            Hands.Tap(way);
        else if (FrontEndSteps.Settled is { } state)
            Hands.Press(state == "vault_outside" ? Key.Enter : Key.Escape);
    }
}

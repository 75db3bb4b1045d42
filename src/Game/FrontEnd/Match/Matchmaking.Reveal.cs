/*
 * Shows the other players of a line-up one by one from a routine, then reports that all are ready.
 * StartReveal ignores a call while players are still being dealt out, and StopReveal ends the
 * routine when a match is given up or begun anew. Each announcement also preloads that player's
 * gadgets.
 */
namespace Heist;

public sealed partial class Matchmaking
{
    private const float FIRST_REVEAL_TIME = 5;
    private const float TUTORIAL_REVEAL_TIME = 0.6f;
    private const float REVEAL_INTERVAL = 1;
    private const float SNIPER_READY_DELAY = 1;
    private const float THIEF_READY_DELAY = 3;

    /// <summary>The level time of <see cref="Initiate"/>, from which the first reveal is counted.</summary>
    private float pausation;
    private bool _dolingOutPlayers;
    private Routine? reveal;

    private void StartReveal()
    {
        if (_dolingOutPlayers)
            return;
        StopReveal();
        reveal = StartRoutine(DoleOutPlayers());
    }

    /// <summary>The players of a match that was given up must not turn up in the next one's van.</summary>
    private void StopReveal()
    {
        StopRoutine(reveal);
        // A routine stopped midway never reaches its own reset, and with the flag left on
        // StartReveal would return at once.
        _dolingOutPlayers = false;
    }

    private IEnumerator DoleOutPlayers()
    {
        OnMMFinalPersonaListReceived?.Invoke(response.personas);
        _dolingOutPlayers = true;
        // Time already spent since Initiate shortens the first wait: after 2 seconds 3 remain,
        // after 7 it is -2, which the wait below raises to 0.
        float pause = TutorialManager.inTutorial ? TUTORIAL_REVEAL_TIME : FIRST_REVEAL_TIME - (Clock.LevelTime - pausation);
        foreach (MatchPersona other in OnPersonaAdded != null ? response.personas : [])
        {
            if (other.publicID == persona.publicID)
                continue;
            yield return Wait.Seconds(Math.Max(pause, 0));
            pause = REVEAL_INTERVAL;
            Announce(other);
        }

        _dolingOutPlayers = false;
        if (OnAllPlayersReady == null)
            yield break;
        yield return Wait.Seconds(matchRole == GameRole.Sniper ? SNIPER_READY_DELAY : THIEF_READY_DELAY);
        OnAllPlayersReady?.Invoke(response);
    }

    private void Announce(MatchPersona player)
    {
        OnPersonaAdded?.Invoke(player);
        network.StartRoutine(GameController.PreloadGadgets(player));
    }
}

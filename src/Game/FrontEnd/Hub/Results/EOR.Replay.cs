/*
 * Writes a given settlement and roster into the fields that the presentation reads, then shows the
 * screen, whose animation event starts the cards. DebugReset clears the screen for another run.
 */
namespace Heist;

// For developers: the screen plays a settlement that no server has sent. The first of the roster is the player.
public sealed partial class EOR
{
    public void DebugServerThiefResponse(ServerResponse response, List<GamePlayer> players, bool isParty, bool isSeason)
    {
        debugParty = isParty;
        DebugServerSniperResponse(response, players, isSeason);
    }

    /// <summary>
    /// The roster must not be empty, as its first entry supplies the role and the end state.
    /// </summary>
    public void DebugServerSniperResponse(ServerResponse response, List<GamePlayer> players, bool isSeason)
    {
        debugSeason = isSeason;
        _response = response;
        _players = players;
        ready = true;
        _you = players[0];
        _youIndex = 0;
        _yourRole = players[0].persona.role;
        _yourEndState = players[0].endState;
        Show();
    }

    public void DebugReset()
    {
        // Stopped first, or a running presentation would go on showing cards while they are reset.
        StopAllRoutines();
        foreach (Animator animator in (Animator[])[mainAnimator, clanLayoutAnimator])
        {
            animator.ResetTrigger("show");
            animator.ResetTrigger("hide");
            animator.SetTrigger("reset");
        }
        ClearThiefLayoutModules();
        ClearSniperLayoutModules();
        foreach (EORModule module in Object.GetAllInChildren<EORModule>(includeInactive: true))
            module.Reset();
        // A leftover skipped would cut the next replay's waits.
        skipped = isOver = tapInfo.Active = false;
        Hide();
    }
}

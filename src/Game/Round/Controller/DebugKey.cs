/*
 * Gives game code one place to ask for developer keys by meaning instead of by physical key. The
 * three queries are constant and read no input, so a branch that waits for one of them to be true
 * does not run.
 */
namespace Heist;

/// <summary>The developer keys of a round. A shipped game answers none of them.</summary>
public static class DebugKey
{
    /// <summary>
    /// The values are implicit and count up from 0 in the order written. Inserting a name in the
    /// middle renumbers those after it, which matters wherever a code is kept as a number.
    /// </summary>
    public enum Code
    {
        AppPause, ToggleSlowMotion, ToggleFastForward, TogglePause,
        GameToggleTimeFactor, GameToggleJammer, GameLeaveNetworkRoom, GameEmulateApplicationPause, GameSendOnDebugKey, GameDecreaseRoundTimer,
        SnatchGameCamera, SnatchCameraFwd, SnatchCameraBack, SnatchCameraLeft, SnatchCameraRight, SnatchCameraIncFoV, SnatchCameraDecFov,
        EmotePlayer1, EmotePlayer2, EmotePlayer3, EmotePlayer4, EmotePlayer5, InflictBulletOnDecoys, MinimalHUD,
        ThiefGadget1, ThiefGadget2, ThiefGadget3, ThiefToExit, ThiefStaminaBoost, ThiefHealthBoost,
        ThiefImmobiliseTeam, ThiefKillTeam, ThiefLobotomiseTeam,
        ThiefInflictCollision, ThiefInflictBullet, ThiefInflictBagShot, ThiefInflictHeadshot, ThiefInflictExplosion,
        ThiefInflictUndergroundExplosion, ThiefInflictDisguiseDamage, ThiefInflictDisease, ThiefInflictBombCharge,
        ThiefDeployDecoy, ThiefToggleFrozen, ThiefDodge, ThiefTipToe, ThiefPanic, ThiefTeleportToggle, ThiefDropTimeBombs, ThiefTaunt, ThiefExit,
        SniperGadget1, SniperGadget2, SniperGadget3, SniperFire, SniperGadgetSelectRev, SniperGadgetSelectFwd, SniperGadgetSelectSet,
        SniperToggleHeatVision, SniperKillThieves, SniperKillAThief, SniperScreenShake, SniperImmobiliseTeam, SniperDeployDecoy,
        MenusFastForward, MenusToggleDevMessages, MenusToggleSpinner, MenusRankUp,
    }

    /// <summary>
    /// The shifted argument is optional and has no influence on the result.
    /// </summary>
    public static bool GetKeyDown(Code code, bool shifted = false) => false;

    public static bool GetKeyUp(Code code) => false;

    public static bool GetKey(Code code) => false;
}

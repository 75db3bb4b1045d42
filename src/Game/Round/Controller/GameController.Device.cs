/*
 * Applies the player's vibration setting and deals with the return from a pause. A pause of
 * LONGEST_PAUSE or more ends the round as a quit, except in the tutorial or solo mode.
 */
namespace Heist;

// The phone or desk that the round is played on.
public sealed partial class GameController
{
    private const float LONGEST_PAUSE = 3;

    public bool isVibrateOn;

    private float pauseTime;

    public void Vibrate(int msec)
    {
        if (isVibrateOn)
            DeviceHelper.Vibrate(msec);
    }

    private void ReadVibrationSetting() => isVibrateOn = PlayerProfile.instance == null || PlayerProfile.instance.vibrationEnabled;

    private void ComeBackFromPause()
    {
        network.RecoverOfflinePlay();
        if (!TutorialManager.inTutorial && Clock.RealTime - pauseTime >= LONGEST_PAUSE && !Matchmaking.soloMode)
        {
            // Both flags must stand before GameOver, since EndPlay reads them.
            userQuit = true;
            userEjectedFromRoom = false;
            GameOver(0);
        }
        pauseTime = 0;
    }
}

namespace Heist;

public sealed partial class GameController
{
    private const float GAME_OVER_DELAY = 4;

    private void PlayGame()
    {
        if (!introMusicCoda)
        {
            introMusicCoda = true;
            audio.PlayMusic(audio.currentRequest.tag, MusicCue.Outro);
            audio.UpdateMusic();
        }
        state = GameState.Play;
        MetaAnalytics.OnRoundStarted(GamePlayer.players);
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.START_PLAYING);
    }

    private void StepPlay()
    {
        StepRoundClock();
        SpawnPlayers();
        ObjectPoolAux.UpdatePool(this);
        StepPlayClock();
        if (RealtimeNetwork.IsMasterClient)
        {
            StepPings();
            if (gamePlayTimer >= parameters.duration || inGameThiefCount <= 0)
                GameOver(GAME_OVER_DELAY);
        }

        if (
            Meta.Instance != null
            && (Meta.Instance.SyncDirtyTuning(false) || (Meta.Instance.Messenger.maintenance && !userEjectedFromRoom))
        )
        {
            userEjectedFromRoom = true;
            GameOver(0);
        }
    }
}

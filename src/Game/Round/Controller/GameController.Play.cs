namespace Heist;

public sealed partial class GameController
{
    private const float GAME_OVER_DELAY = 4;

    /// <summary>A master client that never ends the round holds nobody for longer.</summary>
    private const float OVERTIME = 30;

    private float overtime;

    /// <summary>A master client who ends the round sooner ends it for himself alone.</summary>
    private bool isNearlyOver => state == GameState.Play && (gamePlayTimer >= parameters.duration - OVERTIME || inGameThiefCount <= 0);

    private void PlayGame()
    {
        if (!introMusicCoda)
        {
            introMusicCoda = true;
            audio.PlayMusic(audio.currentRequest.tag, MusicCue.Outro);
            audio.UpdateMusic();
        }
        state = GameState.Play;
        lastPlayStep = Clock.RealTime;
        NoteStanding();
        MetaAnalytics.OnRoundStarted(GamePlayer.players);
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.START_PLAYING);
    }

    private void StepPlay()
    {
        StepRoundClock();
        SpawnPlayers();
        UnpackWhatIsLeft();
        ObjectPoolAux.UpdatePool(this);
        StepPlayClock();
        if (RealtimeNetwork.IsMasterClient)
            StepPings();
        bool isDone = gamePlayTimer >= parameters.duration || inGameThiefCount <= 0;
        overtime = isDone ? overtime + Clock.Delta : 0;
        if (isDone && (RealtimeNetwork.IsMasterClient || overtime >= OVERTIME))
            GameOver(GAME_OVER_DELAY);

        if (
            Meta.Instance != null
            && (Meta.Instance.SyncDirtyTuning(false) || (Meta.Instance.Messenger.maintenance && !userEjectedFromRoom))
        )
        {
            // Each peer for itself: those who are told by the master client would take it for the round's end.
            userEjectedFromRoom = true;
            EndRound(0);
        }
    }
}

namespace Content.Round;

/// <summary>
/// The display marks one goal, but a level may have several ways out: this stands on the one with the shortest way for the local thief, and
/// of two about as long on the one that is not behind him.
/// </summary>
internal sealed class NearestGoal : GameAgent
{
    private CoverPoint? reckonedFrom;
    private Vector3? setOutFrom;

    protected override void OnStep()
    {
        if (
            gameController.localThief.Live()?.thief.Live() is not { } thief
            || thief.coverPoint.Live() is not { } cover
            || cover == reckonedFrom
        )
        {
            return;
        }

        reckonedFrom = cover;
        setOutFrom ??= thief.Object.Position;
        Object.Position = cover.ShortestWayOut(awayFrom: setOutFrom).Exit.Object.Position;
    }
}

namespace Content.Round;

/// <summary>The display marks one goal, but a level may have several ways out: this stands on the one with the shortest way for the local thief.</summary>
internal sealed class NearestGoal : GameAgent
{
    private CoverPoint? reckonedFrom;

    protected override void OnStep()
    {
        if (gameController.localThief.Live()?.thief.coverPoint.Live() is not { } cover || cover == reckonedFrom)
            return;
        reckonedFrom = cover;
        Object.Position = cover.ShortestWayOut().Exit.Object.Position;
    }
}

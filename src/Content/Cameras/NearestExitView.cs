namespace Content.Cameras;

/// <summary>A level has one exit camera but several ways out: this keeps the camera at the one to which the local thief is nearest.</summary>
internal sealed class NearestExitView(IReadOnlyList<(Vector3 Exit, LevelView View)> views) : GameAgent
{
    protected override void OnStep()
    {
        if (gameController.state != GameState.Play || gameController.localThief.Live() is not { } player)
            return;

        float least = float.MaxValue;
        for (int i = 0; i < views.Count; i++)
        {
            float distance = Vector3.Distance(views[i].Exit, player.thief.Object.Position);
            if (distance >= least)
                continue;
            least = distance;
            Object.SetPose(views[i].View.Position, views[i].View.Rotation);
        }
    }
}

namespace Heist;

/// <summary>An icon that bobs above a thing and faces the local thief's camera. Nobody else sees it.</summary>
[Order(StepOrder.CameraReaders)]
public class ItemMarker : GameAgent
{
    public SceneObject? icon;
    public float bobbleOffset = 3;

    /// <summary>Whether the sign holds true for this thief now. Most ask for a click.</summary>
    protected virtual bool IsFor(ThiefPlayer player) => player.heedsClicks;

    protected override void OnLateStep()
    {
        if (icon == null)
            return;

        ThiefCamera? view = gameController.Live()?.localThief.Live()?.thiefCamera.Live();
        icon.Active = view != null && !view.fadeInProgress && IsFor(view.player!);
        if (view == null)
            return;
        icon.LocalPosition = new Vector3(0, bobbleOffset + 0.5f * MathF.Sin(2 * gameController.gameTimer), 0);
        icon.LookAt(gameController.gameCamera.Object.Position);
    }
}

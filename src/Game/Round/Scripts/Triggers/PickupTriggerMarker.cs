namespace Heist;

/// <summary>The marker of a pickup that must be tapped. It is armed, and looks so, while the local thief is within reach.</summary>
public sealed class PickupTriggerMarker : ItemMarker
{
    /// <summary>The icon that is not shown now.</summary>
    public SceneObject? armedIcon;
    public Pickup pickup = null!;

    [Fresh]
    public bool armed
    {
        get;
        set
        {
            if (field != value && icon != null && armedIcon != null)
            {
                (icon, armedIcon) = (armedIcon, icon);
                icon.SetLocalPose(armedIcon.LocalPosition, armedIcon.LocalRotation);
                icon.LocalScale = armedIcon.LocalScale;
                armedIcon.Active = false;
            }
            field = value;
        }
    }

    public void Trigger()
    {
        if (armed && gameController.localThief != null)
            pickup.Signal(PickupAction.Pickup, gameController.localThief.thief.gamePlayer.playerID);
    }
}

/*
 * Carries what one notification says; NotificationPanel.Init copies everything but Type and ID.
 */
namespace FE;

public sealed class NotificationData
{
    public NotificationTypes Type;
    public string ID = "";
    public string Title = "";
    public string Message = "";
    public Sprite? Icon;
    public float TimeToShowSeconds;
}

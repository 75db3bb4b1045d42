namespace Heist;

/// <summary>The desktop has no prompt for tracking permission, so every question is answered with yes.</summary>
public static class TrackingPermissionPromptHandler
{
    public static bool HaveTrackingPermission() => true;

    public static bool IsTrackingPermissionDetermined() => true;

    public static bool IsTrackingPermissionRestricted() => true;
}

namespace Content.Cameras;

/// <summary>Over the thief's right shoulder, low enough to see the next covers and the nest above them.</summary>
internal static class ThiefCameraTemplate
{
    [Template("ThiefCamera")]
    private static SceneObject Build()
    {
        var home = new SceneObject("ThiefCamera");
        home.Add(new ThiefCamera
        {
            offset = new(0.6f, 2.4f, -4.5f),
            sprintOffset = new(0.4f, 2.2f, -5.5f),
            offMeshLinkOffset = new(0, 3, -6),
            FOV = 60,
            sprintFOV = 68,
            offMeshLinkFOV = 58,
            LOOK_AT_THIEF_YOFFSET = 1.6f,
            lookRate = 110,
            coverLookRate = 240,
            lookAmountX = 60,
            maxResetLookSpeed = 180,
            resetLookAcceleration = 360,
        });
        return home;
    }
}

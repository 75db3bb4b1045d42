namespace Content.Cameras;

/// <summary>Over the thief's right shoulder, low enough to see the next covers and the nest above them.</summary>
internal static class ThiefCameraTemplate
{
    [Template("ThiefCamera")]
    private static SceneObject Build()
    {
        var home = new SceneObject("ThiefCamera");
        home.Add(
            new ThiefCamera
            {
                offset = new(0.35f, 2.65f, -3.8f),
                sprintOffset = new(0.25f, 2.55f, -4.2f),
                offMeshLinkOffset = new(0, 2.9f, -4.6f),
                FOV = 57,
                sprintFOV = 64,
                offMeshLinkFOV = 58,
                LOOK_AT_THIEF_YOFFSET = 1.55f,
                followEngageDistance = 0.6f,
                lookRate = 150,
                coverLookRate = 240,
                lookAmountX = 60,
                maxResetLookSpeed = 180,
                resetLookAcceleration = 360,
            }
        );

        // Without a light of its own the most important figure would be the darkest.
        home.AddChild("Own light", new Vector3(-0.5f, -0.1f, 1.9f))
            .Add(
                new Light
                {
                    Colour = new(1.6f, 1.6f, 1.8f),
                    Range = 6.5f,
                    ReachesScenery = false,
                }
            );
        return home;
    }
}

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
                offset = new(0.3f, 2.8f, -3.8f),
                sprintOffset = new(0.2f, 2.7f, -4.1f),
                offMeshLinkOffset = new(0, 3.2f, -4.5f),
                FOV = 60,
                sprintFOV = 66,
                offMeshLinkFOV = 62,
                LOOK_AT_THIEF_YOFFSET = 1.5f,

                // A fixed view turns to this far before it, where the thief is, while the camera is still on its way.
                LOOK_AHEAD = 7,
                followEngageDistance = 0.6f,
                transverseStiffnessScale = 0.7f,
                linearPeriod = 1.2f,
                lookRate = 150,
                coverLookRate = 240,

                // Slow to begin a turn, so that the camera is on its way to a cover before it looks away from the thief.
                turningRateAcceleration = 4,

                // A drag takes the picture along with the mouse. After a quarter of the window the thief is still in it.
                lookAmountX = 8,
                pitchLimitUpper = -9,
                pitchLimitLower = 20,
                maxResetLookSpeed = 180,
                resetLookAcceleration = 360,
            }
        );

        home.Add<CameraCrane>();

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

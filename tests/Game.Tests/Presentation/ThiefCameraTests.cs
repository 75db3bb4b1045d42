/*
 * Follows what the real scene camera shows as a thief rests, sprints, falls, dies, escapes or
 * watches others. Lens is that scene camera, while Camera is the thief's own controller, which
 * steers it; the tests act on the thief or the controller, let the round run and then check the
 * lens. Matchmaking.soloMode is static and decides whether a death ends the round, so tests that
 * depend on it set it before the thief is hurt or escapes.
 */
namespace Heist.Tests;

/// <summary>What the player of a thief sees in a real round.</summary>
public sealed class ThiefCameraTests : IDisposable
{
    private readonly QuietRound round = new(GameRole.Thief);

    private Thief Thief => round.Game.localThief!.thief;

    private ThiefCamera Camera => round.Game.localThief!.thiefCamera!;

    private Camera Lens => round.Game.gameCamera.initialCollector;

    private bool ShowsTape => round.Game.gameCamera.screenFader.ApplyVCR;

    private static FE.Spectating Panel => FE.ThiefHUD.instance!.spectating!;

    public void Dispose() => round.Dispose();

    [Fact]
    public void ItRestsAtTheCoversViewAndFollowsASprintWithAWiderAngle()
    {
        round.Stage.Run(2);
        Assert.Equal(0, Vector3.Distance(Thief.coverPoint!.cameraPosition, Lens.Object.Position), 0.05f);
        Assert.Equal(Thief.coverPoint.cameraFOV, Lens.FieldOfView, 0.5f);

        // Sprinting takes adrenaline, so it is filled before he runs.
        Thief.adrenaline = Thief.maxAdrenaline;
        round.SetRunning(Thief);

        Assert.True(Thief.sprinting);
        // The angle eases towards its goal, so it may still be up to 2 degrees short.
        Assert.InRange(Lens.FieldOfView, Camera.sprintFOV - 2, Camera.sprintFOV);
        Assert.True(Lens.Sees(Thief.characterRenderer));
    }

    [Fact]
    public void DeathLeadsAfterTwoSecondsToTheSurveillanceViewsAndARevivalBackFromThem()
    {
        Matchmaking.soloMode = false;
        // Damage equal to his whole health kills him.
        Thief.OnTakeDamage(DamageType.Bullet, Thief.health, Vector4.UnitZ);
        // The samples at 1.5 and 2.5 seconds enclose the two-second wait: first his body is still
        // in view, then the tape.
        round.Stage.Run(1.5f);
        Assert.False(ShowsTape);
        Assert.True(Lens.Sees(Thief.characterRenderer));

        round.Stage.Run(1);
        CCTVCamView first = CCTVCam.Instance!.CurrentView;
        Assert.True(ShowsTape && Panel.IsSpectating);
        Assert.Equal(first._position, Lens.Object.Position);

        Panel.OnClickPrevious();
        round.Stage.Step();
        // Previous and then next must lead back to the same view, which shows that the two buttons
        // step through one order in opposite directions.
        Assert.NotEqual(first._position, Lens.Object.Position);
        Panel.OnClickNext();
        round.Stage.Step();
        Assert.Equal(first._position, Lens.Object.Position);

        Thief.OnThiefRevived!();
        round.Stage.Run(0.5f);
        Assert.False(ShowsTape || Panel.IsSpectating || Camera.fadeInProgress);
        Assert.InRange(Vector3.Distance(Thief.position, Lens.Object.Position), 1, 8);
    }

    [Theory]
    [InlineData(0, -20)]
    [InlineData(60, 0)]
    public void AThiefWhoseBodyIsLostIsSeenWhereHeGetsUp(float aside, float up)
    {
        // One point of damage with a strong upward push throws him down without killing him.
        Thief.OnTakeDamage(DamageType.Collision, 1, new Vector4(0, 20, 0, 0));
        round.Stage.Run(0.5f);
        // The loose body is moved 20 down or 60 aside while it is still awake, so that it ends up
        // far from where he fell.
        foreach (Body part in Thief.ragdoll.rigidbodies)
            part.Object.Position += new Vector3(aside, up, 0);
        round.Stage.RunUntil(() => !Thief.ragdoll.awake, 10);

        round.Stage.Run(0.2f);
        Assert.True(Lens.Sees(Thief.characterRenderer));
        // A camera left at either place would be 20 or 60 away; 1 to 8 means it is back with him.
        Assert.InRange(Vector3.Distance(Thief.position, Lens.Object.Position), 1, 8);
    }

    [Fact]
    public void AShotThatEndsThePracticeRoundIsSeenToItsEnd()
    {
        Matchmaking.soloMode = true;
        QuietRound.Send(Thief, Thief.coverPoint!.destinations[0]);
        round.Stage.RunUntil(() => Thief.inCover, 20);
        round.Stage.Run(2);
        // The view is kept before the shot, because the camera has to stay near it even after the
        // round is over.
        Vector3 view = Lens.Object.Position;
        Thief.OnTakeDamage(DamageType.Bullet, Thief.health, Vector4.UnitZ);
        round.Stage.RunUntil(() => round.Game.state == GameState.Over, 1);

        round.Stage.Run(3);
        Assert.True(Lens.Sees(Thief.characterRenderer));
        Assert.True(Vector3.Distance(view, Lens.Object.Position) < 0.5f, "From behind him the cover hides him.");
    }

    [Fact]
    public void WhoeverWatchedTheOthersSeesTheExitAtTheEndWithHisOwnEyes()
    {
        Matchmaking.soloMode = false;
        Thief.SetEscaped();
        round.Stage.Run(3);
        Assert.True(ShowsTape);

        round.Game.GameOver(4);
        round.Stage.Run(2);
        // Both values are compared as one pair: the tape is off and the lens stands exactly at the
        // exit camera.
        Assert.Equal((false, ExitRoundCam.Instance!.Object.Position), (ShowsTape, Lens.Object.Position));
    }

    [Fact]
    public void ASpectatedThiefIsFlownAlongWithAndTheCutBackHappensInTheDark()
    {
        Thief other = Thief.thieves.First(thief => thief != Thief);
        Matchmaking.soloMode = false;
        Thief.OnTakeDamage(DamageType.Bullet, Thief.health, Vector4.UnitZ);
        // The test makes the spectating calls itself, and the follow calls have to come each
        // frame, after the step, or the camera would not keep up with the other thief.
        Camera.SpectateSniper(true);
        Camera.FollowSniper();
        Assert.Equal(Camera.chopperSniperFOV, Lens.FieldOfView);

        // The thief to follow is named before the sniper is let go, so there is no moment without
        // anyone to watch.
        Camera.InitialiseSpectatedThief(other);
        Camera.SpectateSniper(false);
        QuietRound.Send(other, CoverPoint.exits[0]);
        for (int frame = 0; frame < 180; frame++)
        {
            round.Stage.Step();
            Camera.FollowSpectatedThief();
        }

        Assert.False(ShowsTape);
        Assert.Equal(Camera.chopperFOV, Lens.FieldOfView, 0.5f);
        Assert.InRange(Vector3.Distance(other.position, Lens.Object.Position), 2, 10);
        Assert.InRange(Vectors.Angle(Lens.Object.Forward, Camera.ComputeThiefLookTarget(other) - Lens.Object.Position), 0, 15);

        Vector3 watchedFrom = Lens.Object.Position;
        Camera.InitialiseSpectatedThief(null);
        Camera.EndSpectating();
        // The wait stops at the first frame in which the lens has jumped. The fade level must be 0
        // in that very frame, so that the cut is not seen.
        round.Stage.RunUntil(() => Lens.Object.Position != watchedFrom, 0.2f);
        Assert.Equal(0, round.Game.gameCamera.screenFader.FadeLevel);
    }

    [Theory]
    [InlineData("")]
    [InlineData("t_barrel")]
    [InlineData("t_burrow")]
    public void ATweakVolumeHoldsTheCameraWhileTheThiefIsInside(string wearing)
    {
        SceneObject place = round.Stage.Add();
        (place.Layer, place.Position) = (Layers.CameraTweaks, Thief.position);
        place.Add(new SphereCollider { IsTrigger = true, Radius = 2 });
        place.Add(
            new CameraTweakVolume
            {
                _type = CameraTweakVolume.Type.Point,
                _localOriginA = Vector3.Up * 6,
                _instantCut = true,
            }
        );

        round.Stage.Run(2);
        if (wearing != "")
            QuietRound.Use(Thief, 0, wearing);
        round.Stage.Run(2);
        // Point volumes pull the camera to their origin A, here 6 above the thief, whatever he
        // wears.
        Assert.Equal(0, Vector3.Distance(place.Position + Vector3.Up * 6, Lens.Object.Position), 0.05f);

        // Both exits are called in all three cases, also when he wears nothing. He has to be out
        // of them before he can run out of the sphere.
        Thief.thiefController!.ExitDisguise();
        Thief.thiefController.ExitGroundhog();
        round.Stage.Run(2);
        round.SetRunning(Thief);
        Assert.Null(Thief.TweakVolume);
    }

    [Fact]
    public void AWorldCameraHasTheViewWhileTheThiefRunsThroughIt()
    {
        round.SetRunning(Thief);
        SceneObject place = round.Stage.Add();
        (place.Layer, place.Position) = (Layers.CameraTweaks, Thief.position);
        place.Add(new SphereCollider { IsTrigger = true, Radius = 4 });
        WorldCamera volume = place.Add(new WorldCamera { cameraPosition = Thief.position + Vector3.Up * 9, cameraFOV = 40 });

        round.Stage.Run(0.6f);
        Assert.Same(volume, ThiefCamera.worldCamera);
        // The view is still on its way to height 9 and angle 40 after 0.6 seconds, so the limits
        // are loose.
        Assert.True(Lens.Object.Position.Y > 7 && Lens.FieldOfView < 50);

        // He runs on out of the sphere of radius 4, and the static reference must then be cleared.
        round.Stage.RunUntil(() => ThiefCamera.worldCamera == null, 3);
    }
}

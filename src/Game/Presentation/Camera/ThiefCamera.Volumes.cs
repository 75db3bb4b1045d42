namespace Heist;

// The volumes of the level that bend the goal of a view, or claim the view for a fixed camera.
public sealed partial class ThiefCamera
{
    /// <summary>The volume that has claimed the view.</summary>
    public static WorldCamera? worldCamera;

    private CameraTweakVolume? _tweakVolume;
    private CameraTweakVolume? _spectatorTweakVolume;

    static ThiefCamera() => World.ShuttingDown += () => worldCamera = null;

    public void OnEnteredSpectatorTweakVolume(CameraTweakVolume volume) => _spectatorTweakVolume = volume;

    public void OnExitedSpectatorTweakVolume(CameraTweakVolume volume)
    {
        if (_spectatorTweakVolume == volume)
            _spectatorTweakVolume = null;
    }

    /// <summary>Where the camera may go in place of a goal, given the volume that the thief is in.</summary>
    public Vector3 ComputeTweakedPosition(Vector3 p)
    {
        if (_tweakVolume == null || !_tweakVolume.ComputeInfluence(p, out Vector3 influenced))
            return p;
        return _tweakVolume._instantCut
            ? influenced
            : Vectors.MoveTowards(Object.Position, influenced, _tweakVolume._lerpSpeed * Clock.Delta);
    }

    public void UseWorldCamera(Thief thief, Thief? other)
    {
        if (thief.thiefController == null || worldCamera == null)
            return;

        MoveTo(worldCamera.cameraPosition, false, 1);
        if (SpectatedPoint(other) is { } spectated)
            LookAt(spectated, spectatingLookRate);
        else
            LookAt(worldCamera.cameraPosition + worldCamera.cameraRotation * Vector3.Forward * LOOK_AHEAD, lookRate);
        EaseFieldOfView(worldCamera.cameraFOV);
    }

    private void UpdateWorldCamera(Thief thief)
    {
        _followOrigin = thief.Object.Position;
        UseWorldCamera(thief, spectatingTarget);
    }

    private void OnThiefEnteredCameraTweakVolume() => _tweakVolume = OwnThief.TweakVolume;

    private void OnThiefExitedCameraTweakVolume() => _tweakVolume = null;
}

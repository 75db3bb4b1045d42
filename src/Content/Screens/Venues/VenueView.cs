namespace Content.Screens;

/// <summary>
/// Shows a venue, active only while it is seen. It borrows the camera that shows the world only while a frame is drawn, so that camera's
/// blur and fade hold here too and its owner finds it as he left it.
/// </summary>
[Order(StepOrder.CameraReaders + 3)]
internal sealed class VenueView : Component
{
    private const float DesignAspect = 16 / 9f;
    private const float SettleSeconds = 0.6f;
    private const float StepsBack = 0.09f;

    private static VenueView? front;

    private Backdrop? holder;
    private Camera? camera;
    private (Vector3 Position, Quaternion Rotation, float FieldOfView)? lent;
    private (Vector3 Eye, Vector3 Focus, float FieldOfView) pose;
    private float settled;

    /// <summary>The next screen has not come yet, or is about to bring its own venue: what lies behind both would only flash up.</summary>
    private static bool IsBetweenScreens =>
        FE.Director.instance.Live() is { isChangingScreen: true, IsFaded: false, IsAtGacha: false } director
        && (director.currentScreen == null || director.currentScreen.Object.GetInChildren<Backdrop>() != null);

    /// <summary>In a venue that was not in view just now, the camera comes a last step nearer, which softens the cut.</summary>
    public void Show(Backdrop shown)
    {
        if (front != this)
        {
            front.Live()?.Strike();
            settled = 0;
        }
        holder.Live()?.Floor.Active = false;
        (front, holder) = (this, shown);
        Object.Active = shown.Floor.Active = true;
        camera = Scenes.FindAll<Camera>().Find(each => each.Enabled && each.Clear == CameraClear.Sky).Live() ?? AddCamera(shown.Floor);
    }

    /// <summary>Does nothing for one whose place another has taken.</summary>
    public void Look(Backdrop from)
    {
        if (from != holder)
            return;
        Vector3 origin = from.Venue.Origin;
        pose = (origin + from.Eye, origin + from.Focus, from.Venue.FieldOfView);
        Borrow();
    }

    public void Release(Backdrop shown)
    {
        if (shown != holder)
            return;
        shown.Floor.Active = false;
        holder = null;
        if (!IsBetweenScreens)
            Strike();
    }

    protected override void OnEnable() => StartRoutine(GiveCameraBack());

    protected override void OnDisable() => Return();

    protected override void OnLateStep()
    {
        if (holder != null)
            return;
        if (IsBetweenScreens)
            Borrow();
        else
            Strike();
    }

    private static Camera AddCamera(SceneObject floor) =>
        floor.AddChild("Camera").Add(new Camera { Clear = CameraClear.Sky, CullingMask = LayerMask.All.Without(Layers.Interface) });

    private void Strike()
    {
        holder.Live()?.Floor.Active = false;
        (front, holder) = (null, null);
        Object.Active = false;
    }

    private void Borrow()
    {
        if (camera == null)
            return;
        lent ??= (camera.Object.Position, camera.Object.Rotation, camera.FieldOfView);
        settled = MathF.Min(settled + Clock.UnscaledDelta / SettleSeconds, 1);
        Vector3 back = (pose.Eye - pose.Focus) * (StepsBack * MathF.Pow(1 - settled, 3));
        camera.Object.Position = pose.Eye + back;
        camera.Object.LookAt(pose.Focus);
        camera.FieldOfView = camera.Fit(pose.FieldOfView, DesignAspect);
    }

    private IEnumerator GiveCameraBack()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            Return();
        }
    }

    private void Return()
    {
        if (camera != null && lent is { } before)
            (camera.Object.Position, camera.Object.Rotation, camera.FieldOfView) = before;
        lent = null;
    }
}

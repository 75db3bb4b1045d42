/*
 * Records two command lists in advance, a plain pass and a blurred one, and keeps one of them
 * attached to its camera. The cameraman's blur event picks the list, and OnLateStep enables the
 * camera when there is something to draw. A resize records both lists again, as the small
 * textures' sizes are fixed in them. Initialise reads the cameraman's composition material, so the
 * cameraman must have been created first.
 */
namespace FE;

/// <summary>Redraws the menu camera's finished picture through its composition material: faded, or blurred and faded.</summary>
public sealed class CompositingCamera : Component
{
    private const CameraStage BlitEvent = CameraStage.AfterEverything;
    private const int SHRINKAGE = 3;
    private const int BLUR_STEPS = 8;
    /// <summary>
    /// The pass numbers are indices into the composition material and must keep step with its
    /// passes.
    /// </summary>
    private const int SHRINK_PASS = 0;
    private const int BLUR_PASS = 1;
    private const int BLURRED_PASS = 2;
    private const int PLAIN_PASS = 3;

    private static readonly PropertyId _idUnblurredTex = "_UnblurredTex";
    private static readonly PropertyId IdGrab = "_Grab";
    private static readonly PropertyId[] IdsSmall = ["_Temp1", "_Temp2"];

    public Cameraman _cameraman = null!;

    private readonly CommandList _blitBuffer = new("fade");
    private readonly CommandList _blurBlitBuffer = new("blur fade");
    private CommandList? _currentBuffer;
    private Camera _camera = null!;

    public void Initialise()
    {
        BuildLists();
        Attach(_blitBuffer);
        // Removing the handler first keeps a second Initialise from subscribing twice.
        _cameraman.OnBlurChanged -= OnBlurChanged;
        _cameraman.OnBlurChanged += OnBlurChanged;
    }

    public void OnBlurChanged(float blur) => Attach(blur == 0 ? _blitBuffer : _blurBlitBuffer);

    protected override void OnCreate()
    {
        _camera = Object.Get<Camera>()!;
        // Clearing depth alone leaves the finished colours in place to be grabbed.
        _camera.Clear = CameraClear.Depth;
        Screen.Resized += BuildLists;
    }

    /// <summary>A pass that would change nothing is not worth a copy of the whole picture.</summary>
    protected override void OnLateStep() => _camera.Enabled = _currentBuffer == _blurBlitBuffer || _cameraman.composesFade;

    protected override void OnDestroy() => Screen.Resized -= BuildLists;

    private static void BeginWithGrab(CommandList list)
    {
        // Without this a rebuild would add its commands after the old ones.
        list.Clear();
        list.Borrow(IdGrab);
        // The last blurred pass has a small texture as its source, so the sharp picture is offered
        // under a global name.
        list.SetGlobal(_idUnblurredTex, IdGrab);
        list.Copy(TextureSlot.CameraTarget, IdGrab);
    }

    private void Attach(CommandList wanted)
    {
        if (wanted == _currentBuffer)
            return;
        if (_currentBuffer != null)
            _camera.RemoveCommands(BlitEvent, _currentBuffer);
        _camera.AddCommands(BlitEvent, _currentBuffer = wanted);
    }

    private void BuildLists()
    {
        Material composition = _cameraman.compositionMaterial;
        BeginWithGrab(_blitBuffer);
        _blitBuffer.Copy(IdGrab, TextureSlot.CameraTarget, composition, PLAIN_PASS);
        _blitBuffer.GiveBack(IdGrab);

        BeginWithGrab(_blurBlitBuffer);
        // A 1920 by 1080 picture gives 640 by 360; the minimum of 1 keeps a tiny window from
        // asking for an empty texture.
        foreach (PropertyId small in IdsSmall)
            _blurBlitBuffer.Borrow(small, Math.Max(1, _camera.PixelWidth / SHRINKAGE), Math.Max(1, _camera.PixelHeight / SHRINKAGE));
        _blurBlitBuffer.Copy(IdGrab, IdsSmall[0], composition, SHRINK_PASS);
        // The two textures swap roles at each step. Step 0 writes the second and step 7 the first,
        // which the final pass reads, so BLUR_STEPS must stay even.
        for (int step = 0; step < BLUR_STEPS; step++)
            _blurBlitBuffer.Copy(IdsSmall[step % 2], IdsSmall[1 - step % 2], composition, BLUR_PASS);
        _blurBlitBuffer.Copy(IdsSmall[0], TextureSlot.CameraTarget, composition, BLURRED_PASS);
        _blurBlitBuffer.GiveBack(IdGrab);
        foreach (PropertyId small in IdsSmall)
            _blurBlitBuffer.GiveBack(small);
    }
}

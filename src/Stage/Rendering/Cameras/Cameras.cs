/*
 * Draw runs once through the cameras that were enabled when it began, sorted by depth. It tells
 * each running one's hooks, reports what it sees and, given a device, has Paint make its picture.
 * Paint takes a Picture from the spares, fills it, lets the device draw it between the command
 * lists and hooks, and sends the result through the post effects. Running is the lasting list,
 * which cameras enter and leave themselves; Order is a copy for the length of one Draw.
 */
namespace Stage;

/// <summary>The frame's phase of pictures: cameras by depth, each with its hooks and command lists, then who was seen.</summary>
public static class Cameras
{
    internal static readonly List<Camera> Running = [];

    private static readonly List<Camera> Order = [];
    /// <summary>
    /// Paint holds its picture from the Pop to the Push, so a Paint begun inside another gets a
    /// different one.
    /// </summary>
    private static readonly Stack<Picture> SparePictures = [];

    internal static void Draw(bool onScreen)
    {
        SortByDepth();
        // Without a device the loop still tells the hooks and reports sightings; it just paints
        // nothing.
        IGraphicsDevice? device = onScreen && Graphics.DrawsFrame ? Graphics.Device : null;
        device?.BeginFrame();
        foreach (Camera camera in Order)
        {
            // A hook of an earlier camera may have stopped this one since the sorting.
            if (!camera.IsRunning)
                continue;

            TellHooks<IBeforeCamera>(camera, static hook => hook.OnBeforeCamera());
            Sightings.ReportDrawn(camera);
            if (device == null)
                continue;

            if (camera.Target == null)
                device.DrawInterfaceBelow(camera.Depth);
            if (camera != null)
                World.Guard(Paint, camera);
        }

        device?.EndFrame();
        Immediate.Forget();
        // SortByDepth inserts into this list and counts on finding it empty.
        Order.Clear();
        Sightings.ReportChanges();
    }

    internal static bool AnySees(Renderer renderer)
    {
        foreach (Camera camera in Running)
        {
            if (camera.IsRunning && camera.Sees(renderer))
                return true;
        }
        return false;
    }

    internal static void Paint(Camera camera)
    {
        if (Graphics.Device is not { } device)
            return;

        int effects = CountEffects(camera);
        // With effects the camera draws into a borrowed texture of its own pixel size, since an
        // effect needs a source that it can read. Without them it draws straight into its target.
        RenderTexture? drawn = effects > 0 ? RenderTexture.Borrow(camera.PixelWidth, camera.PixelHeight, 24) : null;
        Picture picture = SparePictures.TryPop(out Picture? spare) ? spare : new Picture();
        picture.LookThrough(camera, drawn);
        picture.Gather(camera);

        device.DrawOpaque(picture);
        RunCommands(camera, CameraStage.AfterOpaque, device);
        device.DrawBlended();
        TellHooks<IAfterCamera>(camera, static hook => hook.OnAfterCamera());
        device.Finish();
        if (drawn != null)
            ApplyEffects(camera, drawn, effects);
        // The effects drew into other textures, so the last commands need the camera's own target
        // again.
        device.Resume(camera.Target);
        RunCommands(camera, CameraStage.AfterEverything, device);

        picture.Empty();
        SparePictures.Push(picture);
    }

    /// <summary>By insertion, which keeps equal depths in the order of their enabling.</summary>
    private static void SortByDepth()
    {
        foreach (Camera camera in Running)
        {
            int place = Order.Count;
            // Only a greater depth is passed: into depths 0, 1, 1, 2 a new 1 goes behind both
            // others, at place 3.
            while (place > 0 && Order[place - 1].Depth > camera.Depth)
                place--;
            Order.Insert(place, camera);
        }
    }

    private static THook? HookAt<THook>(Camera camera, int index)
        where THook : class => camera.Object.Components[index].IsRunning ? camera.Object.Components[index] as THook : null;

    private static void TellHooks<THook>(Camera camera, Action<THook> tell)
        where THook : class
    {
        // Counts by index and asks for the length each time, because a hook may add or remove
        // components, which would break a foreach.
        for (int i = 0; i < camera.Object.Components.Count; i++)
        {
            if (HookAt<THook>(camera, i) is { } hook)
                World.Guard(tell, hook);
        }
    }

    private static int CountEffects(Camera camera)
    {
        int count = 0;
        for (int i = 0; i < camera.Object.Components.Count; i++)
            count += HookAt<IPostEffect>(camera, i) != null ? 1 : 0;
        return count;
    }

    /// <summary>
    /// Hands the picture from effect to effect and takes over the source, which it gives back. With
    /// two effects, the first draws from the source into a borrowed texture (left is 1), the second
    /// from that into the camera's target (left is 0).
    /// </summary>
    private static void ApplyEffects(Camera camera, RenderTexture source, int left)
    {
        for (int i = 0; i < camera.Object.Components.Count && left > 0; i++)
        {
            if (HookAt<IPostEffect>(camera, i) is not { } effect)
                continue;

            RenderTexture? destination = --left > 0 ? RenderTexture.Borrow(source.Width, source.Height) : camera.Target;
            World.Guard(static (effect, step) => effect.OnPostEffect(step.source, step.destination), effect, (source, destination));
            if (left == 0)
                break;

            // The effect has read it, so it can be lent again, even to the next effect as its
            // destination.
            source.GiveBack();
            source = destination!;
        }
        source.GiveBack();
    }

    private static void RunCommands(Camera camera, CameraStage stage, IGraphicsDevice device)
    {
        foreach ((CameraStage when, CommandList list) in camera.CommandLists)
        {
            if (when == stage)
                list.Run(camera, device);
        }
    }
}

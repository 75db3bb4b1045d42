namespace Stage;

/// <summary>The mouse's press as the things in the world get it.</summary>
internal sealed class ColliderPress
{
    private Collider? pressed;

    public void Step()
    {
        if (Pointers.Pressed)
            pressed = UnderPointer();
        if (!Input.Released(MouseButton.Left))
            return;

        SceneObject? clicked = pressed != null && Input.HasFocus && pressed == UnderPointer() ? pressed.Object : null;
        pressed = null;
        Handlers.Send<IColliderClick, int>(clicked, 0, static (handler, _) => handler.OnColliderClick());
    }

    /// <summary>What the topmost camera that shows anything solid there has under the pointer. A captured pointer points at nothing.</summary>
    private static Collider? UnderPointer()
    {
        if (Input.PointerCaptured)
            return null;

        Collider? found = null;
        float depth = float.NegativeInfinity;
        foreach (Camera camera in Cameras.Running)
        {
            if (camera == null || camera.Target != null || camera.Depth < depth || !camera.PixelRect.Contains(Input.PointerPosition))
                continue;
            if (Physics.Raycast(camera.ScreenRay(Input.PointerPosition), out RayHit hit, camera.Far, camera.CullingMask, triggers: false))
                (found, depth) = (hit.Collider, camera.Depth);
        }
        return found;
    }
}

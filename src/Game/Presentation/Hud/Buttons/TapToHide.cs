/*
 * Deactivates a chosen object as soon as the pointer goes down.
 */
namespace Heist;

public sealed class TapToHide : Component, IPointerDown
{
    public SceneObject whatToHide = null!;

    public void OnPointerDown(PointerEvent pointer) => whatToHide.Active = false;
}

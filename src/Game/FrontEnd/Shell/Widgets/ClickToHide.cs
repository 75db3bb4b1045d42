/*
 * Deactivates the chosen object when OnClick is called.
 */
namespace Heist;

public sealed class ClickToHide : Component
{
    public SceneObject objectToHide = null!;

    public void OnClick() => objectToHide.Active = false;
}

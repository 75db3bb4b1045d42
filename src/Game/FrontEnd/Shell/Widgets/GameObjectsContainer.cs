namespace Heist;

/// <summary>Holds the rows of a list.</summary>
public sealed class GameObjectsContainer : Component
{
    public void AttachChild(SceneObject child) => child.SetParent(Object);

    public void Clear() => Object.DestroyChildren();
}

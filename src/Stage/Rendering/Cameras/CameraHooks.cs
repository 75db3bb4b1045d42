namespace Stage;

/// <summary>On a camera's object: told before the camera looks, with or without a window.</summary>
public interface IBeforeCamera
{
    void OnBeforeCamera();
}

/// <summary>On a camera's object: told when it has drawn its objects. <see cref="Graphics.DrawMesh"/> adds to its picture here.</summary>
public interface IAfterCamera
{
    void OnAfterCamera();
}

/// <summary>On a camera's object: makes the camera's picture out of what it drew. A destination of null is the screen.</summary>
public interface IPostEffect
{
    void OnPostEffect(RenderTexture source, RenderTexture? destination);
}

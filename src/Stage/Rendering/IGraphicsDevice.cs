namespace Stage;

/// <summary>What turns pictures into pixels. A picture is drawn in three calls, between which meshes and copies may be added.</summary>
internal interface IGraphicsDevice
{
    /// <summary>Which of its two bakes a scenery is drawn from.</summary>
    bool DrawsFullDetail { get; }

    void BeginFrame();

    /// <summary>Compiles a shader ahead of its first use.</summary>
    void Prepare(Shader shader);

    /// <summary>Sends a texture to the graphics card ahead of its first use.</summary>
    void Prepare(Texture texture);

    /// <summary>Draws the canvases that lie behind a camera of this depth and are not drawn yet.</summary>
    void DrawInterfaceBelow(float cameraDepth);

    void EndFrame();

    void DrawOpaque(Picture picture);

    void DrawBlended();

    void Finish();

    /// <summary>Lets meshes and grabs that follow a finished picture go to a target; null is the screen.</summary>
    void Resume(RenderTexture? target);

    void DrawMesh(Mesh mesh, in Matrix4x4 pose, Material material);

    /// <summary>Copies the picture, as far as it is drawn.</summary>
    void Grab(RenderTexture destination);

    void Copy(Texture source, RenderTexture? destination, Material? through, int pass, Rect? area);

    void Clear(RenderTexture target, Colour colour);

    void CopyTexture(RenderTexture source, Texture destination);

    byte[] ReadPixels(RenderTexture source);
}

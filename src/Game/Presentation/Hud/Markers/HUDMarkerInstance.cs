namespace Heist;

/// <summary>One element of the canvas that follows an object of the level.</summary>
public struct HUDMarkerInstance
{
    public Element twoDeeObject;
    public SceneObject? threeDeeObject;
    public Vector3 offset;

    /// <summary>It stays on the screen, also for an object behind the camera.</summary>
    public bool clampToView;
    public float clampMargin;

    /// <summary>Its height over the object grows with the distance, in place of the offset's.</summary>
    public bool scaleOffset;
    public float minDistSqr;
    public float maxDistSqr;
    public float minOffset;
    public float maxOffset;
}

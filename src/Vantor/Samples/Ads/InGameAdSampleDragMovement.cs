namespace CorvaneVantorSDK;

/// <summary>Slides the camera against a drag, as if the scene were pulled along.</summary>
public sealed class InGameAdSampleDragMovement : Component, IDraggable
{
    public Camera _camera = null!;

    /// <summary>Scene units for a drag as long as the screen is high.</summary>
    public float _speed = 5;

    public void OnDrag(PointerEvent eventData) => _camera.Object.Position -= (eventData.Delta / Screen.Height * _speed).WithZ(0);
}

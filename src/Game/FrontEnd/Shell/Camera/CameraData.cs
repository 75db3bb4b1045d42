namespace FE;

/// <summary>A pose of the menu camera; its object gives the position and the orientation.</summary>
public sealed class CameraData : Component
{
    public float _fieldOfView = 60;
    public float _nearClipDistance = 0.3f;
    public float _farClipDistance = 200;

    /// <summary>A move into this pose takes the definition's curves and time, not those below.</summary>
    public bool _useStandardValues = true;

    public Easing.Func _moveEasing = Easing.Func.Cubic;
    public Easing.Ease _moveEasingType = Easing.Ease.InOut;
    public Easing.Func _rotateEasing = Easing.Func.Cubic;
    public Easing.Ease _rotateEasingType = Easing.Ease.InOut;
    public Easing.Func _foVEasing = Easing.Func.Cubic;
    public Easing.Ease _foVEasingType = Easing.Ease.InOut;
    public float _moveTime = 0.7f;

    /// <summary>The scenery and air that are seen from here. Only one set can be drawn, so it is on only while the camera is there.</summary>
    public SceneObject? _set;

    /// <summary>Going there now would not hold up a frame. Asking sets the baking going.</summary>
    public bool IsSetBaked => _set.Live()?.Get<Scenery>()?.PrepareAhead() ?? true;
}

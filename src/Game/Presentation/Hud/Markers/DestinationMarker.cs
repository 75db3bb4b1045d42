/*
 * Plays a two-part scale animation whenever the marker is enabled. _progress runs from 0 to 1
 * while Expanding and again while Settling; once Done, only the turning in OnLateStep goes on.
 */
namespace Heist;

/// <summary>Shows the local thief where it is heading: pops open, settles, and keeps facing the camera.</summary>
[Order(StepOrder.CameraReaders)]
public sealed class DestinationMarker : Component
{
    public SceneObject _visibleElement = null!;
    public float _initialScale = 0.1f;
    public float _maxScale = 1.8f;
    public float _expandSpeed = 4;
    public float _contractSpeed = 4;

    private Vector3 _baseVisibleScale;
    private float _progress;
    private Presentation _presentationState;

    /// <summary>
    /// OnStep moves on by adding one, so the order of the members is the order of the animation.
    /// </summary>
    private enum Presentation
    {
        Expanding,
        Settling,
        Done,
    }

    /// <summary>
    /// Later scales are multiples of this one, so it is read before any of them is written.
    /// </summary>
    protected override void OnCreate() => _baseVisibleScale = _visibleElement.LocalScale;

    protected override void OnEnable()
    {
        _progress = 0;
        _presentationState = Presentation.Expanding;
        _visibleElement.LocalScale = _initialScale * _baseVisibleScale;
    }

    protected override void OnStep()
    {
        if (_presentationState == Presentation.Done)
            return;

        bool expanding = _presentationState == Presentation.Expanding;
        // The speeds are shares per second: at 4, a part lasts a quarter of a second.
        _progress = Math.Min(_progress + (expanding ? _expandSpeed : _contractSpeed) * Clock.Delta, 1);
        // Growth starts fast and slows: at progress 0.5 the scale is 0.1 + 1.7 * 0.875 = 1.59.
        // Settling starts slowly: 1.8 - 0.8 * 0.125 = 1.7.
        float scale = expanding
            ? Maths.Lerp(_initialScale, _maxScale, MathF.Pow(_progress - 1, 3) + 1)
            : Maths.Lerp(_maxScale, 1, MathF.Pow(_progress, 3));
        _visibleElement.LocalScale = scale * _baseVisibleScale;
        if (_progress < 1)
            return;
        _progress = 0;
        _presentationState++;
    }

    protected override void OnLateStep()
    {
        if (GameController.instance != null)
        {
            // Dropping the height difference keeps the marker upright.
            _visibleElement.Rotation = Rotations.Look(
                (Object.Position - GameController.instance.gameCamera.Object.Position) with
                {
                    Y = 0,
                }
            );
        }
    }
}

namespace CorvaneVantorSDK;

/// <summary>Runs the colour of its object's image along a gradient and back.</summary>
public class VantorColorOverTime : Component
{
    /// <summary>Lengths of the gradient a second.</summary>
    public float _colorChangeRate = 1;

    public Gradient _colorGradient = new();
    public bool _resetProgressOnEnable = true;

    private Image? _image;
    private float _progress;

    protected override void OnCreate() => _image = Object.Get<Image>();

    protected override void OnEnable()
    {
        if (_resetProgressOnEnable)
            _progress = 0;
        ApplyProgress();
    }

    protected override void OnStep()
    {
        UpdateProgress();
        ApplyProgress();
    }

    protected virtual void UpdateProgress() => _progress = (_progress + _colorChangeRate * Clock.Delta) % 2;

    protected virtual void ApplyProgress() => _image.Live()?.Colour = _colorGradient.Evaluate(Maths.Bounce(_progress, 1));
}

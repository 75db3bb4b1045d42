namespace FE;

/// <summary>A point that a <see cref="CubicSpline"/> passes through.</summary>
public sealed class ControlPoint : Asset
{
    /// <summary>The curve's parameter here.</summary>
    public float _abcissa;
    public Vector3 _ordinate;

    /// <summary>The curve's second derivative here.</summary>
    public Vector3 _tangent;

    public void CopyTo(ControlPoint target)
    {
        target._abcissa = _abcissa;
        target._ordinate = _ordinate;
        target._tangent = _tangent;
    }
}

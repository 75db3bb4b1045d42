namespace FE;

/// <summary>Makes a press turn into a drag after the same distance on screens of any density.</summary>
public sealed class DPIAdjustor : Component
{
    /// <summary>Pixels at <see cref="referenceDPI"/>.</summary>
    public float targetThreshold = 7;
    public float referenceDPI = 326;

    protected override void OnCreate() =>
        Pointers.DragThreshold = MathF.Round(Screen.Density > 0 ? Screen.Density * (targetThreshold / referenceDPI) : targetThreshold);
}

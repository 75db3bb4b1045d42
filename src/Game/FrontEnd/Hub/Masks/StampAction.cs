namespace FE;

/// <param name="duration">Seconds for which the stamp was pressed.</param>
public delegate void StampAction(float duration, MaskStamp stamp);

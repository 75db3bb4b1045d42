namespace Heist;

/// <summary>Returns its object to the pool when its life, or that of its area effect, is over.</summary>
public sealed class Recyclable : GameAgent
{
    public AreaEffect? areaEffect;
    public float lifeTime;
    public bool autoRecycle;

    private float _lifeTimer;
    private bool _recycled;

    public void Recycle()
    {
        if (_recycled)
            return;
        _recycled = true;
        DestroyAttachment(Object);
    }

    protected override void OnEnable()
    {
        _recycled = false;
        _lifeTimer = areaEffect.Live()?.def?.duration ?? lifeTime;
    }

    protected override void OnStep()
    {
        if (autoRecycle && (_lifeTimer -= Clock.Delta) <= 0)
            Recycle();
    }
}

namespace FE;

/// <summary>Raises an event at the director whenever its object is switched on.</summary>
public sealed class RaisesWhenShown : Component
{
    public Noteable what;

    protected override void OnEnable() => Director.instance.Live()?.OnEvent(what);
}

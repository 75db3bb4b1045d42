namespace CorvaneVantorSDK;

/// <summary>The target is there while the toggle is on.</summary>
public class SampleVantorShowHideToggle : Component
{
    public SceneObject? Target;
    public Toggle _toggle = null!;

    public void SetShow(bool show) => Target.Live()?.Active = show;

    protected override void OnCreate()
    {
        _toggle.Changed.RemoveAll();
        SetShow(_toggle.IsOn);
        _toggle.Changed.Add(SetShow);
    }
}

namespace CorvaneVantorSDK;

/// <summary>On a button: each press shows or hides the target.</summary>
public class SampleVantorShowHideButton : Component
{
    public SceneObject? Target;

    private Button _button = null!;

    public void ToggleShowHide() => Target.Live()?.Active = !Target!.Active;

    protected override void OnCreate()
    {
        _button = Object.Get<Button>()!;
        _button.Clicked.RemoveAll();
        _button.Clicked.Add(ToggleShowHide);
    }
}

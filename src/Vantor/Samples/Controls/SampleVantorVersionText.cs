/*
 * Puts the facade's version into a label once, when the component is created.
 */
namespace CorvaneVantorSDK;

public class SampleVantorVersionText : Component
{
    public Label _text = null!;

    protected override void OnCreate() => _text.Text = VantorConnect.Version;
}

namespace FE;

/// <summary>A button in the 3D world: its message goes to the current screen.</summary>
public sealed class Button3D : Touchable
{
    public string _message = "";

    public override void OnTouchUp(Vector3 at) => Director.instance.Live()?.currentScreen.Live()?.HandleMessage(this, _message);
}

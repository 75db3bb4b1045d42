namespace Vq8;

/// <summary>Forwards a click; the screen binds <see cref="OnButtonClick"/> to its button.</summary>
public sealed class ButtonClickProxy : PointerProxy<ButtonClickProxy, ButtonClickTarget>
{
    public void OnButtonClick() => Receiver?.OnButtonClick(Topmost);
}

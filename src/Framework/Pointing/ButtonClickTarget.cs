namespace Vq8;

/// <summary>The receiver of a <see cref="ButtonClickProxy"/>.</summary>
public interface ButtonClickTarget
{
    void OnButtonClick(ButtonClickProxy proxy);
}

namespace Heist;

/// <summary>The overlay that shows while the client waits for the server.</summary>
public sealed class ModalCommunicating : Component
{
    internal Animator _anim = null!;

    private bool _isPlaying;

    public bool isShowing => _isPlaying;

    public void Show()
    {
        _anim.SetTrigger("show");
        _isPlaying = true;
    }

    public void Hide()
    {
        // A show that has not been played yet would outlast this.
        _anim.ResetTrigger("show");
        _anim.SetTrigger("hide");
        _isPlaying = false;
    }
}

/*
 * Show puts one fresh reward panel into the layout and starts the animation, and Hide starts the
 * way out. The popup counts as showing until OnPopupHidden is called, which then runs the caller's
 * callback.
 */
namespace FE;

/// <summary>Shows what watching a film has earned.</summary>
public sealed class AdRewardPopup : Component
{
    internal Animator _animator = null!;
    internal Element _rewardLayoutParent = null!;
    internal SceneObject _rewardLayout = null!;
    internal RewardPanel _rewardPanelPrefab = null!;

    private Action? _onHidden;

    /// <summary>Until the hide animation has ended.</summary>
    public bool IsShowing { get; private set; }

    public void Show(string rewardID, int rewardQuantity, Action? onHidden)
    {
        (_onHidden, IsShowing) = (onHidden, true);
        _rewardLayout.DestroyChildren();
        // Detached as well as destroyed, so that the old panels are no longer children when the
        // new one is laid out.
        _rewardLayout.DetachChildren();
        _rewardPanelPrefab.Clone(_rewardLayout).Setup(rewardID, rewardQuantity, level: 1);
        _rewardLayoutParent.LayOutNow();
        _animator.SetBool("show", true);
    }

    public void Hide() => _animator.SetBool("show", false);

    public void OnClickOK() => Hide();

    public void OnPopupHidden()
    {
        // Cleared first, so the callback already finds the popup gone.
        IsShowing = false;
        Callbacks.RunOnce(ref _onHidden);
    }
}

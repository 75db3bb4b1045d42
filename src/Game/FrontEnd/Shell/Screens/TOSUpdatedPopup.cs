/*
 * Shows and hides the popup through the animator's show flag. Initialise must activate the object
 * first; DismissPopup leaves it active, and the two hidden handlers do nothing.
 */
namespace FE;

/// <summary>The terms of use, over the title.</summary>
public sealed class TOSUpdatedPopup : Component
{
    public Animator _animator = null!;
    public SceneObject _container = null!;
    public SceneObject _shade = null!;
    public Label _description = null!;

    public void Initialise()
    {
        Object.Active = true;
        _animator.SetBool(UiScreen.ShowParam, true);
    }

    public void DismissPopup() => _animator.SetBool(UiScreen.ShowParam, false);

    public void OnHidden() { }

    public void OnPopupHidden() { }
}

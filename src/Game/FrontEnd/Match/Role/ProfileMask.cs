/*
 * Draws one mask tile in its available or locked look and hands clicks to the callback given to
 * Initialise. Initialise sets up the look and clears both marks; SetEquipped and SetHighlight then
 * swap the plain background for a mark.
 */
namespace FE;

/// <summary>A tile with a mask that the player has, or has yet to get.</summary>
public sealed class ProfileMask : Component
{
    public SceneObject _unlockedBackground = null!;
    public SceneObject _lockedBackground = null!;
    public SceneObject _highlight = null!;
    public SceneObject _equipped = null!;
    public Image _displayed = null!;
    public Image _locked = null!;
    public Label _idLabel = null!;

    private Action<ProfileMask>? _onClick;
    private bool _available;

    public Constants.Commodity? commodity { get; private set; }

    public void Initialise(Constants.Commodity mask, Sprite? sprite, Material? lockedMaterial, bool available, Action<ProfileMask>? onClick)
    {
        (commodity, _onClick) = (mask, onClick);
        _displayed.Sprite = _locked.Sprite = sprite;
        _locked.Material = lockedMaterial;
        // Cleared directly, because Mark does nothing on a tile that is not available.
        _highlight.Active = _equipped.Active = false;
        SetAvailable(available);
    }

    public void SetAvailable(bool available)
    {
        _available = _unlockedBackground.Active = _displayed.Object.Active = available;
        _lockedBackground.Active = _locked.Object.Active = !available;
    }

    public void SetEquipped(bool equipped) => Mark(_equipped, equipped);

    public void SetHighlight(bool highlight) => Mark(_highlight, highlight);

    public void SetID(string id) => _idLabel.Text = id;

    public void OnClick(float duration) => _onClick?.Invoke(this);

    protected override void OnCreate() => _displayed.Object.Get<ClickableDuration>()?.OnClick += OnClick;

    /// <summary>
    /// Shows either the mark or the unlocked background, not both. A locked tile ignores the call,
    /// or its unlocked background would appear beside the locked one.
    /// </summary>
    private void Mark(SceneObject ground, bool on)
    {
        if (_available)
            (ground.Active, _unlockedBackground.Active) = (on, !on);
    }
}

/*
 * Shows the details of one mask beside its stamp. Show fills the texts and pictures, places the
 * content and pointer, sets the boosts and sends the mask's picture flying, and last raises the
 * flag that plays the opening. OnClickDismiss lowers that flag, and OnPopupHidden tells the owner
 * through the callback of the latest Show. The stamp must have been configured, as its mask,
 * sprite and positions are read.
 */
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>The details of the chosen stamp. It lies over the other row of stamps and points at its own, out of which the mask flies.</summary>
public sealed class MaskPopup : Component
{
    public Animator _animator = null!;

    /// <summary>The heights of the two rows, and where the content goes for a stamp in each.</summary>
    public SceneObject _stampHighReference = null!;
    public SceneObject _stampLowReference = null!;
    public SceneObject _popupHigh = null!;
    public SceneObject _popupLow = null!;
    public SceneObject _contentLocator = null!;

    public SceneObject _maskEndLocator = null!;
    public SceneObject _overMask = null!;
    public SceneObject _overMaskInner = null!;
    public SceneObject? _maskShadow;
    public SceneObject? _boostLabelLocator;
    public SceneObject? _boostLabel;
    public Image _overMaskImage = null!;
    public Ease _maskTweenEaseIn;
    public Ease _maskTweenScaleInUp;
    public Ease _maskTweenScaleInDown;
    public float _startScale = 0.58f;

    /// <summary>The pointer is a child of <see cref="_pointerStart"/>.</summary>
    public SceneObject _pointerStart = null!;
    public SceneObject _pointerEnd = null!;
    public SceneObject _pointerObject = null!;
    public Image _pointerImage = null!;
    public Image _background = null!;
    public Image _wellBackground = null!;
    public Image _itemImage = null!;
    public Image _quality = null!;
    public Label _itemName = null!;
    public Label _description = null!;
    public Label _dodgeName = null!;

    public SceneObject _boostsRoot = null!;
    public SceneObject _boostDodge = null!;
    public BoostIcons _looks = null!;
    public BoostSlot[] _slots = [];
    public Sprite _spriteBronze = null!;
    public Sprite _spriteSilver = null!;
    public Sprite _spriteGold = null!;

    private Action? _onHidden;
    private Sequence? flight;

    public void Show(MaskCollection collection, MaskStamp stamp, bool owned, Action? onHidden)
    {
        ThiefMask mask = stamp.Mask;
        _onHidden = onHidden;
        _background.Colour = _wellBackground.Colour = _pointerImage.Colour = collection.collectionUIColour;
        _overMaskImage.Sprite = _itemImage.Sprite = stamp._maskOwned.Sprite;
        _itemName.Text = mask.name;
        _description.Text = mask.description;
        _dodgeName.Text = mask.dodgeName;
        // Gold also serves for a quality that is neither bronze nor silver.
        _quality.Sprite = mask.quality switch
        {
            CommodityQuality.Bronze => _spriteBronze,
            CommodityQuality.Silver => _spriteSilver,
            _ => _spriteGold,
        };
        // The new texts may change the layout, so it is brought up to date before positions are
        // read from it.
        Object.Get<Element>()!.LayOutNow();
        PlaceBeside(stamp.Object.Position);
        ShowBoosts(mask);
        FlyMaskFrom(stamp._descriptionAttach.Position);
        _animator.SetBool(UiScreen.ShowParam, true);
    }

    public void OnClickDismiss() => _animator.SetBool(UiScreen.ShowParam, false);

    public void OnPopupHidden() => _onHidden?.Invoke();

    private void PlaceBeside(Vector3 stamp)
    {
        // The nearer row wins. With the references at heights 300 and 100, a stamp at 280 is 20
        // from the high one and 180 from the low one, so it is high; a tie counts as low.
        bool isHigh = MathF.Abs(stamp.Y - _stampHighReference.Position.Y) < MathF.Abs(stamp.Y - _stampLowReference.Position.Y);
        _contentLocator.Position = (isHigh ? _popupHigh : _popupLow).Position;
        // The pointer slides on the line through _pointerStart and _pointerEnd and stops level
        // with the stamp. The dot product gives the distance along it: with the direction (1, 0,
        // 0), a stamp at (40, 25, 0) puts the pointer at (40, 0, 0). The two ends must differ, or
        // there is no direction.
        var along = Vector3.Normalize(_pointerStart.ToLocalPoint(_pointerEnd.Position));
        _pointerObject.LocalPosition = along * Vector3.Dot(along, _pointerStart.ToLocalPoint(stamp));
    }

    private void ShowBoosts(ThiefMask mask)
    {
        _boostsRoot.Active = mask.Boost != ThiefMask.BoostFlags.None;
        _boostDodge.Active = BoostIcons.HasDodgeBonus(mask);
        // Both slots are set even when a boost is absent, as ShowBoost then hides its root; _slots
        // needs two entries.
        ShowBoost(_slots[0], mask.BoostType1, mask.BoostValue1);
        ShowBoost(_slots[1], mask.BoostType2, mask.BoostValue2);
    }

    private void ShowBoost(BoostSlot slot, ThiefMask.BoostFlags type, float value)
    {
        slot._root.Active = type != ThiefMask.BoostFlags.None;
        (slot._icon.Sprite, string? key) = (_looks.GetSprite(type), BoostIcons.GetLineKey(type));
        slot._label.Text = key != null ? TextHelper.FormatStoreText(key, value) : "";
    }

    private void FlyMaskFrom(Vector3 stamp)
    {
        // A flight still under way would go on moving the same objects.
        flight?.Kill();
        (_overMaskInner.LocalScale, _overMask.Position) = (new Vector3(_startScale), stamp);
        _maskShadow.Live()?.Position = stamp;
        if (_boostLabel != null && _boostLabelLocator != null)
            _boostLabel.Position = _boostLabelLocator.Position;
        // The picture swells to 1.3 in the first 0.22 s, travels from 0.1 to 0.4 s, and settles to
        // 1 from 0.5 to 1.3 s.
        flight = new Sequence(this)
            .Insert(0.1f, _overMask.MoveTo(_maskEndLocator.Position, 0.3f).Eased(_maskTweenEaseIn))
            .Insert(0, _overMaskInner.ScaleTo(1.3f, 0.22f).Eased(_maskTweenScaleInUp))
            .Insert(0.5f, _overMaskInner.ScaleTo(1, 0.8f).Eased(_maskTweenScaleInDown));
    }

    public sealed record BoostSlot(SceneObject _root, Image _icon, Label _label);
}

/*
 * Draws one mask of a page in its owned or unowned look and passes on taps. Configure gives it a
 * mask and must come first; it calls UpdateQuantity, which can later be called alone when the
 * count or the worn mask changes. Stamps are used again for other masks, so Configure replaces
 * what the last one left.
 */
using static Heist.Constants;

namespace FE;

/// <summary>One mask in the book: in its colours when the player has it, and else a faint print.</summary>
public sealed class MaskStamp : Component
{
    public const string SHINE = "QualityShine";

    public Image _backgroundUnowned = null!;
    public Image _backgroundOwned = null!;
    public float _ownedOpacity = 1;
    public float _unownedOpacity = 0.15f;
    public Badge _newBadge = null!;
    public Element? _stampPivot;
    public Image _maskUnowned = null!;
    public Image _maskOwned = null!;

    /// <summary>Its parent is shown and hidden with it.</summary>
    public Label _quantityLabel = null!;
    public Image _selected = null!;
    public SceneObject _nameplateUnowned = null!;
    public SceneObject _nameplateOwned = null!;
    public Image _nameplateBackground = null!;
    public Label _nameplateLabel = null!;
    public Label _nameplateLabelUnowned = null!;
    public SceneObject _equippedRoot = null!;

    /// <summary>Where the popup's picture sets out from.</summary>
    public SceneObject _descriptionAttach = null!;
    public SceneObject? _glintRoot;

    public Image _quality = null!;
    public SceneObject _qualityBonus = null!;
    public Image _qualityBonusImage = null!;
    public Animator _qualityBonusAnimation = null!;
    public Sprite _bronzeQuality = null!;
    public Sprite _silverQuality = null!;
    public Sprite _goldQuality = null!;
    public Sprite _platinumQuality = null!;
    public Colour _bronzeColor = Colour.White;
    public Colour _silverColor = Colour.White;
    public Colour _goldColor = Colour.White;
    public Colour _platinumColor = Colour.White;
    public ClickableDuration _clickable = null!;

    public ThiefMask Mask { get; private set; } = null!;

    public int Quantity { get; private set; }

    /// <summary>
    /// False when no mask is worn. Mask must be set before this is asked.
    /// </summary>
    public bool IsEquipped => Mask.Equals(PlayerProfile.instance.WornMask);

    public void Configure(ThiefMask mask, Vector3 offset, int quantity, StampAction onClick)
    {
        (Mask, Object.Name) = (mask, mask.productID);
        // Assigned and not added, so that a stamp configured twice still answers a tap once.
        _clickable.OnClick = duration => onClick(duration, this);
        (_backgroundOwned.Colour, _nameplateBackground.Colour) = (mask.stampBackgroundColour, mask.stampNameplateColour);
        // X and Y move the stamp and Z turns it: (3, -2, 5) places it at 3 and -2 and rotates it
        // by 5 about the z axis.
        if (_stampPivot != null)
            (_stampPivot.AnchoredPosition, _stampPivot.Object.LocalRotation) = (offset.XY, Rotations.Euler(0, 0, offset.Z));
        SetSelected(false);
        UpdateQuantity(quantity);
        _maskOwned.ShowSprite(mask.icon);
        _maskUnowned.ShowSprite(mask.icon);
        (_quality.Sprite, _qualityBonusImage.Colour) = mask.quality switch
        {
            CommodityQuality.Bronze => (_bronzeQuality, _bronzeColor),
            CommodityQuality.Silver => (_silverQuality, _silverColor),
            CommodityQuality.Gold => (_goldQuality, _goldColor),
            _ => (_platinumQuality, _platinumColor),
        };
        // Has to follow UpdateQuantity, which decides whether the bonus is shown. The random
        // starting point keeps the stamps from shining in step.
        if (_qualityBonus.ActiveInWorld)
            _qualityBonusAnimation.Play(SHINE, normalisedTime: Dice.Value);
    }

    public void UpdateQuantity(int quantity)
    {
        // A single copy is owned but shows no number; the label appears from 2 on.
        bool isOwned = (Quantity = quantity) > 0;
        (_quantityLabel.Text, _quantityLabel.Object.Parent!.Active) = ($"{quantity}", quantity > 1);
        // The unowned parts stay on for an owned mask too, so their label is blanked further down,
        // or the name would be there twice.
        _backgroundUnowned.Object.Active = _nameplateUnowned.Active = true;
        _backgroundOwned.Object.Active = _quality.Object.Active = _nameplateOwned.Active = isOwned;
        _glintRoot.Live()?.Active = isOwned;
        _qualityBonus.Active = isOwned && Mask.Boost != ThiefMask.BoostFlags.None;
        _maskOwned.Alpha = isOwned ? _ownedOpacity : _unownedOpacity;
        (_nameplateLabel.Text, _nameplateLabelUnowned.Text) = (Mask.name, isOwned ? "" : Mask.name);
        // Worked out here as well, so a call with an unchanged count still moves the worn mark.
        _equippedRoot.Active = IsEquipped;
    }

    public void SetSelected(bool selected) => _selected.Enabled = selected;

    public void ShowNewBadge(int delayIndex) => _newBadge.Show(delayIndex);

    public void HideNewBadge(bool quick) => _newBadge.Hide(quick);
}

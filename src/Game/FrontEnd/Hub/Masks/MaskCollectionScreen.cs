/*
 * Opens the book at a fitting spread, closes it, and keeps the chosen stamp. OnCreate makes two
 * spare spreads and wires all three, PerformInvoke fills the current one, and PerformDismiss
 * starts the closing, which ResetWhenStill ends once no page moves. Taps come from the spreads to
 * OnStampSelected, which shows the popup and has the thief try the mask on; ClearSelection undoes
 * both. The sell and equip buttons follow from _selectedStamp and must be worked out again when it
 * or the profile changes.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The book of masks. This file has its life and the chosen stamp; turning, swiping and selling have their own.</summary>
public sealed partial class MaskCollectionScreen : UiScreen
{
    private const float SETTLING_TIME = 0.1f;

    public Animator _animator = null!;
    public MaskPageSpread _currentSpread = null!;
    public Button _equipButton = null!;
    public Button _sellButton = null!;
    public SceneObject _popupRoot = null!;
    public MaskPopup _popup = null!;

    // Copies of the spread, of which one comes in as a page is turned.
    private MaskPageSpread _previousSpread = null!;
    private MaskPageSpread _nextSpread = null!;
    private MaskStamp? _selectedStamp;

    private static PlayerProfile Profile => PlayerProfile.instance;

    private static MaskCollection? EquippedCollection => Profile.WornMask is { } mask ? FindMaskCollectionFor(mask) : null;

    public void OnAnimationShown() => OnInvoked();

    public void OnAnimationHidden() => ResetDismissedComponents();

    public void OnEquipSelected()
    {
        // An unanswered sale may be of this very mask.
        if (!_animator.GetBool(ShowParam) || _selectedStamp == null || !OrderWait.MayOrder())
            return;
        // The profile comes first, because the stamps compare themselves with its worn mask when
        // the spread is refreshed.
        Profile.SetThiefMask(_selectedStamp.Mask, fromMaskScreen: true);
        vaultThief?.TryOnMask(_selectedStamp.Mask);
        _currentSpread.UpdateSpreadState();
        UpdateNavigationControls();
        UpdateInventoryControls();
    }

    public override void ResetDismissedComponents() => StartRoutine(ResetWhenStill());

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        // The two spare spreads are left alone, as Turn fills them anew before they come in.
        _currentSpread.UpdateSpreadState();
        UpdateInventoryControls();
    }

    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        // With a sale open, back means refusing it, and the book stays.
        if (_attemptingSale)
        {
            OnRefuseSale();
            return true;
        }

        // During the tutorial the director permits no way back, and a second mask opens the book even then.
        if (!TutorialManager.inTutorial || TutorialScreen.IsRunningScreen() || Core.instance.isShowingModal)
            return false;
        Director.instance!.RequestChangeFeState(definitions._enterVault);
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        (_previousSpread, _nextSpread) = (CopySpread(), CopySpread());
        // Any of the three can become current after a turn, so they all need the handlers.
        foreach (MaskPageSpread spread in (MaskPageSpread[])[_previousSpread, _currentSpread, _nextSpread])
        {
            spread.OnStampSelected = OnStampSelected;
            spread.OnDragBegin = OnDragBegin;
            spread.OnDragEnd = OnDragEnd;
        }
        _popupRoot.Active = false;
    }

    protected override void PerformInvoke()
    {
        // Raises the flag that MayTurn reads, so it must precede UpdateControls, or the page
        // controls would stay off.
        Show(true);

        // The last visit may have ended before they were quite gone.
        _popupRoot.Active = false;
        // The worn mask's collection wins, then the first with an owned mask, and failing both the
        // book opens at its start.
        MaskCollection? first = EquippedCollection ?? MaskCollections.Find(collection => collection.CountOwnedMasks() > 0);
        _collectionOffset = first != null ? ComputeOffsetForCollection(first) : 0;
        _currentSpread.Initialise(MaskCollections, _collectionOffset);
        MeasureCommitDistance();
        UpdateControls();
        vaultThief?.PoseForMaskCollection();

        // The server looks at achievements after a round, but a page may have been filled by a safe since.
        if (MaskCollections.Exists(IsFullWithoutReward))
            Profile.RefreshAchievements();
    }

    protected override void PerformDismiss()
    {
        // With the flag down MayTurn refuses further turns, so the wait in ResetWhenStill can come
        // to an end.
        Show(false);
        ClearSelection();
        vaultThief?.ReturnToIdle();
    }

    /// <summary>
    /// One missing mask is enough to say no: held counts of 2, 1 and 0 are not a full page. A
    /// collection without an achievement does not count.
    /// </summary>
    private static bool IsFullWithoutReward(MaskCollection collection) =>
        collection.achievement is { } reward
        && !Profile.CompletedAchievements.ContainsKey(reward.id)
        && collection.masks.TrueForAll(mask => Profile.GetAvailableItems(mask) > 0);

    private void Show(bool shown)
    {
        TakeSpeed(_animator);
        _animator.SetBool(ShowParam, shown);
    }

    private MaskPageSpread CopySpread()
    {
        SceneObject copy = _currentSpread.Object.Clone(_currentSpread.Object.Parent);
        copy.Active = false;
        return copy.Get<MaskPageSpread>()!;
    }

    private IEnumerator ResetWhenStill()
    {
        yield return Wait.Seconds(SETTLING_TIME);
        yield return Wait.While(() => IsTurning);
        OnDismissed();
    }

    private void UpdateControls()
    {
        UpdateInventoryControls();
        UpdateNavigationControls();
        UpdateNewMaskControls();
    }

    /// <summary>The mask that is worn cannot be sold, but its spares can.</summary>
    private void UpdateInventoryControls()
    {
        // With nothing chosen, held is 0 and both buttons are off. A worn mask needs 2 to be sold;
        // one that is not worn can be sold or put on from 1.
        int held = _selectedStamp.Live()?.Quantity ?? 0;
        bool isWorn = _selectedStamp != null && _selectedStamp.IsEquipped;
        _sellButton.Interactable = held > (isWorn ? 1 : 0);
        _equipButton.Interactable = held > 0 && !isWorn;
    }

    private void OnStampSelected(MaskStamp stamp)
    {
        if (IsTurning)
            return;
        if (stamp == _selectedStamp)
        {
            ClearSelection();
            return;
        }
        _selectedStamp.Live()?.SetSelected(false);
        (_selectedStamp = stamp).SetSelected(true);
        Pointers.Renew(stamp.Object);
        vaultThief?.TryOnMask(stamp.Mask);
        _popupRoot.Active = true;
        _popup.Show(FindMaskCollectionFor(stamp.Mask)!, stamp, stamp.Quantity > 0, OnDetailsHidden);
        UpdateInventoryControls();
    }

    private void ClearSelection()
    {
        _selectedStamp.Live()?.SetSelected(false);
        _selectedStamp = null;
        vaultThief?.ResetMask();
        _popup.OnClickDismiss();
        UpdateInventoryControls();
    }

    private void OnDetailsHidden()
    {
        _popupRoot.Active = false;
        // If the popup was dismissed by itself, the stamp is still chosen and is let go here.
        // After ClearSelection it is already null and nothing is left to do.
        if (_selectedStamp != null)
            ClearSelection();
    }
}

/*
 * Moves the book between spreads and keeps the navigation controls in step. The public handlers
 * work out a target offset and hand it to TurnTo, which picks the direction and checks that a turn
 * is allowed. Turn then starts two wipes, one for the spread that leaves and one for the spread
 * that comes, and OnWiped finishes when both have reported. Until then _collectionOffset keeps the
 * old place and _targetOffset the new one.
 */
using static Heist.Constants;

namespace FE;

// From spread to spread. A spread is known by its offset: the index of the collection on its left page.
public sealed partial class MaskCollectionScreen
{
    public SceneObject _previousPageControl = null!;
    public SceneObject _nextPageControl = null!;
    public SceneObject _currentCollectionBackControl = null!;
    public SceneObject _currentCollectionForwardControl = null!;
    public SceneObject _previousNewPageControl = null!;
    public SceneObject _nextNewPageControl = null!;
    public Badge _previousNewBadge = null!;
    public Badge _nextNewBadge = null!;
    public Button _skipToStart = null!;
    public Button _skipToEnd = null!;
    public MaskPageWiper? _wiper;

    private int _collectionOffset;
    private int _targetOffset;
    private bool _turningPage;
    private int _turnOperationCount;
    private MaskCollection? _backNewMaskCollection;
    private MaskCollection? _forwardNewMaskCollection;

    /// <summary>
    /// The wiper's animation counts too, even when both wipes have reported.
    /// </summary>
    private bool IsTurning => _turningPage || _wiper.Live()?.Idle == false;

    /// <summary>A turn that begins while the book is being put away would never end, and keep it open for ever.</summary>
    private bool MayTurn => !_attemptingSale && !IsTurning && _animator.GetBool(ShowParam);

    private bool CanGoBack => MayTurn && _collectionOffset > 0;

    private bool CanGoForwards => MayTurn && NextOffset < MaskCollections.Count;

    private int NextOffset => _collectionOffset + GetPageTurnOffset(MaskCollections, _collectionOffset);

    /// <summary>The offset of the spread that shows the collection with this index.</summary>
    internal static int SpreadOf(List<MaskCollection> collections, int index)
    {
        // A double collection starts its own spread, and -1, as IndexOf gives for an unknown
        // collection, leads to the first.
        if (index < 0 || collections[index].spreadType == SpreadType.Double)
            return Math.Max(index, 0);
        int start = 0;
        // The walk from the front finds the left page. With one double and then three singles,
        // index 2 gives 1: the step from 0 to 1 fits, the next would reach 3.
        while (start + GetPageTurnOffset(collections, start) <= index)
            start += GetPageTurnOffset(collections, start);
        return start;
    }

    public void OnPrevious() => TurnTo(SpreadOf(MaskCollections, _collectionOffset - 1));

    public void OnNext() => TurnTo(NextOffset);

    public void OnJumpToBeginning() => TurnTo(0);

    public void OnJumpToEnd() => TurnTo(SpreadOf(MaskCollections, MaskCollections.Count - 1));

    public void OnJumpToCurrentCollection() => TurnTo(EquippedCollection);

    public void OnClickPreviousNewCollection() => TurnTo(_backNewMaskCollection);

    public void OnClickNextNewCollection() => TurnTo(_forwardNewMaskCollection);

    private static int GetPageTurnOffset(List<MaskCollection> collections, int offset) =>
        collections[offset].spreadType == SpreadType.Double ? 1 : 2;

    private static int ComputeOffsetForCollection(MaskCollection collection) =>
        SpreadOf(MaskCollections, MaskCollections.IndexOf(collection));

    private static void ShowJump(SceneObject control, Badge badge, bool hasTarget)
    {
        control.Active = hasTarget;
        badge.SetShown(hasTarget);
    }

    private void TurnTo(MaskCollection? collection)
    {
        if (collection != null)
            TurnTo(ComputeOffsetForCollection(collection));
    }

    /// <summary>
    /// A target equal to the present offset does nothing, so OnPrevious on the first spread, which
    /// asks for 0, has no effect. A jump over many spreads is still a single turn.
    /// </summary>
    private void TurnTo(int target)
    {
        if (target < _collectionOffset && CanGoBack)
            Turn(target, back: true);
        else if (target > _collectionOffset && CanGoForwards)
            Turn(target, back: false);
    }

    private void Turn(int target, bool back)
    {
        _turningPage = true;
        _turnOperationCount = 0;
        _targetOffset = target;
        _popup.OnClickDismiss();
        // A wipe with a wiper runs until that is idle, so the wiper has to start before the wipes
        // do, or they would end at once.
        if (back)
            _wiper.Live()?.GoBackward();
        else
            _wiper.Live()?.GoForwards();

        _currentSpread.WipeHide(fromLeft: back, 0, OnWiped);
        MaskPageSpread coming = back ? _previousSpread : _nextSpread;
        coming.Object.Active = true;
        coming.Initialise(MaskCollections, target);
        coming.WipeShow(fromLeft: back, 0, OnWiped);
    }

    private void OnWiped()
    {
        if (++_turnOperationCount < 2)
            return;
        _currentSpread.Object.Active = false;
        // The spreads trade roles: the one that came in is now current, and the one that left
        // waits to be filled for another turn.
        if (_targetOffset < _collectionOffset)
            (_currentSpread, _previousSpread) = (_previousSpread, _currentSpread);
        else
            (_currentSpread, _nextSpread) = (_nextSpread, _currentSpread);
        (_turningPage, _collectionOffset) = (false, _targetOffset);
        ClearSelection();
        // Comes after _turningPage is cleared, since CanGoBack and CanGoForwards are false during
        // a turn.
        UpdateControls();
    }

    private void UpdateNavigationControls()
    {
        _previousPageControl.Active = _skipToStart.Interactable = CanGoBack;
        _nextPageControl.Active = _skipToEnd.Interactable = CanGoForwards;
        // With no worn collection the present offset stands in, which hides both controls.
        int worn = EquippedCollection is { } collection ? ComputeOffsetForCollection(collection) : _collectionOffset;
        (_currentCollectionBackControl.Active, _currentCollectionForwardControl.Active) = (
            worn < _collectionOffset,
            worn > _collectionOffset
        );
    }

    private void UpdateNewMaskControls()
    {
        // Looks for the nearest new mask on either side and leaves out the open spread. At offset
        // 4 with two singles in view, that means 0 to 3 and from 6 on.
        _backNewMaskCollection = MaskCollections.Take(_collectionOffset).LastOrDefault(collection => collection.ContainsNewItem());
        _forwardNewMaskCollection = MaskCollections.Skip(NextOffset).FirstOrDefault(collection => collection.ContainsNewItem());
        ShowJump(_previousNewPageControl, _previousNewBadge, _backNewMaskCollection != null);
        ShowJump(_nextNewPageControl, _nextNewBadge, _forwardNewMaskCollection != null);
    }
}

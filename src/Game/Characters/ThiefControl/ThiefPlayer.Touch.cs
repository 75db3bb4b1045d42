/*
 * Turns pointer events into choices, looks, dodges and taunts. HandleTouch passes each event by
 * its phase to FingerDown, FingerHeld or FingerUp. Two roles, aim and sprint, belong to one finger
 * at a time, and one finger may hold both. Pressing notes the cover under the pointer in
 * possibleChoice, moving or resting may turn the press into something else, and lifting sends the
 * thief off through Tap and Choose or triggers a sign. _choiceCancelled carries the news that a
 * press no longer means a cover.
 */
namespace Heist;

// The pointer as a finger: a tap chooses, a drag looks round, a swipe dodges, holding still taunts.
public partial class ThiefPlayer
{
    private const int NO_FINGER = -1;
    private const float _cancelChoiceDistance = 0.11f;
    private const float GESTURE_DIST_SQR = 0.1f;
    private const float _holdTauntThreshold = 0.3f;
    private const float TRAP_IN_COVER_DISTANCE = 0.2f;

    public CoverPoint? possibleChoice;

    private bool _choiceCancelled;
    private bool _choiceSelected;
    private Vector2 _choiceDelta;
    private int _sprintFinger = NO_FINGER;
    private Vector2 _sprintCur;
    private Vector2 _sprintDelta;
    private bool _didGesture;
    private bool _looksRound;
    private float _restsSince;
    private int _aimFinger = NO_FINGER;
    private Vector2 _aimCur;
    private Vector2 _frameAimDelta;
    private readonly TouchState _touchState = new();

    public Vector2 frameAimDelta => TutorialManager.inTutorial ? Vector2.Zero : _frameAimDelta;

    /// <summary>Whether a click on a marker or a sign does anything.</summary>
    public bool heedsClicks => roundInPlay && thief.inGame && !hasHandsFull && !TutorialRules.IsFlagSet(TutorialRules.Taunting);

    private static bool inputIsBlocked =>
        TutorialScreen.holdsRoundInput || (FE.ThiefHUD.instance != null && FE.ThiefHUD.instance.IsOptionsBlockingInput());

    public void CancelChoice() => _choiceCancelled = true;

    public void CancelTouches()
    {
        // Goes first, while _sprintFinger still names the finger, so that a running dodge or taunt
        // is ended and not just forgotten.
        EndPotentialDodge(_sprintFinger);
        DropChoice();
        _aimFinger = NO_FINGER;
        _choiceSelected = false;
    }

    public virtual void HandleTouch(TouchState state, int index)
    {
        TouchInfo touch = state.current[index];
        HandleTouch(touch.fingerId, touch.phase, touch.position);
    }

    public void HandleTouch(int finger, TouchPhase phase, Vector2 pixel)
    {
        // Cleared before the return below, so that blocked input does not leave the last drag
        // turning the view.
        _frameAimDelta = Vector2.Zero;
        if (inputIsBlocked || viewCamera == null)
            return;

        if (phase == TouchPhase.Began)
            FingerDown(finger, ScreenUnits.Of(pixel), RayThrough(viewCamera, pixel));
        else if (phase == TouchPhase.Ended)
            FingerUp(finger, RayThrough(viewCamera, pixel));
        else
            FingerHeld(finger, ScreenUnits.Of(pixel));
    }

    /// <summary>Sends the thief to a cover that its own leads to, as a tap on that cover's marker does.</summary>
    public bool Choose(CoverPoint choice)
    {
        CoverPoint? cover = thief.coverPoint;
        if (cover == null || !canSetOut)
            return false;

        // Only a way forward carries a taunt over into a sprint. It has to happen before TravelTo,
        // which cancels a taunt unless tauntToSprint is set.
        if (AnyReaches(cover.destinations, choice))
            TauntIntoSprint();
        else if (!AnyReaches(cover.previous, choice) && !_pathChoices.Contains(choice))
            return false;

        TravelTo(choice);
        // The offer stays away until RebuildChoices finds him close to the new cover, and a taunt
        // key still down has to be pressed again.
        _showChoices = tauntKeyHeld = false;
        // Choosing counts as much as arriving: from here on walking costs stamina.
        madeItToFirstCover = true;
        return true;
    }

    internal bool CastAtSigns(Ray ray, out RayHit sign) => Physics.Raycast(ray, out sign, layers: gameController.coverMarkerLayers);

    private static bool AnyReaches(CoverPoint[]? neighbours, CoverPoint choice) =>
        neighbours != null && Array.Exists(neighbours, neighbour => neighbour != null && neighbour.ReachesCoverPoint(choice));

    // By way of the viewport, because the camera may draw into a picture of another size than the window's.
    private static Ray RayThrough(Camera camera, Vector2 pixel) => camera.ViewportRay(pixel / Screen.Size);

    private void FingerDown(int finger, Vector2 place, Ray ray)
    {
        _choiceCancelled = false;
        _choiceDelta = Vector2.Zero;
        bool onMarker = false;
        // After a choice, further presses look for no marker until both finger roles are free
        // again.
        if (_showChoices && !_choiceSelected)
        {
            possibleChoice = FindClosestMarker(ray).Live()?.coverPoint;
            onMarker =
                possibleChoice == null
                && CastAtSigns(ray, out RayHit sign)
                && sign.Object.GetInParents<ItemMarker>() is DefuseTrapMarker or ScriptTriggerMarker;
        }

        // A press on a cover's marker, a trap's sign or a script's sign is meant as a click, so it
        // does not take the sprint role and cannot dodge or taunt. A pickup's sign does not
        // prevent that.
        if (possibleChoice == null && !onMarker && _sprintFinger == NO_FINGER)
        {
            _sprintFinger = finger;
            _sprintCur = place;
            _sprintDelta = Vector2.Zero;
            _didGesture = _looksRound = false;
            _restsSince = Clock.Time;
        }

        // Taken even on a marker, so that a drag begun there looks round and can cancel the
        // choice.
        if (_aimFinger == NO_FINGER)
            (_aimFinger, _aimCur) = (finger, place);
    }

    private void FingerHeld(int finger, Vector2 place)
    {
        if (finger == _aimFinger)
        {
            _frameAimDelta = place - _aimCur;
            _aimCur = place;
            // Adds up moves with their direction, so a finger that trembles and comes back stays
            // near zero; 0.11 away from where it began drops the choice.
            _choiceDelta += _frameAimDelta;
            if (_choiceDelta.Length() >= _cancelChoiceDistance)
                DropChoice();
        }

        // A swipe asks for one dodge: the next held event of the same finger takes the request
        // back.
        if (_didGesture)
            EndPotentialDodge(finger);
        else if (finger == _sprintFinger && thief.inGame)
            ContinuePotentialDodge(place);
    }

    private void FingerUp(int finger, Ray ray)
    {
        // Has to run before possibleChoice is cleared below, since Tap prefers the cover that was
        // pressed.
        if (!_choiceSelected && heedsClicks && !Pointers.IsOverInterface(finger))
            Tap(ray);

        possibleChoice = null;
        EndPotentialDodge(finger);
        if (finger == _aimFinger)
            _aimFinger = NO_FINGER;
        if (_sprintFinger == NO_FINGER && _aimFinger == NO_FINGER)
            _choiceSelected = false;
    }

    private void Tap(Ray ray)
    {
        // What was pressed is what he means: as he runs, the camera carries the pins from under a pointer that rests.
        CoverPoint? tapped =
            _choiceCancelled ? null
            : IsOnOffer(possibleChoice) ? possibleChoice
            : FindClosestMarker(ray).Live()?.coverPoint;
        // If the press was on A, A has since gone from the offer and B now lies under the pointer,
        // nothing is chosen. A press that hit no marker accepts the one found on release.
        if (tapped != null)
            _choiceSelected = (possibleChoice == null || possibleChoice == tapped) && Choose(tapped);
        else if (CastAtSigns(ray, out RayHit sign))
            Trigger(sign.Object.GetInParents<ItemMarker>());
    }

    private void Trigger(ItemMarker? item)
    {
        switch (item.Live())
        {
            case DefuseTrapMarker marker:
                // Asked again at the click, because the trap or the thief may have changed since
                // the sign was shown.
                if (marker.trap.Live() is { } trap && CanDefuse(trap))
                    trap.Defuse();
                break;
            case ScriptTriggerMarker marker:
                marker.Trigger();
                break;
            case PickupTriggerMarker marker:
                marker.Trigger();
                break;
            // Also reached when the object hit has no ItemMarker above it, since null matches no
            // case.
            default:
                Debug.LogError("WHAT THE HELL DID I JUST TOUCH?");
                break;
        }
    }

    /// <summary>He needs a cover for it, if only the one that he runs to and that the trap lies in.</summary>
    private bool CanDefuse(SniperTrap trap) =>
        trap.isActive
        && trap.canDefuse
        && heedsClicks
        && (
            thief.inCover
            || (
                thief.coverPoint.Live() is { } cover
                && Vector3.Distance(trap.Object.Position, cover.GroundPosition) <= TRAP_IN_COVER_DISTANCE
            )
        );

    private void DropChoice()
    {
        possibleChoice = null;
        // Clearing possibleChoice alone would not do: on release Tap would look for a marker under
        // the pointer again.
        _choiceCancelled = true;
    }

    private void ContinuePotentialDodge(Vector2 place)
    {
        // Only a finger that rests taunts, however slowly it has begun to look round.
        if (place != _sprintCur)
            _restsSince = Clock.Time;
        _sprintDelta += place - _sprintCur;
        _sprintCur = place;
        // Converts to pixels: at a height of 1080 a move of 0.02 is 10.8. Once set it lasts until
        // the next press, so a finger that has looked round cannot taunt by stopping.
        _looksRound |= _sprintDelta.Length() * Screen.Height / 2 >= Pointers.DragThreshold;
        // Compared squared, so a swipe needs about 0.32. If CanDodge refuses, the sum is kept, and
        // the dodge starts as soon as it agrees while the finger is still there.
        if (_sprintDelta.LengthSquared() > GESTURE_DIST_SQR && CanDodge())
        {
            _didGesture = true;
            DropChoice();
            DoDodge();
        }
        else if (!_looksRound && !_choiceCancelled && Clock.Time - _restsSince >= _holdTauntThreshold)
        {
            HoldTaunt();
        }
    }

    private void EndPotentialDodge(int finger)
    {
        // The second test matters when CancelTouches passes _sprintFinger itself: with no finger
        // down, -1 would match -1.
        if (finger != _sprintFinger || finger == NO_FINGER)
            return;

        _sprintFinger = NO_FINGER;
        if (!thief.inGame)
            return;

        // Lifting the finger must not end a taunt that the key still holds.
        if (!tauntKeyHeld)
            ReleaseTaunt();
        if (_didGesture)
            EndDodge();
        _didGesture = false;
    }

    /// <summary>Out of cover the thief halts first and taunts in a later frame.</summary>
    private void HoldTaunt()
    {
        if (CanTaunt(true))
            Taunt(true, false);
        else if (!thief.inCover && roundInPlay && thief.canTaunt && !thief.isDodging && !agentIsDisabled)
            SetAgentMode(AgentMode.Stopped);
    }

    private void ReleaseTaunt()
    {
        if (thief.inCover)
            Taunt(false, false);
        else
            CancelTaunt(false);

        // Letting go ends the player's own halt, not the one that ice imposes.
        if (!agentIsDisabled && !thief.isFrozen)
            SetAgentMode(AgentMode.None);
    }

    private void UpdateGesture()
    {
        // A dodge ends when stamina runs out, even if the finger sends no further event. CanDodge
        // needs stamina too, so the same swipe cannot start it again at once.
        if (!_didGesture || thief.stamina > 0)
            return;

        _didGesture = tryToSprint = false;
        EndDodge();
    }
}

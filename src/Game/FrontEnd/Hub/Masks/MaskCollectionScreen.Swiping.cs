/*
 * Turns a sideways drag on the current spread into a page turn. OnDragBegin arms the deadzone,
 * OnStep follows the travel from step to step, and ResolvePeek either gives the drag up or calls
 * OnPrevious or OnNext, whether OnStep or OnDragEnd asked for it. _peekMode holds the state
 * between these calls, and _peekParameter the last travel that OnStep took in.
 */
namespace FE;

// A page is turned by dragging it far enough. Distances are millimetres on the glass.
public sealed partial class MaskCollectionScreen
{
    private const float MillimetresPerInch = 25.4f;
    private const float MinimumDragDistance = 5;
    /// <summary>
    /// Less than MinimumDragDistance, so that a finger trembling about 5 mm does not start and drop
    /// a peek by turns.
    /// </summary>
    private const float ResetDragDistance = 3.75f;

    /// <summary>The share of the book's width that turns a page.</summary>
    public float _turnCommitFraction = 0.06f;

    private PeekMode _peekMode;

    /// <summary>In pixels.</summary>
    private float _peekParameter;
    private float _commitDragDistance;

    private enum PeekMode
    {
        Idle,
        Deadzone,
        PeekBack,
        PeekForward,
        ResetBack,
        ResetForward,
    }

    protected override void OnStep()
    {
        if (_turningPage)
            return;
        float travel = _currentSpread.DragTravel.X;
        float distance = Millimetres(MathF.Abs(travel));
        switch (_peekMode)
        {
            case PeekMode.Deadzone when distance >= MinimumDragDistance:
                // A drag with positive travel goes back. Where no turn is possible the mode falls
                // to Idle, and the rest of this drag is ignored.
                _peekMode =
                    travel > 0
                        ? CanGoBack
                            ? PeekMode.PeekBack
                            : PeekMode.Idle
                        : CanGoForwards
                            ? PeekMode.PeekForward
                            : PeekMode.Idle;
                _peekParameter = MathF.Abs(travel);
                break;
            case PeekMode.PeekBack or PeekMode.PeekForward:
                _peekParameter = MathF.Abs(travel);
                if (distance < ResetDragDistance || distance > _commitDragDistance)
                    ResolvePeek();
                break;
            case PeekMode.ResetBack or PeekMode.ResetForward:
                _peekMode = PeekMode.Idle;
                break;
        }
    }

    private static float Millimetres(float pixels) => pixels * MillimetresPerInch / Screen.Density;

    /// <summary>
    /// A book 100 mm wide with the fraction 0.06 turns beyond 6 mm.
    /// </summary>
    private void MeasureCommitDistance() =>
        _commitDragDistance = Millimetres(_currentSpread._contentRoot.ScreenRect.Width) * Maths.Clamp01(_turnCommitFraction);

    private void OnDragBegin(MaskPageSpread spread)
    {
        if (spread != _currentSpread || _peekMode is not (PeekMode.Idle or PeekMode.Deadzone))
            return;
        (_peekMode, _peekParameter) = (PeekMode.Deadzone, 0);

        // The window may have changed its size since the book was opened.
        MeasureCommitDistance();
    }

    private void OnDragEnd(MaskPageSpread spread)
    {
        if (spread == _currentSpread)
            ResolvePeek();
    }

    private void ResolvePeek()
    {
        if (_peekMode is not (PeekMode.PeekBack or PeekMode.PeekForward))
            return;
        bool back = _peekMode == PeekMode.PeekBack;
        if (Millimetres(_peekParameter) <= _commitDragDistance)
        {
            _peekMode = back ? PeekMode.ResetBack : PeekMode.ResetForward;
            return;
        }

        // Set before the turn starts, because OnStep does nothing while a page turns and would
        // find the old peek afterwards.
        _peekMode = PeekMode.Idle;
        if (back)
            OnPrevious();
        else
            OnNext();
    }
}

/*
 * Keeps the state of a press on the topmost proxy: a press makes it hot, OnStep begins the hold
 * once enough time has gathered, and a release clears both flags.
 */
namespace Vq8;

/// <summary>Tells a press that is held from a tap.</summary>
public sealed class PointerAftertouch : PointerProxy<PointerAftertouch, PointerAftertouchTarget>, IPointerDown, IPointerUp
{
    private const float HOLD_TIME = 0.2f;

    /// <summary>Every press counts as a hold at once.</summary>
    public bool instantaneous = true;

    private float _timer;
    private bool _hot;
    private bool _active;

    public void OnPointerDown(PointerEvent pointer)
    {
        PointerAftertouch top = Topmost;
        (top._timer, top._hot) = (0, true);
        if (top.instantaneous)
            top.BeginHold();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        PointerAftertouch top = Topmost;
        // Must be read before the flags are cleared.
        bool thru = !top._active;
        top._hot = top._active = false;
        Receiver?.OnPointerAftertouchEnd(top, pointer, thru);
    }

    protected override void OnStep()
    {
        // Time gathers only while hot and not yet active, so a press begins its hold once.
        if (_hot && !_active && (_timer += Clock.Delta) >= HOLD_TIME)
            BeginHold();
    }

    private void BeginHold()
    {
        _active = true;
        Receiver?.OnPointerAftertouchBegin(this);
    }
}

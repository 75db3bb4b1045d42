/*
 * Gathers the frame's touches that belong to the world into a TouchState and hands them to its
 * owner. All are filtered through Follow before the first HandleTouch, so the owner sees the final
 * count. The buffers are swapped last, which makes this frame's touches the previous ones at the
 * next call.
 */
namespace Heist;

/// <summary>Filters the frame's touches for a player's control: a press on the interface never reaches the world.</summary>
public static class TouchController
{
    public static void UpdateTouches(Touchable owner, TouchState state)
    {
        state.count = 0;
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            Touch touch = Input.Touches[i];
            if (Follow(state, touch.FingerId, touch.Phase))
                state.AddTouch(new TouchInfo(touch.FingerId, touch.Phase, touch.Position));
        }
        for (int i = 0; i < state.count; i++)
            owner.HandleTouch(state, i);
        (state.current, state.previous) = (state.previous, state.current);
    }

    private static bool Follow(TouchState state, int finger, TouchPhase phase)
    {
        // Finger 3, for example, owns bit 8 of the mask.
        int bit = 1 << finger;
        bool followed = (state.mask & bit) != 0;
        switch (phase)
        {
            case TouchPhase.Began when Pointers.Pressed && !Pointers.InterfaceHasPress:
                state.mask |= bit;
                return !followed;
            case TouchPhase.Began:
                state.mask &= ~bit;
                return false;
            case TouchPhase.Ended:
                state.mask &= ~bit;
                // The finger is forgotten, yet its last touch is still passed on, so that the
                // owner learns of the release.
                return followed;
            default:
                return followed && phase != TouchPhase.Cancelled;
        }
    }
}

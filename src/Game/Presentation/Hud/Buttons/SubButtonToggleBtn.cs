/*
 * Tells a tap from a hold by time. OnPointerDown restarts the timer, OnStep opens the fan at
 * HOLD_TIME, and OnPointerUp passes the tap on or clicks the chosen button, then closes the fan.
 * Meanwhile the sub-buttons set and clear activeSubButton as the pointer slides over them.
 */
namespace Heist;

/// <summary>Held, it opens a fan of buttons to slide onto; a short tap goes through to the thief.</summary>
public sealed class SubButtonToggleBtn : Component, IPointerDown, IPointerUp
{
    private const float HOLD_TIME = 0.2f;

    public Image? image;
    public SceneObject[] subButtons = [];
    public bool useEventAlphaThreshold = true;

    private GameController? _gameController;
    private float _timer;
    private bool _down;
    private bool _active;

    public SubButton? activeSubButton { get; private set; }

    public void SelectButton(SubButton button) => activeSubButton = button;

    public void DeselectButton(SubButton button)
    {
        // Only the current choice may clear itself, so enter and exit events can come in either
        // order.
        if (activeSubButton == button)
            activeSubButton = null;
    }

    public void ActivateSubButtons(bool active)
    {
        _down = _active = active;
        foreach (SceneObject button in subButtons)
        {
            // Read on each call, so a changed interactable shows when the fan next opens. Each
            // entry must carry a SubButton.
            button.Get<Image>()?.Colour = button.Get<SubButton>()!.interactable ? Colour.White : Colour.Grey;
            button.Active = active;
        }
    }

    public void OnPointerDown(PointerEvent pointer) => (_timer, _down) = (0, true);

    public void OnPointerUp(PointerEvent pointer)
    {
        // With 0.15 seconds counted the fan is still closed and this is a tap; from 0.2 on it is
        // open and the choice counts.
        if (_down && !_active)
        {
            PassTap(pointer.Position);
        }
        else if (activeSubButton != null)
        {
            if (activeSubButton.interactable)
                activeSubButton.OnClick();
            // Cleared so that the next hold starts without a choice.
            activeSubButton = null;
        }
        ActivateSubButtons(false);
    }

    protected override void OnCreate()
    {
        if (useEventAlphaThreshold)
            image.Live()?.LeastAlphaForHits = SubButton.LEAST_ALPHA;
        ActivateSubButtons(false);
        _gameController = GameController.instance;
    }

    protected override void OnStep()
    {
        // Once _active is set the timer stands still, so the fan opens once for each press.
        if (_down && !_active && (_timer += Clock.Delta) >= HOLD_TIME)
            ActivateSubButtons(true);
    }

    private void PassTap(Vector2 position)
    {
        if (_gameController == null || _gameController.localThief == null)
            return;
        // A tap is known only at its release, so the start of the touch is sent late, at the
        // release position and directly before its end.
        _gameController.localThief.HandleTouch(0, TouchPhase.Began, position);
        _gameController.localThief.HandleTouch(0, TouchPhase.Ended, position);
    }
}

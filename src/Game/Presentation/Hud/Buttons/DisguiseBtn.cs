/*
 * Turns pointer contact into orders for the local thief, according to _mode. The pointer events go
 * through Touch, which notes in _triggered whether an active button is being touched.
 * TriggerButton settles such a touch when the button is greyed or disabled: it lets the thief go,
 * or takes the disguise off.
 */
namespace Heist;

/// <summary>Held, it keeps a disguised thief still; in its other mode it takes the disguise off.</summary>
public sealed class DisguiseBtn : Component, IPointerEnter, IPointerExit, IPointerDown
{
    public Mode _mode;
    public Image _image = null!;
    public Colour _activeColour = Colour.White;
    public Colour _inactiveColour = Colour.Black;

    private GameController? _gameController;
    private bool _triggered;
    private bool _activated;

    public enum Mode
    {
        HoldStill,
        ExitDisguise,
    }

    private ThiefPlayer? Player => _gameController != null ? _gameController.localThief : null;

    public void OnHoldStill(bool hold) => Player.Live()?.SetAgentMode(hold ? AgentMode.Stopped : AgentMode.None);

    public void OnRemoveDisguise()
    {
        Player.Live()?.ExitDisguise();
        // Puts the agent mode back to None, in case the thief was being held still.
        OnHoldStill(false);
    }

    public void OnPointerEnter(PointerEvent pointer) => Touch(true);

    public void OnPointerDown(PointerEvent pointer) => Touch(true);

    public void OnPointerExit(PointerEvent pointer) => Touch(false);

    public void TriggerButton()
    {
        if (_triggered && _mode == Mode.ExitDisguise)
            OnRemoveDisguise();
        else if (_triggered)
            OnHoldStill(false);
        // Cleared so that a second call, as when OnDisable follows Enable(false), does nothing.
        _triggered = false;
    }

    public void Enable(bool active)
    {
        _activated = active;
        _image.Colour = active ? _activeColour : _inactiveColour;
        if (!active)
            TriggerButton();
    }

    protected override void OnStart() => _gameController = GameController.instance;

    protected override void OnDisable() => TriggerButton();

    private void Touch(bool touched)
    {
        if (_mode == Mode.HoldStill)
            OnHoldStill(touched);
        // Sliding off clears the mark, so a later TriggerButton leaves the disguise on.
        _triggered = touched && _activated;
    }
}

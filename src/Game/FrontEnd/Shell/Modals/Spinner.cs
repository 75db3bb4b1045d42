/*
 * Counts its waiters in _showCounter, so the background and the opening cue change only when the
 * first waiter comes and the last one goes. Each Show restarts the sound's time and picks a
 * variation again, even when the spinner is turning already. Two Shows and one Hide leave the
 * count at 1 and the spinner up.
 */
namespace Heist;

/// <summary>Turns while anybody waits: every <see cref="Show"/> needs its <see cref="Hide"/>. Its sound gives up after a few seconds.</summary>
public sealed class Spinner : Component
{
    private const float SOUND_TIME = 5;

    internal SceneObject?[] _variations = [];
    internal Image? _background;
    internal SpotEffectWithFade? _spot;
    internal string _spotShowCue = "";
    internal string _spotHideCue = "";

    private int _showCounter;
    private float _spotTimer;

    public bool isShowing => _showCounter > 0;

    public void Show()
    {
        if (_showCounter++ == 0)
        {
            _background.Live()?.Enabled = true;
            _spot.Live()?.CueInWithName(_spotShowCue);
        }
        if (_spot != null)
            _spotTimer = SOUND_TIME;
        ShowOnly(Dice.Range(0, _variations.Length));
    }

    public void Hide()
    {
        // The old value is compared, so 1 means that the last waiter has just gone.
        if (_showCounter-- == 1)
        {
            _background.Live()?.Enabled = false;
            // Once OnStep has run the timer out, the hide cue has been played already and must not
            // come twice.
            if (_spotTimer > 0)
                _spot.Live()?.CueInWithName(_spotHideCue);
            ShowOnly(-1);
        }
        if (_showCounter < 0)
            Debug.LogError("Spinner ref counter is negative");
    }

    protected override void OnStep()
    {
        if (isShowing && _spotTimer > 0 && (_spotTimer -= Clock.Delta) <= 0)
            _spot.Live()?.CueInWithName(_spotHideCue);
    }

    /// <summary>
    /// An index that fits no variation, such as the -1 from Hide, switches them all off.
    /// </summary>
    private void ShowOnly(int variation)
    {
        for (int i = 0; i < _variations.Length; i++)
            _variations[i].Live()?.Active = i == variation;
    }
}

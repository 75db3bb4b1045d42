/*
 * Holds the camera volume that applies to this thief and raises the exit and enter events when a
 * different one is assigned.
 */
namespace Heist;

// The volumes that change how cameras look at the thief.
public partial class Thief
{
    private CameraTweakVolume? _tweakVolume;

    public CameraTweakVolume? SpectatorTweakVolume { get; set; }
    public ThiefEvent? OnThiefEnteredCameraTweakVolume { get; set; }
    public ThiefEvent? OnThiefExitedCameraTweakVolume { get; set; }

    public CameraTweakVolume? TweakVolume
    {
        get => _tweakVolume;
        set
        {
            if (_tweakVolume == value)
                return;

            // While exit listeners run, the getter still returns the old volume; enter listeners
            // already see the new one.
            if (_tweakVolume != null)
                OnThiefExitedCameraTweakVolume?.Invoke();
            _tweakVolume = value;
            if (value != null)
                OnThiefEnteredCameraTweakVolume?.Invoke();
        }
    }
}

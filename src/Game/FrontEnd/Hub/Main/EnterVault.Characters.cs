/*
 * Plays the reactions of the two characters after a round and, between rounds, their showpieces.
 * CountDownToAdvertising runs a timer down by Clock.Delta, cues the character whose turn it is,
 * hands the turn to the other and draws a new wait. TriggerCharacterEORReaction sends the same
 * triggers to both animators.
 */
namespace FE;

// The thief and the sniper who stand in the vault.
public sealed partial class EnterVault
{
    public const string _animIdWin = "isWin";
    public const string _animIdWinIndex = "winIndex";
    public const string _animIdThiefFail = "ThiefFail";
    public const string _animIdSniperFail = "SniperFail";

    public MenuCharacter thiefCharacter = null!;
    public MenuCharacter sniperCharacter = null!;
    public Animator thief3DAnimator = null!;
    public Animator sniper3DAnimator = null!;

    /// <summary>Seconds between two showpieces.</summary>
    public float _minAdvertisingTime = 30;
    public float _maxAdvertisingTime = 60;

    private float _advertisingTimer;
    private MenuCharacter? _advertisingCharacter;

    public void SetAdvertisingTimer() => _advertisingTimer = Dice.Range(_minAdvertisingTime, _maxAdvertisingTime);

    public void TriggerCharacterEORReaction(GameRole role, bool win)
    {
        bool hasPlayed = role is GameRole.Sniper or GameRole.Thief;
        // About half of the wins get the common index 0. A sniper's win with a roll of 0.7 gives
        // 1, a thief's gives 2, and a roll of 0.5 gives 0 for either.
        int winIndex =
            !win || !hasPlayed || Dice.Value <= 0.5f ? 0
            : role == GameRole.Sniper ? 1
            : 2;
        foreach (Animator character in (Animator[])[thief3DAnimator, sniper3DAnimator])
        {
            if (win)
                character.SetTrigger(_animIdWin);
            // Without a played role a win sets the trigger but leaves the index alone, and a loss
            // sets nothing.
            if (win && hasPlayed)
                character.SetInt(_animIdWinIndex, winIndex);
            else if (hasPlayed)
                character.SetTrigger(role == GameRole.Sniper ? _animIdSniperFail : _animIdThiefFail);
        }
    }

    private void CountDownToAdvertising()
    {
        // Held at zero, so if no character is set yet, the showpiece comes as soon as one is.
        _advertisingTimer = Math.Max(0, _advertisingTimer - Clock.Delta);
        if (_advertisingTimer > 0 || _advertisingCharacter == null)
            return;
        _advertisingCharacter.CueAdvertising();
        _advertisingCharacter = _advertisingCharacter == sniperCharacter ? thiefCharacter : sniperCharacter;
        SetAdvertisingTimer();
    }
}

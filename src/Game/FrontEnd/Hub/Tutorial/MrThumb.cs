/*
 * Steers the guide's animator by two triggers, two named states and one integer for his mood. Show
 * sets one trigger and withdraws its opposite, while Reset and the emotes go straight to a state
 * through Play. Emotes are dropped unless Visible holds, so Show(true) has to come first.
 */
namespace FE;

/// <summary>The tutorial's guide: he comes, talks, is pleased and goes, all by his animator.</summary>
public sealed class MrThumb : Component
{
    public const int EmoteIdle = 0;
    public const int EmoteTalk = 1;
    public const int EmoteHappy = 2;

    public const string _stateStart = "Start";
    public const string _animShow = "start";
    public const string _animHide = "stop";
    public const string _animEmoteType = "EmoteType";
    public const string _stateHub = "Hub";

    private const int EmoteHidden = -1;

    private static readonly AnimName _idStart = _stateStart;
    private static readonly AnimName _idShow = _animShow;
    private static readonly AnimName _idHide = _animHide;
    private static readonly AnimName _idEmoteType = _animEmoteType;
    private static readonly AnimName _idHub = _stateHub;

    private bool _showTriggered;

    /// <summary>
    /// Still false while the animator has yet to take up the show trigger, so an emote cannot jump
    /// past his entrance.
    /// </summary>
    public bool Visible => _showTriggered && !_animator.IsPending(_idShow);

    private Animator _animator => field = field.Live() ?? Object.Get<Animator>()!;

    public void Show(bool show)
    {
        _showTriggered = show;
        _animator.SetTrigger(show ? _idShow : _idHide);
        // The opposite trigger may still be waiting from an earlier call and would undo this one.
        _animator.ResetTrigger(show ? _idHide : _idShow);
        if (!show)
            _animator.SetInt(_idEmoteType, EmoteHidden);
    }

    public void Reset() => Play(_idStart, EmoteIdle);

    public void Emote(int type)
    {
        if (Visible)
            Play(_idHub, type);
    }

    public void Speak() => Emote(EmoteTalk);

    public void Idle() => Emote(EmoteIdle);

    public void BeHappy() => Emote(EmoteHappy);

    private void Play(AnimName state, int emote)
    {
        // A trigger left waiting would pull the animator out of the state chosen below.
        _animator.ResetTrigger(_idShow);
        _animator.ResetTrigger(_idHide);
        _animator.SetInt(_idEmoteType, emote);
        _animator.Play(state);
    }
}

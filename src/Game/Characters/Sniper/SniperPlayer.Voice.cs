/*
 * Plays a remark unless another was made too recently. Say sends a method's name after a delay, so
 * its argument must match one of the public chatter methods here.
 */
namespace Heist;

// The sniper's remarks.
public partial class SniperPlayer
{
    public const float CHATTER_DELAY = 0.333f;

    private const float HEAD_SHOT_SILENCE = 3;
    private const float FAILURE_SILENCE = 2;
    private const float NEAR_MISS_SILENCE = 5;

    public FoleyAsset? hitVoiceFoley;
    public FoleyAsset? missVoiceFoley;
    public FoleyAsset? failVoiceFoley;

    private float _chatterTimer;

    /// <summary>Speaks one of the three lines below a moment from now.</summary>
    public void Say(string line, float delay) => Object.SendAfter(delay, line);

    public void HeadShotChatter() => Chatter(hitVoiceFoley, HEAD_SHOT_SILENCE);

    public void FailureChatter() => Chatter(failVoiceFoley, FAILURE_SILENCE);

    public void NearMissChatter() => Chatter(missVoiceFoley, NEAR_MISS_SILENCE);

    private void Chatter(FoleyAsset? line, float silence)
    {
        // Blocks until the timer falls below 1, so a silence of 5 lasts about 4 seconds.
        if (_chatterTimer >= 1 || gameController == null)
            return;

        audio.PlayDub(line);
        _chatterTimer = silence;
    }
}

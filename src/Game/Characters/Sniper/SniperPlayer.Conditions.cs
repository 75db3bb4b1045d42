/*
 * Switches and shakes the local sniper's display when a sixteen hit or a stun begins, and adds the
 * time it lasted to the seat's totals when it ends. The start times are kept between the paired
 * calls, and UpdateStunned pushes the aim at each step of a stun.
 */
namespace Heist;

// What the thieves' rockets do to the scope.
public partial class SniperPlayer
{
    private const float STUN_WOBBLE = 0.001f;
    private const float STUN_WOBBLE_RATE = 3;

    private float SixteenStartTime;
    private float StunnedStartTime;

    /// <summary>
    /// The hit and stun handlers do nothing without it, so a remote sniper or one without a display
    /// yet counts no time.
    /// </summary>
    private bool hasOwnScope => isLocal && sniperUI != null;

    protected override void OnDecoyReward(int quality) => seat.decoysShotDown++;

    protected override void OnHitBySixteen(bool eightBit)
    {
        if (!hasOwnScope)
            return;

        SixteenStartTime = gameController.gameTimer;
        if (eightBit)
            sniperUI!.SwitchToEightBitRender();
        else
            sniperUI!.SwitchToSixteenBitRender();
        sniperUI.Shake(GameController.parameters.sniperHUDShakeAmplitude, GameController.parameters.sniperHUDHitBySixteenShakeDuration);
    }

    protected override void OnSixteenEnd()
    {
        if (!hasOwnScope)
            return;

        seat.sixteenTime += gameController.gameTimer - SixteenStartTime;
        sniperUI!.SwitchToNormalRender();
    }

    protected override void OnStunned()
    {
        if (!hasOwnScope)
            return;

        StunnedStartTime = gameController.gameTimer;
        sniperUI!.Shake(GameController.parameters.sniperHUDShakeAmplitude, GameController.parameters.sniperHUDStunnedShakeDuration);
    }

    protected override void OnStunnedEnd()
    {
        if (hasOwnScope)
            seat.stunnedTime += gameController.gameTimer - StunnedStartTime;
    }

    /// <summary>
    /// Each push is 0.001 half-angle radians, about 0.11 degrees, and its direction turns by 3
    /// radians a second, so the aim circles about every 2.1 seconds.
    /// </summary>
    private void UpdateStunned()
    {
        if (!isStunned)
            return;

        (float sin, float cos) = MathF.SinCos(STUN_WOBBLE_RATE * gameController.gameTimer);
        NudgeAim(new Vector2(sin, cos) * STUN_WOBBLE);
    }
}

/*
 * Starts and ends the thief's dodge roll on every peer through one remote call, rpcJump, whose
 * byte holds either the roll to play or an end mark. Each start rewinds a countdown, and
 * UpdateDodgeTimer raises dodgeTimeout when it runs out.
 */
namespace Heist;

public partial class Thief
{
    public const float kMinTimeBetweenDodges = 1.5f;
    public const float kMaxTimeBetweenDodges = 2;

    private const int END_OF_DODGE = 255;

    private static readonly AnimName DodgeState = "roll_01";
    private static readonly AnimName VanDiveTag = "enter_van";

    public WeightedDecayRandom dodgeRandom = null!;
    public bool dodgeFlag;
    public bool dodgeTimeout;
    public float dodgeTimer;

    public bool isDodging => dodgeFlag;
    public bool isInDodgeAnim => animator.CurrentState(kBaseLayer).IsNamed(DodgeState);
    public bool isInVanDiveAnim => animator.CurrentState(kBaseLayer).HasTag(VanDiveTag);

    public void Dodge()
    {
        int index = dodgeRandom.Draw();
        if (inGame)
            roomView.Call(nameof(rpcJump), RoomTargets.All, (byte)index);
    }

    public void EndDodge()
    {
        if (inGame && dodgeFlag)
            roomView.Call(nameof(rpcJump), RoomTargets.All, (byte)END_OF_DODGE);
    }

    [RemoteCall]
    public void rpcJump(byte index)
    {
        // Read as signed, 0 to 127 start a roll, while 128 to 255 end it: END_OF_DODGE, 255,
        // becomes -1. The animator gets -1 for any of those.
        dodgeFlag = (sbyte)index >= 0;
        animator.SetInt(ThiefParam.kDistChoiceID, dodgeFlag ? index : -1);
        if (!dodgeFlag)
            return;

        animator.SetTrigger(ThiefParam.kRollID);
        dodgeTimeout = false;
        dodgeTimer = kMaxTimeBetweenDodges;
    }

    private void UpdateDodgeTimer()
    {
        if (dodgeTimeout)
            return;

        dodgeTimer -= Clock.Delta;
        dodgeTimeout = dodgeTimer <= 0;
    }
}

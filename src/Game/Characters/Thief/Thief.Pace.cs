/*
 * Derives the thief's speed multiplier from the multipliers that AddWalkRunMul pushes and
 * SubWalkRunMul pops. Both keep only a count and a sum of shares, not the values themselves, and
 * then recompute walkRunMultiplier. The pace queries read that result and walkRunCurrent.
 */
namespace Heist;

public partial class Thief
{
    private const int TOO_MANY_WALK_RUN_MULS = 100;

    /// <summary>The round's report names them all, and must stay as short as the server takes it.</summary>
    private const int MOST_RUNS = 200;

    public float walkRunCurrent;
    public float walkRunTarget;
    public float walkRunMultiplier = 1;
    public int walkRunMulCnt;
    public Fixed16 walkRunMulSum;

    public bool travelSlow => walkRunMultiplier <= 0.99f;
    public bool sprinting => !inCover && !isOnTipToes && walkRunCurrent > 1.1f * GameController.parameters.jogSpeed && stamina > 0;
    public bool jogging => !inCover && walkRunCurrent > GameController.parameters.walkSpeed && !sprinting;

    private static bool excessesAddUp => PlayerProfile.instance.Live() is { } profile && profile.newSpeedCalc;

    /// <summary>Pushes a speed multiplier; whoever pushes one pops the same value again.</summary>
    public void AddWalkRunMul(float mul)
    {
        if (++walkRunMulCnt >= TOO_MANY_WALK_RUN_MULS)
            Debug.LogError("AddWalkRunMul: added 100 walk run muls, that is crazy");
        walkRunMulSum += WalkRunShare(mul);
        UpdateWalkRunMultiplier();
    }

    public void SubWalkRunMul(float mul)
    {
        if (walkRunMulCnt > 0)
            walkRunMulCnt--;
        else
            Debug.LogError("SubWalkRunMul: subbed walk run muls too many times");
        walkRunMulSum -= WalkRunShare(mul);
        UpdateWalkRunMultiplier();
    }

    [RemoteCall]
    public void rpcMoveSpeed(float speed, float dist)
    {
        // Speed and distance are added as a pair, so the count of one list caps both.
        if (seat.moveSpeeds.Count >= MOST_RUNS)
            return;
        seat.moveSpeeds.Add(speed);
        seat.moveDistances.Add(dist);
    }

    /// <summary>
    /// A share cancels only if the profile's setting is the same at the push and at the pop. With
    /// excesses adding up, 1.5 and 0.75 have the shares 0.5 and -0.25.
    /// </summary>
    private static Fixed16 WalkRunShare(float mul) => (Fixed16)(excessesAddUp ? mul - 1 : mul);

    private void UpdateWalkRunMultiplier()
    {
        // With nothing pushed the result is exactly 1, whatever rounding has left in the sum, and
        // the mean below does not divide by zero.
        if (walkRunMulCnt == 0)
            walkRunMultiplier = 1;
        else
            walkRunMultiplier = excessesAddUp ? (float)walkRunMulSum + 1 : (float)walkRunMulSum / walkRunMulCnt;
    }
}

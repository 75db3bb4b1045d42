namespace Heist;

// Stepping out of cover to mock the sniper, or to throw something at him.
public partial class ThiefController
{
    private const float TAUNT_DELAY_IN_COVER = 0.1f;
    private const float TAUNT_BLEND_RATE = 7;

    public virtual bool CanTaunt(bool outOfCover) => (thief.inCover || (outOfCover && agentIsStopped)) && thief.canTaunt;

    public void Taunt(bool taunt, bool force)
    {
        if (force || taunt != thief.inTaunt)
        {
            thief.inTaunt = taunt;
            thief.tauntDelay = thief.inCover ? TAUNT_DELAY_IN_COVER : 0;
            thief.madeItToFirstCover = true;
            CoverExitSide side = thief.coverPoint != null ? thief.coverPoint.exitSide : CoverExitSide.Left;
            thief.SetTaunt(taunt && !thief.inDisguise && !thief.inGroundhog, noCover: !thief.inCover, (int)side);
        }

        if (!taunt && thief.tauntToSprint)
            thief.tauntTime = 0;
        thief.tauntToSprint = false;
    }

    public void CancelTaunt(bool force)
    {
        Taunt(false, force);
        thief.tauntTime = 0;
    }

    /// <summary>Lets the taunt end in a leap into the run instead of a step back behind the cover.</summary>
    public void TauntIntoSprint()
    {
        if (!thief.canTauntIntoSprint)
            return;

        thief.tauntToSprint = true;
        if (thief.isTaunting)
            thief.SetTauntToSprint(true);
    }

    private static float Blend(float weight, bool rising, float dt) => Maths.Clamp01(weight + (rising ? dt : -dt) * TAUNT_BLEND_RATE);

    private void BlendTaunt(float dt)
    {
        if (thief.coverPoint == null || (thief.tauntDelay = MathF.Max(thief.tauntDelay - dt, 0)) > 0)
            return;

        bool steppedOut = thief.isTaunting || thief.isEnteringThrow;
        if (!steppedOut && thief.tauntTime == 0 && thief.throwTime == 0)
            return;

        thief.throwTime = Blend(thief.throwTime, thief.isEnteringThrow, dt);
        thief.tauntTime = Blend(thief.tauntTime, thief.isTaunting, dt);
        float weight = MathF.Max(thief.throwTime, thief.tauntTime);
        if (thief.inCover)
            Object.Position = thief.coverPoint.GetTauntPosition(gameController.floorLayers, weight);

        Object.Rotation = steppedOut
            ? Rotations.Slerp(Object.Rotation, Rotations.Look((gameController.sniperSpawnPoint.Position - Object.Position).Flat), weight)
            : Rotations.Slerp(thief.coverPoint.Object.Rotation, Object.Rotation, weight);
        if (!thief.isTaunting && weight == 0)
            thief.inTaunt = false;
    }
}

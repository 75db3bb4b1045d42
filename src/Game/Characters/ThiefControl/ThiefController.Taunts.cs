namespace Heist;

// Stepping out of cover to mock the sniper, or to throw something at him.
public partial class ThiefController
{
    private const float TAUNT_DELAY_IN_COVER = 0.1f;
    private const float TAUNT_BLEND_RATE = 7;

    private bool tauntToSprint;
    private float tauntDelay;

    // How far the thief has stepped out, from 0 to 1.
    private float tauntTime;
    private float throwTime;

    public bool inTaunt { get; private set; }

    public virtual bool CanTaunt(bool outOfCover) => (thief.inCover || (outOfCover && agentIsStopped)) && thief.canTaunt;

    public void Taunt(bool taunt, bool force)
    {
        if (force || taunt != inTaunt)
        {
            inTaunt = taunt;
            tauntDelay = thief.inCover ? TAUNT_DELAY_IN_COVER : 0;
            madeItToFirstCover = true;
            CoverExitSide side = thief.coverPoint != null ? thief.coverPoint.exitSide : CoverExitSide.Left;
            thief.SetTaunt(taunt && !thief.inDisguise && !thief.inGroundhog, noCover: !thief.inCover, (int)side);
        }

        if (!taunt && tauntToSprint)
            tauntTime = 0;
        tauntToSprint = false;
    }

    public void CancelTaunt(bool force)
    {
        Taunt(false, force);
        tauntTime = 0;
    }

    /// <summary>Lets the taunt end in a leap into the run instead of a step back behind the cover.</summary>
    public void TauntIntoSprint()
    {
        if (!thief.canTauntIntoSprint)
            return;

        tauntToSprint = true;
        if (thief.isTaunting)
            thief.SetTauntToSprint(true);
    }

    private static float Blend(float weight, bool rising, float dt) => Maths.Clamp01(weight + (rising ? dt : -dt) * TAUNT_BLEND_RATE);

    private void BlendTaunt(float dt)
    {
        if (thief.coverPoint == null || (tauntDelay = MathF.Max(tauntDelay - dt, 0)) > 0)
            return;

        bool steppedOut = thief.isTaunting || thief.isEnteringThrow;
        if (!steppedOut && tauntTime == 0 && throwTime == 0)
            return;

        float before = MathF.Max(throwTime, tauntTime);
        throwTime = Blend(throwTime, thief.isEnteringThrow, dt);
        tauntTime = Blend(tauntTime, thief.isTaunting, dt);
        float weight = MathF.Max(throwTime, tauntTime);
        if (thief.inCover)
        {
            // Whoever has only just arrived is still on his way into the cover, and steps out from where he is.
            Vector3 aside = Object.Position - thief.coverPoint.GetTauntPosition(gameController.floorLayers, before);
            Object.Position = thief.coverPoint.GetTauntPosition(gameController.floorLayers, weight) + aside * (1 - weight);
        }

        // Once he has set out, his cover is the next one, and how that lies does not concern him yet.
        if (steppedOut)
        {
            Object.Rotation = Rotations.Slerp(
                Object.Rotation,
                Rotations.Look((gameController.sniperSpawnPoint.Position - Object.Position).Flat),
                weight
            );
        }
        else if (thief.inCover)
        {
            Object.Rotation = Rotations.Slerp(thief.coverPoint.Object.Rotation, Object.Rotation, weight);
        }

        if (!thief.isTaunting && weight == 0)
            inTaunt = false;
    }
}

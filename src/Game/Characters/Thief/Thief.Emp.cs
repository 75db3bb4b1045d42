/*
 * Runs a pulse that grows from the thief over a set time and defuses the active sniper traps it
 * reaches. StartEmp sets the clock, the prop and the effect; UpdateEmp, called once a frame,
 * widens the radius and clears everything up when time is out.
 */
namespace Heist;

// The pulse that puts out the traps around the thief.
public partial class Thief
{
    public int empIndex = InvalidGadget;

    private float empTime;
    private float empTimer;
    private float empRadius;
    private SceneObject? empFx;

    private static void DefuseTrapsWithin(Vector3 centre, float radius)
    {
        // Backwards, because a defused trap may leave the list inside the call.
        List<SniperTrap> traps = SignalGrid.List<SniperTrap>();
        for (int i = traps.Count - 1; i >= 0; i--)
        {
            if (traps[i].isActive && Vector3.DistanceSquared(traps[i].Object.Position, centre) < radius * radius)
                traps[i].Defuse();
        }
    }

    private void StartEmp(int index, EMPGadgetData emp)
    {
        empIndex = index;
        // Set before ShowFx, which reads empTimer as the life of the effect.
        empTimer = empTime = emp.effectDuration;
        empRadius = emp.radius;
        HoldProp(BoneRole.RightHand, assets.EMPDeviceTemplate, 0, float.PositiveInfinity);
        Recycle(ref empFx);
        empFx = ShowFx(EffectType.EMP);
    }

    private void UpdateEmp()
    {
        if (empIndex < 0)
            return;

        empTimer -= Clock.Delta;
        if (empTimer < 0)
        {
            DestroyProp();
            Recycle(ref empFx);
            empIndex = InvalidGadget;
            return;
        }

        // Grows evenly as the timer falls: with radius 10, time 4 and 1 left, it is 10 * (1 - 1 /
        // 4) = 7.5.
        float radius = empRadius * (1 - empTimer / empTime);
        empFx.Live()?.LocalScale = new Vector3(radius);
        if (thiefController != null)
            DefuseTrapsWithin(EffectBone(assets.EMPFxBone).Position, radius);
    }
}

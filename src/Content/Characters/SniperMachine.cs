/*
 * Builds the state machine of a sniper once and hands the same one to every reader of Shared.
 * Shots and walking can break in from any state, while reloading and guarding start from the aim
 * and return to it when their bool goes off.
 */
namespace Content.Characters;

/// <summary>A sniper aims until told otherwise: trigger "Fire", bools "Reload" and "Guard", float "Speed" to walk his beat.</summary>
public static class SniperMachine
{
    /// <summary>
    /// Builds again only when Live gives null for the stored machine.
    /// </summary>
    public static StateMachine Shared => field = field.Live() ?? Build();

    private static StateMachine Build()
    {
        const float Walking = 0.1f;
        StateMachine machine = new StateMachine("Sniper").Trigger("Fire").Bools("Reload", "Guard").Float("Speed");
        MachineLayer layer = machine.Base;
        MachineState aim = layer.Add("Aim", Clips.Named("aim"));
        MachineState fire = layer.Add("Fire", Clips.Named("fire"));
        MachineState reload = layer.Add("Reload", Clips.Named("reload"));
        MachineState guard = layer.Add("Guard", Clips.Named("stand-guard"));
        MachineState patrol = layer.Add("Patrol", new GaitClip("patrol", Rig.Tall, Gait.Patrol));

        // Restarting lets a second shot cut off the first.
        layer.FromAnyTo(fire, 0.03f).When("Fire").Restarting();
        layer.FromAnyTo(patrol, 0.25f).WhenAbove("Speed", Walking);
        aim.To(reload, 0.15f).When("Reload");
        aim.To(guard, 0.35f).When("Guard");
        fire.To(aim, 0.15f).After(0.5f);
        reload.To(aim, 0.2f).Unless("Reload");
        guard.To(aim, 0.2f).Unless("Guard");
        // Walking ends in the guard pose; with "Guard" off, that passes straight on to the aim.
        patrol.To(guard, 0.25f).WhenBelow("Speed", Walking);
        return machine;
    }
}

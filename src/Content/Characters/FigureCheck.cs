/*
 * Reports how many recipes, clips and states the figures have. Reading them also brings faults in
 * the tables to light: a TableException ends the counting and becomes a fault in the report.
 */
namespace Content.Characters;

internal static class FigureCheck
{
    [Check]
    private static void Run(CheckReport report)
    {
        try
        {
            report.Count("figure recipes", Wardrobe.Masks.Count + Wardrobe.Bags.Count + Wardrobe.Heads.Count + Wardrobe.Rifles.Count);
            report.Count("figure clips", Clips.All.Count);
            StateMachine[] machines = [ThiefMachine.Shared, SniperMachine.Shared];
            report.Count("figure states", machines.Sum(machine => machine.Layers.Sum(layer => layer.States.Count)));
        }
        catch (TableException fault)
        {
            report.Fault("figures", fault.Message);
        }
    }
}

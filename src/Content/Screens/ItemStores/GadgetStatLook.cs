/*
 * Completes a GadgetStat's row with the present value, the difference's colour and the meter. The
 * work is done only when the gadget object or the amount's text has changed since the last time.
 */
namespace Content.Screens;

/// <summary>Puts the present value beside a stat's difference, and fills its bar against the most that any level of the gadget has.</summary>
public sealed class GadgetStatLook : Component
{
    private GadgetData? shown;
    private string? shownAmount;

    public GadgetStat Stat { get; set; } = null!;

    public StatRow Row { get; set; } = null!;

    protected override void OnLateStep()
    {
        if (Stat.gadgetData is not { } gadget || (ReferenceEquals(gadget, shown) && Stat.statAmount.Text == shownAmount))
            return;
        (shown, shownAmount) = (gadget, Stat.statAmount.Text);

        GadgetData next = Stat.showingUpgrade ? gadget.NextLevel! : gadget;
        // An upgrade that leaves this stat's text unchanged shows no present value beside it.
        bool showsDifference = Stat.showingUpgrade && shownAmount != next.GetParamDescription(Stat.index);
        Row.Value.Text = gadget.GetParamDescription(Stat.index);
        Row.Value.Object.Active = showsDifference;
        Row.Difference.Colour = Stat.showingUpgrade ? Theme.Mint : Theme.Text;

        // The floor avoids a division by zero for a stat that is 0 at each level. With a highest
        // value of 40, going from 20 to 30 fills the meter from 0.5 to 0.75.
        float most = MathF.Max(0.001f, Constants.GetGadgetSeries(gadget)!.levels.Values.Max(NumberOf));
        (float now, float then) = (NumberOf(showsDifference ? gadget : next) / most, NumberOf(next) / most);
        // A value that falls with the upgrade is taken as one where less is better.
        Row.Meter.Show(now, then, lessIsBetter: then < now);
    }

    private float NumberOf(GadgetData level) => (float)GadgetStat.NumberIn(level.GetParamDescription(Stat.index));
}

/*
 * Draws a gadget's cooldown: ShowCooldown runs in each step of the cell and moves the wipe every
 * time, but has UpdateCooldown write the remaining time only once a second.
 */
using FE;

namespace Heist;

public sealed partial class GadgetCell
{
    public Image coolDownWipe = null!;
    public Label coolDownTime = null!;

    private float coolDownTick;

    /// <summary>
    /// Days appear only from one day on: 26 hours are given as 1 day and 2 hours, 23 hours without
    /// days.
    /// </summary>
    public void UpdateCooldown() =>
        coolDownTime.Text =
            invItem is not { isCoolingDown: true, coolDownRemaining: var left } ? "00:00:00:00"
            : left.Days < 1 ? TextHelper.FormatStoreText("GADGET_COOL_DOWN_TIME_SHORT", left.Hours, left.Minutes, left.Seconds)
            : TextHelper.FormatStoreText("GADGET_COOL_DOWN_TIME_LONG", left.Days, left.Hours, left.Minutes, left.Seconds);

    private void ShowCooldown()
    {
        bool isCooling = invItem is { isCoolingDown: true };
        coolDownWipe.Object.Active = coolDownTime.Object.Active = isCooling;
        if (!isCooling)
            return;
        coolDownWipe.FillAmount = invItem!.coolDownRemainingPCT;
        if ((coolDownTick -= Clock.Delta) >= 0)
            return;
        coolDownTick += 1;
        UpdateCooldown();
    }
}

/*
 * Picks a bot's gadgets and starts them. ClassifyGadgets files each carried gadget's index under
 * one purpose, and TryGadget, called from the decisions made in cover, goes through the purposes
 * in order of priority until Use starts one. Use makes the bot's aggression draw and asks
 * IsWorthUsing before it calls PrepareGadget. The pause between distractions and the parachute
 * flag are static, so one bot's use holds back the others as well.
 */
namespace Heist;

public partial class ThiefBot
{
    private const float MIN_WAIT_AFTER_GADGET = 3;
    private const float MAX_WAIT_AFTER_GADGET = 5;
    private const float MIN_WAIT_AFTER_GADGET_FAIL = 1;
    private const float MAX_WAIT_AFTER_GADGET_FAIL = 1.5f;
    private const float USED_GADGET_DONT_LEAVE_COVER_DELAY = 0.5f;
    private const float MIN_STAMINA_FOR_GADGET = 0.9f;
    private const int MAX_COVER_POINTS_FOR_DISTRACT = 6;
    private const float MIN_DISTRACT_TIME = 2;
    private const float MAX_DISTRACT_TIME = 7;

    private static float noDistractUntilAfter;
    private static bool usedDrop;

    private readonly int[] gadgets = new int[(int)GadgetType.NUM_TYPES];
    private float gadgetWaitTime;
    private float usedGadgetHoldTime;
    private bool noMoreDisguises;

    private bool preparingGadget => thief.preparation.isRunning;

    public void TryGadget()
    {
        if (gadgetWaitTime > 0)
            return;

        // The chain stops at the first gadget that starts, so one call uses at most one. Because
        // healthPCT is a whole number, the health test passes as soon as the thief is below full
        // health.
        bool used =
            (staminaPCT < MIN_STAMINA_FOR_GADGET && Use(GadgetType.STAMINA))
            || (healthPCT <= 0 && Use(GadgetType.HEALTH))
            || Use(GadgetType.OTHER)
            || (numCoversEntered < MAX_COVER_POINTS_FOR_DISTRACT && Use(GadgetType.DISTRACT))
            || Use(GadgetType.DROP)
            || (!thief.inDisguise && !noMoreDisguises && Use(GadgetType.DISGUISE));

        if (used)
        {
            gadgetWaitTime = Dice.Range(MIN_WAIT_AFTER_GADGET, MAX_WAIT_AFTER_GADGET);
            // TryEnterRunning reads this and keeps the bot in its cover until it has run down.
            usedGadgetHoldTime = USED_GADGET_DONT_LEAVE_COVER_DELAY;
        }
        else
        {
            gadgetWaitTime = Dice.Range(MIN_WAIT_AFTER_GADGET_FAIL, MAX_WAIT_AFTER_GADGET_FAIL);
        }
    }

    /// <summary>
    /// The arms are tried from the top, so a stamina or health tag wins over the data type tested
    /// further down.
    /// </summary>
    private static GadgetType Classify(GadgetData data) =>
        data.tag switch
        {
            GadgetTags.StaminaBoost or GadgetTags.StaminaEase => GadgetType.STAMINA,
            GadgetTags.HealthBoost or GadgetTags.Health or GadgetTags.Antidote => GadgetType.HEALTH,
            _ when data is DisguiseGadgetData or GroundhogGadgetData => GadgetType.DISGUISE,
            GadgetTags.Jammer or GadgetTags.Decoy or GadgetTags.Launch => GadgetType.DISTRACT,
            _ when data is ParachuteGadgetData || data.tag == GadgetTags.Buddy => GadgetType.DROP,
            GadgetTags.TrapDetect or GadgetTags.Emp or GadgetTags.HotPants => GadgetType.TRAP,
            _ => GadgetType.OTHER,
        };

    private void ClassifyGadgets()
    {
        Array.Fill(gadgets, Thief.InvalidGadget);
        for (int index = 0; index < Thief.kMaxGadgets; index++)
        {
            // A purpose holds one index only: of two gadgets with the same purpose, the one with
            // the higher index stays.
            if (GetGadget(index) is { } slot)
                gadgets[(int)Classify(slot.constData)] = index;
        }
    }

    private bool Use(GadgetType type)
    {
        // An aggression of 0.3 lets about three tries in ten through, and 1 lets them all through.
        if (preparingGadget || Draw() > def!.gadgetAggression[(int)type] || thief.isGroundHoggin)
            return false;
        if (type == GadgetType.DISTRACT && Clock.LevelTime <= noDistractUntilAfter)
            return false;

        int index = gadgets[(int)type];
        if (GetGadget(index) is not { } slot || !IsWorthUsing(slot))
            return false;

        PrepareGadget(index);
        usedDrop |= slot.constData is ParachuteGadgetData;
        if (type == GadgetType.DISTRACT)
            noDistractUntilAfter = Clock.LevelTime + Dice.Range(MIN_DISTRACT_TIME, MAX_DISTRACT_TIME);
        return true;
    }

    private bool IsWorthUsing(GadgetSlot slot)
    {
        GadgetData data = slot.constData;
        if (!slot.canActivate || data is GroundhogGadgetData || (usedDrop && data is ParachuteGadgetData))
            return false;
        if (data.tag == GadgetTags.Jammer && gameController.gameJamCount > 0)
            return false;
        // Gadgets that slow the thief get rarer as time runs out: with a multiplier of 5 the
        // chance is 0.2 without time pressure and 0.1 once invTimePressure is 0.5.
        return data.speedMul >= 1 || Draw() < invTimePressure / def!.slowGadgetTimePressureMult;
    }
}

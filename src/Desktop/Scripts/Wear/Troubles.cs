/*
 * Alternates between a sound line and one random fault. Switch rolls the dice, starts with a calm
 * and hooks Step to the frames; Step waits for nextChange, then calls Break after a calm or Calm
 * after a trouble, and both draw the time of the next change.
 */
namespace Desktop;

/// <summary>Breaks the lines to the built-in servers at random, by the seed.</summary>
internal static class Troubles
{
    private const float LongestTrouble = 20;
    private const float LongestCalm = 40;
    private const float LongestDelay = 10;

    private static Random dice = null!;
    private static double nextChange;
    private static bool isCalm;

    [Step("troubles _")]
    private static void Switch(bool on)
    {
        // Unhooked first, so that switching on twice does not run Step twice a frame.
        World.FrameBegan -= Step;
        dice = Monkey.NewDice();
        // Comes after the dice, which it rolls, and runs for off as well, so that no fault
        // outlasts the switch.
        Calm();
        if (on)
            World.FrameBegan += Step;
    }

    private static void Step()
    {
        if (Clock.ExactRealTime < nextChange)
            return;
        if (isCalm)
            Break();
        else
            Calm();
    }

    private static void Calm()
    {
        ServerSteps.Line.Mend();
        EngagementSteps.Up();
        (isCalm, nextChange) = (true, Clock.ExactRealTime + dice.NextSingle() * LongestCalm);
    }

    private static void Break()
    {
        HinderedLine line = ServerSteps.Line;
        // Of the ten rolls, 0 and 1 cut the line, 2 to 5 slow it, 6 to 8 lose an answer and 9
        // takes the engagement side down.
        switch (dice.Next(10))
        {
            case < 2:
                line.IsDown = true;
                break;
            case < 4:
                line.Delay = dice.NextSingle();
                break;
            case < 6:
                line.Delay = dice.NextSingle() * LongestDelay;
                break;
            case < 9:
                line.LoseNextAnswer(HinderedLine.AnyCommand);
                break;
            default:
                EngagementSteps.Down();
                break;
        }
        (isCalm, nextChange) = (false, Clock.ExactRealTime + dice.NextSingle() * LongestTrouble);
    }
}

/*
 * Plays one life's steps in order, the leading preparing ones before the game starts and the rest
 * after it. Steps move the game on themselves, through Frame, Await and Wait. A step reports
 * trouble by throwing StepFailure, which TryPlay prints and turns into false, and the first false
 * ends the play.
 */
using System.Globalization;

namespace Desktop;

/// <summary>Plays the steps of one life, and is what they wait by.</summary>
internal static class ScriptPlayer
{
    public const float UsualPatience = 10;

    /// <summary>The step that is being played, or was the last.</summary>
    public static ScriptStep? Current { get; private set; }

    /// <summary>False when a step could not be done; it then says what was on the screen instead.</summary>
    public static bool Play(IReadOnlyList<ScriptStep> steps, Action startGame)
    {
        DeviceFacts.Culture = CultureInfo.GetCultureInfo("en-US");
        LogSteps.Listen();
        ScreenTour.Watch();
        // Counts just the unbroken run at the head; a preparing step further down is played with
        // the game started.
        int preparations = steps.TakeWhile(step => step.Kind.Prepares).Count();
        if (!steps.Take(preparations).All(TryPlay))
            return false;

        startGame();
        Frame();
        Frame();
        return steps.Skip(preparations).All(TryPlay);
    }

    public static int Frames(float seconds) => Maths.RoundToInt(seconds / HeadlessHost.FixedFrame);

    public static void Frame() => World.Step();

    public static void Await(Func<bool> condition, float seconds, string failure) => Await(condition, seconds, () => failure);

    public static void Await(Func<bool> condition, float seconds, Func<string> failure)
    {
        // The condition is tested before the first frame and after the last, so zero seconds still
        // gives it one chance. It also comes before the quit check, so a step can wait for the
        // quit itself.
        for (int left = Frames(seconds); !condition(); left--)
        {
            if (left <= 0 || World.QuitRequested)
                throw new StepFailure(failure());
            Frame();
        }
    }

    [Step("wait _")]
    public static void Wait(float seconds)
    {
        for (int i = Frames(seconds); i > 0 && !World.QuitRequested; i--)
            Frame();
    }

    private static bool TryPlay(ScriptStep step)
    {
        Current = step;
        try
        {
            // A step that ends the life may follow a quit, as a next life needs the date it
            // leaves.
            if (World.QuitRequested && !step.Kind.EndsLife)
                throw new StepFailure("the game has ended before this step");
            step.Play();
            return true;
        }
        catch (StepFailure failure)
        {
            Console.Error.WriteLine($"{step.Place}: {step.Source}: {failure.Message}");
            Console.Error.WriteLine($"On the screen: {string.Join(", ", ScreenProbe.List())}");
            return false;
        }
    }
}

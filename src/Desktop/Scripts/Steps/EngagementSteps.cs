/*
 * Makes the built-in engagement service answer badly, late or not at all, by setting two hooks:
 * Trouble on the service and Lag on Internet. A step overwrites its hook, so a delay and a silence
 * do not add up, and the hindrance stays until another step replaces it or "engagement up" clears
 * both.
 */
using Server.Engagement;

namespace Desktop;

/// <summary>The steps that hinder the built-in engagement service. The game's own server is not touched by them.</summary>
internal static class EngagementSteps
{
    private static BuiltInEngagement Service => BuiltInEngagement.Current ?? throw new StepFailure("this needs the built-in server");

    [Step("engagement up", Prepares = true)]
    public static void Up() => (Service.Trouble, Internet.Lag) = (null, null);

    [Step("engagement down", Prepares = true)]
    public static void Down() => Service.Trouble = _ => null;

    [Step("engagement rubbish", Prepares = true)]
    private static void Rubbish() => Service.Trouble = _ => WebAnswer.Text(200, "text/html", "<h1>{\"response_code\": [");

    [Step("engagement delay _", Prepares = true)]
    private static void Delay(float seconds) => Internet.Lag = _ => seconds;

    [Step("engagement silent _", Prepares = true)]
    private static void Silence(string part) =>
        Internet.Lag = address => address.Contains(part, StringComparison.Ordinal) ? float.PositiveInfinity : 0;
}

using FE;
using static Desktop.ScriptPlayer;

namespace Desktop;

/// <summary>The steps that deal with the director.</summary>
internal static class FrontEndSteps
{
    private const float StartingTime = 30;

    /// <summary>Waits until the screen at hand has come in: until then the director would drop the action.</summary>
    [Step("action _")]
    private static void Act(string action)
    {
        Await(
            () => Director.instance.Live() is { isChangingScreen: false, feState: not null },
            UsualPatience,
            "the front end is not at rest"
        );
        Director.instance!.GoTo(action);
        Frame();
    }

    [Step("state _ _")]
    private static void AwaitState(string name, float seconds = UsualPatience) =>
        Await(() => Settled == name, seconds, () => $"the state is {Director.instance.Live()?.feState.Live()?.Name ?? "none"}");

    /// <summary>Through the title, the terms if they are asked for, and the vault door.</summary>
    [Step("enter")]
    private static void Enter()
    {
        Await(() => Settled == "vault_outside" || AsksForTerms, StartingTime, "the title did not end");
        if (AsksForTerms)
            Hands.Tap("TOU_ACCEPT");
        AwaitState("vault_outside", StartingTime);
        Hands.Press(Key.Enter);
        Await(() => Settled is not (null or "vault_outside"), StartingTime, "the door did not open");
    }

    private static bool AsksForTerms => ScreenProbe.Find("TOU_ACCEPT") is { IsUsable: true };

    public static string? Settled =>
        Director.instance.Live() is { isChangingScreen: false, IsFading: false } director ? director.feState.Live()?.Name : null;
}

namespace Heist;

/// <summary>The questions that thieves and snipers put to the tutorial.</summary>
public static class TutorialRules
{
    /// <summary>The flags that steps set for the round.</summary>
    public const string HoldBots = "holdBots";
    public const string HideCovers = "hideCovers";
    public const string Taunting = "taunting";
    public const string DoneTaunting = "done taunting";
    public const string DoneCoverMarkers = "done cover markers";

    /// <summary>The player has not finished a round as a thief yet, and is treated gently.</summary>
    public static bool BeforeFirstThiefMatch => IsAhead(TutorialGate.FirstThiefMatchComplete);

    public static bool BeforeFirstSniperMatch => IsAhead(TutorialGate.FirstSniperMatchComplete);

    public static bool IsAhead(TutorialGate gate) => TutorialManager.instance != null && !TutorialManager.IsGateCleared(gate);

    public static bool IsFlagSet(string flag) =>
        TutorialManager.instance != null && TutorialScreen.instance != null && TutorialScreen.instance.IsFlagSet(flag);

    public static void Raise(TutorialEvent happened)
    {
        if (TutorialManager.instance != null)
            TutorialManager.instance.OnTutorialEvent(happened);
    }
}

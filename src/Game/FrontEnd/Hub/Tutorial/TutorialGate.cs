namespace Tutorial;

/// <summary>A gate from 0 up is a bit of the mask of cleared gates.</summary>
public enum TutorialGate
{
    AlwaysTrigger = -2,
    None = -1,
    Skip,
    TutorialCompleted,
    UNUSED_1,
    FirstSniperMatchComplete,
    ProgressionComplete,
    FirstThiefMatchComplete,
    SeasonTutorialComplete,
    StoreTutorialComplete,
    ExhaustedTutorialComplete,
    BlackmarketTutorialComplete,
    MasksTutorialComplete,
    ThiefPrimedAndReadyToMove,
    CartelTutorialComplete,
    UpgradeTutorialComplete,
    TapLootSafeComplete,
    RookieModeComplete,
    Start = UNUSED_1,
    End = TutorialCompleted,
}

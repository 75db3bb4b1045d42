/*
 * Tells notifications apart by kind; Notifications.GetPrefab has a panel for the first two and
 * null for the others.
 */
namespace FE;

public enum NotificationTypes
{
    AchievementUnlocked,
    ChallengeComplete,
    LevelChange,
    RankChange,
    GachaWin,
    Purchase,
    BetWon,
}

/*
 * Reads the text as an achievement's id; the base constructor rejects a missing text.
 */
namespace Heist;

public sealed class AchievementMessage(DataSection ds) : InboxMessage(ds)
{
    public string AchievementID => Text!;
}

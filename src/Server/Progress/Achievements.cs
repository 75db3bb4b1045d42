/*
 * Compares the player's record with the table of goals when the refresh command comes in. Review
 * picks the available goals that are newly met, marks them in the record, mails each reward and
 * names them in the reply. IsMet decides by a mask collection or by a number, which goes through
 * Reaches; challenges share that comparison.
 */
using static Heist.Constants;

namespace Server;

/// <summary>Long-term goals. Each is met once; its reward waits in a message until the player collects it.</summary>
internal static class Achievements
{
    [Command("refresh achievements")]
    public static void Review(Call call)
    {
        Record player = call.Player;
        // Comes before the goals are tested, so that one watching this stat sees the new count at
        // once.
        player.KeepBest("collectionsComp", MaskCollections.Count(collection => IsComplete(player, collection)));
        JsonObject completed = player["achievements"]["completed"] as JsonObject ?? [];
        // An array, because the filter reads the completed goals: run again after the loop has
        // marked them, it would leave the reply empty.
        Achievement[] met =
        [
            .. Heist.Constants.Achievements.Where(goal => goal.available && !completed.ContainsKey(goal.id) && IsMet(player, goal)),
        ];
        if (met.Length == 0)
            return;

        foreach (Achievement goal in met)
        {
            completed[goal.id] = 1;
            Mail.Send(player, call.Records.Now, "a", goal.id, Mail.Items(goal.rewards));
        }
        player["achievements"]["completed"] = completed;
        call.Result["newAchievements"] = new JsonArray([.. met.Select(goal => (JsonNode)goal.id)]);
    }

    /// <summary>The progress bar is full when the target is reached, so both comparisons include it.</summary>
    public static bool Reaches(long current, string? comparator, long target) =>
        comparator switch
        {
            Achievement.GT => current >= target,
            Achievement.LT => current <= target,
            Achievement.EQ => current == target,
            _ => false,
        };

    /// <summary>
    /// A collection without masks counts as complete.
    /// </summary>
    private static bool IsComplete(Record player, MaskCollection collection) =>
        collection.masks.TrueForAll(mask => player.Owns(mask.productID));

    private static bool IsMet(Record player, Achievement goal)
    {
        // A watched collection decides alone: stat, comparator and value are then ignored, and an
        // unknown collection is not met.
        if (!string.IsNullOrEmpty(goal.collection_to_watch))
        {
            return MaskCollectionMap.TryGetValue(goal.collection_to_watch, out MaskCollection? collection)
                && IsComplete(player, collection);
        }

        long current = string.IsNullOrEmpty(goal.profile_stat)
            ? player.Stat(goal.stat ?? "")
            : player["profile"][goal.profile_stat].AsLong();
        return Reaches(current, goal.comparator, goal.value);
    }
}

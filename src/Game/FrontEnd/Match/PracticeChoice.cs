namespace Heist;

/// <summary>The level, role and strength of the last round against bots, kept on this machine for the next one.</summary>
public static class PracticeChoice
{
    private const string LEVEL_KEY = "practice_level",
        ROLE_KEY = "practice_role",
        STRENGTH_KEY = "practice_strength";

    public static readonly GameRole[] roles = [GameRole.Thief, GameRole.Sniper, GameRole.None];
    public static readonly BotStrength[] strengths = [BotStrength.Easy, BotStrength.Normal, BotStrength.Hard];

    public static Constants.MapInfo[] Levels => [.. Constants.Maps.Where(map => !map.WorkInProgress && Scenes.IsShipped(map.SceneFile))];

    public static string level
    {
        get => Kept(LEVEL_KEY, [.. Levels.Select(map => map.SceneFile)]);
        set => Preferences.SetText(LEVEL_KEY, value);
    }

    public static GameRole role
    {
        get => Kept(ROLE_KEY, roles);
        set => Preferences.SetText(ROLE_KEY, value.ToString());
    }

    public static BotStrength strength
    {
        get => Kept(STRENGTH_KEY, strengths);
        set => Preferences.SetText(STRENGTH_KEY, value.ToString());
    }

    public static void Play() => SoloMatch.Start(new RoundOrder(level, role, strength));

    /// <summary>What was chosen, if it is still on offer; else the first offer.</summary>
    private static T Kept<T>(string key, T[] offers)
        where T : notnull => offers.FirstOrDefault(offer => offer.ToString() == Preferences.GetText(key), offers[0]);
}

/*
 * Keeps the list of levels and answers questions about them by scene name. LoadMaps must run
 * first: it fills Maps, then derives the finished levels and their total weight, which
 * ChooseRandomMap draws from.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>
    /// Applies to scenes that are not in the table. A listed level returns its own duration, even
    /// 0.
    /// </summary>
    private const float DEFAULT_ROUND_SECONDS = 150;

    private static List<MapInfo> _availableMaps = [];
    private static float _totalMapWeighting;

    public static List<MapInfo> Maps { get; private set; } = [];

    /// <summary>Those that are finished.</summary>
    public static IReadOnlyList<MapInfo> availableMaps => _availableMaps;

    /// <summary>Draws a finished level by weight. The same seed gives the same level, and no other random sequence is disturbed.</summary>
    public static MapInfo ChooseRandomMap(int seed)
    {
        if (_availableMaps.Count == 0)
            throw new InvalidOperationException("The table 'maps' has no level that is not work in progress.");

        // The draw lies between 0 and the total. With weights 1, 2 and 1, a draw of 2.5 passes the
        // first sum of 1 and stops at the second, 3.
        float draw = new Random(seed).NextSingle() * _totalMapWeighting;
        float sum = 0;
        foreach (MapInfo map in _availableMaps)
        {
            sum += map.Weight;
            if (sum >= draw)
                return map;
        }

        // Reached when rounding leaves the running sum just below the draw.
        return _availableMaps[^1];
    }

    public static bool IsGameMap(string? scene) => GetMapInfo(scene) != null;

    public static float GetDurationForMap(string? scene) => GetMapInfo(scene)?.GameDuration ?? DEFAULT_ROUND_SECONDS;

    /// <summary>
    /// Matches exactly, including case, and also finds levels that are work in progress.
    /// </summary>
    public static MapInfo? GetMapInfo(string? scene) => Maps.Find(map => map.SceneFile == scene);

    private static void LoadMaps()
    {
        Maps = LoadList<MapInfo>("maps");
        _availableMaps = Maps.FindAll(map => !map.WorkInProgress);
        _totalMapWeighting = _availableMaps.Sum(map => map.Weight);
    }
}

/*
 * Loads area effects and bombs into dictionaries keyed by the hash of each row's name. Both
 * loaders go through LoadHashed, and a property is replaced only once its whole table has been
 * read.
 */
namespace Heist;

public static partial class Constants
{
    public static Dictionary<int, AreaEffectDef> areaEffects { get; private set; } = [];
    public static Dictionary<int, BombDef> bombs { get; private set; } = [];

    public static void LoadAreaEffects() => areaEffects = LoadHashed<AreaEffectDef>("area_effects", nameof(LoadAreaEffects));

    public static void LoadBombs() => bombs = LoadHashed<BombDef>("bombs", nameof(LoadBombs));

    private static Dictionary<int, T> LoadHashed<T>(string table, string loader)
        where T : HashedRow, new()
    {
        Dictionary<int, T> rows = [];
        bool collided = false;
        ReadTable(table, csv =>
        {
            var row = new T();
            row.Load(csv);
            // After a collision later rows are still parsed, but none is added: if the second of
            // three rows collides, only the first is kept.
            if (collided || rows.TryAdd(row.hash, row))
                return;

            collided = true;
            Debug.LogErrorf("{0}: hash collision detected", loader);
            TableCursor.DataError($"'{row.name}' has the hash of '{rows[row.hash].name}'; it and the rows after it are left out");
        });
        return rows;
    }
}

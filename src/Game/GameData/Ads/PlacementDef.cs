/*
 * Maps an advert moment to a placement name, one for each class of player. Load reads a row into
 * three slots, whose order is that of the column names passed by the subclass, and Find picks a
 * slot by that same index.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>For one moment of the game, the advert placement to ask for, by the class of the player.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
    public abstract class PlacementDef(params string[] placementColumns) : ConstantsDictDef
    {
        public const int PLACEMENT_COUNT = 3;

        [Column("id", Empty.Blank)]
        public string id = "";

        [Column("active", Empty.One)]
        public bool active;
        public string?[] placements = [];

        public string Load(ParseCsv csv)
        {
            placements = new string?[PLACEMENT_COUNT];
            csv.ReadAll(column =>
            {
                if (Array.IndexOf(placementColumns, column) is >= 0 and var slot)
                    placements[slot] = ReadText(csv);
                else
                    Columns.Of(typeof(PlacementDef)).ReadCell(this, column, csv);
            });
            return id;
        }

        /// <summary>
        /// Index 1 of a banner gives "midplayer". An unknown id, an inactive row or an index
        /// outside 0 to 2 gives null.
        /// </summary>
        protected static string? Find<T>(Dictionary<string, T> table, string id, int index)
            where T : PlacementDef => table.GetValueOrDefault(id) is { active: true } row ? row.placements.ElementAtOrDefault(index) : null;
    }
}

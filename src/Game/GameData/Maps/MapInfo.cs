/*
 * Describes a row of the 'maps' table. Plain cells go straight to the members with a Column, while
 * the Read methods handle cells that need splitting or a lower bound.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>One level of the game.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "disabled", "level")]
    public sealed class MapInfo : TableRow
    {
        [Column("scene file")]
        public string SceneFile = null!;

        [Column("loading image")]
        public string? LoadingImage;
        public string[]? brandedTextureIdGroups;

        [Column("duration")]
        public float GameDuration;

        /// <summary>
        /// Takes the level out of the random draw, but Maps and GetMapInfo still include it.
        /// </summary>
        [Column("wip", Switch = Switch.ExactlyOne)]
        public bool WorkInProgress;
        public string[]? Disguises;

        [Column("display name")]
        public string? _displayNameKey;

        /// <summary>The level's share in the random choice.</summary>
        public float Weight { get; private set; } = 1;

        [Column("textcolour")]
        public Colour TextColour { get; }

        /// <summary>
        /// An entry without a name key is shown under the text for a random level.
        /// </summary>
        public string DisplayName =>
            _displayNameKey == null ? Texts.Get("general_text", "LEVEL_SELECT_RANDOM") : Texts.Get("core_game_text", _displayNameKey);

        /// <summary>
        /// Zero, negative and NaN weights become 0, so the running sum in ChooseRandomMap cannot
        /// fall. Without the column the weight stays 1.
        /// </summary>
        [Column("weight")]
        private void ReadWeight(ParseCsv csv) => Weight = csv.ReadFloat(0) is > 0 and var weight ? weight : 0;

        /// <summary>
        /// Spaces are dropped but empty entries stay: "a, b,,c" gives four.
        /// </summary>
        [Column("brandedtextureidgroups")]
        private void ReadBrandedGroups(ParseCsv csv) => brandedTextureIdGroups = ReadText(csv).Replace(" ", "").Split(',');

        /// <summary>
        /// Either separator works and empty entries vanish: "a| b" gives a and b.
        /// </summary>
        [Column("disguises")]
        private void ReadDisguises(ParseCsv csv) => Disguises = ReadString(csv)?.Split(['|', ' '], StringSplitOptions.RemoveEmptyEntries);
    }
}

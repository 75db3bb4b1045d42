/*
 * Holds the settings of one bomb, read from a table row by the column names on its fields;
 * HashedRow supplies the name and derives from it the hash under which LoadBombs files the row.
 */
using System.Globalization;

namespace Heist;

public static partial class Constants
{
    /// <summary>A bomb that is stuck on a thief.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare)]
    public sealed class BombDef : HashedRow
    {
        [Column("p_name")]
        public string prefabName = null!;

        [Column("life_t")]
        public float lifeTime;

        [Column("disarm_t")]
        public float disarmTime;

        [Column("disarm_r")]
        public float disarmRange;

        [Column("d_motion")]
        public bool detectMotion;

        [Column("e_name")]
        public string explosionName = null!;

        /// <summary>
        /// The invariant culture keeps the decimal point, so a time of 2.5 is not printed as 2,5 on
        /// some machines.
        /// </summary>
        public override string ToString() =>
            string.Format(
                CultureInfo.InvariantCulture,
                "name={0} p_name={1} life_t={2} disarm_t={3} disarm_r={4} d_motion={5} e_name={6}",
                name,
                prefabName,
                lifeTime,
                disarmTime,
                disarmRange,
                detectMotion,
                explosionName
            );
    }
}
